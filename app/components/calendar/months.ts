import { rest } from '@app/services/tools/rest';
import { monthsOn } from './dates';
import { type DayItem, holidayCalendar, plainMonth } from './holidayCalendar';

/** Stands before the first day, so that it comes under its weekday. */
interface BlankItem {
  dateInfo: Record<string, never>;
}

export interface MonthSectionData {
  /** For example 2024年5月; names the section in a list. */
  title: string;
  year: number;
  month: number;
  data: Array<DayItem | BlankItem>;
  /** Number of weeks. */
  rowNum: number;
  /** The same month once the group's holidays are known, where they are slower than its days. */
  whole?: Promise<MonthSectionData>;
}

export const TITLE_HEIGHT = 40;
export const WEEK_HEIGHT = 60;

/** Days wait no longer for their holidays. */
const HASTE = 300;

function sectionOf(year: number, month: number, days: DayItem[]): MonthSectionData {
  const blanks = Array.from({ length: days[0].dateInfo.nWeek % 7 }, (): BlankItem => ({ dateInfo: {} }));
  const data = [...blanks, ...days];
  return { title: `${year}年${month}月`, year, month, data, rowNum: Math.ceil(data.length / 7) };
}

export async function monthSection(year: number, month: number): Promise<MonthSectionData> {
  const whole = holidayCalendar
    .getSourceWithYearMonth(year, month)
    .then((days) => sectionOf(year, month, days));
  const section = await Promise.race([whole, rest(HASTE)]);
  return section ?? { ...sectionOf(year, month, await plainMonth(year, month)), whole };
}

const monthsFrom = ([year, month]: [number, number], count: number) =>
  Promise.all(Array.from({ length: count }, (_, at) => monthSection(...monthsOn(year, month, at))));

/** The list with so many months more at its end; an empty list begins `lead` months before the current one. */
export async function withLaterMonths(sections: MonthSectionData[], count: number, lead = 0) {
  const last = sections.at(-1);
  const now = new Date();
  const first = last
    ? monthsOn(last.year, last.month, 1)
    : monthsOn(now.getFullYear(), now.getMonth() + 1, -lead);
  return [...sections, ...(await monthsFrom(first, count))];
}

export async function withEarlierMonths(sections: MonthSectionData[], count: number) {
  const [{ year, month }] = sections;
  return [...(await monthsFrom(monthsOn(year, month, -count), count)), ...sections];
}

const heightOf = ({ rowNum }: MonthSectionData) => TITLE_HEIGHT + WEEK_HEIGHT * rowNum;

/** Places of the sections in a list, which then has none to measure. */
export const monthLayout = (sections: readonly MonthSectionData[], index: number) => ({
  length: heightOf(sections[index]),
  offset: sections.slice(0, index).reduce((sum, section) => sum + heightOf(section), 0),
  index,
});

/** Lets one load run at a time, so that no month comes twice. */
export function singly<A extends unknown[]>(load: (...args: A) => Promise<void>) {
  let isRunning = false;
  return async (...args: A) => {
    if (isRunning) return;
    isRunning = true;
    await load(...args).finally(() => {
      isRunning = false;
    });
  };
}

/** Makes a longer list of months from a list. */
export type Grow = (sections: MonthSectionData[]) => Promise<MonthSectionData[]>;
