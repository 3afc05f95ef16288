import { Covered } from '@app/components/kit/coverage';
import { infoToast, loadingToast } from '@app/components/kit/toast';
import type { CardEntry } from '@app/components/workbench/workCards';
import { apisOf } from '@app/services/api';
import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import { installToast } from '@app/services/toast';
import { show } from '@tests/kit/show';
import { clearServerLog, failNext, letGo, serverLog, setServer, signIn } from '@tests/server';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { CardEditorPage } from '../cardEditor/CardEditorPage';
import { CardHost } from './CardHost';
import { cardCatalog, getHomeAllMenu } from './cardLists';
import { recall } from './recall';

const apis = apisOf('main');
const text = (content: string) => page.getByText(content, { exact: true });
const button = (name: string) => page.getByRole('button', { name, exact: true });
const entry = (funName: string, more = {}) => ({
  ...cardCatalog.find((each) => each.funName === funName)!,
  ...more,
});

const column = (chosenData: CardEntry[], basementData = {}) => (
  <CardHost
    apis={apis}
    chosenData={chosenData}
    excludedData={[]}
    basementData={basementData}
    onChange={() => {}}
  />
);
/** Draws the column; a new list of cards draws it again. */
const showCards = (...lists: Parameters<typeof column>) => show(column(...lists));

const launch = vi.spyOn(host.RNMpaas, 'LaunchMini').mockImplementation(() => {});

beforeAll(async () => {
  installToast({ show: infoToast, showLoading: loadingToast });
  const scenes = ['start', 'tMDetailPage', 'workPassCard', 'home', 'memorandumDetail', 'reportDetail'];
  scenes.push('investReport', 'tMChildTaskDetail', 'newsDetail');
  const router = createSceneRouter(scenes.map((key) => ({ key, component: async () => () => null })));
  installServices(router.actions, 800);
  await signIn();
});

beforeEach(async () => {
  launch.mockClear();
  await clearServerLog();
});

test('the column is made of the offers of the platform; a failure leaves all as it is', async () => {
  const { chosenData, excludedData, basementData } = await getHomeAllMenu([]);
  expect(chosenData?.map(({ name }) => name)).toContain('流程审批');
  expect(excludedData?.at(-1)).toMatchObject({ keyValue: 'otherCard', name: '企业文化' });
  await failNext('Workbench/GetWorkbenchFuctionOfUser', { body: { state: true, data: [] } });
  expect(await getHomeAllMenu([])).toEqual({});
  // What is no longer offered goes.
  const offers = [{ keyValue: 'newsKey', operations: '{"canUse":false}' }];
  await failNext('Workbench/GetWorkbenchFuctionOfUser', { body: { state: true, data: offers } });
  expect(await getHomeAllMenu([])).toEqual({ basementData: {}, chosenData: [], excludedData: [] });

  await showCards([], basementData);
  await text('点击进入地下室').click();
  expect(launch.mock.lastCall?.slice(0, 2)).toMatchObject([
    'basement',
    { query: { basementName: '地下室' } },
  ]);
});

test('a list card loads, follows its events, keeps its list after a failure, and opens its items', async () => {
  await showCards([entry('taskManageFun')]);
  const task = text('整理本周版本的上线清单');
  await expect.element(task).toBeVisible();
  await expect.element(text('属于任务：组织新员工移动办公培训')).toBeVisible();
  expect((await serverLog('GetTaskList'))[0].query).toEqual({ type: '0', pageIndex: '1', pageSize: '2' });

  await failNext('TaskManage/GetTaskList', { status: 500 });
  eventBus.emit('refreshTask');
  await expect.poll(async () => (await serverLog('GetTaskList')).length).toBe(2);
  await expect.element(task).toBeVisible();

  await task.click();
  expect(globals.myActions.currentScene).toBe('tMDetailPage');
  expect(globals.myActions.currentParams).toMatchObject({ canJumpToList: true, data: { code: 'T-1001' } });
  globals.myActions.pop();

  await showCards([]);
  expect(eventBus.listenerCount('refreshTask')).toBe(0);
});

test.each<[card: string, path: string, data: unknown, shown: string[], scene: string, params: object]>([
  [
    'taskManageFun',
    'TaskManage/GetTaskList',
    [
      {
        ...{ code: 'T-9', titleContent: '验收', priority: 3, creator: 'x', creatorName: '韩东升' },
        ...{ deadline: '2024-03-05 18:00', childTaskCount: 3, completeChildTaskCount: 1 },
        ...{ parentCode: 'T-1', parentTitle: '交付' },
      },
    ],
    ['高', '验收', '韩东升指派', '2024年03月05日 18:00 截止', '1/3', '属于任务：交付'],
    'tMChildTaskDetail',
    { data: { code: 'T-9' } },
  ],
  [
    'memorandumFun',
    'Memorandum/GetMemor',
    [
      {
        code: 'M-1',
        title: '',
        content: '<p>买<b>票</b></p>',
        sticky: true,
        createTime: '2024-03-05T09:08:00',
      },
    ],
    ['无标题', '置顶', '买票', '2024.03.05 09:08'],
    'memorandumDetail',
    { code: 'M-1', content: '<p>买<b>票</b></p>' },
  ],
  [
    'workReportFun',
    'WorkReport/GetWorkReportList',
    {
      data: [
        {
          ...{
            code: 'R-1',
            senderName: '白露',
            isRead: false,
            title: '日报',
            createTime: '2024-03-05T18:30:00',
          },
          childList: [{ content: '完成培训' }],
        },
      ],
    },
    ['发送人 白露', '未阅读', '日报 (2024-03-05 18:30)', '今日工作总结：完成培训'],
    'reportDetail',
    { code: 'R-1' },
  ],
  [
    'newsFun',
    'News/GetImageNewsFirst',
    { id: '7', webId: 'w', listId: 'l', title: '新园区开放', source: '党建', releaseTime: '2024-03-05' },
    ['新园区开放'],
    'newsDetail',
    { listItemId: '7', webId: 'w', listId: 'l', newtitle: '新园区开放', newtime: '2024-03-05' },
  ],
])('%s shows what is newest and opens just that', async (card, path, data, shown, scene, params) => {
  await failNext(path, { body: { state: true, data } });
  await showCards([entry(card)]);
  for (const each of shown) await expect.element(text(each)).toBeVisible();
  await text(shown.at(-1)!).click();
  expect([globals.myActions.currentScene, globals.myActions.currentParams]).toMatchObject([scene, params]);
  globals.myActions.pop();
});

test('a card whose app is gone shows its items and opens nothing', async () => {
  await showCards([entry('taskManageFun', { outDate: true })]);
  await text('整理本周版本的上线清单').click();
  await expect.element(text('当前版本不支持该功能，请更新后再试')).toBeVisible();
  expect(globals.myActions.currentScene).toBe('start');
});

test('a removed card offers itself again, and the next one does not offer to go', async () => {
  const cards = [entry('taskManageFun'), entry('memorandumFun')];
  await show(<CardEditorPage moduleName="main" chosenData={cards} excludedData={[]} />);
  await button('移除任务管理').click();
  await button('移除').click();
  await expect.element(button('添加任务管理')).toBeVisible();
  await expect.element(button('移除备忘录')).toBeVisible();
  expect(button('移除').query()).toBeNull();
});

test('the conference is asked for again with each drawing of the column, not with each of its own', async () => {
  const asked = async () => (await serverLog('GetConferenceListForApp')).length;
  const cards = [entry('ConferenceListFun')];
  await showCards(cards);
  await expect.element(text('岚峰集团年度经营大会')).toBeVisible();
  expect(await asked()).toBe(1);
  // As a start does, when the server's answer is what was there last.
  await showCards(cards);
  await showCards([...cards]);
  await expect.poll(async () => (await serverLog('GetConferenceListForApp'))[1]?.status).toBe(200);
  expect(await asked()).toBe(2);

  await text('岚峰集团年度经营大会').click();
  expect(launch.mock.lastCall?.[1].page).toContain('conferenceDetail');
});

test('a late answer for another day does not replace the chosen day', async () => {
  await showCards([entry('scheduleViewFun')]);
  await expect.element(text('今')).toBeVisible();
  const days = page.getByRole('button', { name: /^\d+月\d+日$/ });
  await failNext('ScheduleManage/GetScheduleNew', { isHeld: true });
  await days.nth(1).click();
  await days.nth(4).click();
  await expect.element(text('灰度发布检查')).toBeVisible();
  await letGo();
  await expect.element(text('灰度发布检查')).toBeVisible();
  await expect.element(text('与供应商沟通接口联调')).not.toBeInTheDocument();

  await failNext('ScheduleManage/GetScheduleNew', { body: { state: true, data: [] } });
  await days.nth(2).click();
  await expect.element(text('灰度发布检查')).not.toBeInTheDocument();
  expect(page.getByLabelText('加载中').query()).toBeNull();
});

const marker = () => globals.storageUtil.getValue('integralIncreasedzhouyu').catch(() => 0);

test('points count as earned when the server has given them', async () => {
  await showCards([entry('IntegralFun')]);
  await failNext('Integral/PickIntegral', { status: 500 });
  await button('签到').click();
  await expect.poll(async () => (await serverLog('PickIntegral')).length).toBe(1);
  await button('签到').click();
  await expect.element(text('已签到')).toBeVisible();
  await expect.poll(marker).toBe(3);

  // The goal is done in a screen; then its points wait.
  await button('去完成').first().click();
  expect(globals.myActions.currentScene).toBe('home');
  globals.myActions.pop();
  await button('领取').click();
  await expect.poll(marker).toBe(5);
  await button('完成').click();
  await expect.element(text('您已领取')).toBeVisible();
  expect(await marker()).toBe(5);
});

test('the approval card is as high as its flows, with a count on each tab', async () => {
  await setServer({ flows: { notice: 1 } });
  await showCards([entry('processFun')]);
  const height = (points: number) => document.querySelector(`[style*="height: ${points}px"]`);
  await expect.element(text('45')).toBeVisible();
  await expect.poll(() => height(172)).not.toBeNull();
  await page.getByRole('tab', { name: '传阅' }).click();
  await expect.poll(() => height(82)).not.toBeNull();
  for (const event of ['Global_VodOrorRefresh', 'refreshCount'] as const) eventBus.emit(event);
  const counts = async () => (await serverLog('GetUserTaskCountMerge')).length;
  await expect.poll(counts).toBe(2);
  const types = (await serverLog('GetUserTask')).map(({ query }) => query.type);
  expect(types).toEqual(['task', 'notice', 'notice']);
});

test('who comes back from an application finds it counted', async () => {
  const cards = [entry('processFun')];
  const draw = (isCovered: boolean) =>
    show(<Covered.Provider value={isCovered}>{column(cards)}</Covered.Provider>);
  await setServer({ flows: { running: 2 } });
  await draw(false);
  await expect.element(page.getByRole('tab', { name: '流转中 2' })).toBeVisible();
  await draw(true);
  await setServer({ flows: { running: 3 } });
  await draw(false);
  await expect.element(page.getByRole('tab', { name: '流转中 3' })).toBeVisible();
});

test('another project never stands over the figures of the one before', async () => {
  await showCards([entry('dataCardFun')]);
  await expect.element(text('本月销售业绩')).toBeVisible();
  await failNext('DataCard/GetDailyData', { body: { state: true, data: [] } });
  await failNext('DataCard/GetDailyIncomingData', { status: 500 });
  await text('杭州公司').click();
  await text('岚峰·云栖里').click();
  await expect.element(text('本日销售业绩')).not.toBeInTheDocument();
  await expect.element(text('本日来电来访量')).not.toBeInTheDocument();
  await expect.element(text('本月销售业绩')).toBeVisible();

  eventBus.emit('refreshCount');
  await expect.element(text('本日销售业绩')).toBeVisible();
  await failNext('DataCard/GetDailyData', { status: 500 });
  eventBus.emit('refreshCount');
  await expect.poll(async () => (await serverLog('DataCard/GetDailyData')).length).toBe(4);
  await expect.element(text('本日销售业绩')).toBeVisible();
});

test('the statistics show the days first, and the mini program of what is shown', async () => {
  await showCards([entry('usageCardFun')]);
  await expect.element(text('日均')).toBeVisible();
  await expect.element(text('单位(小时)')).toBeVisible();
  await button('更多使用统计').click();
  await page.getByRole('tab', { name: '今天' }).click();
  await expect.element(text('单位(分钟)')).toBeVisible();
  await expect.element(text('24时')).toBeVisible();
  await button('更多使用统计').click();
  const headers = launch.mock.calls.map(([id, header]) => [id, header.query.activeKey]);
  expect(headers).toEqual([
    ['use-weekly', true],
    ['use-weekly', undefined],
  ]);
});

test('today shows its figures while those of the days are late; a day without a value leaves the line whole', async () => {
  const timeData = [3_600_000, null, 7_200_000].map((duration, at) => ({
    date: `2026-12-0${at + 1}`,
    duration,
  }));
  const data = { timeData, sumDuration: 10_800_000, sumDurationStr: '3:00:00' };
  await failNext('Usage/GetUsageEventPastTimes', { isHeld: true, body: { state: true, data } });
  await showCards([entry('usageCardFun')]);
  await page.getByRole('tab', { name: '今天' }).click();
  await expect.element(text('24时')).toBeVisible();
  await letGo();
  await page.getByRole('tab', { name: '过去七天' }).click();
  await expect.element(text('12-03')).toBeVisible();
  expect(page.getByRole('img', { name: '使用时长' }).element().innerHTML).not.toContain('NaN');
});

test('a card that cannot draw its last answer begins without it, and one that never can is left out', async () => {
  const odd = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Nothing can make a text of this name.
  const data = [{ parentCode: 'T1', parentTitle: { toString: 1 } }];
  recall(apis.getTaskList, { type: 0, pageIndex: 1, pageSize: 2 }, () => {})(data);
  await showCards([entry('taskManageFun'), entry('scheduleViewFun')]);
  // The day's schedules may have it, too.
  await expect.element(text('整理本周版本的上线清单').first()).toBeVisible();
  await failNext('TaskManage/GetTaskList', { body: { state: true, data }, times: 9 });
  eventBus.emit('refreshTask');
  await expect.element(text('任务管理')).not.toBeInTheDocument();
  await expect.element(text('日程管理')).toBeVisible();
  odd.mockRestore();
});
