import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { dayAfterDay, dayBeforeDay, dayNumOfMonth, isLeapYear } from './dates';
import { getExcepteDate, type HolidayMap, type HolidayMark, resetForTest as resetHolidays } from './holidays';
import type { LunarFields } from './lunar';

export interface DateInfo extends Partial<HolidayMark>, Partial<LunarFields> {
  cYear: number;
  cMonth: number;
  cDay: number;
  /** 1 Monday to 7 Sunday. */
  nWeek: number;
  isWorkDay: boolean;
}

export interface DayItem {
  dateInfo: DateInfo;
}

type Months = Record<string, DayItem[]>;

/** The months built so far, read once in a run: over the years they grow into a long record. */
let months: Promise<Months> | undefined;

function readMonths() {
  months ??= globals.storageUtil.getValue<Months>(config.Global_CalendarMonths).then(
    (stored) => stored ?? {},
    () => ({}),
  );
  return months;
}

const lunarDates = () => import('./lunar').catch(() => undefined);

const daysOf = (
  cYear: number,
  cMonth: number,
  lunar: Awaited<ReturnType<typeof lunarDates>>,
  holidays: HolidayMap = {},
) =>
  Array.from({ length: dayNumOfMonth(cYear, cMonth) }, (_, at): DayItem => {
    const cDay = at + 1;
    const nWeek = new Date(cYear, cMonth - 1, cDay).getDay() || 7;
    return {
      dateInfo: {
        cYear,
        cMonth,
        cDay,
        nWeek,
        isWorkDay: nWeek < 6,
        ...lunar?.lunarFieldsOf(cYear, cMonth, cDay),
        ...holidays[`${cYear}-${cMonth}-${cDay}`],
      },
    };
  });

/** A month as it stands without the group's holidays, for which nobody has to wait. */
export const plainMonth = async (year: number, month: number) => daysOf(year, month, await lunarDates());

async function getSourceWithYearMonth(
  year: number | string = new Date().getFullYear(),
  monthNumber: number | string = new Date().getMonth() + 1,
): Promise<DayItem[]> {
  const [cYear, cMonth] = [Number(year), Math.trunc(Number(monthNumber))];
  const built = await readMonths();
  const key = `${cYear}-${cMonth}`;
  if (built[key]) return built[key];
  const [holidays, lunar] = await Promise.all([getExcepteDate(cYear), lunarDates()]);
  const days = daysOf(cYear, cMonth, lunar, holidays);
  // A month without its holidays would stay so for good.
  if (lunar && Object.keys(holidays).length) {
    built[key] = days;
    await globals.storageUtil.setKeyValue(config.Global_CalendarMonths, built).catch(() => {});
  }
  return days;
}

/** Days of any month with lunar date, solar term, the group's days off and its days worked in exchange. */
export const holidayCalendar = {
  isLeapYear,
  dayNumOfMonth,
  dayAfterDay,
  dayBeforeDay,
  getSourceWithYearMonth,
  getExcepteDate,
};

export function resetForTest() {
  months = undefined;
  resetHolidays();
}
