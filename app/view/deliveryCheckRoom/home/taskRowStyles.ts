import { color } from '@app/services/theme';
import { StyleSheet } from 'react-native';

/** Of the rows in all lists of tasks. */
export const taskRowStyles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 12, backgroundColor: color.container },
  title: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  note: { marginTop: 4, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  /** Begun on this phone. */
  begun: { color: color.textSecondary },
});
