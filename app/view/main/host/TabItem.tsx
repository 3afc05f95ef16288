import { defaultAppIcon, getAppIcon } from '@app/components/appIcons';
import { Images } from '@app/components/images';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';
import type { TabBarModuleItem } from './globals';

/** The last item of the bar, which opens the panel of the other tabs. */
export const moreItem: TabBarModuleItem = { basicModule: { keyValue: 'moreTable', cnName: '更多' } };

/** The app's own icon of a module, for one that has none from the server. */
export const ownIconOf = ({ basicModule: { keyValue, cnName } }: TabBarModuleItem) =>
  getAppIcon({ appKey: keyValue, name: cnName }) ?? defaultAppIcon;

function pictureOf(item: TabBarModuleItem, selected: boolean) {
  if (item === moreItem) return (selected ? Images.moreButtonClicked : Images.moreButton).source;
  const { selectIconUrl, noSelectIconUrl } = item.basicModule;
  const uri = selected ? selectIconUrl : noSelectIconUrl;
  return uri ? { uri } : ownIconOf(item);
}

/** Icon and label of a tab. */
export function TabItem({ item, selected }: { item: TabBarModuleItem; selected: boolean }) {
  const { color } = appStyles;
  const Picture = host.views.AutoRotateImageView;
  return (
    <>
      <Picture
        source={pictureOf(item, selected)}
        resizeMode="contain"
        style={[styles.icon, { opacity: globals.styleModel === 1 ? 1 : 0.8 }]}
      />
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        style={[styles.label, { color: selected ? color.primary : color.textSecondary }]}
      >
        {item.basicModule.cnName}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  icon: { width: 24, height: 24 },
  label: { fontSize: 11, lineHeight: 15, marginTop: 1, paddingHorizontal: 2 },
});
