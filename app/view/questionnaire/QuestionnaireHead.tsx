import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/** Title and introduction above the questions. */
export const QuestionnaireHead = ({ title, summary }: { title?: string; summary?: string }) => (
  <View style={styles.head}>
    {title ? <Text style={styles.title}>{title}</Text> : null}
    {summary ? <Text style={styles.summary}>{summary}</Text> : null}
  </View>
);

const styles = StyleSheet.create({
  head: { marginBottom: 10, padding: 16, gap: 8, backgroundColor: color.container },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: color.textPrimary },
  summary: { fontSize: 14, lineHeight: 22, color: color.textSecondary },
});
