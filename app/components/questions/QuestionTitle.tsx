import { color } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';

interface QuestionTitleProps {
  number?: number;
  title?: string;
  /** How many options can be chosen, where that is more than one. */
  bounds?: { least?: number; most?: number };
}

/** Number and words of a question that is answered. */
export const QuestionTitle = ({ number, title = '', bounds }: QuestionTitleProps) => (
  <Text style={styles.title}>
    {`${number ?? ''}.\u00A0${title}\u00A0`}
    {bounds && <Text style={styles.bounds}>{`(最少选${bounds.least}项，最多选${bounds.most}项)`}</Text>}
  </Text>
);

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 8,
    fontSize: 16,
    lineHeight: 24,
    fontWeight: '600',
    color: color.textPrimary,
  },
  bounds: { fontSize: 14, fontWeight: '400', color: color.primary },
});
