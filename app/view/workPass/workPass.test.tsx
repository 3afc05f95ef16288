import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { finger } from '@tests/kit/hand';
import { failNext, serverLog, signIn } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { nextUse } from './appUse';
import type { AppMenuCategory } from './menuStore';
import { signInToNetDisks } from './netDisk';
import { pullHint, zoneAt } from './pullRules';
import { panelHeight, panelTop, sideAt } from './shortcutLayout';
import { mergeMenus } from './workData';

test('a pull means what its length says', () => {
  const hints = [0, -1, -80, -81, -160, -161].map((way) => `${zoneAt(way)} ${pullHint(zoneAt(way))}`);
  expect(hints).toEqual([
    'work 下拉刷新',
    'back 下拉刷新',
    'back 下拉刷新',
    'refresh 松开刷新',
    'refresh 松开刷新',
    'top 下拉进入负一屏',
  ]);
});

const app = (code: string, more = {}) => ({ code, name: code, event: code, visible: true, ...more });
const category = (categoryName: string, codes: string[], more = {}): AppMenuCategory => ({
  categoryName,
  menus: codes.map((code) => app(code, { event: `${code}2` })),
  ...more,
});

test("the user's apps keep their order, follow their launcher keys and go when they are no longer offered", () => {
  const offer = [
    category('推荐', ['x'], { isRecommend: true }),
    category('常用应用', ['a', 'b']),
    category('其他', ['c']),
  ];
  const merged = mergeMenus(offer, [app('c'), app('gone'), app('a')]).lists!;
  expect(merged.standingMenu.map(({ event }) => event)).toEqual(['c2', 'a2']);
  expect([merged.isPruned, merged.remaining.length, merged.recommendApp.length]).toEqual([true, 1, 1]);
  expect(mergeMenus(offer).lists!.standingMenu.map(({ code }) => code)).toEqual(['a', 'b']);
  expect(mergeMenus([category('其他', ['c'])], [app('a')]).lists).toBeUndefined();
});

test('minutes of use count by the day, and the shortcut panel stays on the screen', () => {
  const today = '2026-12-23';
  expect(nextUse(undefined, today)).toBe(`{"time":"${today}","time_length":0}`);
  expect(nextUse(`{"time":"${today}","time_length":60000}`, today)).toContain('120000');
  expect(nextUse('{"time":"2026-12-22","time_length":900000}', today)).toContain('60000');
  expect(nextUse('no json', today)).toBeUndefined();
  expect([
    panelHeight(1),
    panelHeight(3),
    panelTop(600, 276, 640),
    sideAt(155, 360),
    sideAt(156, 360),
  ]).toEqual([51, 138, 414, 'left', 'right']);
});

const scroller = () =>
  [...document.querySelectorAll('*')].find((node) => node.scrollTop > 500) as HTMLElement;
const asked = async () => (await serverLog('WorkRegion/HomeNew')).length;
const showWorkTab = () =>
  showTabs({}, { workPass: () => import('./WorkPassPage').then((m) => m.WorkPassPage) });

test('a short pull refreshes once, a long one opens the top screen, and the back key leaves it', async () => {
  await showWorkTab();
  await expect.element(page.getByText('全部应用').first()).toBeVisible();
  const rest = scroller().scrollTop;
  const before = await asked();
  await finger.drag(scroller(), { dy: 130, rest: 150, from: { x: 180, y: 300 } });
  await vi.waitFor(async () => expect(await asked()).toBe(before + 1));
  await vi.waitFor(() => expect(scroller().scrollTop).toBe(rest), 3000);

  const view = scroller();
  await finger.drag(view, { dy: 260, rest: 150, from: { x: 180, y: 300 } });
  await expect.element(page.getByText('返回vav')).toBeInViewport();
  await vi.waitFor(() => expect(view.scrollTop).toBeLessThan(10), 3000);
  await expect.element(page.getByRole('tablist')).not.toBeInTheDocument();
  await page.getByText('返回vav').click();
  await vi.waitFor(() => expect(view.scrollTop).toBe(rest), 3000);
  await expect.element(page.getByRole('tablist')).toBeVisible();
  expect(globals.disableTabBar).toBe(false);
  expect(await asked()).toBe(before + 1);
});

test('after a change of workbench, a late answer does not bring back the apps of the former one', async () => {
  await showWorkTab();
  await expect.element(page.getByText('全部应用').first()).toBeVisible();
  const menus = 'WorkRegionMenu/GetUserAppNew';
  const answers = async () => (await serverLog(menus)).filter(({ status }) => status).length;
  await expect.poll(answers).toBeGreaterThan(0);
  const before = await answers();
  const former = { state: true, data: [category('常用应用', ['旧工作台'])] };
  await failNext(menus, { delay: 500, body: former });
  eventBus.emit('refreshCard');
  await expect.poll(async () => (await serverLog(menus)).length).toBe(before + 1);
  eventBus.emit('refreshCard');
  await expect.poll(answers).toBe(before + 2);
  await new Promise((done) => setTimeout(done, 200));
  expect(page.getByText('旧工作台').elements()).toEqual([]);
});

test('each user of a phone gets a net disk token of their own', async () => {
  const tokens = async () => (await serverLog('GetYunPanToken')).length;
  const before = await tokens();
  await signIn('linshuyao', 'lanfeng456');
  signInToNetDisks();
  await expect.poll(() => globals.storageUtil.getValue('netDiskLoginToken')).toBeTruthy();
  await expect.poll(tokens).toBe(before + 1);
});
