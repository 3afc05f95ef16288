import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/** Labels with their values, each on a line of its own. */
export type Facts = readonly (readonly [label: string, value?: string])[];

export const FactLines = ({ facts }: { facts: Facts }) => (
  <View style={styles.lines}>
    {facts.map(([label, value]) => (
      <View key={label} style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        <Text numberOfLines={2} style={styles.value}>
          {value}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  lines: { gap: 8 },
  line: { flexDirection: 'row', gap: 8 },
  label: { minWidth: 56, fontSize: 13, lineHeight: 20, color: color.textSecondary },
  value: { flex: 1, minWidth: 0, fontSize: 13, lineHeight: 20, color: color.textPrimary },
});
