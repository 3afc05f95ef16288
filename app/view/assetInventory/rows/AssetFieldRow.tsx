import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { RowFrame, type RowProps } from './RowFrame';

interface AssetFieldRowProps extends RowProps {
  value?: string;
}

interface AssetInputRowProps extends RowProps {
  value: string;
  placeholder?: string;
  inputProps?: TextInputProps;
  /** Other texts are refused while they are typed. */
  shouldBeNumber?: boolean;
  shouldBeInteger?: boolean;
  onChangeText: (text: string) => void;
}

/** A title and its value: on the right, and from left to right as soon as it takes several lines. */
export function AssetFieldRow({ value = '', ...row }: AssetFieldRowProps) {
  return (
    <RowFrame {...row}>
      <View style={styles.value}>
        <Text style={styles.text}>{value.replace(/[\r\n]+/g, '')}</Text>
      </View>
    </RowFrame>
  );
}

/** What is wrong with a typed number; it may still end in its point. */
export function numberProblem(text: string, isInteger = false) {
  if (!/^(\d+\.?\d*)?$/.test(text)) return '请输入数字';
  return isInteger && text.includes('.') ? '请输入一个整数' : undefined;
}

/** A title and a field of one line. */
export function AssetInputRow(props: AssetInputRowProps) {
  const { value, placeholder = '请输入内容', inputProps, shouldBeNumber, shouldBeInteger, ...rest } = props;
  const { onChangeText, ...row } = rest;
  const change = (text: string) => {
    const problem =
      shouldBeNumber || shouldBeInteger ? numberProblem(text.trim(), shouldBeInteger) : undefined;
    if (problem) services.utils.showMessage(problem);
    else onChangeText(text);
  };
  return (
    <RowFrame {...row}>
      <TextInput
        {...inputProps}
        aria-label={row.title}
        value={value}
        placeholder={placeholder}
        placeholderTextColor={color.colorPlaceholder}
        onChangeText={change}
        style={styles.input}
      />
    </RowFrame>
  );
}

const styles = StyleSheet.create({
  // As wide as its text needs: one line stands on the right, and several fill the row.
  value: { flex: 1, alignItems: 'flex-end' },
  text: { fontSize: 14, lineHeight: 20, color: color.textLevel, overflowWrap: 'anywhere' },
  input: { flex: 1, minWidth: 0, padding: 0, fontSize: 14, textAlign: 'right', color: color.textPrimary },
});
