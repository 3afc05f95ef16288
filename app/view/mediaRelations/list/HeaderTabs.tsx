import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ListHeader, Panel } from './header';

interface HeaderTabsProps {
  header: ListHeader;
  onNames: () => void;
  onToggle: (panel: Panel) => void;
}

/** What the list is sorted and narrowed down by. */
export function HeaderTabs({ header, onNames, onToggle }: HeaderTabsProps) {
  const { panel, sortData, isNameLit, isScreeningLit } = header;
  const tab = (label: string, isLit: boolean, own?: Panel) => (
    <TouchableOpacity
      role="button"
      aria-expanded={own && panel === own}
      style={styles.tab}
      onPress={() => (own ? onToggle(own) : onNames())}
    >
      <Text numberOfLines={1} style={[styles.label, isLit && styles.lit]}>
        {label}
      </Text>
      {own && (
        <Image
          source={(panel === own ? Images.media_xiangshang : Images.media_xiaosanjiao).source}
          style={styles.arrow}
        />
      )}
    </TouchableOpacity>
  );
  return (
    <View style={styles.tabs}>
      {tab('媒体名称', isNameLit)}
      {tab(
        sortData ? `${sortData.key}${sortData.value}` : '对比',
        !!sortData || panel === 'comparison',
        'comparison',
      )}
      {tab('筛选', isScreeningLit, 'screening')}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    backgroundColor: color.container,
    borderColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  tab: {
    flex: 1,
    minHeight: 44,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  lit: { color: color.primary },
  arrow: { width: 12, height: 12, resizeMode: 'contain' },
});
