import { installServices, installStore } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { host, installHost } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import { storageUtil } from '@app/services/storage';
import { installToast } from '@app/services/toast';
import { beenMainPage, createAppStore } from '@app/store';
import { clearServerLog, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { router } from '.';
import { jumpToPage } from './jumpToPage';

const component = async () => () => null;
const shown: string[] = [];
const launched: Array<{ appId: string; params: Record<string, any>; onExit: () => void }> = [];

beforeEach(async () => {
  const scenes = createSceneRouter([
    {
      key: 'EIPScene',
      type: 'reset',
      tabs: ['workPass', 'home', 'baibaoxiang2'].map((key) => ({ key, component })),
    },
    { key: 'meeting', component },
    { key: 'login', component, type: 'reset' },
  ]);
  installToast({ show: (text) => void shown.push(text), showLoading: () => () => {} });
  installHost({
    RNMpaas: {
      ...host.RNMpaas,
      LaunchMini: (appId, params, _hideTitle, onExit) => void launched.push({ appId, params, onExit }),
    },
  });
  installServices(scenes.actions, 800);
  installStore(createAppStore());
  shown.length = 0;
  launched.length = 0;
  await signIn();
});

const isMainPage = () => globals.store.getState().rootModal[beenMainPage];

test('a scene that this version lacks is told to the user', () => {
  const open: (key: string, params?: object, missing?: string) => boolean = jumpToPage;
  expect([open('pop'), open('nowhere', {}, '没有这个页面')]).toEqual([false, false]);
  expect(shown).toEqual(['当前版本不支持该功能，请更新后再试', '没有这个页面']);
  expect([open('meeting', { room: 1 }), globals.myActions.currentParams.room]).toEqual([true, 1]);
});

test('the way to the tabs and back to the sign-in', async () => {
  globals.defaultPage = 'home';
  router.jumpToDefaultPage();
  expect([globals.myActions.currentScene, isMainPage()]).toEqual(['_home', true]);
  globals.defaultTab = { key: 'baibaoxiang2', params: { keyValue: 'tools' } };
  router.jumpToDefaultPage();
  expect([globals.myActions.currentScene, globals.myActions.currentParams.keyValue]).toEqual([
    '_baibaoxiang2',
    'tools',
  ]);

  await storageUtil.setKeyValue('DeviceNotifiEnable', true);
  router.jumpToLogin();
  const { state } = globals.myActions;
  expect([globals.myActions.currentScene, isMainPage()]).toEqual(['login', false]);
  await vi.waitFor(() => expect(storageUtil.getValue('DeviceNotifiEnable')).rejects.toBeDefined());
  expect(globals.userInfo?.logonName).toBe('zhouyu');
  router.jumpToLogin();
  expect(globals.myActions.state).toBe(state);
});

test('signing out empties the session, then calls back or opens the sign-in', async () => {
  router.jumpToPage('meeting');
  await new Promise<void>((resolve) => router.loginOut(resolve));
  expect([globals.userInfo, globals.myActions.currentScene]).toEqual([null, 'meeting']);
  router.loginOut(true);
  await vi.waitFor(() => expect(globals.myActions.currentScene).toBe('login'));
});

test('a mini program learns of the user what its menu allows', async () => {
  const requests = async () => (await serverLog('GetUserApp')).length;
  await clearServerLog();
  expect(router.getTinyAppAllowedScope('project-daily')).toBe('');
  await vi.waitFor(() => expect(router.getTinyAppAllowedScope('project-daily')).toBe('userInfo.logonName'));
  const asked = await requests();
  expect(router.getTinyAppAllowedScope('project-daily')).toBe('userInfo.logonName');
  expect(await requests()).toBe(asked);
  const scope = await new Promise((resolve) => router.getTinyAppAllowedScope('project-daily', resolve));
  expect([scope, await requests()]).toEqual(['userInfo.logonName', asked + 1]);

  const { logonName } = globals.userInfo!;
  const header = router.getHeaderWithMpParams(['userInfo.refresh_token.x', 'accountInfo.userName', 'ALL']);
  expect(header).not.toHaveProperty('userName');
  expect(router.getHeaderWithMpParams(undefined, 'project-daily')).toMatchObject({ logonName });
});

test('a container mini program needs its authority and is tracked until it closes', async () => {
  const mpOptions = { mpAppKey: 'project-daily', mpAuthUrl: '', mpParams: ['userInfo.id'] };
  router.jumpMpaasMiniprogramm({ name: '项目日报', mpOptions: { ...mpOptions, mpAppKey: '' } });
  router.jumpMpaasMiniprogramm({ name: '项目日报', mpOptions });
  expect(launched).toHaveLength(1);
  expect(launched[0]).toMatchObject({
    appId: 'project-daily',
    params: { query: { id: globals.userInfo!.id } },
  });

  const authority = `${location.origin}/to/TROfficeApi/none`;
  router.jumpMpaasMiniprogramm({ name: '项目日报', mpOptions: { ...mpOptions, mpAuthUrl: authority } });
  await vi.waitFor(() => expect(shown).toEqual(['对不起，您没有权限']));
  expect(launched).toHaveLength(1);
});
