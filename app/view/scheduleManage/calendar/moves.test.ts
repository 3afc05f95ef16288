import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { dayEventLayout, firstScroll, HOUR, startingOn } from './dayEventLayout';
import {
  choose,
  colleagueTitle,
  drawnDays,
  firstPosition,
  fold,
  getDays,
  type Position,
  turn,
  weekInMonth,
} from './moves';

const now = dayjs('2024-01-30T22:15');

test.each([
  [{}, '2024-01', '2024-01-30'],
  // The month list hands its month over as texts; February is shorter than today's day.
  [{ propsCalendar: true, year: '2023', month: '2' }, '2023-02', '2023-02-28'],
  [{ propsCalendar: true, year: 2024, month: 12 }, '2024-12', '2024-12-30'],
  [{ year: 2020, month: 5, today: '2024-01-02' }, '2024-01', '2024-01-02'],
])('opened with %o it begins at %s, %s', (params, shown, selected) => {
  expect(firstPosition(params, now)).toMatchObject({ shown, selected, isWeek: false });
});

/** `>` and `<` turn, `w` folds and unfolds, a date is tapped. */
const walk = (from: Position, moves: string) =>
  moves
    .split(' ')
    .reduce(
      (at, move) =>
        move === 'w' ? fold(at) : move.length === 1 ? turn(at, move === '>' ? 1 : -1) : choose(at, move),
      from,
    );

test.each([
  // Month by month the chosen day is kept, as far as a month has it.
  ['2024-01-31 >', '2024-02', '2024-02-29'],
  ['2024-01-31 > >', '2024-03', '2024-03-31'],
  ['2024-01-31 <', '2023-12', '2023-12-31'],
  // 29 February 2024 is a Thursday: its week has two days of March.
  ['2024-01-31 > w', '2024-03', '2024-02-29'],
  ['2024-01-31 > w w', '2024-02', '2024-02-29'],
  ['2024-01-31 > w >', '2024-03', '2024-03-07'],
  ['2024-01-31 > w <', '2024-02', '2024-02-22'],
  ['2024-01-31 > w < >', '2024-03', '2024-02-29'],
  ['2024-01-31 > w < > <', '2024-02', '2024-02-22'],
  ['2024-01-31 > w > <', '2024-02', '2024-02-29'],
  // A week inside the month changes neither the month nor the day that other months select.
  ['2024-01-10 w', '2024-01', '2024-01-10'],
  ['2024-01-10 w > w >', '2024-02', '2024-02-10'],
  ['2024-01-10 w 2024-01-12 w >', '2024-02', '2024-02-12'],
])('%s leads to %s, %s', (moves, shown, selected) => {
  expect(walk(firstPosition({}, now), moves)).toMatchObject({ shown, selected });
});

test('week by week every day comes once, forward and back', () => {
  let at = walk(firstPosition({}, now), '2023-12-20 w');
  const seen: string[] = [];
  for (let week = 0; week < 60; week += 1) {
    seen.push(drawnDays(at)[0]);
    const next = turn(at, 1);
    expect(drawnDays(turn(next, -1))).toEqual(drawnDays(at));
    at = next;
  }
  expect(seen).toEqual(
    seen.map((_, week) =>
      dayjs('2023-12-17')
        .add(week * 7, 'day')
        .format('YYYY-MM-DD'),
    ),
  );
});

test.each([
  ['2015-02-28', 4],
  ['2024-02-29', 5],
  ['2024-03-31', 6],
  ['2024-06-30', 6],
])('the month that ends on %s has %i rows', (last, rows) => expect(weekInMonth(last) + 1).toBe(rows));

test.each([
  ['2024-01-30', '今天'],
  ['2024-01-29', '昨天'],
  ['2024-01-31', '明天'],
  ['2024-01-27', '3天前'],
  ['2024-02-01', '2天后'],
])('%s is %s', (date, text) => expect(getDays(date, now)).toBe(text));

test('a title has ten characters at most', () => {
  expect(['欧阳晨曦一二三', '欧阳晨曦一二三四'].map(colleagueTitle)).toEqual([
    '欧阳晨曦一二三的日程',
    '欧阳晨曦一二三四的日...',
  ]);
});

/** "9:00-10:30 9:30-10" to columns as "left+width" in quarters of the room. */
function columns(times: string) {
  const events = times.split(' ').map((time) => {
    const [from, to] = time.split('-').map((text) => `2024-01-30 ${text.padStart(5, '0')}`);
    return { time, startTime: from, endTime: to };
  });
  const boxes = dayEventLayout(events, 400);
  return events.map(({ time }) => {
    const { left, width } = boxes.find(({ event }) => event.time === time)!;
    return `${left / 100}+${Math.round(width / 100)}`;
  });
}

test.each([
  ['09:00-10:00 10:00-11:00', ['0+4', '0+4']],
  ['09:00-10:00 09:30-10:30', ['0+2', '2+2']],
  ['09:00-09:30 09:30-10:00 10:00-10:30', ['0+4', '0+4', '0+4']],
  // A quarter is drawn higher than it lasts.
  ['09:00-09:15 09:15-09:30', ['0+2', '2+2']],
  ['14:00-14:00 14:10-14:10', ['0+2', '2+2']],
  // Four at once; the late one has the room of those that are over.
  ['09:00-12:00 09:00-10:00 09:00-10:01 09:00-10:02 10:30-12:00', ['0+1', '3+1', '2+1', '1+1', '1+3']],
  // What lasts the whole day stands on the right, whatever begins after it.
  ['09:00-17:30 09:00-09:30 11:00-12:00', ['2+2', '0+2', '0+2']],
])('%s stand at %j', (times, places) => expect(columns(times)).toEqual(places));

test('what began the evening before is not on the day', () => {
  const events = ['2024-01-29 22:00', '2024-01-30 00:00', '2024/01/30 23:59', ''].map((startTime) => ({
    startTime,
  }));
  expect(startingOn('2024-01-30', events)).toEqual(events.slice(1, 3));
});

test('a box lies on the scale of the hours, and ends with the day', () => {
  const [morning, night] = dayEventLayout(
    [
      { startTime: '2024-01-30 09:00', endTime: '2024-01-30 10:30' },
      { startTime: '2024-01-30 23:00', endTime: '2024-02-01 08:00' },
    ],
    300,
  );
  expect([morning.top, morning.height]).toEqual([9 * HOUR, 1.5 * HOUR]);
  expect(night.top + night.height).toBeCloseTo(24 * HOUR);
  const first = [firstScroll([night], true), firstScroll([], true), firstScroll([night], false)];
  expect(first.map((y) => Math.round(y / HOUR))).toEqual([22, 0, 8]);
});
