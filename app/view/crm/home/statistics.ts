import { dateText } from '@app/services/tools/days';
import dayjs from 'dayjs';

/** Where the number of new customers and that of new visits stand, by what they count. */
export const counters = {
  Customer: {
    本日: 'currDayCustomerCount',
    本周: 'currWeekCustomerCount',
    本月: 'currMonthCustomerCount',
    本季: 'currQuarterCustomerCount',
    本年: 'currYearCustomerCount',
  },
  Visit: {
    本日: 'currDayVisitCount',
    本周: 'currWeekVisitCount',
    本月: 'currMonthVisitCount',
    本季: 'currQuarterVisitCount',
    本年: 'currYearVisitCount',
  },
} as const;

type Counters = typeof counters;
export type Period = keyof Counters['Customer'];
type Counter =
  Counters['Customer'][Period] | Counters['Visit'][Period] | 'totalCustomerCount' | 'totalVisitCount';

/** Numbers of one branch of the group; `parentCode` makes a tree of them. */
export interface CustomerStatRecord extends Partial<Record<Counter, number>> {
  code?: string;
  name?: string;
  parentCode?: string;
  hasChildren?: boolean;
}

const allCounters: Counter[] = [
  ...Object.values(counters.Customer),
  ...Object.values(counters.Visit),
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
    numbers: Object.fromEntries(allCounters.map((counter) => [counter, sum(counter)])),
    hasLists: false,
  };
}

/** First and last second of the day, week, month, quarter or year; weeks begin on Monday. */
export function periodOf(period: Period, now: Date) {
  const today = dayjs(now);
  const [first, last] = {
    本日: () => [today, today],
    本周: () => {
      const monday = today.subtract((today.day() + 6) % 7, 'day');
      return [monday, monday.add(6, 'day')];
    },
    本月: () => [today.startOf('month'), today.endOf('month')],
    本季: () => {
      const begin = today.startOf('month').subtract(today.month() % 3, 'month');
      return [begin, begin.add(2, 'month').endOf('month')];
    },
    本年: () => [today.startOf('year'), today.endOf('year')],
  }[period]();
  const [beginTime, endTime] = [
    dateText(first, 'YYYY-MM-DD 00:00:00'),
    dateText(last, 'YYYY-MM-DD 23:59:59'),
  ];
  return { beginTime, endTime, tempBeginTime: beginTime, tempEndTime: endTime };
}
