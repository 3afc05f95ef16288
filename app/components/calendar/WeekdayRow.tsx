import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

/** Names of the weekdays over the columns of the months. */
export function WeekdayRow({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.row, style]}>
      {[...'日一二三四五六'].map((name) => (
        <Text
          key={name}
          style={[
            styles.name,
            { color: name === '日' || name === '六' ? color.colorAlertButton : color.colorBlackText },
          ]}
        >
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  name: { flex: 1, lineHeight: 30, fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
});
