import { twoDigits } from '@app/services/tools/days';
import dayjs, { type Dayjs } from 'dayjs';

/** Day with its weekday, hour and minute, as the columns of the picker show them. */
export type ScheduleTimeValue = readonly [day: string, hour: string, minute: string];

interface Option {
  label: string;
  value: string;
}

const options = (labels: string[]): Option[] => labels.map((label) => ({ label, value: label }));
const REACH = 399;

const weekDay = (day: number) => `周${'日一二三四五六'[day]}`;
const dayText = (day: Dayjs) => `${day.format('YYYY年MM月DD日')}${weekDay(day.day())}`;
const daysFrom = (day: Dayjs, count: number) =>
  options(Array.from({ length: count }, (_, at) => dayText(day.add(at, 'day'))));

/** What the columns of the time picker hold. */
const scheduleDateLists = {
  weekDay,
  /** The days before one, and those from it on. */
  dataTimeFun1: (date: Date) => daysFrom(dayjs(date).subtract(REACH, 'day'), REACH),
  dataTimeFun2: (date: Date) => daysFrom(dayjs(date), REACH + 1),
  dataTimeFun: () => options(Array.from({ length: 24 }, (_, hour) => `${twoDigits(hour)}时`)),
  dataTimeMinutesFun: () => options(['00分', '15分', '30分', '45分']),
};

export type TimeColumns = [days: Option[], hours: Option[], minutes: Option[]];

export function timeColumns(center: Date): TimeColumns {
  const { dataTimeFun1, dataTimeFun2, dataTimeFun, dataTimeMinutesFun } = scheduleDateLists;
  return [[...dataTimeFun1(center), ...dataTimeFun2(center)], dataTimeFun(), dataTimeMinutesFun()];
}

/** The columns with a value that they lack, such as 09:10, so that turning another wheel does not change it. */
export const columnsWith = (columns: TimeColumns, value: ScheduleTimeValue) =>
  columns.map((column, at) =>
    column.some((option) => option.value === value[at])
      ? column
      : [...column, ...options([value[at]])].sort((a, b) => (a.value < b.value ? -1 : 1)),
  ) as TimeColumns;

export const timeValue = (time: Dayjs): ScheduleTimeValue => [
  dayText(time),
  time.format('HH时'),
  time.format('mm分'),
];

export const shownDay = ([day]: ScheduleTimeValue) => day.split('周')[0];
export const shownTime = ([, hour, minute]: ScheduleTimeValue) => `${hour.slice(0, 2)}:${minute.slice(0, 2)}`;

/** As the server reads it: "2025-03-08 09:00". */
export const _handleDateTime = (value: ScheduleTimeValue) =>
  `${shownDay(value)
    .replace(/[年月]/g, '-')
    .replace('日', '')} ${shownTime(value)}`;

/** A word that the voice assistant has understood, and what it makes of it. */
interface Slot {
  value?: string;
  /** JSON */
  normValue?: string;
}

interface VoiceData {
  assistantParam?: { data?: { datetime?: Slot; time?: Slot; thing?: Slot } };
}

export interface NewScheduleParams {
  /** Handed over by its openers; the page does without. */
  isSchedule?: boolean;
  isCalendar?: boolean;
  /** YYYY-MM-DD */
  startTime?: string;
  endTime?: string;
  /** Row of the day view that was tapped. */
  hour?: number;
  dayView?: boolean;
  vcData?: VoiceData;
}

interface Times {
  start: Dayjs;
  end: Dayjs;
  /** The spoken time could not be used. */
  isUnreadable?: boolean;
}

/** An hour later, but never on the next day. */
const endOn = (day: Dayjs, start: Dayjs) =>
  start.hour() === 23 ? day.hour(23).minute(45) : day.hour(start.hour() + 1).minute(start.minute());

function readNorm({ normValue = '' }: Slot): string | undefined {
  try {
    const { suggestDatetime, datetime } = JSON.parse(normValue);
    return suggestDatetime || datetime;
  } catch {
    return undefined;
  }
}

const QUARTER = 15 * 60_000;
const HALF_DAY = 12 * 3_600_000;

function spokenTimes(slot: Slot, now: Dayjs): Times {
  const text = readNorm(slot);
  const read = dayjs(text ?? '');
  const isUnreadable = !text || read.format('YYYY-MM-DD') !== text.slice(0, 10);
  const time = isUnreadable ? now : read;
  const midnight = time.startOf('day');
  const passed = Math.ceil(time.diff(midnight) / QUARTER);
  let start = midnight.add(passed * 15, 'minute');
  if (!text?.includes('T')) {
    start = start.hour((now.hour() + 1) % 24);
  } else if (start.isBefore(now)) {
    // "At three" said in the afternoon means the next three o'clock; with morning or afternoon said, the next day.
    const isHalfDay = !slot.value?.includes('午') && now.diff(start) < HALF_DAY;
    start = start.add(isHalfDay ? 12 : 24, 'hour');
  }
  return { start, end: endOn(start, start), isUnreadable };
}

/** When a new schedule begins and ends, until the user says otherwise. */
export function firstTimes(params: NewScheduleParams, now = dayjs()): Times {
  const spoken = params.vcData?.assistantParam?.data;
  const slot = spoken?.datetime ?? spoken?.time;
  if (slot) return spokenTimes(slot, now);
  const day = dayjs(params.startTime || now).startOf('day');
  const lastDay = dayjs(params.endTime || params.startTime || now).startOf('day');
  if (params.dayView) {
    const start = day.hour(Number(params.hour));
    return { start, end: endOn(lastDay, start) };
  }
  return { start: day.hour(now.add(1, 'hour').hour()), end: lastDay.hour(now.add(2, 'hour').hour()) };
}

/** Start and end of a schedule as it was read, and the day around which the picker's days lie. */
export function knownTimes(startText?: string | null, endText?: string | null, now = dayjs()) {
  const read = (text?: string | null) => {
    const time = dayjs((text ?? '').replace('T', ' ').replaceAll('/', '-'));
    return time.isValid() ? time : now;
  };
  const [start, end] = [read(startText), read(endText)];
  const isLong = end.startOf('day').diff(start.startOf('day'), 'day') > 50;
  return { start, end, center: isLong ? now : start };
}
