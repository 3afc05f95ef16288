/*
 * Drives `FlowList`, `openFlow` and `timeBlock` in a browser page against a test server, whose log
 * shows which pages were asked for. The list reports its rows through `getListData` and its
 * progress through the event bus; both are recorded here and cleared before each test. Turning to
 * another list goes through the shared ref, so `draw` has to come before `turned`. Loading takes
 * time, hence the polling before a test goes on.
 */
import { infoToast, loadingToast } from '@app/components/kit/toast';
import { MainApi } from '@app/services/api/MainApi';
import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { createSceneRouter } from '@app/services/sceneRouter';
import { DAYDATA } from '@app/services/theme/palettes';
import { installToast } from '@app/services/toast';
import { finger } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { clearFaults, clearServerLog, failNext, serverLog, setServer, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { FlowList } from './FlowList';
import { timeBlock } from './FlowRow';
import type { FlowRecord } from './flowRecords';
import { openFlow } from './openFlow';

const text = (content: string) => page.getByText(content, { exact: true });
const more = text('点击加载更多数据');
const list = createRef<FlowList>();
/**
 * Sums up the logged requests in order, so the first page of the list to do reads `task 0/20`.
 */
const pages = async () =>
  (await serverLog('GetUserTask')).map(({ query }) => `${query.type} ${query.pageIndex}/${query.pageSize}`);
/**
 * Holds event names with their payloads; a payload that has a length, such as an array of rows, is
 * kept as that length.
 */
const reports: Array<[string, unknown]> = [];
const rowsOf = vi.fn<(rows: readonly FlowRecord[]) => void>();
/**
 * Plays the owner of the list: a swipe only reports the wanted index, and the owner then has to
 * switch the data and move the pager.
 */
const turned = vi.fn((index: number) => {
  list.current!.tabChange(index);
  list.current!.goToPage(index);
});

beforeAll(async () => {
  installToast({ show: infoToast, showLoading: loadingToast });
  // Blank pages are enough here, since the tests look at the current scene and its parameters and
  // not at what the scene draws.
  const router = createSceneRouter(
    ['start', 'flowDetail'].map((key) => ({ key, component: async () => () => null })),
  );
  installServices(router.actions, 800);
  await signIn();
  for (const event of ['changeCompleteData', 'isCompLast', 'updateWaitDataCount'] as const)
    eventBus.addListener(event, (payload: any) => reports.push([event, payload?.length ?? payload]));
});

// The server's faults and log and the mocks outlive a test, so leftovers would spoil the exact
// comparisons of the next one.
beforeEach(async () => {
  await clearFaults();
  await clearServerLog();
  reports.length = 0;
  rowsOf.mockClear();
  turned.mockClear();
});

/**
 * The key differs between card and full list, so React mounts a fresh list instead of updating one
 * of the other kind.
 */
const draw = (isCard = false) =>
  show(
    <FlowList
      key={String(isCard)}
      ref={list}
      apis={MainApi}
      biggestType={isCard}
      tabOnChange={turned}
      getListData={rowsOf}
    />,
  );

test('a swipe turns to the next list; a list grows page by page up to its end', async () => {
  await draw();
  await expect.element(text('已加载全部数据').first()).toBeVisible();
  expect(reports).toContainEqual(['updateWaitDataCount', 5]);
  const [first] = rowsOf.mock.lastCall![0];
  await expect.element(text(first.taskTitle!)).toBeVisible();
  await finger.drag(text(first.taskTitle!).element(), { dx: -200 });
  await expect.poll(() => turned.mock.calls).toEqual([[1]]);
  await expect.poll(pages).toEqual(['task 0/20', 'notice 0/20']);

  turned(3);
  await expect.poll(() => rowsOf.mock.lastCall?.[0].length).toBe(20);
  // Drops what was reported while the first page loaded, so that the two growth events below come
  // first.
  reports.length = 0;
  eventBus.emit('catchData', 'completed');
  // The list has 45 items and a page holds 20: the first page gives 20, the second 40, and the
  // third adds the last 5.
  for (const length of [40, 45]) {
    // Scrolls whatever can scroll, so the test need not know which element holds the rows, and the
    // button at the end comes into reach.
    for (const each of document.querySelectorAll('*')) each.scrollTo(0, 99999);
    await more.click();
    await expect.poll(() => rowsOf.mock.lastCall?.[0].length).toBe(length);
  }
  await expect.poll(() => reports).toContainEqual(['isCompLast', true]);
  expect(reports.slice(0, 2)).toEqual([
    ['changeCompleteData', 40],
    ['changeCompleteData', 45],
  ]);
  // The first two requests belong to the lists before and after the swipe, so they are cut off.
  expect((await pages()).slice(2)).toEqual(['completed 0/20', 'completed 1/20', 'completed 2/20']);
});

test('a flow that new ones have pushed on to the next page is there once', async () => {
  await draw();
  turned(3);
  await expect.poll(() => rowsOf.mock.lastCall?.[0].length).toBe(20);
  const last = rowsOf.mock.lastCall![0].at(-1)!;
  // The second page repeats the last row of the first and adds one new row, so 20 + 2 rows must
  // come to 21 and not 22.
  const pageData = [last, { ...last, taskID: 'next' }];
  await failNext('UserTask/GetUserTask', { body: { state: true, data: { pageData, pageCount: 2 } } });
  for (const each of document.querySelectorAll('*')) each.scrollTo(0, 99999);
  await more.click();
  await expect.poll(() => rowsOf.mock.lastCall?.[0].length).toBe(21);
});

test('a flow that is hung up shows the title that it was hung up with', async () => {
  await draw();
  await expect.poll(() => rowsOf.mock.lastCall?.[0].length).toBe(5);
  const [flow] = rowsOf.mock.lastCall![0];
  // The two titles differ, so the text found below can only have come from `title`.
  const pageData = [{ ...flow, title: '等合同原件', taskTitle: '合同审批' }];
  await failNext('UserTask/GetUserTask', { body: { state: true, data: { pageData, pageCount: 1 } } });
  turned(4);
  await expect.element(text('等合同原件')).toBeVisible();
  expect(await pages()).toEqual(['task 0/20', 'suspend 0/20']);
});

test('an empty list says so, and a failed one can be tried again', async () => {
  await setServer({ flows: { task: 0 } });
  // Only the first request fails; the retry reaches the server, which now has no items to do.
  await failNext('UserTask/GetUserTask', { status: 500 });
  await draw();
  await expect.element(text('系统正在开小差，请稍候再试')).toBeVisible();
  await text('刷新').click();
  await expect.element(text('暂无数据')).toBeVisible();
  await expect.element(text('已加载全部数据')).not.toBeInTheDocument();
  expect(await pages()).toEqual(['task 0/20', 'task 0/20']);
  // Lifts the empty list again, because the next test counts on five items to do.
  await setServer({ flows: {} });
});

test('a card shows three rows, keeps them after a failure, and an opened item turns read', async () => {
  await draw(true);
  await expect.poll(() => rowsOf.mock.lastCall?.[0].length).toBe(3);
  const [first] = rowsOf.mock.lastCall![0];
  const title = text(first.taskTitle!);
  const colour = () => getComputedStyle(title.element()).color;
  // Puts a hex colour into the form that computed styles use: `#0A1420` becomes `rgb(10, 20, 32)`.
  const rgb = (hex: string) =>
    `rgb(${hex
      .match(/\w\w/g)!
      .map((two) => Number.parseInt(two, 16))
      .join(', ')})`;
  await expect.poll(colour).toBe(rgb(DAYDATA.textPrimary));

  await failNext('UserTask/GetUserTask', { status: 500 });
  list.current!.tabChange(0);
  // Waits until the failure is in the log, so that the click below tests the rows kept after it.
  await expect.poll(async () => (await serverLog('GetUserTask')).at(-1)?.status).toBe(500);
  await title.click();
  expect(globals.myActions.currentScene).toBe('flowDetail');
  expect(globals.myActions.currentParams).toMatchObject({ taskID: first.taskID, flowType: 0, index: 0 });
  // The card draws three rows, but the detail page gets all five loaded items to do.
  expect(globals.myActions.currentParams.waitListTempData).toHaveLength(5);
  await expect.poll(colour).toBe(rgb(DAYDATA.textSecondary));
  // Goes back to `start`, which the tests of refused items expect as the current scene.
  globals.myActions.pop();
});

// The first case sets both flags to show that `enabled: false` is checked before `IsDeploy`; the
// second shows that an empty text falls back to the standard words.
test.each<[string, Partial<FlowRecord>, string]>([
  ['not on the phone', { enabled: false, IsDeploy: true }, '该审批流还未在移动端上线'],
  ['being put up', { IsDeploy: true, DeloyTips: '' }, '正在部署...'],
  ['being put up, in other words', { IsDeploy: true, DeloyTips: '今晚上线' }, '今晚上线'],
])('an item %s only says so', async (_, fields, said) => {
  const read = vi.fn();
  const hearing = eventBus.addListener('refreshData', read);
  openFlow({ data: { taskID: '1', enabled: true, ...fields }, index: 0, flowType: 0 });
  await expect.element(text(said)).toBeVisible();
  // A refused item must neither leave the scene nor be announced as read.
  expect([globals.myActions.currentScene, read.mock.calls.length]).toEqual(['start', 0]);
  hearing.remove();
});

// 0.05 hours are three minutes, still too short for a waiting time. In list 0 the colour then
// changes with the wait, at 2, 13 and 30 hours; in list 3 the same 2 hours give a plain date.
test.each([
  [0, 0.05, { text: '刚刚', color: 'colorBlackText' }],
  [0, 2, { stayed: true, color: 'textSecondary' }],
  [0, 13, { stayed: true, color: 'settingText1' }],
  [0, 30, { stayed: true, color: 'colorAlertButton' }],
  [3, 2, { text: '2025-03-10', color: 'colorBlackText' }],
])('in list %d an item of %d hours ends in %o', (flowType, hours, block) => {
  const time = dayjs('2025-03-10T08:00:00');
  expect(timeBlock(time.format('YYYY-MM-DDTHH:mm:ss'), flowType, time.add(hours, 'hour'))).toEqual(block);
});
