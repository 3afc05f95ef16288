import { twoDigits } from '@app/services/tools/days';
import dayjs from 'dayjs';
import type { RoomBooking } from '../records';

/** The day of a room ends with so many half hours. */
export const CLOSING = 20;

/** "08:00" to "18:00". */
export const slotLabels = Array.from(
  { length: CLOSING + 1 },
  (_, at) => `${twoDigits(8 + Math.floor(at / 2))}:${at % 2 ? '30' : '00'}`,
);

/** The half hours that a booking takes on a day. One that begins or ends within a half hour takes the whole of it. */
export function halfHoursOf({ startTime, endTime }: RoomBooking, day: string): [from: number, to: number] {
  const [start, end] = [dayjs(startTime), dayjs(endTime)];
  const [startDay, endDay] = [start, end].map((time) => time.format('YYYY-MM-DD'));
  if (!(startDay <= day && day <= endDay)) return [0, 0];
  const placeOf = (time: dayjs.Dayjs, round: (at: number) => number) =>
    Math.max(0, Math.min(CLOSING, round(2 * (time.hour() - 8) + time.minute() / 30)));
  return [startDay < day ? 0 : placeOf(start, Math.floor), endDay > day ? CLOSING : placeOf(end, Math.ceil)];
}
