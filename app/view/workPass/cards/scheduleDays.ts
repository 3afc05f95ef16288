import { twoDigits } from '@app/services/tools/days';
import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';

export interface Day {
  /** Of the month. */
  day: number;
  /** One character. */
  weeks: string;
  year: number;
  /** "01" to "09", then 10 to 12. */
  month: string | number;
}

export interface Schedule {
  startTime: string;
  title?: string;
  type?: string;
  /** Key of what it stands for. */
  key?: string;
  /** From a colleague's calendar. */
  isOther?: boolean;
  /** What the colleague allows: 0 shows the busy time only, 1 may be opened. It also comes as a text. */
  powerType?: number | string;
  fromContent?: string;
}

/** So many schedules of a day fit on the card. */
const SHOWN = 3;
const DAY = 86_400_000;

export const weekFrom = (now = Date.now()): Day[] =>
  Array.from({ length: 7 }, (_, at) => {
    const date = new Date(now + at * DAY);
    const month = date.getMonth() + 1;
    return {
      day: date.getDate(),
      weeks: '日一二三四五六'[date.getDay()],
      year: date.getFullYear(),
      month: month < 10 ? `0${month}` : month,
    };
  });

export const dateOf = ({ year, month, day }: Day) => `${year}-${month}-${twoDigits(day)}`;

/** What a month's reply holds of a day, earliest first. */
export function schedulesOn(day: Day, month: ReadonlyArray<{ date?: string; data?: Schedule[] }> | null) {
  const group = (month ?? []).filter(({ date }) => date === dateOf(day)).at(-1);
  return [...(group?.data ?? [])].sort((a, b) => dayjs(a.startTime).diff(b.startTime));
}

/** The next ones to come; when fewer are left, the day's last ones. */
export function nextSchedules(schedules: readonly Schedule[], now = dayjs()) {
  if (schedules.length <= SHOWN) return schedules;
  const next = schedules.findIndex(({ startTime }) => serverTime(startTime).isAfter(now));
  const last = schedules.length - SHOWN;
  const from = next < 0 ? last : Math.min(next, last);
  return schedules.slice(from, from + SHOWN);
}

export function scheduleText({ title = '', isOther, powerType, fromContent = '' }: Schedule) {
  if (!isOther) return title;
  return `${Number(powerType) === 0 ? '忙' : title}  ${fromContent}`;
}
