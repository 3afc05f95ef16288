import dayjs, { type Dayjs } from 'dayjs';
import { HolidayUtil, Lunar } from 'lunar-typescript';

interface HolidayRange {
  startDate: string;
  endDate: string;
  isWorkDay: boolean;
  dateTypeName: string;
}

/** With a zone: the app skips shorter texts. */
const text = (day: Dayjs) => `${day.format('YYYY-MM-DD')}T00:00:00+08:00`;

const lunarDay = (year: number, month: number, day: number) =>
  dayjs(Lunar.fromYmd(year, month, day).getSolar().toYmd());

/** Days off and days worked in exchange, as they were announced; for other years as they usually are. */
export function holidaysOf(year: number): HolidayRange[] {
  const announced = HolidayUtil.getHolidays(year);
  if (!announced.length) return usualHolidays(year);
  const ranges: HolidayRange[] = [];
  for (const holiday of announced) {
    const day = dayjs(holiday.getDay());
    const [isWorkDay, dateTypeName] = [holiday.isWork(), holiday.getName()];
    const last = ranges.at(-1);
    const goesOn =
      last?.isWorkDay === isWorkDay &&
      last.dateTypeName === dateTypeName &&
      last.endDate === text(day.subtract(1, 'day'));
    if (goesOn) last.endDate = text(day);
    else ranges.push({ startDate: text(day), endDate: text(day), isWorkDay, dateTypeName });
  }
  return ranges;
}

/** First day, length and, for the long ones, how many Sundays and Saturdays around it are worked. */
function usualHolidays(year: number): HolidayRange[] {
  const spring = lunarDay(year, 1, 1).subtract(1, 'day');
  const clearAndBright = dayjs(Lunar.fromYmd(year, 3, 1).getJieQiTable().清明.toYmd());
  const holidays: Array<[string, Dayjs, number, number]> = [
    ['元旦', dayjs(`${year}-01-01`), 1, 0],
    ['春节', spring, 8, 2],
    ['清明节', clearAndBright, 1, 0],
    ['劳动节', dayjs(`${year}-05-01`), 5, 2],
    ['端午节', lunarDay(year, 5, 5), 1, 0],
    ['中秋节', lunarDay(year, 8, 15), 1, 0],
    ['国庆节', dayjs(`${year}-10-01`), 7, 2],
  ];
  return holidays.flatMap(([dateTypeName, first, days, worked]) => {
    const last = first.add(days - 1, 'day');
    const range = (from: Dayjs, to: Dayjs, isWorkDay: boolean) => ({
      startDate: text(from),
      endDate: text(to),
      isWorkDay,
      dateTypeName,
    });
    if (!worked) return range(first, last, false);
    const sundayBefore = first.subtract(first.day() || 7, 'day');
    const saturdayAfter = last.add(6 - last.day() || 7, 'day');
    return [
      range(sundayBefore, sundayBefore, true),
      range(first, last, false),
      range(saturdayAfter, saturdayAfter, true),
    ];
  });
}
