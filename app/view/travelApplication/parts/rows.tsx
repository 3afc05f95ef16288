/*
 * Gives the travel forms their rows: a label with a chosen value, the same as a button, a note in
 * small print, and a pair of choices side by side. None of them keeps state; values come in as
 * props and presses go out through callbacks. `TravelTextRow` builds on `SelectValueRow`, so a
 * change to the latter shows in both.
 */
import { ValueRow } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface SelectValueRowProps {
  title: string;
  isRequired?: boolean;
  value?: string;
  placeholder?: string;
  /** Of a value that nobody chooses here. */
  hasNoArrow?: boolean;
  /** A spinner stands in place of the value. */
  isLoading?: boolean;
  /**
   * Left out where an element around the row takes the press, such as a picker. `TravelTextRow`
   * fills it from `touchFun`.
   */
  onPress?: () => void;
}

/** A label and what was chosen; what opens its choice lies around it. */
export function SelectValueRow({ title, value, hasNoArrow, ...row }: SelectValueRowProps) {
  // `isRequired`, `placeholder`, `isLoading` and `onPress` pass through in `row`. It is spread
  // first, so the fixed props after it win over anything of the same name.
  return (
    <ValueRow
      {...row}
      isRight
      hasLine
      label={title}
      color={color.colorAlertButton}
      text={value}
      hasArrow={!hasNoArrow}
    />
  );
}

/** The same as a button. */
export const TravelTextRow = ({ touchFun, ...row }: SelectValueRowProps & { touchFun: () => void }) => (
  <SelectValueRow {...row} onPress={touchFun} />
);

export function TravelNote({ children }: { children: ReactNode }) {
  return <Text style={styles.note}>{children}</Text>;
}

interface RangeRowProps {
  /** Stands before both sides. */
  image: ImageSourcePropType;
  /**
   * An empty string means that nothing is chosen yet; the placeholder is then shown in its place.
   */
  leftValue: string;
  rightValue: string;
  placeholderLeft: string;
  placeholderRight: string;
  leftTouchFun: () => void;
  rightTouchFun: () => void;
}

/** From one thing to another, each side with a choice of its own. */
export function RangeRow(props: RangeRowProps) {
  const { image, leftValue, rightValue, placeholderLeft, placeholderRight } = props;
  // Builds one half of the row. The spoken label joins hint and value, since the value alone would
  // not tell the sides apart: a hint 出发城市 with the value 杭州市 reads 出发城市：杭州市. Without a value the
  // hint stands alone.
  const side = (value: string, placeholder: string, onPress: () => void, isRight = false) => (
    <TouchableOpacity
      role="button"
      aria-label={value ? `${placeholder}：${value}` : placeholder}
      style={[styles.side, isRight && { justifyContent: 'flex-end' }]}
      onPress={onPress}
    >
      <Image source={image} style={styles.icon} />
      <Text style={[styles.text, styles.value]}>{value || placeholder}</Text>
    </TouchableOpacity>
  );
  // Both halves have `flex: 1` around a middle of fixed width, so 至 stays centred however long a
  // value is. The right half is aligned to the outer edge through `isRight`.
  return (
    <View style={styles.ground}>
      <View style={styles.range}>
        {side(leftValue, placeholderLeft, props.leftTouchFun)}
        <Text style={[styles.text, styles.to]}>至</Text>
        {side(rightValue, placeholderRight, props.rightTouchFun, true)}
      </View>
      <DividerLine style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  text: { fontSize: 14, lineHeight: 20 },
  value: { flexShrink: 1, color: color.textPrimary },
  line: { marginLeft: 16 },
  note: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: 12,
    lineHeight: 18,
    color: color.textSecondary,
  },
  range: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'stretch' },
  side: { flex: 1, minWidth: 0, paddingVertical: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  to: { width: 44, textAlign: 'center', alignSelf: 'center', color: color.colorPlaceholder },
  icon: { width: 16, height: 16, resizeMode: 'contain' },
});
