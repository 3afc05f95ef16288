import { readSettings } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { PasswordGrantRequest } from '@app/services/native/types';
import { demoPassword, endRefreshTokens, failNext, letGo, serverLog } from '@tests/server';
import JSEncrypt from 'jsencrypt';
import { afterEach, expect, test } from 'vitest';
import { businessControls } from './controls';
import { SignInError } from './userLogin';

afterEach(() => {
  businessControls.reset();
  globals.userInfo = null;
});

function request(password: string, username = 'zhouyu'): PasswordGrantRequest {
  const encryption = new JSEncrypt();
  encryption.setPublicKey(readSettings().rsaLoginKey);
  return {
    username,
    password: encryption.encrypt(password) as string,
    grant_type: 'password',
    isTuring: false,
    verificationKey: '',
    verification: '0',
    passwordencrypt: 'rsa',
  };
}

test('each sign-in that fails says why by its code', async () => {
  const { userLogin } = host.UserLogin;
  const path = 'tavrin.platform.oauthservice/oauth/token';
  await expect(userLogin(request('wrong'))).rejects.toMatchObject({
    code: 400,
    message: '用户名或密码错误',
  });
  for (const [fault, code] of [
    [{ status: 500 }, 500],
    [{ status: 502, kind: 'page' }, 500],
    [{ status: 404, kind: 'page' }, 500],
    [{ kind: 'page' }, 500],
    [{ kind: 'cut' }, 408],
  ] as const) {
    await failNext(path, fault);
    await expect(userLogin(request(demoPassword))).rejects.toMatchObject({ code });
  }
  businessControls.signIn.fail(new SignInError(400, '验证失败'));
  await expect(userLogin(request(demoPassword))).rejects.toMatchObject({ code: 400, message: '验证失败' });
});

test('the module renews with a refresh token that it keeps itself, until the sign-in has ended', async () => {
  const { userLogin, refreshToken, loginOut } = host.UserLogin;
  const first = await userLogin(request(demoPassword));
  const second = await refreshToken();
  expect(second).toMatchObject({ open_id: first.open_id, userId: first.userId });
  expect(second.access_token).not.toBe(first.access_token);
  await Promise.all([refreshToken(), refreshToken()]);

  await endRefreshTokens();
  await expect(refreshToken()).rejects.toMatchObject({ code: 400 });
  await loginOut();
  const asked = (await serverLog('oauth/token')).length;
  await expect(refreshToken()).rejects.toMatchObject({ code: 400 });
  expect(await serverLog('oauth/token')).toHaveLength(asked);

  // A renewal that the sign-out overtakes brings nothing back.
  await userLogin(request(demoPassword));
  await failNext('tavrin.platform.oauthservice/oauth/token', { isHeld: true });
  const late = refreshToken();
  await expect.poll(() => serverLog('oauth/token')).toHaveLength(asked + 2);
  await loginOut();
  await Promise.all([letGo(), expect(late).rejects.toMatchObject({ code: 400 })]);
  await expect(refreshToken()).rejects.toMatchObject({ code: 400 });
});

test('a tab whose user was followed by somebody else neither renews nor ends the new session', async () => {
  const { userLogin, refreshToken, loginOut } = host.UserLogin;
  const former = await userLogin(request(demoPassword));
  const next = await userLogin(request('lanfeng789', 'fangweimin'));
  const asked = (await serverLog('oauth/token')).length;
  globals.userInfo = former;
  await expect(refreshToken()).rejects.toMatchObject({ code: 400 });
  await loginOut();
  expect(await serverLog('oauth/token')).toHaveLength(asked);
  globals.userInfo = next;
  expect(await refreshToken()).toMatchObject({ open_id: next.open_id });
});
