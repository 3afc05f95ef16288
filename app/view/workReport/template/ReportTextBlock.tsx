import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { typed } from './templates';

const MOST = 500;

interface ReportTextBlockProps {
  title: string;
  placeholder: string;
  value: string;
  /** Its place among the items of the report; the remark has none. */
  at?: number;
  onChange: (text: string, at?: number) => void;
}

/** One of the texts of a report, under its heading. */
export const ReportTextBlock = memo(function ReportTextBlock(props: ReportTextBlockProps) {
  const { title, placeholder, value, at, onChange } = props;
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <AutoGrowTextInput
        aria-label={title}
        value={value}
        placeholder={placeholder}
        maxLength={MOST}
        onChangeText={(text) => onChange(typed(text), at)}
        style={styles.input}
      />
      <Text style={styles.count}>{`${value.length}/${MOST}`}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  block: {
    marginTop: 10,
    paddingHorizontal: 16,
    paddingTop: 12,
    paddingBottom: 8,
    backgroundColor: color.container,
  },
  title: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  input: { minHeight: 44, marginTop: 8, fontSize: 15, lineHeight: 22 },
  count: { fontSize: 12, lineHeight: 18, textAlign: 'right', color: color.textSecondary },
});
