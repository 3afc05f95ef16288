import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Images } from '../images';
import { Image } from '../kit/Image';
import { points, web } from '../kit/web';

interface OptionLineProps {
  text: string;
  isChosen: boolean;
  /** Others can be chosen beside it: a box in place of a circle. */
  isMultiple?: boolean;
  onPress: () => void;
}

/** An option of a question, to choose by a tap anywhere on it. */
export function OptionLine({ text, isChosen, isMultiple, onPress }: OptionLineProps) {
  const [chosen, free] = isMultiple
    ? [Images.ballot_rectangle3, Images.ballot_rectangle3Copy]
    : [Images.ballot_rectangle2, Images.ballot_rectangle2Copy];
  return (
    <TouchableOpacity
      role={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      style={styles.line}
      onPress={onPress}
    >
      <View style={styles.first}>
        <Image source={(isChosen ? chosen : free).source} style={styles.mark} />
      </View>
      <Text style={styles.text}>{text}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 10,
  },
  // In the middle of the first line, which grows with the text size.
  first: { ...web({ height: points(24) }), justifyContent: 'center' },
  mark: { width: 24, height: 24 },
  text: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 24, color: color.textPrimary },
});
