import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { color } from '@app/services/theme';
import { useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';

interface FormTextInputProps extends Omit<TextInputProps, 'onChange'> {
  label?: string;
  labelTextStyle?: StyleProp<TextStyle>;
  required?: boolean;
  /** As high as its text, under its label. */
  mode?: 'TextArea';
  lineHeight?: number;
  textInputStyle?: StyleProp<TextStyle>;
  /** Gets the text without blanks around it. */
  onChange?: (text: string) => void;
}

/** A field that shows what is typed, while its form has the text without blanks around it. */
export function FormTextInput(props: FormTextInputProps) {
  const { label = '文本输入框', labelTextStyle, required, mode, lineHeight = 44, textInputStyle } = props;
  const { placeholder = '请输入', value = '', onChange, ...input } = props;
  const [given, setGiven] = useState(props);
  const [typed, setTyped] = useState(value);
  // Its form was drawn again.
  if (given !== props) {
    setGiven(props);
    setTyped(value);
  }
  const isArea = mode === 'TextArea';
  const Field = isArea ? AutoGrowTextInput : TextInput;
  return (
    <View style={styles.block}>
      <View style={isArea ? styles.area : [styles.line, { minHeight: lineHeight }]}>
        <Text style={[styles.label, isArea && { lineHeight }, labelTextStyle]}>
          {label}
          {required && <Text style={styles.star}>*</Text>}
        </Text>
        <Field
          placeholderTextColor={color.textSecondary}
          {...input}
          aria-label={label}
          placeholder={placeholder}
          value={typed}
          onChangeText={(text) => {
            setTyped(text);
            onChange?.(text.trim());
          }}
          style={[styles.input, isArea && styles.high, textInputStyle]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 16, backgroundColor: color.container },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.colorBorderGray,
  },
  area: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: color.colorBorderGray },
  label: { width: 96, fontSize: 14, color: color.textPrimary },
  star: { fontSize: 16, fontWeight: 'bold', color: color.primary },
  input: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  high: { minHeight: 100 },
});
