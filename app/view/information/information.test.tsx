import { CommonApi } from '@app/services/api/CommonApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { phoneControls } from '@phone/controls';
import { finger } from '@tests/kit/hand';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { Text } from 'react-native';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { pictureAddress } from './channels';
import { loadTab } from './tab';

const GREY = 'rgb(170, 170, 170)';
const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const tab = (name: string) => page.getByRole('tab', { name, exact: true });
const button = (name: string) => page.getByRole('button', { name });
const opened = () => globals.myActions.currentParams;
const scene = () => globals.myActions.currentScene;
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const isShown = (name: string) => expect.element(tab(name)).toHaveAttribute('aria-selected', 'true');

const channel = (keys: string, name: string) => ({ code: keys, keys, name });
const offered = (...selectedChannel: object[]) =>
  failNext('Channel/GetListForAPP', { body: { state: true, data: { selectedChannel } } });

async function start() {
  const detail = async () => () => <Text>详情页</Text>;
  await showTabs(
    {
      importDispatchDetails: detail,
      newsDetail: detail,
      reportDetails: detail,
      informationSearch: detail,
      informationEdit: () =>
        import('@app/view/commonWork/InformationEditPage').then((m) => m.InformationEditPage),
    },
    { home: loadTab },
  );
  globals.myActions.jump('home');
}

/** The element that scrolls the list around a row. */
function listOf(row: Element) {
  let node = row.parentElement!;
  while (node.scrollHeight <= node.clientHeight || getComputedStyle(node).overflowY !== 'auto')
    node = node.parentElement!;
  return node;
}

async function back() {
  globals.myActions.pop();
  await expect.poll(scene).toBe('_home');
}

beforeEach(async () => {
  await globals.storageUtil?.removeKey('READdepartmentNotice');
  await clearServerLog();
});

test('a small phone shows the whole name of who published news', async () => {
  await page.viewport(320, 640);
  onTestFinished(() => page.viewport(360, 800));
  await start();
  const source = page.getByText('信息技术中心', { exact: true }).first();
  await expect.element(source).toBeVisible();
  const { scrollWidth, clientWidth } = source.element();
  expect(scrollWidth).toBeLessThanOrEqual(clientWidth);
});

test('a channel loads at a tap, goes on by date, and keeps what was read grey over a restart', async () => {
  await start();
  await sees('移动办公新版上线：一个工作台看完一天的事');
  await tab('部门通知').click();
  const notice = page.getByText('关于A&B座消防演练的通知');
  await notice.click();
  await expect.poll(opened).toMatchObject({
    title: '部门通知',
    detailData: { webId: 'group', listId: 'dispatch', id: 'D-538', type: 'Department' },
  });
  await back();
  await expect.element(notice).toHaveStyle({ color: GREY });
  const asked = (await queries('GetNoticeList')).filter(({ type }) => type === 'NOTICE');
  expect(asked[0]).toEqual({ type: 'NOTICE' });
  expect(asked.at(-1)).toEqual({
    type: 'NOTICE',
    date: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
  });

  await start();
  await tab('部门通知').click();
  await expect.element(notice).toHaveStyle({ color: GREY });
  await expect.element(page.getByText('关于A&B座地下车库更换道闸的通知')).not.toHaveStyle({ color: GREY });
});

test('news come recommended first, then all of them, each once; the banner opens them too', async () => {
  await offered(channel('partyNews', '党建新闻'));
  await failNext('News/GetNewsList', { delay: 1 });
  await failNext('News/GetNewsList', { body: { state: true, data: null } });
  await start();
  await sees('党委理论学习中心组举行专题学习');
  await expect
    .poll(() => queries('News/GetNewsList'))
    .toEqual([{ isParty: 'true' }, { date: expect.any(String), isParty: 'true' }]);
  const last = page.getByText('青年突击队授旗，七个难点项目挂牌攻坚');
  listOf(page.getByText('党委理论学习中心组举行专题学习').last().element()).scrollTop = 10_000;
  await expect.element(last).toBeVisible();
  expect(last.elements()).toHaveLength(1);
  listOf(last.element()).scrollTop = 0;
  await button('下一张').click();
  await page.getByText('滨江项目党支部：把会开在工地上').first().click();
  await expect.poll(opened).toMatchObject({ className: 'partyNew', listItemId: 'P-119', guid: 'guid-P-119' });
});

test('the way back to the top comes a screen further down, and loads anew', async () => {
  await offered(channel('departmentNotice', '部门通知'), channel('importantNotice', '重要通知'));
  await start();
  const row = page.getByText('滨江商务中心A&B座电梯分时运行的通知');
  await expect.element(row).toBeVisible();
  await expect.poll(() => queries('GetNoticeList')).toHaveLength(4);
  const list = listOf(row.element());
  list.scrollTop = 10_000;
  await expect.element(button('回到顶部')).toBeVisible();
  await tab('重要通知').click();
  await isShown('重要通知');
  await expect.element(button('回到顶部')).not.toBeInTheDocument();
  await finger.drag(page.getByText('关于规范合同用印管理的通知').element(), { dx: 250 });
  await isShown('部门通知');
  await clearServerLog();
  await button('回到顶部').click();
  await expect.poll(() => list.scrollTop).toBe(0);
  await expect.poll(() => queries('GetNoticeList')).toContainEqual({ type: 'NOTICE' });
});

test('channels are taken out and put in another order; a second press of the tab loads the one on show', async () => {
  await start();
  const choice = (...codes: string[]) => codes.map((code, sort) => ({ code, sort }));
  onTestFinished(async () => {
    const body = choice('c01', 'c02', 'c03', 'c04', 'c05', 'c06');
    await ask({ url: CommonApi.collectionChannel, by: 'post', body });
  });
  await tab('会议纪要').click();
  await isShown('会议纪要');
  await button('编辑频道').click();
  await page.getByText('编辑', { exact: true }).click();
  await button('移除新闻').click();
  await page.getByText('完成', { exact: true }).click();
  await expect
    .poll(async () => (await serverLog('CollectionChannel'))[0]?.body)
    .toEqual(choice('c02', 'c03', 'c04', 'c05', 'c06'));
  await back();
  await expect.element(tab('新闻')).not.toBeInTheDocument();
  await isShown('会议纪要');
  await clearServerLog();
  // Nothing is loaded anew while older rows are on their way.
  await expect
    .poll(() => {
      eventBus.emit('Global_InformationRefresh');
      return queries('GetNoticeList');
    })
    .toContainEqual({ type: 'MEETING' });
});

test('without channels, and in a channel that fails, one can ask again', async () => {
  await offered();
  await start();
  await sees('系统错误');
  await offered(channel('managementReport', '管理报告'), channel('later', '新频道'));
  await failNext('ManagementReport/GetList', { body: { code: 500, msg: '系统繁忙' } });
  await page.getByText('刷新').click();
  await sees('系统繁忙');
  await page.getByText('刷新').click();
  await page
    .getByText(/报告|分析/)
    .nth(2)
    .click();
  await expect.poll(opened).toMatchObject({ title: '管理报告', data: { dateFull: expect.any(String) } });
  await back();
  await tab('新频道').click();
  await sees('当前版本不支持该功能，请更新后再试');
});

test('who comes back on another day finds the news of that day', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 1, 29, 18) });
  onTestFinished(() => {
    vi.useRealTimers();
    phoneControls.reset();
  });
  await offered(channel('importantNotice', '重要通知'), channel('enterpriseCircleHome', '岚峰圈'));
  await start();
  await sees('关于规范合同用印管理的通知');
  await expect.poll(() => queries('Circle/GetActives')).not.toHaveLength(0);
  phoneControls.setAppState('background');
  await clearServerLog();
  vi.setSystemTime(new Date(2024, 2, 1, 8));
  phoneControls.setAppState('active');
  await expect.poll(() => queries('GetImportantNoticeList')).toContainEqual({});
  await expect
    .poll(() => queries('Circle/GetActives'))
    .toContainEqual(expect.objectContaining({ index: '0' }));
});

test('the time is counted that a channel is looked at, not what lies over it', async () => {
  const begun = vi.spyOn(host.Tracking, 'beginDuration');
  const ended = vi.spyOn(host.Tracking, 'endDuration');
  await offered(channel('news', '新闻'), channel('importantNotice', '重要通知'));
  await start();
  await expect.poll(() => begun.mock.calls.at(-1)).toEqual(['新闻']);
  await tab('重要通知').click();
  await expect.poll(() => begun.mock.calls.at(-1)).toEqual(['重要通知']);
  const count = ended.mock.calls.length;
  await button('请输入搜索事项名称').click();
  await expect.poll(() => ended.mock.calls.length).toBe(count + 1);
  vi.restoreAllMocks();
});

test.each([
  ['https://a.example/图 1.png', 'https://a.example/%E5%9B%BE1.png'],
  ['https://a.example/%E5%9B%BE.png', 'https://a.example/%E5%9B%BE.png'],
  ['https://a.example/100%.png', 'https://a.example/100%.png'],
])('a banner finds its picture at %s', (address, expected) => {
  expect(pictureAddress(address)).toBe(expected);
});
