import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, type ViewStyle } from 'react-native';
import { web } from '../kit/web';

export interface MainButtonProps {
  title: string;
  onPress: () => void;
  /** Grey, and deaf. */
  isDisabled?: boolean;
  /** The lesser one of two: a frame in place of the filling. */
  isFramed?: boolean;
  /** A bar along the lower edge of the page. */
  isBar?: boolean;
  /** Its place in the page; it is as wide as that allows. */
  style?: StyleProp<ViewStyle>;
}

/** What a page is there for, such as saving. Under a form it stands as `SendButton`. */
export function MainButton({ title, onPress, isDisabled, isFramed, isBar, style }: MainButtonProps) {
  const tint = isDisabled ? color.textSecondary : color.primary;
  return (
    <TouchableOpacity
      role="button"
      disabled={isDisabled}
      style={[
        styles.button,
        isBar && styles.bar,
        { borderColor: tint },
        !isFramed && { backgroundColor: tint },
        style,
      ]}
      onPress={onPress}
    >
      <Text style={[styles.title, { color: isFramed ? tint : color.textPureWhite }]}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 16, textAlign: 'center', ...web({ textWrap: 'balance', wordBreak: 'keep-all' }) },
  button: {
    minHeight: 44,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  bar: { minHeight: 48, borderRadius: 0 },
});
