/*
 * Runs the message lists and the message tab in a browser against a test server. Pages are opened
 * by scene key, operated through what is visible on them, and then judged by the screen and by the
 * server's request log. Failures are arranged in advance for the next call to a path. The log and
 * the scenes are shared, so each test starts with both set up afresh.
 */
import { appConstants } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { storageUtil } from '@app/services/storage';
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { MessageTabPage } from './home/MessageTabPage';
import { foldCapital } from './lists/foldCapital';
import { messageListScenes } from './lists/scenes';
import { oldMessageScenes } from './tabScenes';

beforeEach(async () => {
  // The start and web view scenes render nothing; they only give the router places to be at and to
  // go to.
  await showScenes([
    { key: 'start', component: async () => () => null },
    { key: 'webViewContainer', component: async () => () => null },
    ...oldMessageScenes,
    ...messageListScenes,
  ]);
  // Requests made before this point must not count in a test's exact numbers.
  await clearServerLog();
});

const open = (key: string, params?: object) => globals.myActions.jump(key, params);
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const count = (text: string | RegExp) => page.getByText(text).elements().length;
/**
 * An element whose content is over 50 pixels taller than itself is taken for a list. Content of
 * 900 in a box of 800 is scrolled, content of 840 is not.
 */
const scrollToEnd = () => {
  const lists = [...document.querySelectorAll('*')].filter(
    (each) => each.scrollHeight > each.clientHeight + 50,
  );
  for (const list of lists) list.scrollTop = list.scrollHeight;
};

test('a list of one type: pages follow each other once, and end', async () => {
  // The refusal comes before there are any rows, so its message must stand in the page itself.
  await failNext('Message/GetMsgByModuleType', { body: { state: false, message: '消息服务维护中' } });
  open('classificationMessage', { mt: 'Task', title: '流程催办' });
  await expect.element(page.getByText('消息服务维护中')).toBeVisible();
  await clearServerLog();
  await page.getByText('刷新').click();
  await expect.element(page.getByText(/差旅费用 2,680/)).toBeVisible();
  const asked = () => queries('GetMsgByModuleType');
  // Scrolling is repeated inside the poll, because each page that arrives makes the list longer
  // and moves its end.
  await expect
    .poll(async () => {
      scrollToEnd();
      return (await asked()).length;
    })
    .toBe(3);
  // One more scroll at the end must not cause a fourth request, which the empty rest of the log
  // confirms below.
  scrollToEnd();
  await expect.element(page.getByText(/第 1 批/)).toBeVisible();
  await expect.element(page.getByText('已加载全部数据')).toBeInTheDocument();
  const [first, second, third, ...more] = await asked();
  expect(first).toEqual({ mt: 'Task', size: '10' });
  // The times go backwards: the third request asks for messages older than the second did.
  expect(second.createTime > third.createTime).toBe(true);
  expect(more).toEqual([]);
  // A message that the server sends again must not appear twice.
  expect(count(/第 1 批/)).toBe(1);

  // Loaded again by itself it has further pages, too.
  await clearServerLog();
  // The event makes the list load again, and the count of three shows that paging starts over with
  // it.
  eventBus.emit('perhapsSaved');
  await expect
    .poll(async () => {
      scrollToEnd();
      return (await asked()).length;
    })
    .toBe(3);
});

test('only a deleted message leaves the list, and only when the server says yes', async () => {
  open('classificationMessage', { mt: 'SysMsgPush', title: '系统消息' });
  await expect.element(page.getByText('祝大家假期愉快，出行平安。')).toBeVisible();
  // The greeting leads nowhere.
  expect(count('查看详情')).toBe(2);
  // Index 1 is the second message. The click is sent straight to the element, because the button
  // lies hidden behind its card.
  const remove = () => (page.getByText('删除', { exact: true }).nth(1).element() as HTMLElement).click();
  // The server refuses the first attempt, so the row must survive it.
  await failNext('Message/DeleteMessageByCode', { body: { state: false } });
  remove();
  await expect.element(page.getByText('删除失败')).toBeVisible();
  await expect.element(page.getByText('年度经营大会', { exact: true })).toBeVisible();
  // The server has done it, and nobody hears of that.
  await failNext('Message/DeleteMessageByCode', { kind: 'lost' });
  remove();
  await expect.element(page.getByText('删除成功')).toBeVisible();
  await expect.element(page.getByText('年度经营大会', { exact: true })).not.toBeInTheDocument();
  // The neighbours on both sides stay, so exactly the chosen row was removed.
  for (const title of ['系统升级通知', '节日问候'])
    await expect.element(page.getByText(title, { exact: true })).toBeVisible();
});

test('an opened message loses its mark on its card and in the list of all types', async () => {
  // This answer succeeds but holds no array, so the page must treat it as an error and offer to
  // reload.
  await failNext('Message/GetModuleType', { body: { state: true } });
  open('oldMessage');
  await page.getByText('刷新').click();
  const summary = page.getByRole('button', { name: '流程催办' });
  // The pattern is anchored at both ends: title, time and prompt are all that the row may contain.
  await expect.element(summary).toHaveTextContent(/^流程催办\d\d:\d\d发来一条新消息请查看$/);
  await summary.click();
  await expect.element(page.getByRole('img', { name: '未读' })).toBeVisible();
  await page.getByText('查看详情').first().click();
  await expect.element(page.getByRole('img', { name: '未读' })).not.toBeInTheDocument();
  // The list below was not reloaded by the test; its row changes through the read event.
  globals.myActions.pop();
  await expect.element(summary).toHaveTextContent('费用报销单');
});

test('a request to join a circle is answered on its card', async () => {
  open('classificationMessage', { mt: 'DelvarineCircle', title: '岚峰圈' });
  // The failed refusal must leave the card unanswered, with its buttons still usable.
  await failNext('Circle/MsgJoinCircle', { status: 500 });
  await page.getByRole('button', { name: '拒绝' }).click();
  await expect.poll(async () => (await serverLog('MsgJoinCircle'))[0]?.status).toBe(500);
  // The double press may send only one request, which the empty rest of the log proves.
  await page.getByRole('button', { name: '同意' }).dblClick();
  await expect.poll(() => count('已同意')).toBe(2);
  const [{ body: no }, { body: yes }, ...more] = await serverLog('MsgJoinCircle');
  expect(more).toEqual([]);
  // Refusing and agreeing send the same fields and differ in Agree alone.
  expect(no).toEqual({ ...yes, Agree: false });
  expect(yes).toEqual({
    ID: 'badminton',
    Agree: true,
    Creator: '10015',
    CreatorName: '林书瑶',
    msgID: expect.any(String),
  });
  // Answering also marks the message as read, under the same code that was sent as msgID.
  expect((await queries('UpdateStatus'))[0]).toEqual({ messageCode: yes.msgID });
});

test('all messages: the next page is asked for by the minute of the last row', async () => {
  const setSMN = vi.fn();
  open('newmessagePage', { setSMN });
  await expect.element(page.getByText('打卡提醒')).toBeVisible();
  await expect
    .poll(async () => {
      scrollToEnd();
      return (await queries('GetMyAllMessage'))[1]?.createTime;
    })
    .toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d$/);
  // The first call already reports 20 rows, the total after page two, since the first page is not
  // reported.
  await expect.poll(() => setSMN.mock.calls[0]).toEqual([20]);
  eventBus.emit('RefreshMessage');
  const firstPages = async () =>
    (await queries('GetMyAllMessage')).filter(({ pageIndex }) => pageIndex === '1').length;
  // One first page belongs to the opening and the other to the refresh event.
  await expect.poll(firstPages).toBe(2);
});

test('messages of one type and class are asked for as such', async () => {
  open('certainTypeMessage', { title: '催办', moduleType: 'Task', messageType: 2 });
  await expect.element(page.getByText('催办', { exact: true })).toBeVisible();
  await expect.element(page.getByText('流程催办').first()).toBeVisible();
  // The number 2 arrives as the string '2', as all values in a query do.
  expect((await queries('GetMyMessageByType'))[0]).toEqual({
    pageIndex: '1',
    userCode: '10014',
    mtype: 'Task',
    mclass: '2',
  });
});

test('one row stands for the capital projects and opens them', async () => {
  open('oldMessage');
  await page.getByText('资本主线').click();
  await expect.element(page.getByText('投决会议')).toBeVisible();
  // The capital projects have taken the place of the whole list: one contract row, no task and no
  // folded row.
  expect([count('合同订立'), count('流程催办'), count('资本主线')]).toEqual([1, 0, 0]);
  await page.getByText('投决会议').click();
  // Both buttons lead to the same scene and differ only in the address. Going back after each
  // makes the next button reachable.
  for (const [button, address] of [
    ['查看项目', /projects\.htm$/],
    ['查看详情', /project\.htm$/],
  ] as const) {
    await page.getByRole('button', { name: button }).click();
    await expect.poll(() => globals.myActions.currentScene).toBe('webViewContainer');
    expect(globals.myActions.currentParams.url).toMatch(address);
    globals.myActions.pop();
  }
});

test('the fold keeps the order and drops the main line', () => {
  const types = (...names: string[]) =>
    foldCapital(names.map((moduleType) => ({ moduleType, messageContent: moduleType })));
  // Five records become three rows: the fold stands second, where the first project was, and the
  // contract at the end adds no row of its own.
  const { rows, capital } = types(
    'Task',
    'CapitalProjectVote',
    'CapitalMainLine',
    'SysMsgPush',
    'CapitalContract',
  );
  expect(rows).toMatchObject([
    { moduleType: 'Task' },
    { moduleType: 'MergeCapitalMainLine', messageContent: 'CapitalProjectVote' },
    { moduleType: 'SysMsgPush' },
  ]);
  expect(capital.map(({ moduleType }) => moduleType)).toEqual(['CapitalProjectVote', 'CapitalContract']);
  // The main line by itself does not bring about a folded row either.
  expect(types('CapitalMainLine').rows).toEqual([]);
});

test('after installation the launch checks wait until the tip is read', async () => {
  const injectedFun = vi.fn();
  // The stored flag puts the phone into the state of a fresh installation.
  await storageUtil.setKeyValue(appConstants.Global_FirstMessage, true);
  await show(<MessageTabPage key="first" injectedFun={injectedFun} />);
  await expect.element(page.getByText('展示最近沟通过的成员和群组')).toBeVisible();
  // The back key must not be a way around the tip that starts the checks early.
  phoneControls.pressBack();
  expect(injectedFun).not.toHaveBeenCalled();
  await page.getByText('我知道了').click();
  await expect.poll(() => injectedFun.mock.calls.length).toBe(1);
  // A different key forces a new mount, so the flag is read again. It is now false, and the checks
  // run without a tip.
  await show(<MessageTabPage key="second" injectedFun={injectedFun} />);
  await expect.poll(() => injectedFun.mock.calls.length).toBe(2);
  expect(count('我知道了')).toBe(0);
});
