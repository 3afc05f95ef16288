import { appStyles } from '@app/services/theme';
import { twoDigits, weekdayName } from '@app/services/tools/days';
import dayjs from 'dayjs';

interface Label {
  label: string;
  value: string;
}

const FORMAT = 'YYYY年MM月DD日';
/** Days before and after today that can be chosen, today counted twice. */
const reach = () => (appStyles.kDefine.IsIOS ? 500 : 200);

const same = (label: string): Label => ({ label, value: label });

const dateLabel = (date: dayjs.Dayjs) => date.format(FORMAT) + weekdayName(date);

/** Dates, hours and minutes in steps of five. */
export const deadlineColumns = (now = dayjs(), days = reach()): Label[][] => [
  Array.from({ length: 2 * days - 1 }, (_, at) => same(dateLabel(now.add(at - days + 1, 'day')))),
  Array.from({ length: 24 }, (_, hour) => same(`${twoDigits(hour)}时`)),
  Array.from({ length: 12 }, (_, step) => same(`${twoDigits(step * 5)}分`)),
];

/** The full hour after the next one has begun, whatever day that is. */
export function firstDeadline(now = dayjs()): string[] {
  const later = now.add(1, 'hour');
  return [dateLabel(later), `${twoDigits(later.hour())}时`, '00分'];
}

/** "2026年03月01日周日", "08时", "05分" as "2026-03-01 08:05". */
export const wireTime = ([date, hour, minute]: readonly string[]) =>
  `${date.split('日')[0].replace(/[年月]/g, '-')} ${hour.replace('时', ':')}${minute.replace('分', '')}`;
