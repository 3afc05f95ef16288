import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TaskPriority } from '../tasks';

const levels = ['无', '低', '中', '高'];

/** How urgent a task is: one of four. */
export function PriorityChips({
  value,
  onChange,
}: {
  value: TaskPriority;
  onChange: (priority: TaskPriority) => void;
}) {
  const { color } = appStyles;
  const grounds = [color.taskManageBg, color.primary, color.meetingStatusOrdered, color.addressBookText1];
  return (
    <View role="radiogroup" style={styles.chips}>
      {levels.map((name, level) => {
        const isChosen = level === value;
        const ground = grounds[level];
        // White can't be read on the light grey, nor that on white.
        const ownText = isChosen ? color.textPureWhite : ground;
        return (
          <TouchableOpacity
            key={name}
            role="radio"
            aria-checked={isChosen}
            hitSlop={{ top: 10, bottom: 10 }}
            style={[styles.chip, { borderColor: ground }, isChosen && { backgroundColor: ground }]}
            onPress={() => onChange(level as TaskPriority)}
          >
            <Text style={[styles.name, { color: level ? ownText : color.textFive }]}>{name}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 10 },
  chip: {
    flex: 1,
    maxWidth: 56,
    height: 28,
    borderWidth: 1,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { fontSize: 13 },
});
