import { LongText } from '@app/components/form';
import { color } from '@app/services/theme';
import { StyleSheet } from 'react-native';

interface FieldProps {
  title: string;
  placeholder: string;
  maxLength: number;
  value: string;
  onChange: (text: string) => void;
}

export const LongTextField = ({ title, onChange, ...input }: FieldProps) => (
  <LongText
    {...input}
    label={title}
    isRequired
    color={color.colorAlertButton}
    minHeight={100}
    blockStyle={styles.block}
    onChangeText={onChange}
  />
);

const styles = StyleSheet.create({ block: { marginTop: 10 } });
