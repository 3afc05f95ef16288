import { expect, test } from 'vitest';
import { shortName } from './FilterButton';
import { amountText, dayList, dealNum, monthList, windowOf, windowsOf } from './figures';

test.each([
  [3.16159, 3.16],
  [12.499, 12.5],
  [2.5, 2.5],
  [1234, 1234],
  [0.0000001, 0],
])('%d is shown as %d', (amount, shown) => expect(dealNum(amount)).toBe(shown));

test('what is missing is no zero', () => expect([amountText(), amountText(0)]).toEqual(['--', '0']));

test.each([
  [new Date(2026, 0, 1), 1, 12],
  [new Date(2026, 0, 2), 2, 1],
  [new Date(2026, 4, 15), 15, 5],
])('labels on %s', (now, days, months) => {
  expect([dayList(now).length, monthList(now).length]).toEqual([days, months]);
  expect([dayList(now)[0], monthList(now).at(-1)]).toEqual([`${now.getMonth() + 1}/1`, `${months}月`]);
});

test.each([
  [
    14,
    [
      [7, 13],
      [0, 6],
    ],
  ],
  [
    15,
    [
      [8, 14],
      [1, 7],
      [0, 0],
    ],
  ],
  [3, [[0, 2]]],
])('the windows of %d points', (length, windows) => {
  const points = Array.from({ length }, (_, at) => at);
  expect(windowsOf(length)).toBe(windows.length);
  expect(windows.map((_, at) => windowOf(points, at + 1)).map((cut) => [cut[0], cut.at(-1)])).toEqual(
    windows,
  );
});

test('values that end before their labels stay under their own', () =>
  expect(windowOf(['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'], 1, 9)).toEqual(['c', 'd', 'e', 'f', 'g', 'h']));

test.each([
  ['华东区域公司', 5, '华东区域...'],
  ['望潮府二期', 5, '望潮府二期'],
  ['华东区域商业公司', 7, '华东区域商业...'],
])('the name %s in a button for %d', (name, most, shown) => expect(shortName(name, most)).toBe(shown));
