import { DividerLine } from '@app/components/formRow';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { NO_DATA } from '../GridTable';
import type { IndicatorCell } from '../research';

interface IndicatorCellsProps {
  data: readonly IndicatorCell[];
  click: (cell: IndicatorCell) => void;
}

/** Indicators in pairs, each to be opened. */
export function IndicatorCells({ data, click }: IndicatorCellsProps) {
  if (!data.length) return <Text style={styles.nothing}>{NO_DATA}</Text>;
  return (
    <View style={styles.cells}>
      {data.map((cell, at) => (
        <View key={cell.pName} style={styles.half}>
          <TouchableOpacity role="button" style={styles.cell} onPress={() => click(cell)}>
            <Text style={styles.name}>{cell.name}</Text>
            <Text style={styles.detail}>{cell.detail}</Text>
          </TouchableOpacity>
          {at % 2 === 1 && <View style={styles.between} />}
          {at < data.length - 2 + (data.length % 2) && <DividerLine />}
        </View>
      ))}
    </View>
  );
}

interface IndicatorGroupProps {
  groupTitle: string;
  /** What the numbers are. */
  note?: string;
  children: ReactNode;
}

/** A block of the research home. */
export function IndicatorGroup({ groupTitle, note, children }: IndicatorGroupProps) {
  return (
    <View style={styles.group}>
      <Text role="heading" style={styles.title}>
        {groupTitle}
      </Text>
      <DividerLine />
      {children}
      {note && (
        <>
          <DividerLine />
          <Text style={styles.note}>注：{note}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { marginTop: 10, backgroundColor: color.container },
  title: { paddingHorizontal: 16, fontSize: 17, lineHeight: 39, color: color.textPrimary },
  cells: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 16 },
  half: { width: '50%' },
  cell: { minHeight: 80, alignItems: 'center', justifyContent: 'center', gap: 8 },
  name: {
    paddingHorizontal: 1,
    fontSize: 12,
    textAlign: 'center',
    color: color.textSecondary,
    ...web({ textWrap: 'balance' }),
  },
  detail: { fontSize: 17, color: color.textPrimary },
  between: { position: 'absolute', left: 0, top: 26, bottom: 26, width: 1, backgroundColor: color.divider },
  nothing: { padding: 24, fontSize: 14, textAlign: 'center', color: color.textSecondary },
  note: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 10, color: color.textSecondary },
});
