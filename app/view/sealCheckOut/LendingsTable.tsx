import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/** A time for which somebody has a seal already. */
export interface SealLending {
  userName: string;
  /** With seconds, which nobody needs to see. */
  planBorrowTime: string;
  planReturnTime: string;
  status: string;
}

/** Titles, with their share of the width. */
const columns = { 序号: 0.6, 使用人: 1, 预计开始时间: 1.5, 预计结束时间: 1.5, 印章状态: 1 };
const shares = Object.values(columns);
const withoutSeconds = (time = '') => time.slice(0, -3);

/** When a seal is away from its keeper. */
export function LendingsTable({ lendings }: { lendings: readonly SealLending[] }) {
  const row = (cells: readonly string[], key: number, tint: string) => (
    <View key={key} style={styles.row}>
      {cells.map((cell, at) => (
        <Text key={at} style={[styles.cell, { flex: shares[at], color: tint }]}>
          {cell}
        </Text>
      ))}
    </View>
  );
  return (
    <>
      <Text style={styles.title}>{texts.outList}</Text>
      {row(Object.keys(columns), -1, color.textSecondary)}
      {lendings.map(({ userName, planBorrowTime, planReturnTime, status }, at) =>
        row(
          [String(at + 1), userName, withoutSeconds(planBorrowTime), withoutSeconds(planReturnTime), status],
          at,
          color.textPrimary,
        ),
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: { paddingTop: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  row: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.divider,
  },
  cell: { paddingVertical: 6, fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
