import dayjs, { type Dayjs } from 'dayjs';
import type { Account, World } from '../types';

interface Goal {
  id: string;
  title: string;
  /** HH:mm, or null. */
  reminder: string | null;
  /** Days on which it was there, from the first one up to the day of its removal. */
  from: string;
  until?: string;
  /** Days on which it was ticked off. */
  done: Set<string>;
}

const DAY = 'YYYY-MM-DD';

/** Three goals of the last months, not kept on each day. The first account has given them up last week. */
function seedGoals(today: Dayjs, user: Account): Goal[] {
  const days = Array.from({ length: 80 }, (_, at) => today.subtract(at + 1, 'day').format(DAY));
  const until = user.logonName === 'zhouyu' ? today.subtract(7, 'day').format(DAY) : undefined;
  return [
    ['阅读', '21:00'],
    ['步行', '18:30'],
    ['今日总结', null],
  ].map(([title, reminder], place) => ({
    id: crypto.randomUUID(),
    title: title!,
    reminder,
    from: days.at(-1)!,
    until,
    done: new Set(days.filter((_, at) => (at * (place + 3) + Number(user.id)) % 5 < 3)),
  }));
}

function goalsOf(world: World, user: Account): Goal[] {
  const all = world.slice('dayGoals', () => new Map<string, Goal[]>());
  const goals = all.get(user.id) ?? seedGoals(dayjs(world.now()), user);
  all.set(user.id, goals);
  return goals;
}

const onDay = (goals: Goal[], day: string) =>
  goals.filter(({ from, until }) => from <= day && (!until || day < until));

const entryOn = (day: string) => (goal: Goal) => ({
  id: goal.id,
  title: goal.title,
  completed: goal.done.has(day),
  isReminder: goal.reminder !== null,
  reminderTime: goal.reminder && `${goal.reminder}:00`,
});

export const goalsToday = (world: World, user: Account) => {
  const day = dayjs(world.now()).format(DAY);
  return onDay(goalsOf(world, user), day).map(entryOn(day));
};

/** The days of a month up to today on which there were goals. */
export function monthOfGoals(world: World, user: Account, year: number, month: number) {
  const first = dayjs(new Date(year, month - 1, 1));
  const today = dayjs(world.now()).format(DAY);
  return Array.from({ length: first.daysInMonth() }, (_, at) => first.add(at, 'day').format(DAY))
    .filter((day) => day <= today)
    .map((day) => ({ dayGoalDate: day, goals: onDay(goalsOf(world, user), day).map(entryOn(day)) }))
    .filter(({ goals }) => goals.length)
    .map((day) => {
      const done = day.goals.filter(({ completed }) => completed).length;
      return { ...day, allGoalsCompleted: done === day.goals.length ? 2 : done ? 1 : 0 };
    });
}

/** Changes a goal, or adds one. False: there is no such goal. */
export function saveGoal(world: World, user: Account, entry: Pick<Goal, 'title' | 'reminder'>, id?: string) {
  const goals = goalsOf(world, user);
  if (!id) {
    const from = dayjs(world.now()).format(DAY);
    goals.push({ ...entry, id: crypto.randomUUID(), from, done: new Set() });
    return true;
  }
  const known = goals.find((goal) => goal.id === id && !goal.until);
  if (known) Object.assign(known, entry);
  return !!known;
}

export function completeGoal(world: World, user: Account, id: string, isDone: boolean) {
  const day = dayjs(world.now()).format(DAY);
  const goal = onDay(goalsOf(world, user), day).find((each) => each.id === id);
  if (isDone) goal?.done.add(day);
  else goal?.done.delete(day);
  return !!goal;
}

/** What was done stays in the calendar. */
export function removeGoals(world: World, user: Account, ids: string[]) {
  for (const goal of goalsOf(world, user))
    if (ids.includes(goal.id)) goal.until ??= dayjs(world.now()).format(DAY);
}
