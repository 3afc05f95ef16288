import { StyleSheet, Text } from 'react-native';
import type { TaskRecord } from './tasks';
import { priorityLabel } from './taskTexts';

/** How urgent a task is; nothing for one without a priority. */
export function PriorityBadge({ priority }: Pick<TaskRecord, 'priority'>) {
  if (!priority) return null;
  const { text, color, ground } = priorityLabel(priority);
  return <Text style={[styles.badge, { color, backgroundColor: ground }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  badge: {
    minWidth: 18,
    marginRight: 6,
    paddingHorizontal: 3,
    borderRadius: 3,
    fontSize: 11,
    lineHeight: 18,
    textAlign: 'center',
    overflow: 'hidden',
  },
});
