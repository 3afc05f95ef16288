import { color } from '@app/services/theme';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableHighlight,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';

interface TextButtonProps {
  title: string;
  onPress?: () => void;
  rounded?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** The button darkens to this colour while pressed; without it, it fades. */
  underlayColor?: string;
  activeOpacity?: number;
}

export function TextButton(props: TextButtonProps) {
  const { title, onPress, rounded = true, buttonStyle, textStyle, underlayColor, activeOpacity } = props;
  const button = {
    role: 'button' as const,
    onPress,
    activeOpacity,
    style: [styles.button, rounded && styles.rounded, buttonStyle],
  };
  const label = (
    <Text allowFontScaling={false} style={[styles.text, textStyle]}>
      {title}
    </Text>
  );
  return underlayColor ? (
    <TouchableHighlight {...button} underlayColor={underlayColor}>
      {label}
    </TouchableHighlight>
  ) : (
    <TouchableOpacity {...button}>{label}</TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 10,
    marginHorizontal: 15,
    backgroundColor: color.buttonGray,
  },
  rounded: { borderRadius: 3 },
  text: { fontSize: 16, color: color.textPureWhite },
});
