import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Images } from '../images';
import { Image } from '../kit/Image';
import { web } from '../kit/web';

interface MonthSwitcherProps {
  year: number | string;
  month: number | string;
  onTurn: (step: 1 | -1) => void;
}

/** Title of a page that shows one month, between the ways to the month before and the next one. */
export function MonthSwitcher({ year, month, onTurn }: MonthSwitcherProps) {
  const renderArrow = (step: 1 | -1) => (
    <TouchableOpacity
      role="button"
      aria-label={step < 0 ? '上个月' : '下个月'}
      style={styles.arrow}
      onPress={() => onTurn(step)}
    >
      <Image
        source={step < 0 ? Images.icon_left_line.source : Images.icon_right_line.source}
        style={styles.picture}
      />
    </TouchableOpacity>
  );
  return (
    <View style={styles.title}>
      {renderArrow(-1)}
      <Text role="heading" aria-level={1} style={[styles.month, styles.plain]}>
        {`${year} 年 ${month} 月`}
      </Text>
      {renderArrow(1)}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center' },
  // In one line on a small phone, too.
  month: { fontSize: 17, ...web({ whiteSpace: 'nowrap' }) },
  arrow: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 16, height: 16, resizeMode: 'contain' },
  plain: { color: color.textPrimary },
});
