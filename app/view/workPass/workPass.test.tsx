import { cardChoice, commonApps, otherCategories } from '@app/services/appMenus';
import { writeSettings } from '@app/services/config/settings';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { phoneControls } from '@phone/controls';
import { finger } from '@tests/kit/hand';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { CardEditorPage } from './cardEditor/CardEditorPage';
import { lastLook } from './lastLook';
import { signInToNetDisks } from './netDisk';
import { pullRules } from './pullRules';
import { loadTab } from './tab';
import { fetchAppData } from './workData';

const button = (name: string) => page.getByRole('button', { name, exact: true });
const bar = page.getByRole('tablist', { name: '底部菜单' });
const leave = button('返回vav');

const card = page.getByText('流程审批');
const offset = () => card.element().getBoundingClientRect().top;
/** The finger comes down on an app in the middle of the screen. */
const from = { x: 100, y: -330 };
const pull = (dy: number, rest = 0) => finger.drag(card.element(), { dy, rest, from });
const clock = () => host.StatusBar.state.barStyle;
const asked = async () => (await serverLog('WorkRegion/HomeNew')).length;

/** Where others keep the machine busy, a finger stands still on its way. */
const holdAfter = (time: number) => {
  pullRules().hold = time;
};

beforeEach(async () => {
  holdAfter(60_000);
  await clearServerLog();
  await showTabs(
    { memorandum: async () => () => <Text>备忘录页</Text>, workPassCard: async () => CardEditorPage },
    { workPass: loadTab },
  );
  await expect.element(card).toBeVisible();
  await expect.element(page.getByText('林书瑶的费用报销单', { exact: false })).toBeVisible();
  // Much is there before the server has answered; its answers must not reach into the test.
  for (const path of ['WorkRegion/HomeNew', 'WorkRegionMenu/GetUserAppNew'])
    await expect.poll(async () => (await serverLog(path))[0]?.status).toBe(200);
  await clearServerLog();
});

test('a short pull refreshes, once in two seconds, and the page comes back to its place', async () => {
  const rest = offset();
  await pull(60);
  await expect.poll(offset).toBe(rest);
  expect(await asked()).toBe(0);
  await pull(120);
  await expect.poll(asked).toBe(1);
  await expect.poll(offset).toBe(rest);
  await expect.element(bar).toBeVisible();

  // Another workbench does not wait.
  const refreshed: unknown[] = [];
  const hearing = eventBus.addListener('refreshCount', () =>
    refreshed.push(globals.userInfo!.workPlatformID),
  );
  for (const code of ['sales', 'sales', 'office', 'office']) {
    globals.userInfo!.workPlatformID = code;
    eventBus.emit('Global_VodOrorRefresh');
  }
  hearing.remove();
  expect(refreshed).toEqual(['sales', 'office']);
});

test('a long pull opens all apps in place of the tabs, and the back key leaves them', async () => {
  await pull(220);
  await expect.element(leave).toBeInViewport();
  await expect.element(bar).not.toBeInTheDocument();
  expect(globals.disableTabBar).toBe(true);
  phoneControls.pressBack();
  expect(globals.disableTabBar).toBe(false);
  await expect.element(bar).toBeVisible();
  await expect.element(button('全部应用')).toBeInViewport();
  expect(await asked()).toBe(0);
});

test('a page that is held still far enough down goes without being let go', async () => {
  const way = { dy: 200, from };
  holdAfter(2000);
  await finger.drag(card.element(), way, () => expect.element(leave).toBeInViewport());
  await leave.click();
  await expect.element(bar).toBeVisible();
});

test('a finger that has scrolled the page to its beginning pulls it on', async () => {
  const rest = offset();
  await pull(-150, 100);
  await expect.poll(offset).toBeLessThan(rest - 100);
  await pull(150 + 60, 100);
  await expect.poll(offset).toBe(rest);
  await expect.element(leave).not.toBeInTheDocument();
  await pull(-150, 100);
  await finger.drag(card.element(), { dy: 150 + 200, rest: 100 });
  await expect.element(leave).toBeInViewport();
});

test('an app of the top screen that leads to another tab leaves the bar free, and the work tab as it was', async () => {
  await pull(220);
  await expect.element(leave).toBeInViewport();
  await expect.element(bar).not.toBeInTheDocument();
  await page
    .getByRole('button', { name: /企业邮箱/ })
    .first()
    .click();
  await expect.element(bar).toBeVisible();
  await expect.poll(() => globals.disableTabBar).toBe(false);
  await page.getByRole('tab', { name: '工作' }).click();
  await expect.element(button('全部应用')).toBeInViewport();
  await expect.element(bar).toBeVisible();
});

test('the quick entry to the workbenches shows each time which one is in use', async () => {
  for (const times of [1, 2]) {
    await page.getByLabelText('快捷入口').click({ position: { x: 20, y: 20 } });
    await button('切换工作台').click();
    await expect.poll(async () => (await serverLog('GetWorkbenchOfUser')).length).toBe(times);
    await expect.element(page.getByText('意见反馈')).toBeInViewport();
    // The clock can be read on the menu as on the banner.
    await expect.poll(clock).toBe('dark-content');
    phoneControls.pressBack();
    await expect.element(page.getByText('意见反馈')).not.toBeInTheDocument();
    await expect.poll(clock).toBe('light-content');
  }
});

test('the voice assistant, which a browser page lacks, says so', async () => {
  await page.getByLabelText('快捷入口').click({ position: { x: 20, y: 20 } });
  await page.getByLabelText('快捷入口').getByRole('button', { name: '语音助手' }).click();
  await expect.element(page.getByText('当前版本不支持语音助手')).toBeVisible();
});

test('speed mode takes the cards away as soon as it is switched on, until the user asks for them', async () => {
  globals.userInfo!.speedmodeEnable = true;
  eventBus.emit('RefreshRouterContainer');
  await expect.element(card).not.toBeInTheDocument();
  await button('加载工作台信息').click();
  await expect.element(card).toBeVisible();
});

test("a platform that the server refuses leaves the lists of the user's other platforms alone", async () => {
  const own = [
    { code: 'office-signIn', name: '考勤打卡' },
    { code: 'gone', name: '旧应用' },
  ];
  await globals.storageUtil.setKeyValue('workPlatformID', 'closed');
  await commonApps.write('closed', 'user', own);
  await commonApps.write('', 'user', [{ code: 'office-meeting' }]);
  await clearServerLog();
  const menus = await fetchAppData(() => {});
  // So does the top screen, which joins the menus with the lists once more.
  eventBus.emit('refreshCard');
  await expect.poll(() => otherCategories.read('', 'user')).toBeTruthy();
  await globals.storageUtil.removeKey('workPlatformID');
  expect(menus?.lists?.standingMenu.map(({ name }) => name)).toEqual(['考勤打卡']);
  const codes = (await serverLog('GetUserAppNew')).map(({ query }) => query.workbenchCode);
  expect(codes.slice(0, 2)).toEqual(['closed', undefined]);
  expect(await commonApps.read('', 'user')).toEqual([{ code: 'office-meeting' }]);
  expect(await commonApps.read('closed', 'user')).toEqual(own);
  expect((await commonApps.read('', 'global'))?.length).toBeGreaterThan(5);
  await commonApps.write('', 'user', []);
});

test('a start shows at once what was there last, and nothing moves when the server answers', async () => {
  for (const path of ['WorkRegion/HomeNew', 'WorkRegionMenu/GetUserAppNew'])
    await failNext(path, { isHeld: true });
  await showTabs({}, { workPass: loadTab });
  await expect.element(button('会议预订').last()).toBeVisible();
  await expect.element(page.getByText('流程审批')).toBeInTheDocument();
  const first = offset();
  expect(page.getByText('，周宇').elements()).toEqual([]);
  await letGo();
  await expect.element(page.getByText('，周宇')).toBeVisible();
  expect(offset()).toBe(first);
});

test('without an offer of cards there are none, and their editor can be reached', async () => {
  lastLook.forget();
  await failNext('Workbench/GetWorkbenchFuctionOfUser', { body: { state: true, data: null } });
  await showTabs({}, { workPass: loadTab });
  await expect.element(button('自定义卡片')).toBeInTheDocument();
  await expect.element(card).not.toBeInTheDocument();
});

test('cards are gone as soon as they are taken out, and at the next start, however the editor was left', async () => {
  const cards = () =>
    page
      .getByRole('button', { name: /^更多(日程|任务)管理/ })
      .elements()
      .map((each) => each.ariaLabel);
  await expect.poll(cards).toEqual(['更多日程管理', '更多任务管理']);
  await button('自定义卡片').click();
  await button('移除日程管理').click();
  await button('移除').click();
  phoneControls.pressBack();
  await expect.poll(cards).toEqual(['更多任务管理']);
  await failNext('Workbench/GetWorkbenchFuctionOfUser', { isHeld: true });
  await showTabs({}, { workPass: loadTab });
  await expect.poll(cards).toEqual(['更多任务管理']);
  await letGo();
  await cardChoice.write('', 'user', { chosenData: null!, excludedData: [] });
});

test('what fails to load stays as it was; new counts are on the apps above', async () => {
  await failNext('WorkRegion/HomeNew', { status: 500 });
  await failNext('WorkRegionMenu/GetUserAppNew', { body: { state: true, data: [] } });
  await failNext('SubscriptNotice/GetNotice', { body: { state: true, data: { circleCount: 150 } } });
  eventBus.emit('Global_VodOrorRefresh');
  await expect.poll(() => globals.userInfo?.circleCount).toBe(150);
  expect(globals.userInfo).toMatchObject({ voteCount: 0, delvarine: 0 });
  await expect.element(page.getByText('，周宇')).toBeVisible();
  await expect.element(button('会议预订').last()).toBeVisible();
  await pull(220);
  await expect.element(page.getByText('99+')).toBeVisible();
});

test('after a change of workbench, a late answer does not bring back the apps of the former one', async () => {
  const menus = 'WorkRegionMenu/GetUserAppNew';
  const answers = async () => (await serverLog(menus)).filter(({ status }) => status).length;
  const former = [{ categoryName: '常用应用', menus: [{ code: 'old', name: '旧工作台', visible: true }] }];
  await failNext(menus, { isHeld: true, body: { state: true, data: former } });
  eventBus.emit('refreshCard');
  await expect.poll(async () => (await serverLog(menus)).length).toBe(1);
  eventBus.emit('refreshCard');
  await expect.poll(answers).toBe(1);
  await letGo();
  expect(page.getByText('旧工作台').elements()).toEqual([]);
});

test('each user of a phone gets a net disk token of their own, and the old disk one account for all', async () => {
  writeSettings({ constants: { oldDiskAccount: 'office', oldDiskPassword: 'secret' } });
  await failNext('user/login', { status: 500 });
  await signIn('linshuyao', 'lanfeng456');
  signInToNetDisks();
  const answers = async () => (await serverLog('user/login')).map(({ status }) => status);
  await expect.poll(answers).toEqual([500, 200]);
  expect((await serverLog('user/login'))[1].body).toMatchObject({ user_slug: 'office' });
  writeSettings({ constants: {} });
  await expect.poll(async () => (await serverLog('GetYunPanToken')).length).toBe(1);
  await expect.poll(() => globals.storageUtil.getValue('netDiskLoginToken')).toBeTruthy();
});
