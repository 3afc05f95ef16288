import { withoutNulls } from '@app/services/request/values';
import { expect, test } from 'vitest';
import type { TravellerEntry } from '../pick/records';
import { _checkItemData, dayProblem, travellerProblem } from './checks';
import { gradeSections } from './grades';
import type { InternalTraveller } from './people';
import { withTools } from './transport';
import { addTrip, type EditedTrip, emptyTrip, type TripItem } from './trips';

const traveller = (id: string) => ({ id, code: id, name: `${id}名` }) as TravellerEntry;
const colleague = (code: string): InternalTraveller => ({ code, name: `${code}名`, realName: code });
const trip = (changes: Partial<TripItem> = {}): EditedTrip => {
  const empty = emptyTrip();
  const item = {
    ...empty.item,
    startTime: '2024-5-2',
    employees: [traveller('a')],
    startCity: { code: 'C1', cnName: '北京市' },
    endCity: { code: 'C2', cnName: '杭州市' },
    transportation: { code: 'rail', name: '高铁' },
  };
  return { ...empty, item: { ...item, ...changes } };
};

test.each([
  ['2024-5-1', '2024-5-1', '2024-5-10', undefined],
  ['2024-5-10', '2024-5-1', '2024-5-10', undefined],
  ['2024-5-11', '2024-5-1', '2024-5-10', '请选择在 2024-5-1到2024-5-10 之间的开始时间'],
  ['2024-4-30', '2024-5-1', '2024-5-1', '请选择时间2024-5-1'],
])('the day %s in %s to %s', (day, start, end, problem) =>
  expect(dayProblem(day, [start, end])).toBe(problem),
);

test.each<[Partial<TripItem>, string | undefined]>([
  [{}, undefined],
  [{ startTime: '', employees: [] }, '请选择 行程2 出发时间'],
  [{ employees: [] }, '请选择 行程2 出行人员'],
  [{ startCity: { id: '', displayName: '' } }, '请选择 行程2 出发城市'],
  [{ endCity: { code: '', cnName: '' } }, '请选择 行程2 到达城市'],
  [{ transportation: { code: '', name: '' } }, '请选择 行程2 交通工具'],
  [{ startTime: '2024-5-4' }, '行程2出发时间：请选择在 2024-5-1到2024-5-3 之间的开始时间'],
])('a trip with %o', (changes, problem) =>
  expect(_checkItemData(trip(changes), 2, ['2024-5-1', '2024-5-3'])?.text).toBe(problem),
);

test('a trip follows a complete one alone, which folds', () => {
  expect(addTrip([emptyTrip()])).toBeUndefined();
  expect(addTrip([trip()])?.map(({ isShow }) => isShow)).toEqual([false, true]);
});

test('everybody is on a trip, and nobody else', () => {
  const two = [trip({ employees: [traveller('a'), traveller('b')] }), trip()];
  expect(travellerProblem([colleague('a'), colleague('b')], two)).toBeUndefined();
  expect(travellerProblem([colleague('a'), colleague('b'), colleague('c')], two)?.text).toBe(
    '您还没有把 c名 添加到行程中',
  );
  expect(travellerProblem([colleague('b')], two)?.text).toBe('您在行程 1、2 中添加的 a名 不在内部出差人员中');
});

test('colleagues stand in sections of their grades, strangers in none', () => {
  const people = ['5', '6', '7', '8', 'guest'].map(colleague);
  const grades = withoutNulls({ 5: 5, 6: 6, 7: 7.5, 8: 8, 9: 9, guest: null });
  const sections = gradeSections(grades, people);
  expect(sections.map(({ title, data }) => [title, data.map(({ code }) => code).join('')])).toEqual([
    ['8级及以上', '8'],
    ['6-7级', '67'],
    ['6级以下', '5guest'],
  ]);
});

const tool = (name: string, ...berths: string[]) => ({
  code: name,
  name,
  berths: berths.map((berth) => ({ code: berth, name: berth })),
});

test.each([
  [[tool('火车', '硬卧'), tool('高铁', '二等座', '一等座'), tool('飞机')], '高铁', '二等座'],
  [[tool('火车', '硬卧'), tool('汽车')], '火车', '硬卧'],
  [[tool('汽车')], '汽车', ''],
  [[], '', ''],
])('of %o the usual one is %s %s', (tools, transport, berth) => {
  const { item } = withTools(trip(), tools, '');
  expect([item.transportation.name, item.shippingSpace.name]).toEqual([transport, berth]);
});
