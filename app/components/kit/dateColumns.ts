import { twoDigits } from '@app/services/tools/days';
import type { WheelOption } from './Wheel';

export type DateMode = 'year' | 'month' | 'date' | 'datetime' | 'time';
type Part = 'year' | 'month' | 'day' | 'hour' | 'minute';

interface DateLimits {
  minDate: Date;
  maxDate: Date;
  /** Minutes are offered in steps of so many. */
  minuteStep: number;
}

const ORDER: Part[] = ['year', 'month', 'day', 'hour', 'minute'];

const SHOWN: Record<DateMode, Part[]> = {
  year: ['year'],
  month: ['year', 'month'],
  date: ['year', 'month', 'day'],
  datetime: ORDER,
  time: ['hour', 'minute'],
};

const UNITS: Record<Part, string> = { year: '年', month: '月', day: '日', hour: '时', minute: '分' };

const split = (date: Date): Record<Part, number> => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
});

const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate();

/** Limits that lie on offered minutes: the earliest one moves up, the latest one down. */
export function stepLimits({ minDate, maxDate, minuteStep }: DateLimits): DateLimits {
  const step = minuteStep * 60000;
  // Local time may be off from the world's by less than an hour.
  const zone = minDate.getTimezoneOffset() * 60000;
  const round = (date: Date, how: (steps: number) => number) =>
    new Date(how((date.getTime() - zone) / step) * step + zone);
  return { minDate: round(minDate, Math.ceil), maxDate: round(maxDate, Math.floor), minuteStep };
}

/** What a part may be while the greater parts stay as they are. */
function rangeOf(part: Part, date: Date, { minDate, maxDate, minuteStep }: DateLimits): number[] {
  const [now, min, max] = [date, minDate, maxDate].map(split);
  const natural: Record<Part, [number, number]> = {
    year: [min.year, max.year],
    month: [1, 12],
    day: [1, daysIn(now.year, now.month)],
    hour: [0, 23],
    minute: [0, 59],
  };
  const greater = ORDER.slice(0, ORDER.indexOf(part));
  const isAt = (limit: Record<Part, number>) => greater.every((other) => now[other] === limit[other]);
  const from = isAt(min) ? min[part] : natural[part][0];
  const to = isAt(max) ? max[part] : natural[part][1];
  const values = Array.from({ length: Math.max(0, to - from + 1) }, (_, at) => from + at);
  return part === 'minute' ? values.filter((minute) => minute % minuteStep === 0) : values;
}

/** The nearest date that the picker can show: within the limits, the minute at or before the given one. */
export function settleDate(date: Date, limits: DateLimits): Date {
  const time = Math.max(limits.minDate.getTime(), Math.min(limits.maxDate.getTime(), date.getTime()));
  const settled = new Date(time);
  settled.setMinutes(settled.getMinutes() - (settled.getMinutes() % limits.minuteStep));
  return settled;
}

interface DateColumn {
  part: Part;
  name: string;
  value: number;
  options: WheelOption[];
}

const hourOfDay = (hour: number) => hour % 12 || 12;

/** The half of the day and the hour in it, both as hours of the whole day. */
function halfDayColumns({ part, name, value, options }: DateColumn): DateColumn[] {
  const inHalf = (half: number) => options.filter((hour) => Math.floor(Number(hour.value) / 12) === half);
  const halves = [0, 1].filter((half) => inHalf(half).length);
  return [
    {
      part,
      name: '上午或下午',
      value,
      options: halves.map((half) => ({ label: half ? '下午' : '上午', value: (value % 12) + half * 12 })),
    },
    {
      part,
      name,
      value,
      options: inHalf(Math.floor(value / 12)).map((hour) => ({
        label: `${hourOfDay(Number(hour.value))}时`,
        value: hour.value,
      })),
    },
  ];
}

export function dateColumns(
  mode: DateMode,
  date: Date,
  limits: DateLimits,
  use12Hours = false,
): DateColumn[] {
  const columns = SHOWN[mode].map((part) => ({
    part,
    name: UNITS[part],
    value: split(date)[part],
    options: rangeOf(part, date, limits).map((value) => ({
      value,
      label: `${part === 'year' ? value : twoDigits(value)}${UNITS[part]}`,
    })),
  }));
  return use12Hours
    ? columns.flatMap((column) => (column.part === 'hour' ? halfDayColumns(column) : column))
    : columns;
}

/** Turns one part; a day that the new month lacks becomes its last one. */
export function turnDate(date: Date, part: Part, value: number, limits: DateLimits): Date {
  const parts = { ...split(date), [part]: value };
  const day = Math.min(parts.day, daysIn(parts.year, parts.month));
  const turned = new Date(date);
  turned.setFullYear(parts.year, parts.month - 1, day);
  turned.setHours(parts.hour, parts.minute);
  return settleDate(turned, limits);
}
