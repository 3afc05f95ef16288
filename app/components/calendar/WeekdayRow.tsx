import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

interface WeekdayRowProps {
  /** Smaller, with grey weekends. */
  isQuiet?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Names of the weekdays over the columns of the months. */
export function WeekdayRow({ isQuiet, style }: WeekdayRowProps) {
  const [workday, free] = isQuiet
    ? [styles.quiet, styles.faint]
    : [{ color: color.colorBlackText }, { color: color.colorAlertButton }];
  return (
    <View style={[styles.row, style]}>
      {[...'日一二三四五六'].map((name, at) => (
        <Text key={name} style={[styles.name, workday, at % 6 === 0 && free]}>
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  name: { flex: 1, lineHeight: 30, fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
  quiet: { fontSize: 13, fontWeight: 'normal', color: color.textPrimary },
  faint: { color: color.textSecondary },
});
