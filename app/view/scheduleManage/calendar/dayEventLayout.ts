import dayjs from 'dayjs';

/** Height of an hour. */
export const HOUR = 1200 / 26;
/** A box is never lower, so that its title can be read. */
export const MIN_HEIGHT = 25;
/** So much of it belongs to the entry alone: half an hour fits between two others. */
const OWN_HEIGHT = 23;
/** What lasts so long stands on the right, so that the others have the rest of the width in one piece. */
const LONG = 4 * HOUR;
const GAP = 2;
const LINE = 17;

interface Timed {
  /** Date, blank, time. */
  startTime: string;
  endTime?: string;
}

export interface EventBox<T> {
  event: T;
  /** Way from midnight, on the scale of `HOUR`. */
  top: number;
  height: number;
  left: number;
  width: number;
}

/** What begins on a day. The server may list what lasts longer on its other days, too. */
export const startingOn = <T extends Timed>(date: string, events: readonly T[]) =>
  events.filter(({ startTime }) => dayjs(startTime).isSame(date, 'day'));

/** Where a day's entries stand: those at the same time side by side, each as wide as its neighbours allow. */
export function dayEventLayout<T extends Timed>(events: readonly T[], width: number): EventBox<T>[] {
  const spans = events
    .map((event) => {
      const start = dayjs(event.startTime);
      const midnight = start.startOf('day');
      const hours = (time: dayjs.Dayjs) => Math.min(24, time.diff(midnight, 'minute') / 60);
      const top = hours(start) * HOUR;
      const end = dayjs(event.endTime || event.startTime);
      const height = end.isAfter(start) ? hours(end) * HOUR - top : 0;
      return { event, top, height, bottom: top + Math.max(height, OWN_HEIGHT) };
    })
    .sort((a, b) => a.top - b.top || b.height - a.height);
  type Span = (typeof spans)[number];
  const hasLong = (column: Span[]) => column.some(({ height }) => height >= LONG);

  /** Entries that hang together by their times, in columns. */
  const groups: Span[][][] = [];
  let groupEnd = Number.NEGATIVE_INFINITY;
  for (const span of spans) {
    if (span.top >= groupEnd) groups.push([]);
    groupEnd = Math.max(span.top >= groupEnd ? 0 : groupEnd, span.bottom);
    const columns = groups.at(-1)!;
    const free = columns.find((column) => column.at(-1)!.bottom <= span.top);
    if (free) free.push(span);
    else columns.push([span]);
  }

  return groups.flatMap((unsorted) => {
    const columns = unsorted.toSorted((a, b) => Number(hasLong(a)) - Number(hasLong(b)));
    const share = width / columns.length;
    return columns.flatMap((column, at) =>
      column.map(({ event, top, height, bottom }) => {
        const isFree = (other: Span[]) => other.every((each) => each.bottom <= top || each.top >= bottom);
        const next = columns.findIndex((other, place) => place > at && !isFree(other));
        const reach = (next < 0 ? columns.length : next) - at;
        return { event, top, height, left: share * at, width: share * reach - GAP };
      }),
    );
  });
}

/** Room of a box that its text leaves free. */
const EDGES = 4;
/** Lines that a box has room for. */
export const titleLines = (height: number) => Math.max(1, Math.floor((height - EDGES) / LINE));

/** Where a day begins to be shown: at eight, or an hour above its first entry. */
export function firstScroll(boxes: ReadonlyArray<EventBox<unknown>>, toEntries: boolean) {
  if (!toEntries) return 8 * HOUR;
  return boxes.length ? Math.max(0, Math.min(...boxes.map(({ top }) => top)) - HOUR) : 0;
}
