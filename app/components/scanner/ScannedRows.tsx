import { DividerLine } from '@app/components/formRow';
import { appStyles } from '@app/services/theme';
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** What a code said, to read and to copy. */
export function ScannedRows({ rows }: { rows: Array<[label: string, value: string]> }) {
  const { color } = appStyles;
  return (
    <View style={{ backgroundColor: color.container }}>
      {rows.map(([label, value], place) => (
        <Fragment key={place}>
          {place > 0 && <DividerLine />}
          <View style={styles.row}>
            <Text selectable style={[styles.label, { color: color.textSecondary }]}>
              {label}
            </Text>
            <Text selectable style={[styles.value, { color: color.textPrimary }]}>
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
  label: { maxWidth: '60%', marginRight: 16, fontSize: 15, lineHeight: 22 },
  value: { flex: 1, fontSize: 15, lineHeight: 22, textAlign: 'right' },
});
