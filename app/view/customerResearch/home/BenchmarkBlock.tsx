import { DividerLine } from '@app/components/formRow';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { GridTable } from '../GridTable';
import type { Benchmark } from '../research';
import { SalesBarList } from './SalesBarList';

const kinds = [
  {
    tab: '销售额前10企业',
    list: 'rD_Benchmark_EnterpriseSaleStatistics',
    menuTitles: ['当年累计月度销售额前10企业', '去年销售额前10企业'],
    tableTitle: '销售额&占有率前10企业',
  },
  {
    tab: '销售额前10项目',
    list: 'rD_Benchmark_ProjectSaleStatistics',
    menuTitles: ['当年累计月度销售额前10项目', '去年销售额前10项目'],
    tableTitle: '销售额前10项目',
  },
] as const;

/** Who and what sells best in the city, this year and last year. */
export function BenchmarkBlock({ allData }: { allData: Benchmark }) {
  const [tab, setTab] = useState(0);
  const [selectedType, selectType] = useState(0);
  const { list, menuTitles, tableTitle } = kinds[tab];
  const rows = allData[list].filter(({ type }) => (Number(type) === 0) === (selectedType === 0));
  const share = (part: unknown) => (part || part === 0 ? `${part}%` : '-');
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.header}>
        对标
      </Text>
      <DividerLine />
      <View role="tablist" style={styles.tabs}>
        {kinds.map((kind, at) => (
          <TouchableOpacity
            key={kind.tab}
            role="tab"
            aria-selected={at === tab}
            style={styles.tab}
            onPress={() => setTab(at)}
          >
            <Text style={[styles.tabText, at === tab && styles.accent]}>{kind.tab}</Text>
            {at === tab && <View style={styles.underline} />}
          </TouchableOpacity>
        ))}
      </View>
      <View style={styles.menu}>
        <Text style={styles.menuTitle}>{menuTitles[selectedType]}</Text>
        <SegmentedControl
          values={['当年 ', '去年']}
          selectedIndex={selectedType}
          onChange={selectType}
          style={styles.years}
        />
      </View>
      <Text style={styles.unit}>单位： 亿</Text>
      <SalesBarList dataSource={rows} />
      <Text style={styles.note}>注：月度展示为当年累计的数据</Text>
      <View style={styles.table}>
        <GridTable
          title={tableTitle}
          rowName={rows.map(({ enterprise, project }) => enterprise ?? project ?? '')}
          data={rows.map(({ salesVolume, marketShare }) =>
            tab ? [salesVolume] : [salesVolume, share(marketShare)],
          )}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: color.container },
  header: {
    paddingHorizontal: 16,
    fontSize: 17,
    fontWeight: 'bold',
    lineHeight: 49,
    color: color.textPrimary,
  },
  tabs: { flexDirection: 'row', height: 48 },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tabText: { fontSize: 14, fontWeight: 'bold', color: color.textPrimary },
  underline: {
    position: 'absolute',
    bottom: 8,
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: color.primary,
  },
  menu: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  menuTitle: { flex: 1, fontSize: 14, lineHeight: 24, textAlign: 'center', color: color.textPrimary },
  years: { width: 80, height: 24 },
  unit: { paddingHorizontal: 16, marginTop: 8, fontSize: 12, textAlign: 'right', color: color.textPrimary },
  note: { padding: 16, fontSize: 10, color: color.textSecondary },
  table: { marginHorizontal: 30, marginBottom: 50 },
  accent: { color: color.primary },
});
