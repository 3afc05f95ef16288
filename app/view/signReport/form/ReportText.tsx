import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { appStyles } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

interface TextProps<K extends string> {
  name: K;
  label: string;
  isRequired?: boolean;
  placeholder: string;
  maxLength: number;
  value: string;
  /** The same function at each drawing: a text is drawn again only when it has changed. */
  onChange: (name: K, value: string) => void;
}

function LongText<K extends string>({
  name,
  label,
  isRequired,
  placeholder,
  maxLength,
  value,
  onChange,
}: TextProps<K>) {
  const { color } = appStyles;
  return (
    <View style={[styles.box, { backgroundColor: color.container }]}>
      <FieldLabel label={label} isRequired={isRequired} />
      <AutoGrowTextInput
        aria-label={label}
        placeholder={placeholder}
        maxLength={maxLength}
        value={value}
        style={styles.input}
        onChangeText={(text) => onChange(name, text)}
      />
      <Text style={[styles.count, { color: color.textSecondary }]}>{`${value.length}/${maxLength}`}</Text>
    </View>
  );
}
export const ReportText = memo(LongText) as typeof LongText;

interface TitleProps {
  value: string;
  onChange: (value: string) => void;
  onFocus: () => void;
  onBlur: () => void;
}

export function ReportTitle(props: TitleProps) {
  const { onChange, ...input } = props;
  return (
    <View style={[styles.box, { backgroundColor: appStyles.color.container }]}>
      <FieldLabel label="标题" isRequired />
      <AutoGrowTextInput
        {...input}
        aria-label="标题"
        blurOnSubmit
        placeholder="关于···的事项确认（50字）"
        maxLength={50}
        style={styles.input}
        onChangeText={onChange}
      />
    </View>
  );
}

function FieldLabel({ label, isRequired }: { label: string; isRequired?: boolean }) {
  const { color } = appStyles;
  return (
    <Text style={[styles.label, { color: color.textPrimary }]}>
      {label}
      {isRequired && <Text style={{ color: color.colorAlertButton }}> *</Text>}
    </Text>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 10, paddingHorizontal: 16, paddingVertical: 12 },
  label: { fontSize: 14, lineHeight: 20 },
  input: { minHeight: 28, marginTop: 6, fontSize: 15, lineHeight: 22 },
  count: { marginTop: 4, fontSize: 12, lineHeight: 16, textAlign: 'right' },
});
