/*
 * Checks the rules of the flow page that need no browser page: how addresses for the learning
 * platform are rewritten, which reports a flow calls for, what comes next in a list, and which
 * buttons the bar has. The tests are mostly tables that call plain functions with small made-up
 * flows. They share no changing state, so rows can be added or moved freely.
 */
import { hostAddress } from '@app/services/config/settings';
import { expect, test } from 'vitest';
import type { FlowRecord, FlowType } from '../flowRecords';
import { entryReport, learningAddress, listReport } from './addresses';
import { barActions } from './bar/buttons';
import { listOf, nextStep } from './nextStep';
import type { FlowDetailParams } from './params';

const school = hostAddress('School');
/**
 * The inner page is escaped as a whole, so that its own "?" and "&" do not end the outer field.
 */
const to = (page: string) => `redirect_uri=${encodeURIComponent(page)}`;

// The mark from=app goes into the inner page, not the outer address: after "?" when that page has
// no query yet, after "&" when it has one. Without a redirect_uri nothing is added.
test.each([
  [
    '?app=1&redirect_uri=https%3A%2F%2Fa.example%2Fcourse',
    `?app=1&${to('https://a.example/course?from=app')}`,
  ],
  ['?redirect_uri=https%3A%2F%2Fa.example%3Fid%3D1', `?${to('https://a.example?id=1&from=app')}`],
  // A token keeps its padding and its escapes; a field without a value goes.
  ['?token=a%26b%2B==&empty=&x=1#top', '?token=a%26b%2B==&x=1#top'],
  ['', ''],
])('the learning platform gets %s as %s', (given, expected) =>
  expect(learningAddress(`${school}/authorize${given}`)).toBe(`${school}/authorize${expected}`),
);

test.each<[FlowType, string[]]>([
  [0, ['SetTaskReadFlag', 'SetTaskReadFlag']],
  [1, ['SetAccomplihd', 'SetTaskReadFlag']],
  [2, ['SetAccomplihd', 'SetAccomplihd']],
  [3, ['SetAccomplihd', 'SetAccomplihd']],
  [4, ['SetAccomplihd', 'SetTaskReadFlag']],
])('a flow of list %d is reported as read by %j', (flowType, paths) =>
  expect([entryReport, listReport].map((report) => report(flowType).split('UserTask/')[1])).toEqual(paths),
);

/**
 * Leaves out isArchitecture, so a row that does not set it is a flow of the former platform.
 */
const flow = (fields: Partial<FlowRecord>) => ({ taskID: '2', enabled: true, url: '/2', ...fields });

// Fields are those of the second flow, asked for from position 0. The object names only what
// matters, as toMatchObject ignores the rest.
test.each<[string, Partial<FlowRecord>, boolean, object]>([
  ['of this platform', { isArchitecture: true }, false, { kind: 'here' }],
  [
    'of this platform, in the favourites',
    { isArchitecture: true },
    true,
    { kind: 'newPage', isFormer: false },
  ],
  ['of the former platform', {}, false, { kind: 'newPage', isFormer: true }],
  ['that the app cannot show', { enabled: false }, false, { kind: 'notOnPhone' }],
  ['without an address', { url: '', isArchitecture: true }, false, { kind: 'withoutAddress' }],
  ['with the other name of its id', { taskID: '', taskId: '2' }, false, { kind: 'newPage' }],
  ['with the other name of its id, in the favourites', { taskID: '', taskId: '2' }, true, { kind: 'end' }],
])('the next flow is one %s', (_, fields, isFavourites, step) =>
  expect(nextStep([flow({}), flow(fields)], 0, isFavourites)).toMatchObject(step),
);

test('to-dos go on through all that were loaded, other flows through the rows of their list', () => {
  // Two lists of different length, compared by identity below, show which one was taken.
  const [rows, all] = [[flow({})], [flow({}), flow({})]];
  const params = { url: '', taskID: '', waitListTempData: all };
  expect(listOf({ ...params, flowType: 0 }, rows)).toBe(all);
  expect(listOf({ ...params, flowType: 2 }, rows)).toBe(rows);
  // Position 1 is the last of two, so position 2 is empty.
  expect(nextStep(all, 1, false)).toEqual({ kind: 'end' });
  expect(nextStep(undefined, 0, false)).toEqual({ kind: 'end' });
});

/**
 * A flow about taking stock, which gets one button more than others.
 */
const inventory = { taskID: '1', programName: '资产盘点', taskTitle: '年度资产盘点' };

// The order of the names is the order in the bar. A message has no next flow. An empty collectData
// still counts as favourites, which drops send and hangUp.
test.each<[Partial<FlowDetailParams>, string]>([
  [{ flowType: 0 }, 'send next collect contactCustomerService hangUp'],
  [{ flowType: 1 }, 'read next collect contactCustomerService'],
  [{ flowType: 2 }, 'urging next collect contactCustomerService'],
  [{ flowType: 3 }, 'next collect contactCustomerService'],
  [{ flowType: 4 }, 'send next collect contactCustomerService cancelHangUp'],
  [{ flowType: 0, isMessage: true }, 'send collect contactCustomerService hangUp'],
  [{ flowType: 0, collectData: [] }, 'next collect contactCustomerService'],
  [{ flowType: 0, data: inventory }, 'send next collect contactCustomerService hangUp scanAssets'],
])('%o has the buttons %s', (params, buttons) => {
  // Both wishes are filled, so that the buttons that depend on them can appear.
  const wishes = { hideBtn: true, customers: [{ id: '1' }] };
  expect(barActions({ url: '', taskID: '1', ...params }, wishes, false).join(' ')).toBe(buttons);
});
