import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { FormBox } from '@app/components/sealForm/rows';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';

interface FieldProps {
  title: string;
  placeholder: string;
  maxLength: number;
  value: string;
  onChange: (text: string) => void;
}

export function LongTextField({ title, onChange, ...input }: FieldProps) {
  const { color } = appStyles;
  return (
    <FormBox>
      <Text style={[styles.title, { color: color.textPrimary }]}>
        {title}
        <Text style={{ fontSize: 16, color: color.colorAlertButton }}> *</Text>
      </Text>
      <AutoGrowTextInput {...input} aria-label={title} style={styles.text} onChangeText={onChange} />
    </FormBox>
  );
}

const styles = StyleSheet.create({
  title: { paddingTop: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20 },
  text: { minHeight: 100, marginBottom: 10, fontSize: 15, lineHeight: 22 },
});
