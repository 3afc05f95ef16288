/*
 * Checks the report's pure helpers directly and then the page itself in a browser against a test
 * server. The page tests tap through the choices and compare the logged requests, so they pin down
 * both what is shown and what is asked for. Faults have to be set before the step that sends the
 * request they are meant for.
 */
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog, setServer } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { barWidths, dataTypes, trendOf } from './report';
import { marketingReportScenes } from './scenes';

const API = 'SaleV2Reports/DailyMoblie/api';
const sees = (text: string | RegExp) => expect.element(page.getByText(text).first()).toBeVisible();
const button = (name: string | RegExp) => page.getByRole('button', { name });
/**
 * Reduces each logged request to "bu city dateType value_flag", in the order sent. Comparing the
 * whole array also catches a request too many.
 */
const asked = async (path: string) =>
  (await serverLog(`${API}/${path}`)).map(({ query }) =>
    [query.bu, query.city, query.dateType, query.value_flag].join(' '),
  );

/**
 * The empty start scene comes first so that the report has something beneath it to fall back to,
 * which the last test relies on.
 */
async function open() {
  await showScenes([{ key: 'start', component: async () => () => null }, ...marketingReportScenes]);
  globals.myActions.jump('marketingReportChart', {});
}

// The level is put back to 0 because the last test raises it, and its log and faults would
// likewise carry over.
beforeEach(async () => {
  await clearFaults();
  await clearServerLog();
  await setServer({ salesLevel: 0 });
});

// In the third case the row sums are 8, 4 and 8, so 200 is shared out by eighths: 6 gives 150 and
// 2 gives 50. The row [4, 0] comes to 100 and 0; with one bar at zero each loses 10, and the
// minimum of 1 applies, giving 90 and 1. If all values are 0, each bar is 1 wide.
test.each([
  [
    [[10], [5], [0]],
    [[200], [100], [1]],
  ],
  [
    [[0], [0]],
    [[1], [1]],
  ],
  [
    [
      [6, 2],
      [4, 0],
      [undefined, 8],
    ],
    [
      [150, 50],
      [90, 1],
      [1, 190],
    ],
  ],
])('the bars of %j', (values, widths) =>
  expect(
    barWidths(
      values.map((row) => ({ name: '', values: row })),
      200,
    ),
  ).toEqual(widths),
);

test('this year has the last name, however many years there are', () => {
  // `fill` puts the same inner array in each place, which works because `trendOf` builds new
  // arrays and leaves its input alone.
  const named = (count: number) =>
    trendOf({ monthData: Array(count).fill([1.005, 2]) }, 1, dataTypes[0]).lines.map(({ name }) => name);
  // Names are taken from the end of the list, so two years drop the oldest name. A single line
  // stays unnamed.
  expect([named(3), named(2), named(1)]).toEqual([['前年', '去年', '今年'], ['去年', '今年'], ['']]);
});

// Each tap narrows the query: first 0 0 for the group, then 20 for the unit, then 20 0571 for its
// sub-centre. Choosing calls and visits moves to another endpoint and sends flag 2, with the place
// kept.
test('a tap leads from the group to a unit and its sub-centre; calls and visits are counted in people', async () => {
  await open();
  await button(/^华东区域公司/).click();
  await button(/^杭州公司/).click();
  await sees('表外');
  await sees('滨江云麓二期');
  await button(/^签约/).click();
  await page.getByRole('option', { name: '来电、来访' }).click();
  await expect.element(button(/^来电、来访\s+\d+\s+人$/)).toBeVisible();
  expect(await asked('SalesBriefingSaleData')).toEqual(['0 0 1 0', '20 0 1 0', '20 0571 1 0']);
  expect(await asked('SalesBriefingCallVisit')).toEqual(['20 0571 1 2']);

  // The third period sends `dateType` 3. Polling is needed because the request follows the tap
  // with a delay.
  await page.getByRole('tab', { name: '日' }).click();
  await expect.poll(() => asked('SalesBriefingCallVisit')).toEqual(['20 0571 1 2', '20 0571 3 2']);
});

// After a refused reply the new choice shows "--", not the amount of the choice before it.
test('a total never stands beside another choice', async () => {
  await open();
  await expect.element(button(/^签约\s+[\d.]+\s+万元$/)).toBeVisible();
  await failNext(`${API}/SalesBriefingCallVisit`, { body: { state: false, message: '来访系统维护中' } });
  await button(/^签约/).click();
  await page.getByRole('option', { name: '来电、来访' }).click();
  await sees('来访系统维护中');
  await expect.element(button(/^来电、来访\s+--\s+人$/)).toBeVisible();
});

test('who sees a part of the group begins with that part', async () => {
  await setServer({ salesLevel: 2 });
  await failNext(`${API}/SubCenter`, { kind: 'cut' });
  await open();
  await button('刷新').click();
  await expect.element(button('杭州公司')).toBeVisible();
  // The first sales request already names the unit and sub-centre; none was sent for the whole
  // group.
  expect(await asked('SalesBriefingSaleData')).toEqual(['20 0571 1 0']);

  // A refusal of this request shows its message and leads back to the start scene.
  await failNext(`${API}/Ogu`, { body: { state: false, message: '您没有查看营销报表的权限' } });
  await open();
  await sees('您没有查看营销报表的权限');
  await expect.poll(() => globals.myActions.currentScene).toBe('start');
});
