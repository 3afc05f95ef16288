import type { DateInfo, DayItem } from '@app/components/calendar/holidayCalendar';
import type { GoalCalendarDay, GoalEntry } from '../records';

export interface GoalDay extends DateInfo, Omit<GoalCalendarDay, 'dayGoalDate'> {}

export interface GoalCalendarMonth {
  year: number;
  month: number;
  /** Months from the present one; earlier ones are below 0. */
  delta: number;
  days: GoalDay[];
}

export const recordOf = (records: readonly GoalCalendarDay[], day: number) =>
  records.find(({ dayGoalDate }) => new RegExp(`-0?${day}$`).test(dayGoalDate));

/** The days of the calendar with what became of their goals. Weeks begin with Sunday, which is 0. */
export const withGoals = (days: readonly DayItem[], records: readonly GoalCalendarDay[]): GoalDay[] =>
  days.map(({ dateInfo }) => {
    const { allGoalsCompleted = 0, goals = [] } = recordOf(records, dateInfo.cDay) ?? {};
    return { ...dateInfo, nWeek: dateInfo.nWeek % 7, allGoalsCompleted, goals };
  });

/** Weeks that a month touches. */
export const calRows = ({ days }: Pick<GoalCalendarMonth, 'days'>) =>
  Math.ceil((days[0].nWeek + days.length) / 7);

export function allCompleted(goals: readonly GoalEntry[]): GoalDay['allGoalsCompleted'] {
  const done = goals.filter(({ completed }) => completed).length;
  return !done ? 0 : done === goals.length ? 2 : 1;
}

/** The months that follow one another around the present one: what lies beyond a gap is loaded again later. */
export function aroundToday(months: readonly (GoalCalendarMonth | undefined)[]): GoalCalendarMonth[] {
  const middle = months.findIndex((month) => month?.delta === 0);
  if (middle < 0) return [];
  const gapAfter = months.findIndex((month, at) => at > middle && !month);
  const gapBefore = months.findLastIndex((month, at) => at < middle && !month);
  return months.slice(gapBefore + 1, gapAfter < 0 ? undefined : gapAfter) as GoalCalendarMonth[];
}
