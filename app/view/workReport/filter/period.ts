import type { DateParts } from '@app/components/calendar';
import dayjs from 'dayjs';

/** Dates as the server takes them, without leading zeros. */
export interface Period {
  start: string;
  end: string;
}

const FORMAT = 'YYYY-M-D';
const LONGEST = 180;

export const lastMonth = (now = new Date()): Period => ({
  start: dayjs(now).subtract(30, 'day').format(FORMAT),
  end: dayjs(now).format(FORMAT),
});

export const partsOf = (date: string) => date.split('-').map(Number) as unknown as DateParts;
export const textOf = (parts: readonly (number | string)[]) => parts.join('-');

export const isTooLong = ({ start, end }: Period) =>
  dayjs(end.replaceAll('-', '/')).diff(dayjs(start.replaceAll('-', '/')), 'day') > LONGEST;
