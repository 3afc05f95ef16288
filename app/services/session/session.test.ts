import { clearFaults, demoPassword, endAccessTokens, failNext, signIn } from '@tests/server';
import JSEncrypt from 'jsencrypt';
import { beforeEach, expect, test, vi } from 'vitest';
import { appConstants, hostAddress } from '../config';
import { globals, installGlobals } from '../globals';
import { host, installHost } from '../native/host';
import { services } from '../registry';
import { requestUtils } from '../request';
import { createSceneRouter } from '../sceneRouter';
import { storageUtil } from '../storage';
import {
  globalDataTools,
  loadRsa,
  readGestureInfo,
  readLoginInfo,
  removeGestureInfo,
  saveAccountInfo,
  saveGestureInfo,
  saveLoginInfo,
  signInSession,
} from '.';
import type { TokenRecord } from './types';

const component = async () => () => null;

beforeEach(async () => {
  await clearFaults();
  installGlobals({
    storageUtil,
    windowHeight: 800,
    userInfo: undefined,
    accountInfo: undefined,
    refreshToken: false,
    publicToast: { showMessage() {}, showLoading: () => () => {}, log() {} },
    myActions: createSceneRouter([
      { key: 'login', component },
      { key: 'EIPScene', component },
    ]).actions,
  });
  const refused = () => Promise.reject({ code: 400 });
  installHost({ UserLogin: { refreshToken: refused, userLogin: refused, loginOut: async () => {} } });
  Object.assign(services, { requestUtils, miniProgramAuth: { dropPendingChecks() {} } });
  globalDataTools.initGlobalData();
});

test('passwords, their cipher text and the gesture lie in no clear record, and are read back with it', async () => {
  const account = { userName: 'zhouyu', password: 'open-sesame', rsaPwd: 'cipher' };
  const login = { userName: 'zhouyu', password: '', passwordIM: 'open-sesame' };
  const gesture = { isOpen: true, password: '0,1,2,5', interval: 20 };
  await Promise.all([saveAccountInfo(account), saveLoginInfo(login), saveGestureInfo(gesture)]);
  const { Global_AccountInfo, Global_PassWord, Global_GesPwdInfo } = appConstants;
  const clear = [Global_AccountInfo, Global_PassWord, Global_GesPwdInfo].map((key) =>
    storageUtil.getValue(key),
  );
  expect(await Promise.all(clear)).toEqual([
    { userName: 'zhouyu' },
    { userName: 'zhouyu' },
    { isOpen: true, interval: 20 },
  ]);

  expect(await readLoginInfo()).toEqual(login);
  expect(await globalDataTools.getGlobalAccountInfo()).toEqual(account);
  expect(await globalDataTools.getGesturePwdInfo()).toEqual(gesture);
  expect([globals.accountInfo, globals.gestureInfo]).toEqual([account, gesture]);
  await removeGestureInfo();
  expect([await readGestureInfo(), await host.CredentialVault.read(Global_GesPwdInfo)]).toEqual([null, null]);
});

test('a secret that the phone cannot keep leaves the former record as it was', async () => {
  await saveGestureInfo({ isOpen: false, password: '', interval: 5 });
  const save = vi.spyOn(host.CredentialVault, 'save').mockRejectedValue(new Error('full'));
  await expect(saveGestureInfo({ isOpen: true, password: '0,1,2,5', interval: 20 })).rejects.toThrow('full');
  save.mockRestore();
  expect(await readGestureInfo()).toEqual({ isOpen: false, password: '', interval: 5 });
});

test('the sign-in fills the user record from the token and the employee data', async () => {
  const token = { ...(await signIn()) } as TokenRecord & { logonName?: string };
  delete token.logonName;
  expect(await signInSession.saveLoginUserInfo(token)).toBe(true);
  expect(globals.userInfo).toMatchObject({
    access_token: token.access_token,
    isShowUpdateView: false,
    logonName: 'zhouyu',
    displayName: '周宇',
  });
  await expect.poll(() => storageUtil.getValue(appConstants.Global_UserInfo)).toEqual(globals.userInfo);
});

test('the session stays that of the token when the employee data have an id of their own', async () => {
  const token = (await signIn()) as TokenRecord;
  const data = { logonName: 'zhouyu', open_id: 'elsewhere' };
  await failNext('Employee/GetUserInfo', { body: { state: true, data }, times: 2 });
  await signInSession.saveLoginUserInfo(token);
  globals.myActions.jump('EIPScene');
  await new Promise((resolve) => globalDataTools.onFetchUserInfo(resolve));
  expect(globals.userInfo).toMatchObject({ logonName: 'zhouyu', open_id: token.open_id });
});

test.each([
  ['a server fault', { status: 500 }],
  ['a refusal', { body: { state: false, message: '账号已停用' } }],
  ['an error page', { kind: 'page' as const }],
  ['a reply without data', { body: { state: true, data: null } }],
  ['a token that is refused and cannot be renewed', undefined],
])('no employee data, no session: %s', async (_, fault) => {
  const token = (await signIn()) as TokenRecord;
  if (fault) await failNext('Employee/GetUserInfo', fault);
  else await endAccessTokens();
  expect(await signInSession.saveLoginUserInfo(token)).toBe(false);
  expect(globals.userInfo).toBeNull();
});

test('renewed employee data come back only for the user who is still signed in', async () => {
  await signIn();
  globals.myActions.jump('EIPScene');
  const renewed = new Promise((resolve) =>
    globalDataTools.onFetchUserInfo((_, data) => resolve(data.logonName)),
  );
  expect(await renewed).toBe('zhouyu');
  await failNext('Employee/GetUserInfo', { delay: 200 });
  const late = vi.fn();
  globalDataTools.onFetchUserInfo(late);
  const next = { ...(await signIn('linshuyao', 'lanfeng456')) };
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect([late.mock.calls.length, globals.userInfo]).toEqual([0, next]);

  await storageUtil.removeKey(appConstants.Global_UserInfo);
  await failNext('Employee/GetUserInfo', { delay: 200 });
  globalDataTools.onFetchUserInfo(late);
  globals.myActions.jump('login');
  await new Promise((resolve) => setTimeout(resolve, 300));
  await expect(storageUtil.getValue(appConstants.Global_UserInfo)).rejects.toThrow();
});

test('the sign-in service reads what the app encrypts, and decryption is the inverse', async () => {
  await loadRsa();
  const reply = await fetch(
    `${hostAddress('TRPacApi')}/MobileBusiness/tavrin.platform.oauthservice/oauth/token`,
    {
      method: 'POST',
      body: JSON.stringify({
        username: 'zhouyu',
        password: globalDataTools.rsaEncryption(demoPassword, appConstants.RSALoginKey),
        passwordencrypt: 'rsa',
      }),
    },
  );
  expect(reply.status).toBe(200);
  const keys = new JSEncrypt({ default_key_size: '512' });
  const cipher = globalDataTools.rsaEncryption('密码 1', keys.getPublicKey());
  expect(globalDataTools.decrypt(cipher, keys.getPrivateKey())).toBe('密码 1');
});

test('layout of an 800 points high Android window', () => {
  expect(globals).toMatchObject({
    navHeight: globals.statusBarHeight + 50,
    bottomHeight: 34,
    middleContentHeight: 800 - 34 - (globals.statusBarHeight + 50) - 20,
  });
});

test('start-up data set again keep the calls that wait for a running renewal', () => {
  const repeat = () => {};
  Object.assign(globals, { refreshToken: true, httpWaitting: [repeat], showingModalPriority: 999 });
  globalDataTools.initGlobalData();
  expect([globals.refreshToken, globals.httpWaitting, globals.showingModalPriority]).toEqual([
    true,
    [repeat],
    0,
  ]);
});

test.each([
  [undefined, 'AnyModal', undefined, true],
  ['BirthdayModal', 'EntryDelvarineRemindModal', undefined, true],
  ['EntryDelvarineRemindModal', 'BirthdayModal', undefined, false],
  ['BirthdayModal', 'BirthdayModal', undefined, false],
  ['BirthdayModal', 'WorkPassModal', undefined, false],
  ['WorkPassModal', 'BirthdayModal', undefined, true],
  ['WorkPassModal', 'AppUpdate', undefined, false],
  ['WorkPassModal', 'AnyModal', 5, false],
  ['AppUpdate', 'WorkPassModal', undefined, true],
  ['AppUpdate', 'AnyModal', undefined, false],
  ['AppUpdate', 'AnyModal', 5, true],
])('while %s shows, %s (priority %s) may show: %s', (showing, next, priority, expected) => {
  if (showing) globals.handleModalPriority(showing, true);
  expect(globals.checkNextModalPriority(next, priority)).toBe(expected);
  globals.handleModalPriority(next, false);
  expect(globals.checkNextModalPriority('AnyModal')).toBe(true);
});

test('switches of the settings page come back as they were stored', async () => {
  const load = (key: 'getGlobalSpeechOpenInfo') =>
    new Promise<boolean>((resolve) => globalDataTools[key](resolve));
  expect([await load('getGlobalSpeechOpenInfo'), globals.isOpenSpeech]).toEqual([false, true]);
  await storageUtil.setKeyValue('isOpenSpeech', false);
  expect([await load('getGlobalSpeechOpenInfo'), globals.isOpenSpeech]).toEqual([true, false]);
  const tabBar = new Promise((resolve) => globalDataTools.getGlobalTabBarOpenInfo([{}], resolve));
  expect([await tabBar, globals.isTabBarMoreData]).toEqual([false, true]);
});
