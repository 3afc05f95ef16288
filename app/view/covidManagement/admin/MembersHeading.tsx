import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/** Says what the people are chosen for that stand below. */
export const MembersHeading = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.card}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginBottom: 10,
    paddingHorizontal: 16,
    paddingVertical: 14,
    gap: 6,
    backgroundColor: color.container,
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: color.textPrimary },
  text: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
});
