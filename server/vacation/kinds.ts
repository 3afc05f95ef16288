import dayjs, { type Dayjs } from 'dayjs';
import { holidaysOf } from '../holidays/calendar';

/** Name, and what else differs: whether it wants a paper, and whether weekends and holidays count. */
const sorts: Array<[name: string, needAttachment?: boolean, countsEveryDay?: boolean]> = [
  ['年假'],
  ['福利年假'],
  ['病假', true],
  ['事假'],
  ['调休假'],
  ['婚假', true],
  ['产假', true, true],
  ['陪产假', true, true],
  ['育儿假'],
  ['丧假'],
  ['工伤假', true],
  ['独生子女父母护理假', true],
  // For those who work away from home.
  ['探亲假', false, true],
];

export const kinds = sorts.map(
  ([attendenceItemName, needAttachment = false, countsEveryDay = false], at) => ({
    attendenceItemName,
    attendenceItemCode: `QJ${String(at + 1).padStart(2, '0')}`,
    needAttachment,
    countsEveryDay,
  }),
);
export const kindOf = (code: string) => kinds.find(({ attendenceItemCode }) => attendenceItemCode === code);
export const codeOf = (name: string) =>
  kinds.find(({ attendenceItemName }) => attendenceItemName === name)!.attendenceItemCode;

export const halves = [
  { nickName: '上午', code: 'AM' },
  { nickName: '下午', code: 'PM' },
];
export const halfName = (code: string) => halves.find((half) => half.code === code)?.nickName ?? '';

/** From the half-day that it begins with to the one that it ends with, both included. */
export interface Span {
  startDate: string;
  startTypeCode: string;
  endDate: string;
  endTypeCode: string;
}

/** Texts that are in order like the half-days themselves. */
export const firstHalf = ({ startDate, startTypeCode }: Span) => startDate + startTypeCode;
export const lastHalf = ({ endDate, endTypeCode }: Span) => endDate + endTypeCode;

export function isWorkDay(day: Dayjs) {
  const date = day.format('YYYY-MM-DD');
  const special = holidaysOf(day.year()).find(
    ({ startDate, endDate }) => startDate.slice(0, 10) <= date && date <= endDate.slice(0, 10),
  );
  return special?.isWorkDay ?? day.day() % 6 !== 0;
}

/** The next working days in one direction, the day itself among them. */
export function workDaysFrom(day: Dayjs, count: number, step: number): string[] {
  if (!count) return [];
  const isCounted = isWorkDay(day);
  const others = workDaysFrom(day.add(step, 'day'), count - Number(isCounted), step);
  return isCounted ? [day.format('YYYY-MM-DD'), ...others] : others;
}

export function daysIn(span: Span, countsEveryDay: boolean) {
  const last = dayjs(span.endDate);
  let count = 0;
  for (let day = dayjs(span.startDate); !day.isAfter(last); day = day.add(1, 'day')) {
    if (!countsEveryDay && !isWorkDay(day)) continue;
    count += 1;
    if (day.isSame(span.startDate) && span.startTypeCode === 'PM') count -= 0.5;
    if (day.isSame(last) && span.endTypeCode === 'AM') count -= 0.5;
  }
  return count;
}

const dayText = (text: string) => dayjs(text.slice(0, 10)).format('M月D日');

/** What the staff is told of a year's holidays. */
export function holidayTable(year: number) {
  const all = holidaysOf(year);
  return all
    .filter(({ isWorkDay }) => !isWorkDay)
    .map(({ dateTypeName, startDate, endDate }) => ({
      name: dateTypeName,
      date: startDate === endDate ? dayText(startDate) : `${dayText(startDate)}至${dayText(endDate)}`,
      shiftedWeekend:
        all
          .filter((other) => other.isWorkDay && other.dateTypeName === dateTypeName)
          .map(
            (other) =>
              `${dayText(other.startDate)}（周${'日一二三四五六'[dayjs(other.startDate.slice(0, 10)).day()]}）`,
          )
          .join('、') || '无',
      holidayCount: dayjs(endDate).diff(startDate, 'day') + 1,
    }));
}
