import type { RoomBooking } from '../../records';
import { CLOSING, halfHoursOf, slotLabels } from '../halfHours';

/** Which half hours of a day are booked. */
export function occupiedCells(bookings: RoomBooking[], day: string): boolean[] {
  const cells = Array<boolean>(CLOSING).fill(false);
  for (const booking of bookings) cells.fill(true, ...halfHoursOf(booking, day));
  return cells;
}

/** The free times in words, for those who cannot see the bar. */
export function freeTimes(cells: boolean[]): string {
  const spans: string[] = [];
  for (let at = 0; at < cells.length; at += 1) {
    if (cells[at]) continue;
    const from = at;
    while (at < cells.length && !cells[at]) at += 1;
    spans.push(`${slotLabels[from]}至${slotLabels[at]}`);
  }
  return spans.join('，');
}
