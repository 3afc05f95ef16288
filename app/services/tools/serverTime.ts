import dayjs from 'dayjs';
import { createListeners } from '../events/listeners';

/** By so much the office server's clock is ahead of the phone's; unknown until it has answered. */
let ahead: number | undefined;
/** The same when the user left the app, maybe in an earlier run. */
let aheadThen: number | undefined;
const answers = createListeners<void>();
export const onServerClock = answers.add;

/** An answer on which the phone has slept is an old one. */
const SOON = 30_000;

/** Each answer says when it was sent, and how long it has lain in a cache on its way. */
export function noteServerClock(headers: Headers, askedAt: number) {
  const sent = Date.parse(headers.get('date') ?? '') + 1000 * Number(headers.get('age'));
  const now = Date.now();
  if (!sent || now < askedAt || now - askedAt > SOON) return;
  ahead = sent - now;
  answers.emit();
}

/** The user leaves the app. Gives what the next run is to `recallClock` with. */
export const keepClock = () => (aheadThen = ahead ?? aheadThen);
export function recallClock(kept: unknown) {
  if (typeof kept === 'number') aheadThen ??= kept;
}

/** By so much the phone's clock has been set back since the user left, as far as the server has told by now. */
export const setBackBy = () =>
  ahead === undefined || aheadThen === undefined ? 0 : Math.max(0, ahead - aheadThen);

/** A time of the phone, or now, by the servers' clock, in milliseconds. */
export const serverNow = (phoneTime = Date.now()) => phoneTime + (ahead ?? 0);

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
