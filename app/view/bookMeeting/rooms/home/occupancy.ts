import dayjs from 'dayjs';
import type { RoomBooking } from '../../records';

/** Half hours from 08:00 to 18:00. */
const CELLS = 20;
const OPENING = 8;

const labelOf = (half: number) =>
  `${String(OPENING + Math.floor(half / 2)).padStart(2, '0')}:${half % 2 ? '30' : '00'}`;

/** Which half hours of a day are booked. */
export function occupiedCells(bookings: RoomBooking[], day: string): boolean[] {
  const cells = Array<boolean>(CELLS).fill(false);
  const [opening, closing] = [`${day} 08:00`, `${day} 18:00`];
  for (const { startTime, endTime } of bookings) {
    const [start, end] = [dayjs(startTime), dayjs(endTime)];
    const from = start.isSame(day, 'day') ? start : dayjs(opening);
    const to = end.isSame(day, 'day') ? end : dayjs(closing);
    const first = 2 * (from.hour() - OPENING) + (from.minute() ? 1 : 0);
    const minutes = to.diff(from, 'minute');
    const length = 2 * Math.floor(minutes / 60) + (minutes % 60 ? 1 : 0);
    cells.fill(true, Math.max(0, first), Math.max(0, first + length));
  }
  return cells;
}

/** The free times in words, for those who cannot see the bar. */
export function freeTimes(cells: boolean[]): string {
  const spans: string[] = [];
  for (let at = 0; at < cells.length; at += 1) {
    if (cells[at]) continue;
    const from = at;
    while (at < cells.length && !cells[at]) at += 1;
    spans.push(`${labelOf(from)}至${labelOf(at)}`);
  }
  return spans.join('，');
}

export const hourLabels = Array.from({ length: CELLS / 2 }, (_, hour) => labelOf(2 * hour));
