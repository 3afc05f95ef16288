import { Checkbox } from '@app/components/kit/Checkbox';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { StoredTask } from '../store/tasks';
import { Highlighted } from './Highlighted';

interface PendingTaskRowProps {
  task: StoredTask;
  searchText: string;
  isTicked: boolean;
  onTick: (isTicked: boolean) => void;
  onChange: () => void;
  /** Given for a task that the server no longer asks for. */
  onRemove?: () => void;
}

export function PendingTaskRow(props: PendingTaskRowProps) {
  const { task, searchText, isTicked, onTick, onChange, onRemove } = props;
  const { container, textPrimary, textSecondary, primary, checkRoomRed } = appStyles.color;
  const action = (name: string, color: string, onPress: () => void) => (
    <TouchableOpacity
      role="button"
      aria-label={`${name}${task.taskName}`}
      style={styles.action}
      onPress={onPress}
    >
      <Text style={{ fontSize: 14, color }}>{name}</Text>
    </TouchableOpacity>
  );
  const texts = (
    <View style={styles.texts}>
      <Highlighted text={task.taskName} word={searchText} style={[styles.name, { color: textPrimary }]} />
      {onRemove && (
        <Text style={[styles.note, { color: textSecondary }]}>已不在您的待办中，数据仍在本机</Text>
      )}
    </View>
  );
  return (
    <View style={[styles.row, { backgroundColor: container }]}>
      {task.awaitForUpdate ? (
        <Checkbox square size={16} checked={isTicked} onChange={onTick} style={styles.choice}>
          {texts}
        </Checkbox>
      ) : (
        // Still being worked on: it is sent from its form.
        <View style={styles.choice}>{texts}</View>
      )}
      {action('修改', primary, onChange)}
      {onRemove && action('删除', checkRoomRed, onRemove)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  choice: { flex: 1, flexDirection: 'row', minHeight: 48, paddingLeft: 16, paddingVertical: 12 },
  texts: { flex: 1, marginLeft: 10 },
  name: { fontSize: 15, lineHeight: 22 },
  note: { marginTop: 4, fontSize: 13, lineHeight: 18 },
  action: { minWidth: 52, alignItems: 'center', justifyContent: 'center' },
});
