import dayjs from 'dayjs';
import type { DateMode } from '../kit/dateColumns';

const patterns: Record<DateMode, string> = {
  date: 'YYYY-MM-DD',
  time: 'HH:mm',
  datetime: 'YYYY-MM-DD HH:mm',
  month: 'YYYY-MM',
  year: 'YYYY',
};

const timeOfDay = /^(\d{1,2}):(\d{2})/;
const anyDate = /(\d{4})\D+(\d{1,2})(?:\D+(\d{1,2}))?(?:\D+(\d{1,2}):(\d{1,2}))?/;

/** Where the picker opens for a value, however it is written; undefined: now. */
export function dateIn(value: unknown): Date | undefined {
  if (!value || /^0001\D/.test(String(value))) return undefined;
  const text = String(value);
  const time = timeOfDay.exec(text);
  if (time) return dayjs().startOf('day').hour(+time[1]).minute(+time[2]).toDate();
  const read = dayjs(text);
  if (read.isValid()) return read.toDate();
  const parts = anyDate.exec(text);
  if (!parts) return undefined;
  const [, year, month, day = 1, hour = 0, minute = 0] = parts;
  return new Date(+year, +month - 1, +day, +hour, +minute);
}

export const dateWritten = (date: Date, mode: DateMode = 'date', format = patterns[mode]) =>
  dayjs(date).format(format);
