import { Images, type PictureSource } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { byMode, color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TabBarModuleItem } from './globals';

/** The last item of the bar, which opens the panel of the other tabs. */
export const moreItem: TabBarModuleItem = { basicModule: { keyValue: 'moreTable', cnName: '更多' } };

/** The app's own icons of its tabs, and those of a tab that is current. */
const ownIcons: Record<string, Array<{ source: PictureSource }>> = {
  workPass: [Images.business, Images.business_selected],
  mainMessage: [Images.message, Images.message_selected],
  addressBookHome: [Images.profile, Images.profile_selected],
  home: [Images.home_none, Images.home_selected],
  email: [Images.kvzYouXiang, Images.kvzYouXiangSelect],
  moreTable: [Images.moreButton, Images.moreButtonClicked],
};
const otherIcons = ownIcons.workPass;

/** Stands in for an icon that the server has not sent. */
export function ownIconOf({ basicModule: { keyValue } }: TabBarModuleItem, selected = false) {
  const [usual, current] = ownIcons[keyValue] ?? otherIcons;
  return (selected ? current : usual).source;
}

/** The server's icon. The app's own would only change into it under the eyes of the user: it is there when that fails. */
function Icon({ uri, own, isSeen }: { uri?: string; own: PictureSource; isSeen: boolean }) {
  const [missing, setMissing] = useState<string>();
  return (
    <Image
      source={uri && uri !== missing ? { uri } : own}
      resizeMode="contain"
      style={[StyleSheet.absoluteFill, !isSeen && { opacity: 0 }]}
      onError={() => setMissing(uri)}
    />
  );
}

interface TabItemProps {
  item: TabBarModuleItem;
  selected: boolean;
  /** Has both icons there, so that a change of tabs never waits for one. */
  isReady?: boolean;
}

/** Icon and label of a tab. */
export function TabItem({ item, selected, isReady }: TabItemProps) {
  const { cnName, selectIconUrl, noSelectIconUrl } = item.basicModule;
  const renderIcon = (isCurrent: boolean) => (
    <Icon
      uri={isCurrent ? selectIconUrl : noSelectIconUrl}
      own={ownIconOf(item, isCurrent)}
      isSeen={isCurrent === selected}
    />
  );
  return (
    <>
      <View style={styles.icon}>
        {(isReady || !selected) && renderIcon(false)}
        {(isReady || selected) && renderIcon(true)}
      </View>
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        style={[styles.label, { color: selected ? color.primary : color.textSecondary }]}
      >
        {cnName}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  icon: { width: 24, height: 24, ...web({ opacity: byMode(1, 0.8) }) },
  label: { fontSize: 11, lineHeight: 15, marginTop: 1, paddingHorizontal: 2 },
});
