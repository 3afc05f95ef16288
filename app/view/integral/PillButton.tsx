import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, type ViewStyle } from 'react-native';

interface PillButtonProps {
  title: string;
  /** What for, when several in sight have the same title. */
  label?: string;
  /** There is nothing left to do; it still answers a press. */
  isDone?: boolean;
  /** Where another press takes it back: whether it is on. */
  isPressed?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** The button at the end of a row. */
export const PillButton = ({ title, label, isDone, isPressed, style, onPress }: PillButtonProps) => (
  <TouchableOpacity
    role="button"
    aria-label={label && `${label} ${title}`}
    aria-pressed={isPressed}
    hitSlop={8}
    style={[styles.button, isDone && styles.done, style]}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={[styles.title, isDone && styles.doneTitle]}>
      {title}
    </Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    minWidth: 72,
    minHeight: 30,
    paddingHorizontal: 12,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  done: { backgroundColor: color.colorBgTransparentPrimary2 },
  title: { fontSize: 13, lineHeight: 18, color: color.textPureWhite },
  doneTitle: { color: color.primary },
});
