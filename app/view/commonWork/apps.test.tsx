import { type AppMenuItem, categoryOrder, commonApps, recentApps } from '@app/services/appMenus';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { pressBack } from '@phone/backKey';
import { finger } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { cdp, page } from 'vitest/browser';
import { ButtonCard } from './AppGridCard';
import type { InfoChannel } from './InformationEditPage';
import { commonWorkScenes } from './scenes';

function WorkTab() {
  const [apps, setApps] = useState<AppMenuItem[]>([]);
  return (
    <View style={{ paddingTop: 40 }}>
      <ButtonCard moduleName="main" standingMenu={apps} fun={setApps} />
    </View>
  );
}

/** The app as after a reload of the page. */
async function start() {
  const opened = (key: string) => ({ key, component: async () => () => <Text>{`打开了${key}`}</Text> });
  await showScenes([
    { key: 'EIPScene', type: 'reset', tabs: [{ key: 'workPass', component: async () => WorkTab }] },
    ...commonWorkScenes,
    opened('memorandum'),
  ]);
}

beforeEach(async () => {
  await start();
  await globals.storageUtil.removePersonalValue('CardMenuInfo');
  await clearServerLog();
});

const button = (name: string) => page.getByRole('button', { name, exact: true });
const names = (root: Element) =>
  [...root.querySelectorAll('[role=button]')].map((each) => each.textContent).filter(Boolean);
const firstNames = async (count: number) => {
  const list = await commonApps.read('', 'user');
  return list?.slice(0, count).map(({ name }) => name);
};

test('frequent apps are removed, added and dragged, and stay so', async () => {
  await button('全部应用').click();
  await page.getByText('编辑', { exact: true }).click();
  await button('移除考勤打卡').click();
  await button('添加网盘').click();
  await expect.element(button('移除网盘')).toBeVisible();
  // The tenth place has become the ninth: the end of the second row.
  const tile = button('移除网盘').element().parentElement!;
  await finger.drag(tile, { from: { x: 30, y: 40 }, dx: -3 * 68, dy: -85, rest: 100 });
  await page.getByText('完成', { exact: true }).click();
  expect(await firstNames(2)).toEqual(['网盘', '会议预订']);

  await page.getByLabelText('返回').last().click();
  await expect.poll(() => names(document.body).slice(0, 2)).toEqual(['网盘', '会议预订']);
  expect((await serverLog('GetUserAppNew')).map(({ query }) => query.versionType)).toEqual(['newVersion']);

  await start();
  await button('全部应用').click();
  await page.getByText('编辑', { exact: true }).click();
  await button('移除会议预订').click();
  await expect.element(button('添加会议预订')).toBeVisible();
  await page.getByLabelText('返回').last().click();
  await expect.element(page.getByText('编辑', { exact: true })).not.toBeInTheDocument();
  expect(await firstNames(2)).toEqual(['网盘', '会议预订']);
});

test('categories stay in the order that they were dragged into', async () => {
  await button('全部应用').click();
  await expect.element(page.getByText('员工服务')).toBeVisible();
  const handle = document.querySelectorAll('[data-drag-handle]')[1];
  await finger.drag(handle, { dy: -130, rest: 100 });
  await expect
    .poll(async () => (await categoryOrder.read('', 'user'))?.slice(0, 2))
    .toEqual(['员工服务', '日常办公']);

  await start();
  await button('全部应用').click();
  const top = (name: string) => page.getByText(name).element().getBoundingClientRect().top;
  await expect.element(page.getByText('员工服务')).toBeVisible();
  expect(top('员工服务')).toBeLessThan(top('日常办公'));
});

test('icons show what is new, up to 99', async () => {
  Object.assign(globals.userInfo!, { voteCount: 100, circleCount: 99, delvarine: 0, UnreadCount: 3 });
  const keys = ['ballot', 'enterpriseCircleHome', 'learn', 'enterpriseEmailNew'];
  await show(<ButtonCard standingMenu={keys.map((appKey) => ({ appKey, name: '甲' }))} />);
  expect(names(document.body)).toEqual(['99+甲', '99甲', '甲', '3甲', '全部应用']);
});

test('all apps do not open over a screen that came before them', async () => {
  await failNext('ScheduleManage/UnreadEmail', { isHeld: true });
  await button('全部应用').click();
  globals.myActions.jump('memorandum');
  await letGo();
  expect(globals.myActions.currentScene).toBe('memorandum');
});

test('an app that opens is remembered, one without a screen is not', async () => {
  const told: string[][] = [];
  const hearing = eventBus.addListener('menuSortUpdated', (keys) => told.push(keys));
  await button('全部应用').click();
  await button('网盘').click();
  await expect.element(page.getByText('当前版本不支持该功能，请更新后再试')).toBeVisible();
  await button('备忘录').click();
  await expect.element(page.getByText('打开了memorandum')).toBeVisible();
  await expect.poll(() => told).toHaveLength(1);
  hearing.remove();

  // The back key closes the app first; only leaving all apps loads the work tab anew.
  const left = vi.fn();
  const leaving = eventBus.addListener('refreshCard', left);
  pressBack();
  expect([globals.myActions.currentScene, left.mock.calls.length]).toEqual(['commonWork', 0]);
  pressBack();
  expect([globals.myActions.currentScene, left.mock.calls.length]).toEqual(['_workPass', 1]);
  leaving.remove();
  expect([told, await recentApps.read()]).toEqual([[['memorandum']], ['memorandum']]);
});

const empty = { categoryCode: 'office', menus: [] };
test.each([{ status: 500 }, { body: { state: true, data: [] } }, { body: { state: true, data: [empty] } }])(
  'when %o comes in place of the apps, the stored ones are there',
  async (fault) => {
    await commonApps.write('', 'user', [{ code: 'a', name: '我的应用', type: 'click' }]);
    await failNext('WorkRegionMenu/GetUserAppNew', fault);
    await button('全部应用').click();
    await expect.element(page.getByText('vav卡片更新请求失败')).toBeVisible();
    await expect.element(button('我的应用')).toBeVisible();
    await page.getByText('编辑', { exact: true }).click();
    await button('移除我的应用').click();
    await expect.element(page.getByText('最少选择四个应用')).toBeVisible();
    expect(await firstNames(2)).toEqual(['我的应用']);
  },
);

test('a late search reply does not replace a newer one', async () => {
  services.router.jumpToPage('searchCommom');
  const field = page.getByPlaceholder('请输入应用名字');
  await failNext('WorkRegionMenu/GetListSearchForAppNew', { isHeld: true });
  await field.fill('会');
  await expect.poll(() => serverLog('GetListSearchForAppNew')).toHaveLength(1);
  await field.fill('日 & 程#');
  await expect.element(page.getByText('没有搜索到该应用')).toBeVisible();
  await field.fill('日程');
  await expect.element(button('日程')).toBeVisible();
  await letGo();
  expect(button('会议预订').query()).toBeNull();
  expect((await serverLog('GetListSearchForAppNew')).map(({ query }) => query.key)).toEqual([
    '会',
    '日 & 程#',
    '日程',
  ]);

  // Opened without a launcher, the page hands the app to the grid below.
  await button('日程').click();
  await expect.element(page.getByText('当前版本不支持该功能，请更新后再试')).toBeVisible();
});

test('half-typed pinyin is not searched for', async () => {
  services.router.jumpToPage('searchCommom');
  const field = page.getByPlaceholder('请输入应用名字');
  await field.click();
  const compose = (text: string) =>
    cdp().send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  for (const text of ['r', 'ri', 'ri cheng']) await compose(text);
  await expect.element(field).toHaveValue('ri cheng');
  await cdp().send('Input.insertText', { text: '日程' });
  await expect.element(button('日程')).toBeVisible();
  expect((await serverLog('GetListSearchForAppNew')).map(({ query }) => query.key)).toEqual(['日程']);
});

test('channels are handed over and saved in the order of the grid', async () => {
  const tabs: string[][] = [];
  const setTabs = (channels: InfoChannel[]) => tabs.push(channels.map(({ name }) => name));
  services.router.jumpToPage('informationEdit', { setTabs });
  await button('添加党建新闻').click();
  await page.getByText('编辑', { exact: true }).click();
  for (const name of ['新闻', '重要通知', '集团发文', '部门通知']) await button(`移除${name}`).click();
  await button('移除岚峰圈').click();
  await expect.element(page.getByText('最少显示三个频道')).toBeVisible();
  const tile = button('移除党建新闻').element().parentElement!;
  await finger.drag(tile, { from: { x: 20, y: 20 }, dx: -2 * 82, rest: 100 });
  await page.getByLabelText('返回').last().click();

  const chosen = ['党建新闻', '岚峰圈', '会议纪要'];
  await expect.poll(() => tabs).toEqual([chosen]);
  await expect
    .poll(async () => (await serverLog('CollectionChannel')).map(({ body }) => body))
    .toEqual([['c08', 'c05', 'c06'].map((code, sort) => ({ code, sort }))]);
  services.router.jumpToPage('informationEdit');
  await expect.element(button('添加新闻')).toBeVisible();
  expect(button('添加岚峰圈').query()).toBeNull();
});
