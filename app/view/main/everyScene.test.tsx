import { MainApi } from '@app/services/api/MainApi';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { sql } from '@app/services/sqlite/sql';
import { installToast } from '@app/services/toast';
import { _GoToWork } from '@app/view/launcher';
import { loadFeatures } from '@app/view/main/registry';
import { scenes } from '@app/view/main/scenes';
import { showScenes } from '@tests/scenes';
import { signIn } from '@tests/server';
import { beforeAll, expect, test, vi } from 'vitest';

const desk: SceneEntry = { key: 'desk', component: async () => () => null };
const pause = (time: number) => new Promise((passed) => setTimeout(passed, time));
let all: SceneEntry[];

const isDrawn = () =>
  [...document.body.children].some(
    (part) =>
      !part.matches('script, style') &&
      (part.textContent.trim() || part.querySelector('img, canvas, video, iframe, input, svg')),
  );

beforeAll(async () => {
  all = [...scenes.filter((scene) => !('tabs' in scene)), ...(await loadFeatures())] as SceneEntry[];
  await showScenes([desk, ...scenes, ...(await loadFeatures())]);
  // The launcher does it before the inspection of buildings, whose pages lead to each other.
  await sql.hold();
  const { deliveryCheckStore } = await import('@app/view/deliveryCheckBuild');
  await new Promise<void>((made) => deliveryCheckStore.createNoAcceptance_table(() => made()));
});

test('every app of the work tab opens', { timeout: 100_000 }, async () => {
  const toasts: string[] = [];
  installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });
  const outside = vi.fn();
  vi.spyOn(host.RNMpaas, 'LaunchMini').mockImplementation(outside);
  vi.spyOn(host.ChatApp, 'launchMiniProgram').mockImplementation(outside);
  vi.spyOn(host.TRVideoMonitor, 'loginToVideo').mockImplementation(outside);
  vi.spyOn(host.Permissions, 'getPermissionStatusWithPop').mockResolvedValue('authorized');
  const account = { userName: 'guchengyuan', password: 'lanfeng-ceo' };
  await signIn(account.userName, account.password);
  globals.accountInfo = account;
  const categories = await ask<{ menus: { name: string }[] }[]>({ url: MainApi.getUserAppNew });
  const apps = new Map(categories!.flatMap(({ menus }) => menus).map((app) => [app.name, app]));
  expect(apps.size).toBeGreaterThan(40);
  const closed: string[] = [];
  for (const [name, app] of apps) {
    outside.mockClear();
    toasts.length = 0;
    _GoToWork(app);
    const end = performance.now() + 5000;
    const isOpen = () => globals.myActions.currentScene !== 'desk' || outside.mock.calls.length > 0;
    while (!isOpen() && !toasts.length && performance.now() < end) await pause(20);
    if (!isOpen()) closed.push(`${name}: ${toasts}`);
    globals.myActions.reset('desk');
  }
  expect(closed).toEqual([]);
});

test('every scene shows something, also without what it is about', { timeout: 300_000 }, async () => {
  const faults: string[] = [];
  let open = '';
  const note = (fault: unknown) => void faults.push(`${open}: ${fault}`);
  window.addEventListener('error', ({ message }) => note(message));
  window.addEventListener('unhandledrejection', ({ reason }) => note(reason));
  for (const { key } of all) {
    open = key;
    globals.myActions.jump(key, {});
    const end = performance.now() + 10_000;
    while (!isDrawn() && performance.now() < end) await pause(20);
    // Its first answers come.
    await pause(70);
    if (globals.myActions.currentScene === key && !isDrawn()) note('empty');
    if (/页面出错了|页面加载失败/.test(document.body.textContent)) note('broken');
    globals.myActions.reset('desk');
  }
  expect(faults).toEqual([]);
});
