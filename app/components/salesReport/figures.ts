/** What stands where the server has no figure. */
const NONE = '--';

/** An amount as it is shown: with two decimals at most. */
export const dealNum = (amount: number): number =>
  /\.\d{3}|e-/.test(`${amount}`) ? Number(Number(amount).toFixed(2)) : amount;

/** The same for a text, where an amount may be missing. */
export const amountText = (amount?: number) => `${amount === undefined ? NONE : dealNum(amount)}`;
export const countText = (count?: number | string) => `${count ?? NONE}`;

/** The months of this year so far. On 1 January they are those of the year that has just ended. */
export function monthList(now = new Date()) {
  const isNewYear = !now.getMonth() && now.getDate() === 1;
  return Array.from({ length: isNewYear ? 12 : now.getMonth() + 1 }, (_, at) => `${at + 1}月`);
}

/** The days of this month so far. */
export const dayList = (now = new Date()) =>
  Array.from({ length: now.getDate() }, (_, at) => `${now.getMonth() + 1}/${at + 1}`);

const POINTS = 7;

/**
 * Seven points of a chart; 1 is the newest window. Labels and values are cut at the same places, so that no value comes
 * under another label, also when the server has none yet for the last ones.
 */
export function windowOf<T>(list: readonly T[], index: number, length = list.length): T[] {
  const end = length - POINTS * (index - 1);
  return list.slice(Math.max(0, end - POINTS), Math.max(0, end));
}

/** How many windows there are. */
export const windowsOf = (length: number) => Math.max(1, Math.ceil(length / POINTS));
