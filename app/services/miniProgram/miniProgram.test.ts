import { hostAddress } from '@app/services/config';
import { globals, installGlobals } from '@app/services/globals';
import { installHost } from '@app/services/native/host';
import type { RNMpaasFace } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { requestUtils } from '@app/services/request';
import { installToast, publicToast } from '@app/services/toast';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { miniProgramAuth, miniProgramBridge } from '.';

const toasts = new Set<string>();
const shown: string[] = [];
installToast({
  show() {},
  showLoading(text) {
    shown.push(text);
    toasts.add(text);
    return () => toasts.delete(text);
  },
});
installGlobals({ publicToast });
services.requestUtils = requestUtils;

const url = `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/Health/Check`;
const check = (address: string | undefined, ...rest: string[]) =>
  new Promise((resolve) => miniProgramAuth._MiniProgramAuthority(address, resolve, ...rest));

beforeEach(async () => {
  await signIn();
  await clearFaults();
  await clearServerLog();
  shown.length = 0;
});

test.each<[string, unknown, string[], boolean]>([
  ['any 200 by default', { state: false }, ['get', '', ''], true],
  ['a field of the body', { data: { may: true } }, ['POST', 'message.data.may', 'true'], true],
  ['another value', { data: { may: 'no' } }, ['GET', 'message.data.may', 'true'], false],
  ['a missing step', { data: null }, ['GET', 'message.data.may', 'undefined'], false],
  ['a record as text', { a: 1 }, ['GET', 'message', '{"a":1}'], true],
  ['fields that cannot be read', {}, ['GET#{uid}'], false],
])('authority: %s', async (_name, body, rest, expected) => {
  await failNext('Health/Check', { status: 200, body });
  expect([await check(url, ...rest), shown, toasts.size]).toEqual([expected, ['Loading...'], 0]);
});

test('the check sends what its method names, and a refusal of the server is one', async () => {
  const id = globals.userInfo?.id;
  expect(await check(`${url}?a=1`, 'get#{"uid":"id","name":"logonName"}')).toBe(true);
  await failNext('Health/Check', { status: 200, body: {} });
  expect(await check(url, 'POST')).toBe(true);
  const [get, post] = await serverLog('Health/Check');
  expect([get.method, get.query]).toEqual(['GET', { a: '1', name: 'zhouyu', uid: id }]);
  expect([post.method, post.headers.userid]).toEqual(['POST', id]);

  await failNext('Health/Check', { status: 403 });
  expect(await check(url)).toBe(false);
  shown.length = 0;
  expect([await check(''), await check(undefined), shown]).toEqual([true, true, []]);
});

test('a check that nobody will answer any more leaves no toast and calls nobody', async () => {
  await failNext('Health/Check', { isHeld: true });
  const answers: boolean[] = [];
  miniProgramAuth._MiniProgramAuthority(url, (allowed) => answers.push(allowed));
  expect(toasts.size).toBe(1);
  miniProgramAuth.dropPendingChecks();
  expect(toasts.size).toBe(0);
  await letGo();
  expect(answers).toEqual([]);
});

test('a mini program gets the query, what stands beside it, and its id', () => {
  const calls: unknown[][] = [];
  const record =
    (name: string) =>
    (...args: unknown[]) =>
      calls.push([name, ...args]);
  installHost({
    RNMpaas: {
      LaunchMini: record('launch'),
      ScanQRLaunchMini: record('scan'),
    } as Partial<RNMpaasFace> as RNMpaasFace,
  });
  const params = { a: 1, notQuery: { page: ' pages/index ' } };
  miniProgramBridge.LaunchMini('app1', params, 1);
  const link = 'https://x.cn/?scheme=mpaas%3A%2F%2Fplatformapi%2Fstartapp%3FappId%3Dapp2%26page%3Dp';
  for (const text of [link, 'other', '100%']) miniProgramBridge.ScanQRLaunchMini(text);
  miniProgramBridge.bringRnToBack();
  expect(calls).toEqual([
    [
      'launch',
      'app1',
      { query: { a: 1, miniAppId: 'app1' }, page: 'pages/index' },
      true,
      expect.any(Function),
    ],
    ['scan', link, { query: { miniAppId: 'app2' } }, undefined],
    ['scan', 'other', { query: { miniAppId: 'other' } }, undefined],
    ['scan', '100%', { query: { miniAppId: '100%' } }, undefined],
  ]);
});

test('the header says who is signed in, without the password', () => {
  const { access_token, proxyToken, id, open_id } = globals.userInfo ?? {};
  globals.accountInfo = { userName: 'zhouyu', password: 'secret', rsaPwd: 'encrypted' };
  const header = miniProgramAuth.getMiniprogramHeader();
  expect(header).toMatchObject({
    Authorization: `Bearer ${access_token}`,
    proxy_token: proxyToken,
    rsaPwd: 'encrypted',
    username: 'zhouyu',
    userid: id,
    isProd: 'prod',
    password: '',
    open_id,
  });
  globals.userInfo = null;
  expect(miniProgramAuth.getMiniprogramHeader()).toMatchObject({ Authorization: '', proxy_token: '' });
});
