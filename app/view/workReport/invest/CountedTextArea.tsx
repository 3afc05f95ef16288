import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';

interface CountedTextAreaProps {
  /** Read once. */
  text?: string;
  placeholder?: string;
  maxLength?: number;
  showCount?: boolean;
  minHeight?: number;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  onChangeText?: (text: string) => void;
}

/** Field for a long text, which says how much of it there is. */
export function CountedTextArea(props: CountedTextAreaProps) {
  const { placeholder = '请输入', maxLength = 100, showCount = true, minHeight = 100 } = props;
  const [text, setText] = useState(props.text ?? '');
  const { color } = appStyles;
  return (
    <View style={[styles.area, { borderColor: color.divider }, props.style]}>
      <AutoGrowTextInput
        value={text}
        placeholder={placeholder}
        maxLength={maxLength}
        style={[{ minHeight, fontSize: 15, lineHeight: 22 }, props.inputStyle]}
        onChangeText={(changed) => {
          setText(changed);
          props.onChangeText?.(changed);
        }}
      />
      {showCount && (
        <Text style={[styles.count, { color: color.textSecondary }]}>{`${text.length}/${maxLength}`}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { padding: 10, borderWidth: 1, borderRadius: 4 },
  count: { fontSize: 12, lineHeight: 18, textAlign: 'right' },
});
