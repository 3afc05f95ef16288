import { dateText } from '@app/services/tools/days';
import { serverNow, serverTime } from '@app/services/tools/serverTime';
import { SECONDS } from '../widgets/cursorPages';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** The time itself, without the year when it is the present one. */
export function wholeTime(time?: string) {
  const isThisYear = dateText(time, 'YYYY') === dateText(new Date(), 'YYYY');
  return dateText(time, isThisYear ? 'MM-DD HH:mm:ss' : SECONDS);
}

/** How long ago something was said. Nothing for a time that is still to come. */
export function getDateDiff(time?: string): string {
  const age = serverNow() - serverTime(time).valueOf();
  if (!(age >= 0)) return '';
  if (age > 4 * DAY) return wholeTime(time);
  if (age >= DAY) return `${Math.floor(age / DAY)}天前`;
  if (age >= HOUR) return `${Math.floor(age / HOUR)}小时前`;
  if (age >= MINUTE) return `${Math.floor(age / MINUTE)}分钟前`;
  return '刚刚';
}
