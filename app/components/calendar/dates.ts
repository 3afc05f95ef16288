export type DateTriple = [year: number, month: number, day: number];

/** A date as screens hold it: parts split from a text may still have their leading zeros. */
export type DateParts = ReadonlyArray<number | string>;

export const isLeapYear = (year: number) => (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;

export function dayNumOfMonth(year: number, month: number) {
  if (month === 2) return isLeapYear(year) ? 29 : 28;
  return [4, 6, 9, 11].includes(month) ? 30 : 31;
}

/** Year and month so many months on, or back. */
export function monthsOn(year: number, month: number, months: number): [year: number, month: number] {
  const count = year * 12 + month - 1 + months;
  return [Math.floor(count / 12), (count % 12) + 1];
}

/** A day number beyond the month's length comes back as it is. */
export function dayAfterDay(year: number, month: number, day: number): DateTriple {
  if (day !== dayNumOfMonth(year, month))
    return [year, month, day > dayNumOfMonth(year, month) ? day : day + 1];
  return [...monthsOn(year, month, 1), 1];
}

export function dayBeforeDay(year: number, month: number, day: number): DateTriple {
  if (day > 1) return [year, month, day - 1];
  const [yearBefore, monthBefore] = monthsOn(year, month, -1);
  return [yearBefore, monthBefore, dayNumOfMonth(yearBefore, monthBefore)];
}

export const isComplete = (date: DateParts | undefined | null): date is DateParts => date?.length === 3;

/** Below 0 when the first date is the earlier one, 0 for the same day. */
export function compareDates(first: DateParts, second: DateParts) {
  const differing = first.findIndex((part, at) => Number(part) !== Number(second[at]));
  return differing < 0 ? 0 : Number(first[differing]) - Number(second[differing]);
}

export function today(): DateTriple {
  const now = new Date();
  return [now.getFullYear(), now.getMonth() + 1, now.getDate()];
}
