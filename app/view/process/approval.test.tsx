import { hostAddress, readSettings, writeSettings } from '@app/services/config/settings';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog, setServer } from '@tests/server';
import { press, sees } from '@tests/user';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { acceptancePageOf } from './acceptanceRoad';
import { isFlowLink } from './flowLink';
import { processScenes } from './scenes';
import { approvalScenes } from './tabScenes';

// What counts is the address's own host: blanks around it do no harm, but a flow address inside a
// query or a script does not make a link. The second address is worked out while this table is
// built, before the test changes the settings.
test.each([
  ['https://flow.example/Workflow/form.htm?task=1', true],
  [` ${hostAddress('WORKFLOW')}/form.htm `, true],
  ['https://eip.former.example/form', true],
  ['https://elsewhere.example/?from=https://flow.example/', false],
  ["javascript:alert('https://flow.example')", false],
  ['httpd 报错', false],
])('link "%s": %s', (text, isFlow) => {
  // The settings are shared, so the old ones are kept and put back after the check.
  const { hosts, constants } = readSettings();
  writeSettings({
    hosts: { WORKFLOW: 'https://flow.example' },
    constants: { flowHostWords: 'former.example' },
  });
  expect(isFlowLink(text)).toBe(isFlow);
  writeSettings({ hosts, constants });
});

// The third name has the right kind but does not end in 验收 or 复验, so it gets no page.
test.each([
  ['实测实量复验', 'realMeasureCheckPage'],
  ['关键工序验收', 'projectAcceptancekeyprocessPage'],
  ['关键工序验收（补）', undefined],
  ['费用报销单', undefined],
])('%s is worked on in %s', (name, key) => expect(acceptancePageOf(name)).toBe(key));

let opened: Record<string, any> = {};
/**
 * Stands in for both the flow detail and the web page, so opened holds the props of whichever was
 * rendered last.
 */
const detail = (props: Record<string, any>) => {
  opened = props;
  return <Text>{`流程 ${props.taskID}`}</Text>;
};

beforeEach(() =>
  showScenes([
    ...approvalScenes,
    ...processScenes,
    { key: 'flowDetail', component: async () => detail },
    { key: 'webViewContainer', component: async () => detail },
  ]),
);

test('the approval centre counts its lists, opens a flow and shows it as read', async () => {
  const tabs = () =>
    page
      .getByRole('tab')
      .elements()
      .map(({ textContent }) => textContent);
  // textContent joins label and count without a blank; the accessible name used further down has
  // one, as in 已办结 44.
  await expect.poll(tabs).toEqual(['待办5', '传阅2', '流转中3', '已办结45', '挂起1']);
  const rows = page.getByRole('button', { name: /的(费用报销单|用印申请)：/ });
  await expect.element(rows.first()).toHaveTextContent(/刚刚$/);
  await expect.element(rows.nth(1)).toHaveTextContent(/已停留9小时$/);
  expect(page.getByLabelText('未在移动端上线').elements()).toHaveLength(1);
  const title = page.getByText(/林书瑶的费用报销单/).last();
  await expect.element(title).toBeVisible();
  // The colour is read before the tap, as the test only knows that a read title looks different,
  // not how.
  const unread = getComputedStyle(title.element()).color;
  await title.click();
  await sees(/^流程 /);
  // The first row of the first list: index 0, flow type 0, and the five flows that the tab counts.
  expect([opened.index, opened.flowType, opened.waitListData.length]).toEqual([0, 0, 5]);
  globals.myActions.pop();
  await expect.poll(() => getComputedStyle(title.element()).color).not.toBe(unread);
  await page.getByRole('tab', { name: /挂起/ }).click();
  await expect.poll(async () => (await serverLog('UserTask/GetUserTask')).at(-1)?.query.type).toBe('suspend');
});

test('flows that were sent leave the list, which keeps its place', async () => {
  await page.getByRole('tab', { name: /已办结/ }).click();
  await press('点击加载更多数据');
  const rows = () => page.getByText(/申请|报销单|会签/).elements().length;
  // A page holds 20 flows, so more than 20 rows prove that the second page has arrived.
  await expect.poll(rows).toBeGreaterThan(20);
  // One flow fewer than the 45 before, so that the tab's count shows when the refresh is through.
  await setServer({ flows: { completed: 44 } });
  eventBus.emit('Global_VodOrorRefresh');
  await expect.element(page.getByRole('tab', { name: '已办结 44' })).toBeVisible();
  // Page by page: a server gives no more at once.
  const asked = async () =>
    (await serverLog('UserTask/GetUserTask'))
      .slice(-2)
      .map(({ query: { pageIndex, pageSize } }) => `${pageIndex}/${pageSize}`);
  // The refresh fetches again as much as was loaded, in two requests of 20 and not one of 40.
  await expect.poll(asked).toEqual(['0/20', '1/20']);
  expect(rows()).toBeGreaterThan(20);
});

test('a word is looked for in all lists, then in one of them page by page', async () => {
  await setServer({ flows: { completed: 45 } });
  globals.myActions.jump('jobSearchList');
  const field = page.getByPlaceholder('请输入流程关键字');
  await field.fill('https://elsewhere.example/form');
  await press('搜索');
  await sees('请输入正确的待办链接');
  // Typed below with a blank in front, which must be gone from the address that is opened.
  const link = `${hostAddress('WORKFLOW')}/form.htm?task=1`;
  await field.fill(` ${link}`);
  await press('搜索');
  await expect.poll(() => opened).toMatchObject({ title: '流程详情', url: link, isLink: true });
  globals.myActions.pop();
  // The first search fails, which brings up 刷新; tapping it has to repeat the search with the word
  // still in the field.
  await failNext('UserTask/Search', { body: { state: false } });
  await field.fill('的');
  await press('搜索');
  await sees('刷新');
  await press('刷新');
  await sees('查看更多已办结');
  const texts = (role: 'heading' | 'button', name: RegExp) =>
    page
      .getByRole(role, { name })
      .elements()
      .map(({ textContent }) => textContent);
  expect(texts('heading', /./)).toEqual(['待办', '传阅', '流转中', '已办结']);
  expect(texts('button', /：/)).toHaveLength(8);
  // 传阅 has results but no such button, as all of them are on show already.
  expect(texts('button', /^查看/)).toEqual(['查看更多待办', '查看更多流转中', '查看更多已办结']);
  await press('查看更多已办结');
  await expect.element(page.getByPlaceholder('请输入搜索关键字')).toHaveValue('的');
  await expect
    .poll(async () => (await serverLog('UserTask/GetUserTask')).at(-1)?.query)
    .toMatchObject({
      type: 'completed',
      keyword: '的',
      pageIndex: '0',
    });

  // The flow detail has come to the end of what is loaded: the next page follows, and at last the word that all is.
  const isLast = vi.fn();
  const heard = eventBus.addListener('isCompLast', isLast);
  // The event is sent again and again because one that arrives while a page is loading may come to
  // nothing.
  await expect
    .poll(async () => {
      eventBus.emit('catchData', 'completed');
      return isLast.mock.calls.length;
    })
    .toBeGreaterThan(0);
  heard.remove();
  const pages = (await serverLog('UserTask/GetUserTask')).filter(({ query }) => query.keyword);
  // Each page was asked for once and in order, however often the event was sent. The filter leaves
  // out requests without a keyword, such as those of the approval centre.
  expect(pages.map(({ query }) => query.pageIndex)).toEqual(['0', '1', '2', '3', '4']);
});

test('a spoken word is looked for at once, and what the user has dealt with leaves the results', async () => {
  const vcData = { assistantParam: { data: { keyword: { normValue: '申请' } } } };
  globals.myActions.jump('jobSearchList', { vcData });
  await expect.element(page.getByPlaceholder('请输入流程关键字')).toHaveValue('申请');
  await press('查看更多待办');
  await expect.element(page.getByPlaceholder('请输入搜索关键字')).toBeVisible();
  // Held as a locator, which looks anew each time, so it serves for the full list and for the
  // search page below it.
  const result = page.getByRole('button', { name: '叶知秋的请假申请' });
  await result.click();
  await sees(/^流程 /);
  globals.myActions.pop();
  await setServer({ flows: { task: 2 } });
  eventBus.emit('flowHandled', { taskID: opened.taskID, flowType: 0 });
  await expect.element(result).not.toBeInTheDocument();
  globals.myActions.pop();
  // Waits until the search page is back in front; otherwise the check for the missing row could
  // pass on an empty screen.
  await expect.element(page.getByText('查看更多已办结')).toBeVisible();
  await expect.element(result).not.toBeInTheDocument();
});
