import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { assignmentText, deadlineColor, deadlineText } from '@app/view/taskManage/taskTexts';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { halfAxis, smoothPath } from './chartShapes';
import { durationParts } from './durations';
import { nextSchedules, schedulesOn, scheduleText, weekFrom } from './scheduleDays';

test.each([
  ['1:05:20', '1小时6分钟'],
  ['0:59:10', '1小时'],
  ['2:00:40', '2小时'],
  ['0:00:30', '1分钟'],
  ['0:00:00', '0分钟'],
])('%s of use is %s', (text, shown) => {
  expect(
    durationParts(text)
      .map(({ num, unit }) => num + unit)
      .join(''),
  ).toBe(shown);
});

const now = dayjs('2025-03-10T10:00:00');

test.each([
  ['2025-03-10 09:59', '03月10日 09:59  截止', color.addressBookText1],
  ['2025-03-11 09:00', '03月11日 09:00  截止', color.colorYellowText],
  ['2025-03-13 10:00', '03月13日 10:00  截止', color.primary],
  ['2026-01-02 08:00', '2026年01月02日 08:00  截止', color.textPrimary],
])('a task due at %s', (deadline, text, tint) => {
  expect([deadlineText(deadline, now), deadlineColor(deadline, now)]).toEqual([text, tint]);
});

test('who gave a task to whom', () => {
  globals.userInfo = { id: '1' } as typeof globals.userInfo;
  const of = (creator: string, executor: string) =>
    assignmentText({ creator, executor, creatorName: '韩东升' });
  expect([of('1', '1'), of('1', '2'), of('2', '1')]).toEqual(['给自己的', '我指派的', '韩东升指派']);
});

const at = (...hours: number[]) =>
  hours.map((hour) => ({ startTime: `2025-03-10 ${String(hour).padStart(2, '0')}:00:00`, title: `${hour}` }));

test.each([
  [[9, 11], '9,11'],
  [[9, 11, 12, 13, 14], '11,12,13'],
  [[8, 9, 12, 13, 14], '12,13,14'],
  [[5, 6, 7, 8, 9], '7,8,9'],
  [[11, 12, 13, 14], '11,12,13'],
])('at ten, of the schedules at %s are shown %s', (hours, shown) => {
  expect(nextSchedules(at(...hours), now).map(({ title }) => title)).toEqual(shown.split(','));
});

test('the week goes on over the end of a month, and takes its day out of the reply', () => {
  const week = weekFrom(new Date(2025, 8, 27, 23, 30).getTime());
  expect(week.map(({ day, weeks }) => `${day}${weeks}`).join()).toBe('27六,28日,29一,30二,1三,2四,3五');
  expect([week[0].month, week[4].month]).toEqual(['09', 10]);
  const month = [
    { date: '2025-10-01', data: at(15, 9) },
    { date: '2025-10-11', data: at(7) },
  ];
  expect(schedulesOn(week[4], month).map(({ title }) => title)).toEqual(['9', '15']);
  expect(schedulesOn(week[5], month)).toEqual([]);
});

test('a busy time keeps its title to itself', () => {
  const shared = { startTime: '', title: '面谈', isOther: true, fromContent: '(来自白露)' };
  expect(scheduleText({ ...shared, powerType: '0' })).toBe('忙  (来自白露)');
  expect(scheduleText({ ...shared, powerType: 2 })).toBe('面谈  (来自白露)');
});

test.each([
  [0, 1],
  [1.8, 1],
  [7.2, 4],
  [10, 5],
  [63, 40],
  [0.02, 0.01],
])('an axis up to %d has its middle at %d', (largest, half) => {
  expect(halfAxis(largest)).toBeCloseTo(half);
});

test('the curve stays between its points', () => {
  const path = smoothPath([
    [0, 10],
    [10, 100],
    [20, 100],
    [30, 5],
  ]);
  const heights = path.match(/[\d.]+ [\d.]+/g)!.map((pair) => Number(pair.split(' ')[1]));
  expect(Math.min(...heights)).toBe(5);
  expect(Math.max(...heights)).toBe(100);
});
