import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';

export interface CountedTextInputProps {
  /** What it begins with. */
  text?: string;
  placeholder?: string;
  maxLength?: number;
  minHeight?: number;
  showCount?: boolean;
  onChangeText?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
}

/** Field of several lines that keeps its text itself and says how much of its room is used. */
export function CountedTextInput({
  text = '',
  placeholder = '请输入',
  maxLength = 100,
  minHeight = 100,
  showCount = true,
  onChangeText,
  style,
  inputStyle,
}: CountedTextInputProps) {
  const [typed, setTyped] = useState(text);
  const change = (next: string) => {
    setTyped(next);
    onChangeText?.(next);
  };
  return (
    <View style={[styles.box, { minHeight }, style]}>
      <AutoGrowTextInput
        value={typed}
        placeholder={placeholder}
        maxLength={maxLength}
        onChangeText={change}
        style={[styles.input, { minHeight: minHeight - (showCount ? 34 : 10) }, inputStyle]}
      />
      {showCount && (
        <Text style={styles.count}>
          {typed.length}/{maxLength}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: 5, backgroundColor: color.container },
  input: { fontSize: 16, lineHeight: 24 },
  count: { alignSelf: 'flex-end', fontSize: 12, lineHeight: 20, color: color.textSecondary },
});
