import { hostAddress } from '@app/services/config/settings';
import { endAccessTokens, endRefreshTokens, serverLog, setServer, setTokenLife, signIn } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';

const oauth = `${hostAddress('TRPacApi')}/MobileBusiness/tavrin.platform.oauthservice`;
const userInfo = (token?: string) =>
  fetch(`${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/Employee/GetUserInfo`, {
    headers: { Authorization: `Bearer ${token}` },
  });
const renew = (refresh_token?: string) =>
  fetch(`${oauth}/oauth/token`, {
    method: 'POST',
    body: JSON.stringify({ grant_type: 'refresh_token', refresh_token }),
  });

beforeEach(() => setServer({ refuseRenewal: false, clockOffset: 0, tokenLife: 7200 }));

test('an account signs in with its own password only, and its data bears the id of the token', async () => {
  const user = await signIn('zhouyu');
  expect(user).toMatchObject({ id: user.open_id, logonName: 'zhouyu', displayName: '周宇' });
  await expect(signIn('zhouyu', 'lanfeng456')).rejects.toThrow('用户名或密码错误');
  await expect(signIn('yukai')).rejects.toThrow('用户名或密码错误');
});

test('an access token ends with its life, and a refresh token when the next one is used', async () => {
  await setTokenLife(60);
  const user = await signIn();
  const left = new Date(user.expires_time!.replace(' ', 'T')).valueOf() - Date.now();
  expect(left).toBeGreaterThan(50_000);
  expect(left).toBeLessThan(61_000);
  expect((await userInfo(user.access_token)).status).toBe(200);
  await setServer({ clockOffset: 61_000 });
  expect((await userInfo(user.access_token)).status).toBe(401);

  // The first answer is lost.
  await renew(user.refresh_token);
  const next = await (await renew(user.refresh_token)).json();
  const renewed = await (await renew(next.refresh_token)).json();
  expect((await userInfo(renewed.access_token)).status).toBe(200);
  expect((await renew(user.refresh_token)).status).toBe(400);
  await endAccessTokens();
  expect((await userInfo(renewed.access_token)).status).toBe(401);

  await setServer({ refuseRenewal: true });
  expect((await renew(renewed.refresh_token)).status).toBe(400);
  await setServer({ refuseRenewal: false });
  await endRefreshTokens();
  expect((await renew(renewed.refresh_token)).status).toBe(400);
});

test('the log tells tokens apart but holds no secret', async () => {
  const user = await signIn();
  await fetch(`${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/Any?password=open-sesame&pushToken=t1`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${user.access_token}`, rsaPwd: 'cipher-text' },
    body: JSON.stringify(
      JSON.stringify({ user_slug: 'x', password: 'open-sesame', nested: 'token=inner-word&a=1' }),
    ),
  });
  const log = await serverLog();
  const text = JSON.stringify(log);
  for (const secret of ['open-sesame', 'cipher-text', 'inner-word', user.access_token!, user.refresh_token!])
    expect(text).not.toContain(secret);
  const [first, last] = [await serverLog('GetUserInfo'), await serverLog('Any')].map(
    (found) => found.at(-1)!,
  );
  expect(last.headers.authorization).toBe(first.headers.authorization);
  expect(last.query.pushToken).toBe('t1');
});
