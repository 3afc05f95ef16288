import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { GoalEntry } from '../records';

interface GoalGridProps {
  goals: readonly GoalEntry[];
  buttonOf: (goal: GoalEntry) => string;
  /** Filled when a goal is done; not while goals are edited. */
  isFilled?: boolean;
  /** To be read only. */
  isFaded?: boolean;
  /** Before the name. */
  markOf?: (goal: GoalEntry) => ReactNode;
  onPress: (goal: GoalEntry) => void;
}

/** Goals as round buttons, three in a row. */
export const GoalGrid = ({ goals, buttonOf, isFilled, isFaded, markOf, onPress }: GoalGridProps) => (
  <View style={styles.grid}>
    {goals.map((goal) => {
      const isFull = isFilled && goal.completed;
      const button = buttonOf(goal);
      return (
        <View key={goal.id} style={styles.cell}>
          <View style={styles.line}>
            {markOf?.(goal)}
            <Text numberOfLines={1} style={styles.title}>
              {goal.title}
            </Text>
          </View>
          <TouchableOpacity
            role="button"
            aria-label={`${goal.title} ${button}`}
            aria-pressed={isFull}
            disabled={isFaded}
            hitSlop={8}
            style={[styles.button, isFull && styles.full, isFaded && styles.faded]}
            onPress={() => onPress(goal)}
          >
            <Text style={[styles.word, isFull && styles.fullWord]}>{button}</Text>
          </TouchableOpacity>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8, paddingVertical: 8 },
  cell: { width: '33.33%', alignItems: 'center', paddingVertical: 12 },
  line: { maxWidth: '100%', minHeight: 24, flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  title: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  button: {
    width: 48,
    height: 48,
    borderWidth: 1,
    borderRadius: 24,
    borderColor: color.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  full: { backgroundColor: color.primary },
  faded: { opacity: 0.5 },
  word: { fontSize: 13, lineHeight: 18, color: color.primary },
  fullWord: { color: color.textPureWhite },
});
