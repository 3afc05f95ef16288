/*
 * Draws the header row of a report block, with the title on the left and its automatic margin
 * pushing the children and the unit to the right.
 */
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

interface BlockHeaderProps {
  title: string;
  /**
   * Without it the whole label is left out, and the children end the row.
   */
  unit?: string;
  /** Before the unit. */
  children?: ReactNode;
}

export const BlockHeader = ({ title, unit, children }: BlockHeaderProps) => (
  <View style={styles.header}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
    {unit && (
      <Text style={styles.note}>
        单位:<Text style={styles.unit}>{unit}</Text>
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  header: { minHeight: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { marginRight: 'auto', fontSize: 14, color: color.marketingReportText },
  note: { fontSize: 12, color: color.textSecondary },
  unit: { color: color.primary },
});
