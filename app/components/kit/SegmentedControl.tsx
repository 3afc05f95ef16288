/*
 * Draws a framed row of equally wide segments and marks the one at `selectedIndex`. It keeps no
 * choice of its own: a press only reports index and text through `onChange`, and the mark moves
 * when the owner passes the new index. The frame's size is worked out apart from the rest of its
 * style, so that it can grow with the texts.
 */
import { color } from '@app/services/theme';
import type { CSSProperties } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { points, web } from './web';

interface SegmentedControlProps {
  values: readonly string[];
  selectedIndex?: number;
  onChange?: (index: number, value: string) => void;
  fontSize?: number;
  style?: StyleProp<ViewStyle>;
}

/** It is lower than a finger. */
const ROOM = { top: 8, bottom: 8 };

/** Its texts need the room that they had at their usual size. */
function grown(style: StyleProp<ViewStyle>) {
  // The result stands last in the frame's style array, so its width and height replace those of
  // `style`. Without a height 30 is taken.
  const { width, height = 30 } = StyleSheet.flatten(style) ?? {};
  // Only numbers are converted; a string such as '50%' or an absent width passes as it is.
  const length = (size: unknown) => (typeof size === 'number' ? points(size) : size);
  return web({ width: length(width), height: length(height) } as CSSProperties);
}

/** Labelled segments side by side, one of them chosen. */
export function SegmentedControl(props: SegmentedControlProps) {
  const { values, selectedIndex = 0, onChange, fontSize = 14, style } = props;
  return (
    <View role="tablist" style={[styles.frame, style, grown(style)]}>
      {values.map((value, at) => {
        // Compared by position, so equal texts do not disturb each other, and an index outside
        // `values` leaves no segment marked. A press on the chosen segment is reported as well.
        const chosen = at === selectedIndex;
        return (
          <TouchableOpacity
            key={at}
            role="tab"
            aria-selected={chosen}
            hitSlop={ROOM}
            onPress={() => onChange?.(at, value)}
            style={[
              styles.segment,
              at === 0 && styles.first,
              at === values.length - 1 && styles.last,
              at > 0 && styles.further,
              chosen && styles.chosen,
            ]}
          >
            <Text numberOfLines={1} style={[styles.text, chosen && styles.chosenText, { fontSize }]}>
              {value}
            </Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * The inner radius of 4 is the frame's 5 less its border of 1, so a filled end segment fits the
 * corner. Each segment after the first draws the dividing line on its left: three segments have
 * two lines. A lone segment is both first and last and gets all four corners.
 */
const styles = StyleSheet.create({
  frame: { flexDirection: 'row', borderWidth: 1, borderRadius: 5, borderColor: color.primary },
  segment: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  first: { borderTopLeftRadius: 4, borderBottomLeftRadius: 4 },
  last: { borderTopRightRadius: 4, borderBottomRightRadius: 4 },
  further: { borderLeftWidth: 1, borderColor: color.primary },
  chosen: { backgroundColor: color.primary },
  text: { color: color.primary },
  chosenText: { color: '#ffffff' },
});
