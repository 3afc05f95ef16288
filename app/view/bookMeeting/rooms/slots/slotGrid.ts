import type { meetingRoom } from '@app/services/strings/meetingRoom';
import { serverTime } from '@app/services/tools/serverTime';
import { words } from '@app/services/tools/words';
import type { RoomBooking } from '../../records';
import { halfHoursOf, slotLabels } from '../halfHours';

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

/** Which half hours have not begun. */
export const freshDay = (day: string, now: Date): SlotCell[] =>
  slotLabels.map((label) => ({
    type: serverTime(`${day} ${label}`).isAfter(now) ? 1 : 0,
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

export function withBookings(cells: SlotCell[], bookings: DayBooking[], day: string, userId?: string) {
  const marked = [...cells];
  for (const booking of bookings) {
    const [from, to] = halfHoursOf(booking, day);
    const isOwn = booking.creatorID === userId;
    const label = isOwn ? booking.subject : words`${booking.creatorName} ${booking.contactPersonPhoneCode}`;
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
