import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface MonthChooserProps {
  year: number;
  /** "01" to "12" */
  month: string;
  onYear: (step: 1 | -1) => void;
  onMonth: (month: string) => void;
}

const months = Array.from({ length: 12 }, (_, at) => twoDigits(at + 1));

/** A year to turn, and its months. */
export function MonthChooser({ year, month, onYear, onMonth }: MonthChooserProps) {
  const arrow = (step: 1 | -1) => (
    <TouchableOpacity
      role="button"
      aria-label={step < 0 ? '上一年' : '下一年'}
      style={styles.arrow}
      onPress={() => onYear(step)}
    >
      <Image
        source={(step < 0 ? Images.icon_left_line : Images.icon_right_line).source}
        style={styles.picture}
      />
    </TouchableOpacity>
  );
  return (
    <View style={styles.ground}>
      <View style={styles.year}>
        {arrow(-1)}
        <Text style={styles.text}>{year}</Text>
        {arrow(1)}
      </View>
      <View style={styles.months}>
        {months.map((each) => (
          <TouchableOpacity key={each} role="button" style={styles.month} onPress={() => onMonth(each)}>
            <Text style={{ fontSize: 14, color: each === month ? color.primary : color.textPrimary }}>
              {`${each}月`}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  year: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24 },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 16, height: 16, resizeMode: 'contain' },
  months: { height: 100, flexDirection: 'row', flexWrap: 'wrap' },
  month: { width: '16.66%', height: 50, alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: color.container },
  text: { fontSize: 16, color: color.textPrimary },
});
