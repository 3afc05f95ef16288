import { dateText } from '@app/services/tools/days';
import { serverNow, serverTime } from '@app/services/tools/serverTime';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Length, how many of it at most, and its name. What falls between two of them is told by its date. */
const units = [
  [30 * DAY, 3, '月前'],
  [7 * DAY, 3, '周前'],
  [DAY, 6, '天前'],
  [HOUR, 23, '小时前'],
  [MINUTE, 59, '分钟前'],
] as const;

/** How long ago something was published, with a blank before a number. */
export function ageOf(created: string | undefined, now = serverNow()): string {
  const passed = now - serverTime(created?.slice(0, 16)).valueOf();
  if (!(passed >= 0)) return '';
  for (const [length, most, name] of units) {
    const count = passed / length;
    if (count >= 1 && count <= most) return ` ${Math.floor(count)}${name}`;
  }
  return passed < MINUTE ? '刚刚' : dateText(created);
}
