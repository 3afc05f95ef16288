/*
 * Shows names as a wrapping group of tick boxes. The parent owns the selection: a tap works out
 * the complete new list and passes it to `onChange`, and the ticks move once `chosen` comes back
 * changed.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface TickBoxesProps {
  /** What they are, for those who only hear them. */
  label: string;
  /**
   * Each name is both key and identity, so they must be distinct.
   */
  names: readonly string[];
  /**
   * A name that is not among `names` has no box and drops out of the list at the next tap.
   */
  chosen: readonly string[];
  inALine: 1 | 2 | 3;
  /** In the order of the names. */
  onChange: (chosen: string[]) => void;
}

/** Any of some, each with a box to tick. */
export function TickBoxes({ label, names, chosen, inALine, onChange }: TickBoxesProps) {
  return (
    <View role="group" aria-label={label} style={styles.boxes}>
      {names.map((name) => {
        // A tap flips this name and keeps the others. With names A, B, C and C chosen, tapping A
        // gives A, C; tapping C instead gives an empty list.
        const isOn = chosen.includes(name);
        return (
          <TouchableOpacity
            key={name}
            role="checkbox"
            aria-checked={isOn}
            style={[styles.box, { width: `${100 / inALine}%` }]}
            onPress={() => onChange(names.filter((each) => chosen.includes(each) !== (each === name)))}
          >
            <Image source={(isOn ? Images.d_screening_s : Images.d_screening).source} style={styles.tick} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', flexWrap: 'wrap' },
  box: { minHeight: 40, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 6 },
  tick: { width: 18, height: 18, resizeMode: 'contain' },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
