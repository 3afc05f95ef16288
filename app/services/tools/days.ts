import dayjs, { type ConfigType } from 'dayjs';

export const MINUTES = 'YYYY-MM-DD HH:mm';

/** A day, or a time by another pattern. What is absent or no date is an empty text, never today. */
export function dateText(date: ConfigType, pattern = 'YYYY-MM-DD'): string {
  if (date === undefined || date === null || date === '') return '';
  // The servers' word for no date; a browser reads it as 1901.
  if (typeof date === 'string' && /^0001\D/.test(date)) return '';
  const read = dayjs(date);
  return read.isValid() ? read.format(pattern) : '';
}

/** "周二"; empty for what is no date. */
export function weekdayName(date: ConfigType): string {
  const name = '日一二三四五六'[dayjs(date).day()];
  return name ? `周${name}` : '';
}

/** Part of a date or a time, such as 05. */
export const twoDigits = (part: number | string) => String(part).padStart(2, '0');

export const today = () => dateText(new Date());
