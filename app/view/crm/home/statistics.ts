import { dateText } from '@app/services/tools/days';
import dayjs from 'dayjs';

export const periods = ['Day', 'Week', 'Month', 'Quarter', 'Year'] as const;
export type Period = (typeof periods)[number];
type Counter = `curr${Period}${'Customer' | 'Visit'}Count` | 'totalCustomerCount' | 'totalVisitCount';

/** Numbers of one branch of the group; `parentCode` makes a tree of them. */
export interface CustomerStatRecord extends Partial<Record<Counter, number>> {
  code?: string;
  name?: string;
  parentCode?: string;
  hasChildren?: boolean;
}

const counters: Counter[] = [
  ...periods.flatMap((period): Counter[] => [`curr${period}CustomerCount`, `curr${period}VisitCount`]),
  'totalCustomerCount',
  'totalVisitCount',
];

/**
 * What the page shows of the numbers: those of the only record or the only root. Several roots are summed up, and
 * there is no list behind a sum.
 */
export function shownNumbers(records: readonly CustomerStatRecord[]): {
  numbers: CustomerStatRecord;
  hasLists: boolean;
} {
  const codes = new Set(records.map(({ code }) => code));
  const roots = records.filter(({ hasChildren, parentCode }) => hasChildren && !codes.has(parentCode));
  const [only] = records.length === 1 ? records : roots.length === 1 ? roots : [];
  if (only) return { numbers: only, hasLists: true };
  const sum = (counter: Counter) => roots.reduce((total, root) => total + (root[counter] ?? 0), 0);
  return {
    numbers: Object.fromEntries(counters.map((counter) => [counter, sum(counter)])),
    hasLists: false,
  };
}

/** First and last second of the day, week, month, quarter or year; weeks begin on Monday. */
export function periodOf(period: Period, now: Date) {
  const today = dayjs(now);
  const [first, last] = {
    Day: () => [today, today],
    Week: () => {
      const monday = today.subtract((today.day() + 6) % 7, 'day');
      return [monday, monday.add(6, 'day')];
    },
    Month: () => [today.startOf('month'), today.endOf('month')],
    Quarter: () => {
      const begin = today.startOf('month').subtract(today.month() % 3, 'month');
      return [begin, begin.add(2, 'month').endOf('month')];
    },
    Year: () => [today.startOf('year'), today.endOf('year')],
  }[period]();
  const [beginTime, endTime] = [
    dateText(first, 'YYYY-MM-DD 00:00:00'),
    dateText(last, 'YYYY-MM-DD 23:59:59'),
  ];
  return { beginTime, endTime, tempBeginTime: beginTime, tempEndTime: endTime };
}
