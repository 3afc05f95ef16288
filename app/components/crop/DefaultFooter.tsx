import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

interface DefaultFooterProps {
  onCancel?: () => void;
  onRotate?: () => void;
  onDone?: () => void;
  cancelText?: string;
  rotateText?: string;
  doneText?: string;
  cancelStyle?: StyleProp<ViewStyle>;
  cancelTextStyle?: StyleProp<TextStyle>;
  rotateStyle?: StyleProp<ViewStyle>;
  rotateTextStyle?: StyleProp<TextStyle>;
  doneStyle?: StyleProp<ViewStyle>;
  doneTextStyle?: StyleProp<TextStyle>;
}

/** Three text buttons under the photo. */
export function DefaultFooter(props: DefaultFooterProps) {
  const button = (
    text?: string,
    onPress?: () => void,
    style?: StyleProp<ViewStyle>,
    textStyle?: StyleProp<TextStyle>,
  ) => (
    <TouchableOpacity role="button" style={[styles.button, style]} onPress={onPress}>
      <Text style={[styles.text, textStyle]}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.row}>
      {button(props.cancelText, props.onCancel, props.cancelStyle, props.cancelTextStyle)}
      {button(props.rotateText, props.onRotate, props.rotateStyle, props.rotateTextStyle)}
      {button(props.doneText, props.onDone, props.doneStyle, props.doneTextStyle)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: { padding: 10 },
  text: { fontSize: 16, color: '#ffffff' },
});
