import dayjs from 'dayjs';

/** By so much the servers' clock is ahead of the phone's. */
let ahead = 0;

/** Each answer says when it was sent. */
export function noteServerClock(date: string | null) {
  const sent = Date.parse(date ?? '');
  if (sent) ahead = sent - Date.now();
}

/** Now, by the servers' clock, in milliseconds. */
export const serverNow = () => Date.now() + ahead;

/** Minutes that China's time is ahead of UTC. */
const CHINA = 480;

/** Now, as the servers write it. */
export function serverNowText(pattern: string) {
  // They tell whole seconds: what was made in the present one is included.
  const now = dayjs(serverNow() + 1000);
  return now.add(CHINA - now.utcOffset(), 'minute').format(pattern);
}

/** The servers write China's time, mostly without a zone. */
export function serverTime(text = '') {
  const time = dayjs(text);
  // Without a zone it was read in that of the phone.
  return /(Z|[+-]\d\d:?\d\d)$/.test(text) ? time : time.add(time.utcOffset() - CHINA, 'minute');
}
