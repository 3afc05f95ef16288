import { meetingRoom as texts } from '@app/services/strings/meetingRoom';
import { weekdayName } from '@app/services/tools/days';
import { expect, test } from 'vitest';
import { withUnitCounted } from '../records';
import { newChoices, problemWith } from './filter/filterChoices';
import { slotLabels } from './halfHours';
import { equipmentLine } from './home/MeetingRoomCard';
import { freeTimes, occupiedCells } from './home/occupancy';
import { isOpenEnded, UnitTree } from './home/unitPath';
import { roomQuery } from './meetingFilter';
import { bookingTime } from './mine/myBookings';
import { type DayBooking, freshDay, tapped, withBookings, withChoice } from './slots/slotGrid';

const day = '2024-03-05';
const span = (from: string, to: string) => ({ startTime: `2024-03-${from}:00`, endTime: `2024-03-${to}:00` });
const places = (marks: boolean[]) => marks.flatMap((isMarked, at) => (isMarked ? [at] : []));
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, at) => first + at);

test.each([
  ['05 09:00', '05 10:30', from(2, 4)],
  ['05 09:15', '05 10:30', from(2, 4)],
  ['05 07:30', '05 09:00', [0, 1]],
  ['05 17:00', '05 19:30', [18, 19]],
  ['05 19:00', '06 09:00', []],
  ['05 16:00', '06 10:00', from(16, 19)],
  ['04 16:00', '05 09:00', [0, 1]],
  ['04 16:00', '06 09:00', from(0, 19)],
])('a booking from %s to %s fills the half hours %j of the bar', (start, end, cells) => {
  expect(places(occupiedCells([span(start, end)], day))).toEqual(cells);
});

test('the bar tells its free times in words', () => {
  const cells = occupiedCells([span('05 08:00', '05 09:30'), span('05 12:00', '05 18:00')], day);
  expect(freeTimes(cells)).toBe('09:30至12:00');
});

test.each([
  ['投影仪,白板,', '投影仪 | 白板 '],
  ['投影仪,白板', '投影仪 | 白板'],
])('equipment "%s" reads "%s"', (names, line) => {
  expect(equipmentLine(names)).toBe(line);
});

const booking = (start: string, end: string, creatorID = 'other'): DayBooking => ({
  ...span(start, end),
  creatorID,
  creatorName: '江若兰',
  contactPersonPhoneCode: '199',
  subject: '周会',
});
const early = new Date(2024, 2, 5, 7);

test.each([
  ['05 09:00', '05 10:30', from(2, 4)],
  ['05 09:15', '05 09:45', [2, 3]],
  ['05 07:00', '05 08:15', [0]],
  ['05 17:00', '05 19:30', [18, 19]],
  ['05 18:00', '05 19:00', []],
  ['04 15:00', '05 10:00', from(0, 3)],
  ['04 15:00', '06 10:00', from(0, 19)],
  ['06 09:00', '06 10:00', []],
])('a booking from %s to %s takes the rows %j of the day', (start, end, rows) => {
  const cells = withBookings(freshDay(day, early), [booking(start, end)], day, 'me');
  expect(places(cells.map(({ type }) => type === 3))).toEqual(rows);
  expect(cells.filter(({ isEnd }) => isEnd)).toHaveLength(rows.length && 1);
  expect(cells.filter(({ ContentText }) => ContentText).map(({ ContentText }) => ContentText)).toEqual(
    rows.length ? ['江若兰 199'] : [],
  );
});

test('half hours that have begun are past', () => {
  const cells = freshDay(day, new Date(2024, 2, 5, 9, 10));
  expect(slotLabels[cells.findIndex(({ type }) => type === 1)]).toBe('09:30');
});

test('taps choose one half hour, then a range without a gap, then begin anew', () => {
  const free = withBookings(freshDay(day, early), [booking('05 12:00', '05 13:00', 'me')], day, 'me');
  const tap = (choice: ReturnType<typeof tapped>, row: number, shown = day) => {
    const own = typeof choice === 'object' ? choice : undefined;
    return tapped(own?.day === shown ? withChoice(free, own, texts) : free, own, shown, row);
  };
  const one = tap(undefined, 5);
  const range = { day, first: 2, last: 5 };
  expect(one).toEqual({ day, first: 5, last: 5 });
  expect([tap(one, 5), tap(one, 2), tap(tap(undefined, 2), 5)]).toEqual([undefined, range, range]);
  expect(tap(one, 11)).toBe('gap');
  expect(tap(range, 3)).toEqual({ day, first: 3, last: 3 });
  expect(tap(one, 7, '2024-03-06')).toEqual({ day: '2024-03-06', first: 7, last: 7 });

  const labels = withChoice(free, range, texts).map(({ ContentText }) => ContentText);
  expect([labels[2], labels[3], labels[5]]).toEqual(['09:00开始', '', '11:00结束']);
});

test('the filter becomes the question for rooms', () => {
  expect(roomQuery({}, day, '10')).toEqual({
    orgcode: '10',
    startTime: `${day} 00:00:00`,
    endTime: `${day} 23:59:59`,
  });
  const deviceData = ['1', '4'].map((enumValue) => ({ enumValue, description: enumValue }));
  const filter = { unitCode: '20', startTime: '09:00', endTime: '12:00', timeData: '半小时', deviceData };
  expect(roomQuery({ ...filter, personData: '≥50人' }, day, '10')).toEqual({
    orgcode: '20',
    startTime: `${day} 09:00`,
    endTime: `${day} 12:00`,
    timelength: '0.5',
    userNumber: '50-1000',
    equipment: '1,4',
  });
  expect(roomQuery({ timeData: '3小时' }, day, '10')).toMatchObject({ timelength: '3' });
});

const choices = { ...newChoices({ defaultOrg: '', orgcode: '' }), unitSelected: '', groupName: '' };

test.each([
  [{ startTime: '10:00', endTime: '10:00' }, 'remindTime'],
  [{ endTime: '08:15', timeData: '半小时' }, 'remindTimeSection'],
  [{ startTime: '09:00', endTime: '10:30', timeData: '2小时' }, 'remindTimeSection'],
  [{ startTime: '09:00', endTime: '10:00', timeData: '1小时' }, undefined],
  [{ isAdd: true }, 'inputGroupName'],
  [{ isAdd: true, groupName: '周会' }, 'changeGroupName'],
  [{ isAdd: true, groupName: '月会' }, undefined],
] as const)('the filter %j is answered with %s', (changed, text) => {
  expect(problemWith({ ...choices, ...changed }, ['周会'], day, texts)).toBe(text && texts[text]);
});

test('units are sorted by how often they were chosen; a sixth takes the last one’s place', () => {
  const unit = (itemData: string, count: number) => ({ itemData, unitCode: itemData, count });
  const five = [unit('a', 4), unit('b', 2), unit('c', 1), unit('d', 1), unit('e', 1)];
  const names = (units: typeof five) => units.map(({ itemData, count }) => `${itemData}${count}`).join(' ');
  expect(names(withUnitCounted(five, 'f', 'f'))).toBe('a4 b2 f1 c1 d1');
  expect(names(withUnitCounted(withUnitCounted(five, 'd', 'd'), 'd', 'd'))).toBe('a4 d3 b2 c1 e1');
});

test('a path through the units goes on where there is more to choose', () => {
  const node = (code: string, parentCode: string | number) => ({ code, cnName: code, parentCode });
  const [a, b, c] = [node('a', 0), node('b', 'a'), node('c', 0)];
  const tree = new UnitTree([a, b, c]);
  const path = ({ path }: ReturnType<typeof tree.start>) =>
    path.map(({ nodeData }) => nodeData.code).join('/');

  const inA = tree.open(tree.start(), a);
  expect([inA.selectData, inA.curIndex, isOpenEnded(inA.path)]).toEqual([[b], 1, true]);
  const chosen = tree.choose(inA, b, []);
  expect([path(chosen), isOpenEnded(chosen.path)]).toEqual(['a/b', false]);
  const back = tree.showLevel(chosen, 0);
  expect([path(back), back.selectData]).toEqual(['a/b', [a, c]]);
  expect(path(tree.choose(back, c, []))).toBe('c');
  expect(['a', 'x'].map((code) => isOpenEnded(tree.choose(tree.start(), a, [code]).path))).toEqual([
    true,
    false,
  ]);
});

test.each([
  ['', span('05 09:00', '05 10:30'), '3月5日 星期二 09:00～10:30'],
  ['', span('05 09:00', '06 10:00'), '3月5日 09:00～3月6日 10:00'],
  ['特殊会议', span('05 09:00', '05 10:30'), '3月5日 星期二 09:00:00～10:30:00'],
  ['', { startTime: '', endTime: '' }, '星期二'],
])('a booking "%s" of %j is at %s', (type, times, text) => {
  expect(bookingTime({ type, ...times, week: 'Tuesday' })).toBe(text);
});

test('only a date has a weekday', () => {
  expect([day, '2024-03-10', '', 'x'].map(weekdayName)).toEqual(['周二', '周日', '', '']);
});
