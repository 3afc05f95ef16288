import { Checkbox } from '@app/components/kit/Checkbox';
import { Highlighted } from '@app/components/widgets/Highlighted';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { StoredTask } from '../store/tasks';
import { taskRowStyles } from './taskRowStyles';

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
  const action = (name: string, tint: string, onPress: () => void) => (
    <TouchableOpacity
      role="button"
      aria-label={words`${name}${task.taskName}`}
      style={styles.action}
      onPress={onPress}
    >
      <Text style={{ fontSize: 14, color: tint }}>{name}</Text>
    </TouchableOpacity>
  );
  const texts = (
    <View style={styles.texts}>
      <Highlighted text={task.taskName} word={searchText} style={taskRowStyles.title} />
      {onRemove && <Text style={taskRowStyles.note}>已不在您的待办中，数据仍在本机</Text>}
    </View>
  );
  return (
    <View style={styles.row}>
      {task.awaitForUpdate ? (
        <Checkbox square size={16} checked={isTicked} onChange={onTick} style={styles.choice}>
          {texts}
        </Checkbox>
      ) : (
        // Still being worked on: it is sent from its form.
        <View style={styles.choice}>{texts}</View>
      )}
      {action('修改', color.primary, onChange)}
      {onRemove && action('删除', color.checkRoomRed, onRemove)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: color.container },
  choice: { flex: 1, flexDirection: 'row', minHeight: 48, paddingLeft: 16, paddingVertical: 12 },
  texts: { flex: 1, marginLeft: 10 },
  action: { minWidth: 52, alignItems: 'center', justifyContent: 'center' },
});
