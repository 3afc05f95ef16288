import { amountText, countText } from '@app/components/salesReport/figures';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { MainData } from './sections';

interface FigureProps {
  label: string;
  value: string;
  isMain?: boolean;
}

const Figure = ({ label, value, isMain }: FigureProps) => (
  <View style={styles.figure}>
    <Text style={[styles.value, isMain && styles.main]}>{value}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

/** What was signed, and how that stands against the plan. */
export function SignFigures({ signData = {} }: MainData) {
  const { dailySignAmount, yearSignAmount, planSaleAmount, salesAchievementRate } = signData;
  return (
    <View style={styles.sign}>
      <Figure isMain label="日签约额(万元)" value={amountText(dailySignAmount)} />
      <Figure isMain label="年签约额(万元)" value={amountText(yearSignAmount)} />
      <View style={styles.halves}>
        <Figure label="计划销售额(万元)" value={amountText(planSaleAmount)} />
        <View style={styles.between} />
        <Figure label="销售达成率" value={countText(salesAchievementRate)} />
      </View>
    </View>
  );
}

const achieved = [
  ['认购', 'subscription'],
  ['退认购', 'refundSubcsription'],
  ['退房', 'refundHouse'],
] as const;

const Row = ({ cells, isHead }: { cells: string[]; isHead?: boolean }) => (
  <View role="row" style={styles.row}>
    {cells.map((cell, at) => (
      <Text key={at} role="cell" style={[styles.cell, !at && styles.name, (isHead || !at) && styles.quiet]}>
        {cell}
      </Text>
    ))}
  </View>
);

export const AchievementFigures = ({ achievements: { yearSale, dailySale } = {} }: MainData) => (
  <View role="table" aria-label="业绩">
    <Row isHead cells={['', '年销售额(万元)', '日销售额(万元)']} />
    {achieved.map(([name, field]) => (
      <Row key={field} cells={[name, amountText(yearSale?.[field]), amountText(dailySale?.[field])]} />
    ))}
  </View>
);

const visits = [
  ['新客来电(人)', 'newPhones'],
  ['新客来访(人)', 'newVisitors'],
  ['老客来电(人)', 'oldPhones'],
  ['老客来访(人)', 'oldVisitors'],
] as const;

/** Those of the year, and behind them those who came today. */
export const VisitorFigures = ({ visitorPhone: { yearSale, dailySale } = {} }: MainData) => (
  <View style={styles.visits}>
    {visits.map(([label, field]) => (
      <View key={field} style={styles.visit}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.count}>
          {countText(yearSale?.[field])}
          {dailySale?.[field] ? <Text style={styles.more}>{` +${dailySale[field]}`}</Text> : null}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  sign: { minHeight: 185, paddingBottom: 16, gap: 12 },
  halves: { flexDirection: 'row', alignItems: 'center' },
  between: { width: appStyles.cssSize.minSize, height: 24, backgroundColor: color.divider },
  figure: { flexGrow: 1, flexBasis: 0, alignItems: 'center' },
  value: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  main: { fontSize: 20, lineHeight: 26, fontWeight: 'bold' },
  label: { marginTop: 2, fontSize: 12, lineHeight: 16, color: color.textSecondary },
  row: {
    minHeight: 44,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  cell: { flex: 1, fontSize: 14, textAlign: 'center', color: color.textPrimary },
  name: { flex: 0.5 },
  quiet: { fontSize: 13, color: color.textSecondary },
  visits: { flexDirection: 'row', flexWrap: 'wrap', paddingBottom: 8 },
  visit: { width: '50%', minHeight: 64, alignItems: 'center', justifyContent: 'center' },
  count: { marginTop: 4, fontSize: 17, lineHeight: 24, color: color.textPrimary },
  more: { fontSize: 12, color: color.colorAlertButton },
});
