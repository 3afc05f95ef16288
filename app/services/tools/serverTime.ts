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

/** The servers write China's time, mostly without a zone. */
export const serverTime = (text = '') =>
  dayjs(/(Z|[+-]\d\d:?\d\d)$/.test(text) ? text : `${text.trim().replace(' ', 'T')}+08:00`);
