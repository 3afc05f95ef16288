import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TaskPriority } from '../tasks';

/** By the number of the priority. */
const levelData = [
  { levelName: '无', ground: 'taskManageBg' },
  { levelName: '低', ground: 'primary' },
  { levelName: '中', ground: 'meetingStatusOrdered' },
  { levelName: '高', ground: 'addressBookText1' },
] as const;

/** How urgent a task is: one of four. */
export function PriorityChips({
  value,
  onChange,
}: {
  value: TaskPriority;
  onChange: (priority: TaskPriority) => void;
}) {
  return (
    <View role="radiogroup" style={styles.chips}>
      {levelData.map(({ levelName, ...chip }, level) => {
        const isChosen = level === value;
        const ground = color[chip.ground];
        // White can't be read on the light grey, nor that on white.
        const ownText = isChosen ? color.textPureWhite : ground;
        return (
          <TouchableOpacity
            key={levelName}
            role="radio"
            aria-checked={isChosen}
            hitSlop={{ top: 10, bottom: 10 }}
            style={[styles.chip, { borderColor: ground }, isChosen && { backgroundColor: ground }]}
            onPress={() => onChange(level as TaskPriority)}
          >
            <Text style={[styles.name, { color: level ? ownText : color.textFive }]}>{levelName}</Text>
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
