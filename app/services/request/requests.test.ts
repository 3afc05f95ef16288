import { phoneControls } from '@phone/controls';
import {
  clearFaults,
  clearServerLog,
  demoPassword,
  endAccessTokens,
  endRefreshTokens,
  failNext,
  letGo,
  serverLog,
  signIn,
} from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { MySportApi } from '../api/MySportApi';
import { appConstants, hostAddress } from '../config';
import { writeSettings } from '../config/settings';
import { eventBus } from '../events';
import { globals, installGlobals } from '../globals';
import { host, installHost } from '../native/host';
import type { CookieRecord, PasswordGrantRequest } from '../native/types';
import { services } from '../registry';
import { createSceneRouter } from '../sceneRouter';
import { startUpLoaders } from '../session';
import { loadRsa, signInTools } from '../session/signIn';
import type { TokenRecord, UserInfo } from '../session/types';
import { dropTokens, forgetUserInfo, storeUserInfo } from '../session/userInfo';
import { storageUtil } from '../storage';
import { requestUtils } from '.';
import { resetForTest } from './renewal';
import type { RequestOptions } from './types';

const office = `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/`;
const url = `${office}Employee/GetUserInfo`;
const tokenUrl = `${hostAddress('TRPacApi')}/MobileBusiness/tavrin.platform.oauthservice/oauth/token`;

let cookies: CookieRecord[] = [];
let notices: string[] = [];
let calls: string[] = [];
const note = (name: string) => () => void calls.push(name);

const phoneSignIn = host.UserLogin;
/** In its place; like it, keeps the refresh token to itself. */
let heldToken: string | undefined;
async function renewTokens(): Promise<TokenRecord> {
  const body = JSON.stringify({ grant_type: 'refresh_token', refresh_token: heldToken });
  const reply = await fetch(tokenUrl, { method: 'POST', body });
  const token = await reply.json();
  if (!reply.ok) throw token;
  heldToken = token.refresh_token;
  return token;
}

const component = async () => () => null;
const scene = (key: string) => ({ key, component });

beforeEach(async () => {
  await clearFaults();
  resetForTest();
  phoneControls.reset();
  [cookies, notices, calls] = [[], [], []];
  installGlobals({
    storageUtil,
    windowHeight: 800,
    myActions: createSceneRouter([
      scene('EIPScene'),
      scene('meeting'),
      scene('advertiseView'),
      scene('login'),
    ]).actions,
    publicToast: { showMessage: (text) => notices.push(text), showLoading: () => () => {}, log() {} },
    store: { dispatch: ({ type }) => calls.push(type), getState() {}, subscribe: () => () => {} },
    accountInfo: { userName: 'zhouyu', rsaPwd: 'cipher' },
    refreshToken: false,
  });
  installHost({
    UserLogin: { refreshToken: renewTokens, userLogin: renewTokens, loginOut: async () => {} },
    CookieManager: {
      set: (cookie) => void cookies.push(cookie),
      clearAll(callback) {
        cookies = [];
        callback?.(null);
      },
      clearWebviewCache() {},
    },
  });
  Object.assign(services, {
    requestUtils,
    pushManager: { register: note('push') },
    miniProgramAuth: { dropPendingChecks: note('dropPendingChecks') },
    router: { jumpToLogin: () => globals.myActions.jump('login') },
  });
  startUpLoaders.initGlobalData();
  heldToken = (await signIn()).refresh_token;
  await clearServerLog();
});

type Outcome = ['success' | 'error', any];
const ask = (body: object, options: Partial<RequestOptions> = {}, method: 'get' | 'post' = 'get') =>
  new Promise<Outcome>((resolve) =>
    requestUtils[method]({
      url,
      body,
      success: (envelope) => resolve(['success', envelope]),
      error: (text) => resolve(['error', text]),
      ...options,
    }),
  );
const sent = async () => (await serverLog()).map(({ path, query, status }) => [path, query.n, status]);
const info = 'Employee/GetUserInfo';
const renewal = 'tavrin.platform.oauthservice/oauth/token';

test('four calls with an expired token cause one renewal; the waiting ones are repeated first', async () => {
  await storageUtil.setKeyValue('Global_UserInfo', globals.userInfo);
  const before = globals.userInfo!.access_token;
  await endAccessTokens();
  await failNext(renewal, { isHeld: true });
  // The first refusal starts the renewal; the others come while it runs.
  const answers = [ask({ n: 1 })];
  await expect.poll(() => globals.refreshToken).toBe(true);
  for (const n of [2, 3, 4]) {
    answers.push(ask({ n }));
    await expect.poll(() => globals.httpWaitting).toHaveLength(n - 1);
  }
  await letGo();
  expect((await Promise.all(answers)).map(([kind, { code }]) => [kind, code])).toEqual(
    Array(4).fill(['success', 200]),
  );
  const log = await sent();
  expect(log.filter(([path]) => path === renewal)).toHaveLength(1);
  expect(log.slice(-4).map(([, n]) => n)).toEqual(['2', '3', '4', '1']);

  const user = globals.userInfo!;
  expect(user.access_token).not.toBe(before);
  expect(user).toMatchObject({ im_id: `im-${user.open_id}`, id: user.open_id, logonName: 'zhouyu' });
  expect(await storageUtil.getValue('Global_UserInfo')).toEqual(user);
  expect(cookies.map((cookie) => cookie.path)).toEqual(['/OmbrixWebApp', 'OmbrixWebApp', '/wv']);
  expect(JSON.parse(cookies[0].value)).toMatchObject({
    access_token: user.access_token,
    proxy_token: user.proxyToken,
    expires_time: cookies[0].expiration,
  });
  expect(cookies[0].expiration).toMatch(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.000\+08:00$/);
});

test('a call that hears of the expiry after the renewal is repeated with the new token', async () => {
  await endAccessTokens();
  await failNext(info, { isHeld: true });
  const asked = [ask({}), ask({})];
  await Promise.race(asked);
  await letGo();
  const answers = await Promise.all(asked);
  expect(answers.map(([kind]) => kind)).toEqual(['success', 'success']);
  expect(await serverLog(renewal)).toHaveLength(1);
});

test('a sign-in replaces all cookies, and a record without a token touches none', () => {
  const former = { name: 'authorization', value: 'former' } as CookieRecord;
  cookies = [former];
  requestUtils.resetCookie({ ...globals.userInfo, access_token: '' });
  expect(cookies).toEqual([former]);
  requestUtils.resetCookie(globals.userInfo);
  expect(cookies.map(({ value }) => value)).toEqual(Array(3).fill(globals.userInfo!.cookieStr));
});

test('in Sydney, too, the cookies hold as long as the session', () => {
  const inSydney = vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-660);
  requestUtils.resetCookie({ ...globals.userInfo, expires_time: '2030-01-31 18:00:00' } as UserInfo);
  inSydney.mockRestore();
  expect(cookies.map(({ expiration }) => Date.parse(expiration))).toEqual(
    Array(3).fill(Date.parse('2030-01-31T18:00:00+08:00')),
  );
});

test('what goes along with a renewal cannot undo it', async () => {
  const reported = vi.spyOn(globalThis, 'reportError').mockImplementation(() => {});
  services.pushManager.register = () => {
    throw new Error('no push');
  };
  await endAccessTokens();
  expect((await ask({}))[1].code).toBe(200);
  expect(reported).toHaveBeenCalledOnce();
  reported.mockRestore();
});

test('a call causes two renewals at most, and none with `retry` 0', async () => {
  await failNext(info, { status: 401, body: { message: 'denied' }, times: 4 });
  expect(await ask({})).toEqual(['error', '{"message":{"message":"denied"},"code":401}']);
  expect((await sent()).map(([path]) => path)).toEqual([info, renewal, info, renewal, info]);
  await clearServerLog();
  expect((await ask({}, { retry: 0 }))[0]).toBe('error');
  expect(await sent()).toEqual([[info, undefined, 401]]);
});

test('a refused renewal tells once, forgets the user and leads to the sign-in screen', async () => {
  await storageUtil.setKeyValue('Global_UserInfo', globals.userInfo);
  await endAccessTokens();
  await endRefreshTokens();
  const silent = vi.fn();
  await failNext(renewal, { isHeld: true });
  const starter = ask({}, { ensureHandler: true });
  await expect.poll(() => globals.refreshToken).toBe(true);
  requestUtils.get({ url, error: silent, success: silent });
  await expect.poll(() => globals.httpWaitting).toHaveLength(1);
  await letGo();
  expect((await starter)[0]).toBe('error');
  expect(globals.myActions.currentScene).toBe('login');
  expect(notices).toEqual(['用户认证过期,请重新登录']);
  expect(globals.userInfo).toBeNull();
  expect(calls).toEqual(expect.arrayContaining(['dropPendingChecks', 'closeAllModal']));
  await expect(storageUtil.getValue('Global_UserInfo')).rejects.toThrow();
  expect(silent).not.toHaveBeenCalled();
});

test.each([
  ['a gateway without a service behind it', { status: 502, kind: 'page' }],
  ['a service that is busy', { status: 429 }],
  ['a cut connection', { kind: 'cut' }],
] as const)('%s ends no session: all calls hear of it, and can be repeated', async (_, fault) => {
  await storageUtil.setKeyValue('Global_UserInfo', globals.userInfo);
  installHost({ UserLogin: phoneSignIn });
  await loadRsa();
  const password = signInTools.rsaEncryption(demoPassword, appConstants.RSALoginKey);
  const grant = { username: 'zhouyu', password, passwordencrypt: 'rsa' };
  await phoneSignIn.userLogin(grant as PasswordGrantRequest);
  await endAccessTokens();
  await failNext(renewal, { isHeld: true, ...fault });
  const post = () => ask({ Steps: 1 }, { url: MySportApi.uploadSteps }, 'post');
  const answers = [post()];
  await expect.poll(() => globals.refreshToken).toBe(true);
  answers.push(ask({}), post());
  await expect.poll(() => globals.httpWaitting).toHaveLength(2);
  await letGo();
  expect((await Promise.all(answers)).map(([kind]) => kind)).toEqual(['error', 'error', 'error']);
  expect([notices, globals.myActions.currentScene]).toEqual([[], 'EIPScene']);
  expect(await storageUtil.getValue('Global_UserInfo')).toMatchObject({ logonName: 'zhouyu' });
  expect((await ask({}))[0]).toBe('success');
});

test('a tab of the former user goes to the sign-in and leaves the stored session of the next one', async () => {
  const next = { open_id: 'next', access_token: 'x' };
  await storageUtil.setKeyValue('Global_UserInfo', next);
  await storeUserInfo();
  await endAccessTokens();
  await endRefreshTokens();
  await ask({}, { ensureHandler: true });
  expect(globals.myActions.currentScene).toBe('login');
  await forgetUserInfo();
  expect(await storageUtil.getValue('Global_UserInfo')).toEqual(next);
});

test.each([
  ['an expiry that has passed', 'meeting', '2020-01-01 08:00:00', ['身份验证信息失效,请重新登录'], 'login'],
  ['on the launch advert', 'advertiseView', '2999-01-01 08:00:00', [], 'login'],
])('refused renewal: %s', async (_, current, expires_time, expected, end) => {
  globals.myActions.jump(current);
  globals.userInfo!.expires_time = expires_time;
  await endRefreshTokens();
  await endAccessTokens();
  await ask({}, { ensureHandler: true });
  expect([notices, globals.myActions.currentScene]).toEqual([expected, end]);
});

test('on the sign-in screen a refused renewal only takes the loading view away', async () => {
  globals.myActions.jump('login');
  const hidden = vi.fn();
  const listener = eventBus.addListener('LoginLoadingHide', hidden);
  await endRefreshTokens();
  await endAccessTokens();
  await ask({}, { ensureHandler: true });
  expect([hidden.mock.calls.length, globals.userInfo?.logonName]).toEqual([1, 'zhouyu']);
  listener.remove();
});

test('where nobody is signed in a refused call has nothing to renew, and ends no sign-in that is under way', async () => {
  globals.myActions.jump('login');
  const hidden = vi.fn();
  const listener = eventBus.addListener('LoginLoadingHide', hidden);
  const late = vi.fn();
  await failNext(info, { isHeld: true, status: 401 });
  requestUtils.get({ url, success: late, error: late });
  await expect.poll(() => serverLog(info)).toHaveLength(1);
  dropTokens();
  await letGo();
  expect((await ask({}))[0]).toBe('error');
  expect((await sent()).map(([path]) => path)).toEqual([info, info]);
  expect([hidden.mock.calls, late.mock.calls]).toEqual([[], []]);
  listener.remove();
});

test('a renewal that outlives its session changes nothing in the next one', async () => {
  await endAccessTokens();
  await failNext(renewal, { isHeld: true });
  const never = vi.fn();
  requestUtils.get({ url, success: never, error: never });
  await expect.poll(() => globals.refreshToken).toBe(true);
  const next = { ...(await signIn('linshuyao', 'lanfeng456')) };
  await letGo();
  await expect.poll(() => globals.refreshToken).toBe(false);
  expect(globals.userInfo).toEqual(next);
  expect(await serverLog(info)).toHaveLength(2);
  expect([never.mock.calls.length, notices, globals.myActions.currentScene]).toEqual([0, [], 'EIPScene']);
});

test('a former session leaves the next one of the same user and its waiting calls alone', async () => {
  await endAccessTokens();
  await failNext(renewal, { delay: 500, status: 400 });
  requestUtils.get({ url });
  await expect.poll(() => globals.refreshToken).toBe(true);
  heldToken = (await signIn()).refresh_token;
  globals.refreshToken = false;

  await endAccessTokens();
  await failNext(renewal, { delay: 900 });
  const answers = [ask({})];
  await expect.poll(() => globals.refreshToken).toBe(true);
  answers.push(ask({}));
  expect((await Promise.all(answers)).map(([kind]) => kind)).toEqual(['success', 'success']);
  expect([notices, globals.myActions.currentScene]).toEqual([[], 'EIPScene']);
});

test('who signs out during a renewal stays signed out, without notifications', async () => {
  await storageUtil.removeKey('Global_UserInfo');
  await endAccessTokens();
  await failNext(renewal, { isHeld: true });
  const answer = ask({});
  await expect.poll(() => globals.refreshToken).toBe(true);
  globals.myActions.jump('login');
  await letGo();
  await answer;
  expect([calls, cookies]).toEqual([[], []]);
  await expect(storageUtil.getValue('Global_UserInfo')).rejects.toThrow();
});

test('a refusal that comes after the next user has signed in renews nothing', async () => {
  await endAccessTokens();
  await failNext(info, { isHeld: true });
  const late = ask({}, { ensureHandler: true });
  await expect.poll(async () => (await serverLog(info)).length).toBe(1);
  await signIn('linshuyao', 'lanfeng456');
  await clearServerLog();
  await clearFaults();
  expect((await late)[0]).toBe('error');
  expect(await sent()).toEqual([]);
});

test('each form of request carries its headers and body', async () => {
  globals.userInfo = null;
  const target = { url: `${office}Any`, body: { b: '一', a: [1] }, headers: { authorization: 'mine' } };
  const wait = () => new Promise<void>((resolve) => Object.assign(target, { error: () => resolve() }));
  for (const operation of ['get', 'post', 'postForm', 'filePost'] as const) {
    const answered = wait();
    requestUtils[operation](target);
    await answered;
  }
  const log = await serverLog('Any');
  expect(log.map(({ method, body, headers: h }) => [method, body, h['content-type'], 'rsapwd' in h])).toEqual(
    [
      ['GET', null, 'application/json;charset=UTF-8', true],
      ['POST', target.body, 'application/json;charset=UTF-8', true],
      ['POST', target.body, 'application/x-www-form-urlencoded', false],
      ['POST', { a: '1', b: '一' }, 'application/x-www-form-urlencoded', false],
    ],
  );
  expect(log.map(({ headers: h }) => [h['user-agent'], h.proxy_token])).toEqual(
    Array(4).fill(['com.harvelo.office', '']),
  );
  expect(new Set(log.map(({ headers }) => headers.authorization)).size).toBe(1);
});

test.each([
  ['no server', 'https://elsewhere.example/page', ['', '']],
  ['no platform of another company', hostAddress('BusinessShare'), ['', '']],
  ['a partner, without the password', 'https://mall.example/page', [expect.stringMatching(/^Bearer ./), '']],
])('of others the session goes to %s', async (_, address, expected) => {
  writeSettings({ hosts: { Mall: 'https://mall.example' }, constants: { sessionPartners: 'Mall' } });
  const seen: Headers[] = [];
  const real = window.fetch;
  window.fetch = async (_, init) => {
    seen.push(new Headers(init?.headers));
    return new Response('{}');
  };
  await ask({}, { url: address });
  window.fetch = real;
  writeSettings({ hosts: undefined, constants: {} });
  expect([seen[0].get('authorization'), seen[0].get('rsapwd')]).toEqual(expected);
});

test('a server that is named by its real address gets the call through our own', async () => {
  writeSettings({ hosts: { TROfficeApi: 'https://office.example.com/x' } });
  const [, { message }] = await ask(
    {},
    { url: url.replace(hostAddress('TROfficeApi'), 'https://office.example.com/x') },
  );
  writeSettings({ hosts: undefined });
  expect(message.data.logonName).toBe('zhouyu');
});

test('without a network nothing is sent', async () => {
  phoneControls.setOnline(false);
  expect(await ask({})).toEqual(['error', '无网络连接']);
  expect(await serverLog()).toEqual([]);
});

const refusal = { state: false, message: '没有权限' };
test.each([
  ['getTR', { body: { state: true, data: [1] } }, [true, [1]]],
  ['getTR', { body: refusal }, [false, refusal]],
  ['postTR', { body: refusal }, [false, '没有权限']],
  ['getTR', { kind: 'page' as const }, [false, '请求失败，请重试']],
  ['postTR', { kind: 'page' as const }, [false, '请求失败，请重试']],
  ['getBase', { body: refusal }, [true, refusal]],
  ['getBase', { status: 204, kind: 'empty' as const }, [false, '请求失败，请重试']],
  ['getBase', { kind: 'page' as const }, [false, '请求失败，请重试']],
  ['postBase', { status: 500 }, [false, '请求失败，请重试']],
  ['getTR', { kind: 'cut' as const }, [false, '请求超时，请重试']],
] as const)('%s with %o', async (operation, fault, expected) => {
  await failNext(info, fault);
  const answer = await new Promise((resolve) =>
    requestUtils[operation](url, {}, (ok, value) => resolve([ok, value])),
  );
  expect(answer).toEqual(expected);
});
