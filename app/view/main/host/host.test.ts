import { CommonApi } from '@app/services/api/CommonApi';
import { installServices, installStore } from '@app/services/compose';
import { config, hostAddress } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { createSceneRouter } from '@app/services/sceneRouter';
import { removeGestureInfo, saveGestureInfo } from '@app/services/session/records';
import { createStorageUtil, storageUtil } from '@app/services/storage';
import { commonStrings } from '@app/services/strings/common';
import { login } from '@app/services/strings/login';
import * as serverTime from '@app/services/tools/serverTime';
import { createAppStore } from '@app/store';
import { phoneControls } from '@phone/controls';
import { failNext, letGo, serverLog, setServer, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createAppStateHandler } from './appState';
import { onBackAndroid } from './backKey';
import { applyDisplayMode, styleFor } from './displayMode';
import { createFirstRoute, isLockDue } from './firstRoute';
import type { Shell, TabBarModuleItem } from './globals';
import { onBusinessEvent } from './imEvents';
import { createNavigation, listsChanged, numberFolders } from './navigation';
import { followSteps } from './steps';
import { giveQuickEntries } from './tabPresses';
import { backUpTracking } from './trackingBackup';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const timeText = (time: number) => dayjs(time).format('YYYY-MM-DD HH:mm:ss');

const component = async () => () => null;
const page = (key: string) => ({ key, component });
const resets = ['advertiseView', 'login', 'gestureLogin'].map((key) => ({
  ...page(key),
  type: 'reset' as const,
}));

let shell: Shell;
beforeEach(() => {
  const { actions } = createSceneRouter([
    ...resets,
    { key: 'EIPScene', type: 'reset', tabs: ['workPass', 'mainMessage'].map(page) },
    ...['meeting', 'service', 'commonProblem', 'commonPage'].map(page),
  ]);
  installServices(actions, 800);
  installStore(createAppStore());
  globals.defaultTab = undefined;
  globals.defaultPage = 'workPass';
  shell = {
    moreModuleColl: [],
    nextPage: '',
    canChangeRoute: true,
    lastBackPressed: 0,
    lastInactiveTime: Promise.resolve(Date.now()),
    redraw: vi.fn(),
    subscriptions: [],
  };
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['day', 0, 23, 1],
  ['night', 1, 12, 2],
  ['by the clock, 20:59', 2, 20, 1],
  ['by the clock, 21:00', 2, 21, 2],
  ['by the clock, 06:59', 2, 6, 2],
  ['by the clock, 07:00', 2, 7, 1],
  ['anything else', 'x', 23, 1],
])('display mode %s', (_, mode, hour, style) => {
  expect(styleFor(mode, hour)).toBe(style);
});

test('night comes to the tabs that follow it, and the choice of a first start is day', async () => {
  await applyDisplayMode(shell.redraw);
  expect([await storageUtil.getValue('displayMode'), globals.styleModel]).toEqual([0, 1]);
  await storageUtil.setKeyValue('displayMode', 1);
  globals.myActions.jump('mainMessage');
  await applyDisplayMode(shell.redraw);
  expect([globals.styleModel, document.documentElement.dataset.night]).toEqual([2, '']);
});

const now = Date.now();
test.each([
  ['back after the interval', 2 * HOUR, 20 * MINUTE, 0, false],
  ['a moment later', 2 * HOUR, 20 * MINUTE + 1, 0, true],
  ['after the clock was set back', 2 * HOUR, -HOUR, 0, true],
  ['the token ended meanwhile', -MINUTE, 2 * MINUTE, 0, true],
  ['it had ended before, where no network renews it', -MINUTE, MINUTE / 2, 0, false],
  ['it ended meanwhile, in a test build', -MINUTE, 2 * MINUTE, 24 * HOUR, false],
  ['a day later, in a test build', -24 * HOUR - MINUTE, 2 * MINUTE, 24 * HOUR, true],
])('lock: %s', (_, left, absence, grace, isDue) => {
  expect(isLockDue(now, now - absence, 20, timeText(now + left), grace)).toBe(isDue);
});

test('lock: the servers write the end of a session in their own zone', () => {
  const inSydney = vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-660);
  expect(isLockDue(now, now - 10 * MINUTE, 20, timeText(now - 5 * MINUTE), 0)).toBe(false);
  inSydney.mockRestore();
});

const session = { access_token: 'token', open_id: '1', expires_time: timeText(now + 24 * HOUR) };
function routeFor(user: typeof session | null, version = '') {
  Object.assign(globals, {
    userInfo: user,
    accountInfo: { userName: 'zhouyu' },
    gestureInfo: { isOpen: true, password: '0,1,2,5', interval: 20 },
  });
  const last = version ? { version } : null;
  const records = {
    session: Promise.resolve(user),
    account: Promise.resolve(null),
    gesture: Promise.resolve(globals.gestureInfo || null),
    version: Promise.resolve(last),
  };
  return createFirstRoute(shell, records, () => {});
}

test.each([
  ['advertiseView', true, 0, '_workPass'],
  ['advertiseView', true, 21, 'gestureLogin'],
  ['meeting', true, 0, 'meeting'],
  ['meeting', true, 21, 'gestureLogin'],
  ['meeting', false, 0, 'login'],
  ['login', true, 21, 'login'],
  ['service', true, 21, 'service'],
  ['commonProblem', false, 0, 'commonProblem'],
])('on %s, signed in: %s, away for %i minutes: %s', async (scene, isSignedIn, minutes, target) => {
  globals.myActions.jump(scene);
  shell.lastInactiveTime = Promise.resolve(Date.now() - minutes * MINUTE);
  await routeFor(isSignedIn ? session : null)._verifyFirstRoute();
  expect(globals.myActions.currentScene).toBe(target);
});

test.each([
  ['service', true, 'gestureLogin'],
  ['commonProblem', false, 'login'],
])('%s, opened from the tabs, is no way around the lock', async (scene, isSignedIn, target) => {
  globals.myActions.jump('EIPScene');
  globals.myActions.jump(scene);
  shell.lastInactiveTime = Promise.resolve(0);
  await routeFor(isSignedIn ? session : null)._verifyFirstRoute();
  expect(globals.myActions.currentScene).toBe(target);
});

test.each([
  [5, 'meeting'],
  [180, 'gestureLogin'],
])('back from a picker after %i minutes, with a token that has ended: %s', async (minutes, target) => {
  globals.myActions.jump('meeting');
  shell.lastInactiveTime = Promise.resolve(Date.now() - minutes * MINUTE);
  const user = { ...session, expires_time: timeText(now - MINUTE) };
  await routeFor(user)._verifyFirstRoute(true);
  expect(globals.myActions.currentScene).toBe(target);
});

test('a phone whose clock was set back is locked by the first answer of a server', async () => {
  const answer = () => ask({ url: CommonApi.getBottomNavigative });
  const route = routeFor({ ...session, ...(await signIn()) });
  await answer();
  serverTime.keepClock();
  globals.myActions.jump('meeting');
  shell.lastInactiveTime = Promise.resolve(Date.now() - 10 * MINUTE);
  for (const [clockOffset, target] of [
    [5 * MINUTE, 'meeting'],
    [45 * MINUTE, 'gestureLogin'],
  ] as const) {
    await route._verifyFirstRoute();
    expect(globals.myActions.currentScene).toBe('meeting');
    await setServer({ clockOffset });
    await answer();
    expect(globals.myActions.currentScene).toBe(target);
  }
  await setServer({ clockOffset: 0 });
  await answer();
});

test('the phone counts as set back by what the office server says, not another host, and not before it answers', async () => {
  const address = '/app/services/tools/serverTime.ts?started';
  const started: typeof serverTime = await import(/* @vite-ignore */ address);
  started.recallClock(-90 * MINUTE);
  expect(started.setBackBy()).toBe(0);

  await ask({ url: CommonApi.getBottomNavigative });
  serverTime.keepClock();
  const early = { headers: { date: new Date(Date.now() + HOUR).toUTCString() } };
  const real = window.fetch;
  window.fetch = async () => new Response('{}', early);
  await ask({ url: hostAddress('MoaWebApi'), isBare: true });
  window.fetch = real;
  expect(serverTime.setBackBy()).toBeLessThan(MINUTE);
});

test('a pattern that another tab has set locks this one, too', async () => {
  const route = routeFor(session);
  await saveGestureInfo({ isOpen: false, password: '', interval: 20 });
  globals.gestureInfo = { isOpen: false };
  await createStorageUtil().setKeyValue(config.Global_GesPwdInfo, { isOpen: true, interval: 20 });
  await host.CredentialVault.save(config.Global_GesPwdInfo, { password: '0125' });
  globals.myActions.jump('meeting');
  shell.lastInactiveTime = Promise.resolve(0);
  await route._verifyFirstRoute();
  expect(globals.myActions.currentScene).toBe('gestureLogin');
  await removeGestureInfo();
});

test('a document that is still on its way opens neither over the lock nor over the sign-in', async () => {
  routeFor(session);
  const url = `${host.files.documentDirectory}/pay.txt`;
  await host.files.writeFile(url, '工资 12000');
  const open = () =>
    new Promise((done) => host.RNDocViewer.openDoc([{ url, fileName: 'pay', fileType: 'txt' }], done));
  const seen: boolean[] = [];
  for (const scene of ['gestureLogin', 'login', 'meeting']) {
    globals.myActions.jump(scene);
    await open();
    seen.push(document.querySelector('.phone-screen') !== null);
  }
  host.CommonTools.closePages();
  expect(seen).toEqual([false, false, true]);
});

test('a question that comes over the lock is asked when the page needs it again', async () => {
  routeFor(session);
  globals.myActions.jump('gestureLogin');
  expect(await host.Permissions.requestPermission('contacts')).toBe('denied');
  globals.myActions.jump('meeting');
  expect(await host.Permissions.getPermissionStatus('contacts')).toBe('undetermined');
  const asked = host.Permissions.requestPermission('contacts');
  await expect.poll(() => document.querySelector('.phone-dialog')?.textContent).toContain('通讯录');
  host.CommonTools.closePages();
  expect(await asked).toBe('denied');
});

test('the lock is not opened anew, and a decision waits for the advert', async () => {
  globals.myActions.jump('gestureLogin');
  const { state } = globals.myActions;
  shell.lastInactiveTime = Promise.resolve(0);
  await routeFor(session)._verifyFirstRoute();
  expect(globals.myActions.state).toBe(state);

  globals.myActions.jump('advertiseView');
  shell.canChangeRoute = false;
  const route = routeFor(session);
  await route._verifyFirstRoute();
  expect(globals.myActions.currentScene).toBe('advertiseView');
  shell.canChangeRoute = true;
  route.takeRoute();
  expect(globals.myActions.currentScene).toBe('gestureLogin');
});

test('a phone that slept under the advert wakes locked', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  globals.myActions.jump('advertiseView');
  shell.canChangeRoute = false;
  const route = routeFor(session);
  await route._verifyFirstRoute();
  vi.setSystemTime(Date.now() + 21 * MINUTE);
  shell.canChangeRoute = true;
  route.takeRoute();
  await expect.poll(() => globals.myActions.currentScene).toBe('gestureLogin');
});

test.each([
  ['has time left', HOUR, '_workPass'],
  ['has ended since the last one', -MINUTE, 'gestureLogin'],
])('a start with a token that %s', async (_, left, target) => {
  globals.myActions.jump('advertiseView');
  shell.lastInactiveTime = Promise.resolve(now - 10 * MINUTE);
  const user = { ...session, expires_time: timeText(now + left) };
  await routeFor(user, config.Version).start(async () => 'workPass');
  expect(globals.myActions.currentScene).toBe(target);
});

test.each([
  [login.noNetwork, login.noNetwork],
  ['ECONNRESET', commonStrings.dataRequestFailed],
])('a start that never had a tab bar, and gets none for "%s", ends at the sign-in', async (reason, told) => {
  globals.myActions.jump('advertiseView');
  const showMessage = vi.spyOn(globals.publicToast, 'showMessage').mockImplementation(() => {});
  await routeFor(session, config.Version).start(() => Promise.reject(reason));
  expect([globals.myActions.currentScene, showMessage.mock.calls[0][0]]).toEqual(['login', told]);
  showMessage.mockRestore();
});

test.each([
  ['first start', '', true],
  ['new version', '5.0.0', false],
])('%s: the sign-in comes first', async (_, version, hasShowGuide) => {
  const fetchNavigation = vi.fn();
  await routeFor(session, version).start(fetchNavigation);
  expect([globals.myActions.currentScene, fetchNavigation.mock.calls.length]).toEqual(['login', 0]);
  expect(await storageUtil.getValue('Global_LastVersion')).toMatchObject({ hasShowGuide });
});

test.each([
  ['a page', 'meeting', false, 1, true],
  ['a page under a picker of the phone', 'meeting', true, 1, true],
  ['the lock', 'gestureLogin', false, 1, false],
  ['the sign-in', 'login', false, 0, false],
])('back from the home screen to %s', async (_, scene, isPicking, decisions, isStored) => {
  await storageUtil.removeKey('Global_InactiveTime');
  Object.assign(globals, { userInfo: session, appState: undefined, isVirtualBackground: isPicking });
  globals.myActions.jump(scene);
  const decideRoute = vi.fn();
  const follow = createAppStateHandler(shell, decideRoute, () => {});
  follow('background');
  follow('active');
  expect([decideRoute.mock.calls.length, globals.isVirtualBackground]).toEqual([decisions, false]);
  const stored = await storageUtil.getValue('Global_InactiveTime').catch(() => undefined);
  expect(stored !== undefined).toBe(isStored);
});

test('a sign-in that ends while the app is in the background is followed by the lock', async () => {
  Object.assign(globals, { userInfo: session, appState: 'active' });
  globals.myActions.jump('login');
  shell.lastInactiveTime = Promise.resolve(0);
  const decideRoute = vi.fn();
  const follow = createAppStateHandler(shell, decideRoute, () => {});
  follow('background');
  globals.myActions.jump('meeting');
  follow('active');
  expect(decideRoute).toHaveBeenCalledOnce();
  expect(await shell.lastInactiveTime).toBeGreaterThanOrEqual(now);
});

const tab = (cnName: string, ext?: string): TabBarModuleItem => ({
  basicModule: { cnName, keyValue: cnName, ...(ext && { ext }) },
});

test('app folders are numbered from the bar into the panel', () => {
  const folder = (name: string) => tab(name, 'baibaoxiang');
  const lists = { moduleColl: [folder('a'), tab('b'), folder('c')], moreModuleColl: [folder('d')] };
  const { moduleColl, moreModuleColl } = numberFolders(lists);
  const numbers = [...moduleColl, ...moreModuleColl].map(({ basicModule }) => basicModule.ext);
  expect(numbers).toEqual(['baibaoxiang1', undefined, 'baibaoxiang2', 'baibaoxiang3']);
});

test.each([
  ['the same tabs, another default', [{ ...tab('a'), isSelect: true }, tab('b')], false],
  ['another name', [tab('a'), tab('c')], true],
  ['another order', [tab('b'), tab('a')], true],
  ['one more', [tab('a'), tab('b'), tab('c')], true],
])("the user's order against the server's %s", (_, moduleColl, changed) => {
  const stored = { moduleColl: [tab('a'), tab('b')], moreModuleColl: [] };
  expect(listsChanged(stored, { moduleColl, moreModuleColl: [] })).toBe(changed);
});

test('tabs that are new bring back the switched-off "更多" in the same run', async () => {
  await signIn();
  globals.isOpenTabBar = true;
  const former = { moduleColl: [tab('a')], moreModuleColl: [] };
  await storageUtil.setPersonalValue('bottomTabData', { lastData: former, ...former });
  await storageUtil.setKeyValue('isOpenTabBar', false);
  const seen: boolean[] = [];
  eventBus.addListener('fetchBottomData', () => seen.push(globals.isOpenTabBar));
  await createNavigation(shell)();
  await expect.poll(() => [seen, globals.isOpenTabBar]).toEqual([[false], true]);
});

test('the tabs of the last start are there before the server answers, and are corrected by its answer', async () => {
  const path = 'BottomNavigative/GetBottomNavigation';
  await signIn();
  const former = { moduleColl: [tab('a'), { ...tab('b'), isSelect: true }], moreModuleColl: [] };
  await storageUtil.setPersonalValue('bottomTabData', { lastData: former, ...former });
  const names = () => globals.moduleColl?.map(({ basicModule }) => basicModule.cnName);
  for (const fault of [{ status: 503 }, { kind: 'page' }, { kind: 'cut' }] as const) {
    await failNext(path, fault);
    expect([await createNavigation(shell)(undefined, true), names()]).toEqual(['b', ['a', 'b']]);
  }
  await failNext(path, { body: { state: true, data: {} } });
  expect([await createNavigation(shell)(), names()]).toEqual(['b', ['a', 'b']]);

  await failNext(path, { isHeld: true });
  expect(await createNavigation(shell)(undefined, true)).toBe('b');
  await letGo();
  await expect.poll(names).toContain('通讯录');
  expect(globals.defaultPage).toBe('workPass');
});

test('the next start begins with the default tab that the server has chosen meanwhile', async () => {
  await signIn();
  await storageUtil.removePersonalValue('bottomTabData');
  const busy = { code: 500, message: '系统繁忙', data: {} };
  await failNext('BottomNavigative/GetBottomNavigation', { body: busy });
  await expect(createNavigation(shell)()).rejects.toBe(busy.message);
  await createNavigation(shell)();
  await setServer({ defaultTab: 'message' });
  expect(await createNavigation(shell)(undefined, true)).toBe('workPass');
  await expect.poll(() => globals.defaultPage).toBe('mainMessage');
  await failNext('BottomNavigative/GetBottomNavigation', { status: 503 });
  await expect.poll(() => createNavigation(shell)(undefined, true)).toBe('mainMessage');
  await setServer({ defaultTab: 'workPass' });
});

test('back: twice within a second leaves the app, elsewhere it closes the page', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { myActions } = globals;
  const pressAfter = (milliseconds: number) => {
    vi.setSystemTime(Date.now() + milliseconds);
    return onBackAndroid(shell);
  };
  myActions.jump('workPass');
  // False hands the key on to the system.
  expect([pressAfter(0), pressAfter(1500), pressAfter(1000)]).toEqual([true, true, false]);

  const counted = vi.fn();
  eventBus.addListener('updateCommonPageData', counted);
  myActions.jump('commonPage');
  myActions.jump('service');
  myActions.jump('meeting');
  expect([pressAfter(0), myActions.currentScene, counted.mock.calls.length]).toEqual([true, 'service', 0]);
  expect([pressAfter(0), myActions.currentScene, counted.mock.calls.length]).toEqual([true, 'commonPage', 1]);
  expect([pressAfter(0), myActions.currentScene, counted.mock.calls.length]).toEqual([true, '_workPass', 1]);
});

test('each entry above the chats opens its page', () => {
  const pages = ['start', 'oldMessage', 'newImportDispatch', 'enterpriseCircleHome', 'scheduleView'];
  installServices(createSceneRouter(pages.map(page)).actions, 800);
  const offered = vi.spyOn(host.IMNativeModule, 'setQuickEntryData').mockImplementation(() => {});
  giveQuickEntries();
  const opened = offered.mock.lastCall![0].map(({ title }) => {
    onBusinessEvent({ actionName: 'quickEntry', data: { title } });
    return `${title} ${globals.myActions.currentScene}`;
  });
  expect(opened).toEqual([
    '旧消息 oldMessage',
    '发文 newImportDispatch',
    '岚峰圈 enterpriseCircleHome',
    '日程 scheduleView',
  ]);
  offered.mockRestore();
});

test('a stay that the last run could not end is told by the next one, once', async () => {
  const stay = { id: 'stay1', type: 'duration', eventData: { name: '流程审批', duration: 40 } };
  await storageUtil.setKeyValue('tavrinPrecheckStorageKey', { stay1: stay });
  const told = vi.spyOn(host.Tracking, 'send').mockImplementation(() => {});
  await backUpTracking();
  await backUpTracking();
  expect(told.mock.calls).toEqual([[{ ...stay, dataSourceFrom: 'backup' }]]);
  told.mockRestore();
});

test('steps go out when they changed, at most once in 15 seconds', async () => {
  const user = signIn();
  vi.useFakeTimers({ toFake: ['performance'] });
  const following = followSteps(user);
  const sent = async () => (await serverLog('ImpUserSportSteps')).map(({ body }) => body.Steps);
  const walk = async (steps: number, milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds);
    phoneControls.setSteps(steps);
    await user;
  };
  await walk(3000, 0);
  await expect.poll(() => globals.upedsteps).toBe(3000);
  await walk(3000, 20_000);
  await walk(3100, 0);
  await walk(3200, 14_000);
  await expect.poll(() => globals.upedsteps).toBe(3100);
  await walk(3300, 1000);
  await expect.poll(() => globals.upedsteps).toBe(3300);
  expect(await sent()).toEqual([3000, 3100, 3300]);
  const [{ body }] = await serverLog('ImpUserSportSteps');
  expect(body).toMatchObject({ UserId: (await user).id, SportDate: dayjs().format('YYYY-MM-DD') });
  following.remove();
});
