import type { meetingRoom } from '@app/services/strings/meetingRoom';
import dayjs from 'dayjs';
import type { RoomBooking } from '../../records';

/** 0 past, 1 free, 2 chosen, 3 booked by another user, 4 booked by the user. */
export type SlotType = 0 | 1 | 2 | 3 | 4;

/** A half hour of the day; what follows the last one only closes the column. */
export interface SlotCell {
  type: SlotType;
  /** Ends a booking, or the chosen range. */
  isEnd: boolean;
  ContentText: string;
}

export interface DayBooking extends RoomBooking {
  creatorID: string;
  creatorName: string;
  contactPersonPhoneCode: string;
  subject: string;
}

/** Chosen half hours, from the first to the last. */
export interface SlotChoice {
  /** YYYY-MM-DD */
  day: string;
  first: number;
  last: number;
}

type Texts = Pick<typeof meetingRoom, 'startPro' | 'start' | 'end'>;

const CLOSING = 20;

/** "08:00" to "18:00". */
export const slotLabels = Array.from(
  { length: CLOSING + 1 },
  (_, row) => `${String(8 + Math.floor(row / 2)).padStart(2, '0')}:${row % 2 ? '30' : '00'}`,
);

/** Which half hours have not begun. */
export const freshDay = (day: string, now: Date): SlotCell[] =>
  slotLabels.map((label) => ({
    type: dayjs(`${day} ${label}`).isAfter(now) ? 1 : 0,
    isEnd: false,
    ContentText: '',
  }));

export function withChoice(cells: SlotCell[], { first, last }: SlotChoice, texts: Texts): SlotCell[] {
  const [from, to] = [slotLabels[first], slotLabels[last + 1]];
  return cells.map((cell, row) => {
    if (row < first || row > last) return cell;
    let ContentText = '';
    if (first === last) ContentText = `${from}${texts.startPro}${to}${texts.end}`;
    else if (row === first) ContentText = `${from}${texts.start}`;
    else if (row === last) ContentText = `${to}${texts.end}`;
    return { type: 2, isEnd: row === last, ContentText };
  });
}

/** Rows of a booking on a day. One that begins or ends within a half hour takes the whole of it. */
function rowsOf({ startTime, endTime }: RoomBooking, day: string): [from: number, to: number] {
  const [start, end] = [dayjs(startTime), dayjs(endTime)];
  const [startDay, endDay] = [start, end].map((time) => time.format('YYYY-MM-DD'));
  if (!(startDay <= day && day <= endDay)) return [0, 0];
  const rowAt = (time: dayjs.Dayjs, round: (row: number) => number) =>
    Math.max(0, Math.min(CLOSING, round(2 * (time.hour() - 8) + time.minute() / 30)));
  return [startDay < day ? 0 : rowAt(start, Math.floor), endDay > day ? CLOSING : rowAt(end, Math.ceil)];
}

export function withBookings(cells: SlotCell[], bookings: DayBooking[], day: string, userId?: string) {
  const marked = [...cells];
  for (const booking of bookings) {
    const [from, to] = rowsOf(booking, day);
    const isOwn = booking.creatorID === userId;
    const label = isOwn ? booking.subject : `${booking.creatorName} ${booking.contactPersonPhoneCode}`;
    for (let row = from; row < to; row += 1) {
      marked[row] = { type: isOwn ? 4 : 3, isEnd: row === to - 1, ContentText: row === from ? label : '' };
    }
  }
  return marked;
}

/**
 * The choice after a tap on a free or chosen half hour: a second one makes a range with the first, any other begins
 * anew. "gap" when something lies between the two.
 */
export function tapped(cells: SlotCell[], choice: SlotChoice | undefined, day: string, row: number) {
  const single = { day, first: row, last: row };
  const isSingle = choice?.day === day && choice.first === choice.last && cells[choice.first].type === 2;
  if (!isSingle) return single;
  if (row === choice.first) return undefined;
  const first = Math.min(row, choice.first);
  const last = Math.max(row, choice.first);
  const isGapless = cells
    .slice(first, last + 1)
    .every(({ type }, at) => type === 1 || first + at === choice.first);
  return isGapless ? { day, first, last } : 'gap';
}

export const timesOf = ({ first, last }: SlotChoice) => ({
  startTime: slotLabels[first],
  endTime: slotLabels[last + 1],
});
