import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** What a code said, to read and to copy. */
export function ScannedRows({ rows }: { rows: Array<[label: string, value: string]> }) {
  return (
    <View style={styles.ground}>
      {rows.map(([label, value], place) => (
        <Fragment key={place}>
          {place > 0 && <DividerLine />}
          <View style={styles.row}>
            <Text selectable style={styles.label}>
              {label}
            </Text>
            <Text selectable style={styles.value}>
              {value}
            </Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 50, paddingVertical: 14, paddingHorizontal: 16 },
  label: { maxWidth: '60%', marginRight: 16, fontSize: 15, lineHeight: 22, color: color.textSecondary },
  value: { flex: 1, fontSize: 15, lineHeight: 22, textAlign: 'right', color: color.textPrimary },
  ground: { backgroundColor: color.container },
});
