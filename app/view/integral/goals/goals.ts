import { IntegralApi } from '@app/services/api/IntegralApi';
import { ask } from '@app/services/request/ask';
import type { GoalEntry } from '../records';

/** Ticks a goal off for today, or takes that back. */
export const turnGoal = ({ id, completed }: GoalEntry) =>
  ask({
    url: IntegralApi.completeGoal,
    by: 'post',
    body: { id, goalStatus: !completed },
    mayLackState: true,
  });

/** The same goals, with that one turned. */
export const withTurned = (goals: readonly GoalEntry[], { id, completed }: GoalEntry): GoalEntry[] =>
  goals.map((goal) => (goal.id === id ? { ...goal, completed: !completed } : goal));
