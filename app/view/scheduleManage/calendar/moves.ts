import { dateText } from '@app/services/tools/days';
import dayjs, { type Dayjs } from 'dayjs';

/** What a calendar shows; its week is always that of the selected day. */
export interface Position {
  isWeek: boolean;
  /** YYYY-MM: the month that is asked for and, unless folded to a week, drawn. */
  shown: string;
  /** YYYY-MM-DD */
  selected: string;
  /** Day of the month that the user last chose, which other months select, too. */
  day: number;
}

export type Step = 1 | -1;

export interface FirstDayParams {
  /** Begins at `year` and `month`, which may be texts, in place of the current month. */
  propsCalendar?: boolean;
  year?: number | string;
  month?: number | string;
  /** The first selected day. */
  today?: string;
}

export const monthText = (day: Dayjs) => day.format('YYYY-MM');
export const monthOf = (date: string) => date.slice(0, 7);
export const monthOn = (month: string, step: number) => monthText(dayjs(`${month}-01`).add(step, 'month'));

/** That day of the month, or its last one. */
function dayIn(month: string, day: number) {
  const first = dayjs(`${month}-01`);
  return dateText(first.date(Math.min(day, first.daysInMonth())));
}

export function firstPosition(params: FirstDayParams = {}, now = dayjs()): Position {
  const { propsCalendar, year = now.year(), month = now.month() + 1, today } = params;
  const shown = monthText(propsCalendar ? dayjs(new Date(Number(year), Number(month) - 1)) : now);
  return { isWeek: false, shown, selected: today || dayIn(shown, now.date()), day: now.date() };
}

export const choose = (position: Position, date: string): Position => ({
  ...position,
  selected: date,
  day: dayjs(date).date(),
});

/** Sunday and Saturday around a day. */
function weekOf(date: string) {
  const sunday = dayjs(date).subtract(dayjs(date).day(), 'day');
  return [sunday, sunday.add(6, 'day')].map((day) => dateText(day));
}

/** Row of a day in its month, from 0. */
export function weekInMonth(date: string) {
  const day = dayjs(date);
  return Math.floor((day.startOf('month').day() + day.date() - 1) / 7);
}

/** Between the month and one week of it. */
export function fold(position: Position): Position {
  const { isWeek, selected } = position;
  const own = monthOf(selected);
  // Of two months in a week it is the one without the selected day.
  const other = weekOf(selected)
    .map(monthOf)
    .find((month) => month !== own);
  return { ...position, isWeek: !isWeek, shown: (!isWeek && other) || own };
}

/** The next month or week, or the one before. */
export function turn(position: Position, step: Step): Position {
  if (!position.isWeek) {
    const shown = monthOn(position.shown, step);
    return { ...position, shown, selected: dayIn(shown, position.day) };
  }
  const selected = dateText(dayjs(position.selected).add(7 * step, 'day'));
  const [sunday, saturday] = weekOf(selected);
  return { ...position, shown: monthOf(step > 0 ? saturday : sunday), selected };
}

/** First and last day that are drawn. */
export function drawnDays({ isWeek, shown, selected }: Position) {
  return isWeek ? weekOf(selected) : [`${shown}-01`, dayIn(shown, 31)];
}

/** How far away a day is, in words. */
export function getDays(date: string, now = dayjs()) {
  const days = now.startOf('day').diff(date, 'day');
  const near: Record<number, string> = { 0: '今天', 1: '昨天', [-1]: '明天' };
  return near[days] ?? (days > 0 ? `${days}天前` : `${-days}天后`);
}

const TITLE_LENGTH = 10;

export function colleagueTitle(name = '') {
  const title = `${name}的日程`;
  return title.length > TITLE_LENGTH ? `${title.slice(0, TITLE_LENGTH)}...` : title;
}
