import { readSettings } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import type { UserInfo } from '@app/services/session/types';
import type { Fault } from '@server/faults';
import type { LogEntry } from '@server/types';
import type { WorldControls } from '@server/world';
import JSEncrypt from 'jsencrypt';

export const demoPassword = 'lanfeng123';

async function control(method: string, name: string, body?: unknown) {
  const reply = await fetch(`${location.origin}${readSettings().root}/control/${name}`, {
    method,
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  if (!reply.ok) throw new Error(`${method} ${name}: ${reply.status}`);
  return reply.json();
}

/** What the server received, oldest first; `path` picks the calls whose path ends so. */
export async function serverLog(path = ''): Promise<LogEntry[]> {
  const log: LogEntry[] = await control('GET', 'log');
  return log.filter((entry) => entry.path.toLowerCase().endsWith(path.toLowerCase()));
}
export const clearServerLog = () => control('DELETE', 'log');

/** The next call of the route fails: `failNext('Employee/GetUserInfo', { status: 500 })`. */
export const failNext = (path: string, fault: Omit<Fault, 'path'>) =>
  control('POST', 'fault', { ...fault, path });
export const clearFaults = () => control('DELETE', 'fault');

export const setServer = (settings: Partial<WorldControls>) => control('POST', 'settings', settings);
/** Seconds that the access tokens of the next sign-ins and renewals last. */
export const setTokenLife = (tokenLife: number) => setServer({ tokenLife });
/** The next call with the present access token is answered 401. */
export const endAccessTokens = () => control('DELETE', 'accessTokens');
export const endRefreshTokens = () => control('DELETE', 'refreshTokens');

/** Signs in on the server and puts the session in place as the app does, without any screen. */
export async function signIn(
  username = 'zhouyu',
  password = demoPassword,
  puzzle?: { verificationKey: string; verification: string },
): Promise<UserInfo> {
  const encryption = new JSEncrypt();
  encryption.setPublicKey(readSettings().rsaLoginKey);
  const to = (rest: string) => `${location.origin}${readSettings().root}/to/${rest}`;
  const reply = await fetch(to('TRPacApi/MobileBusiness/tavrin.platform.oauthservice/oauth/token'), {
    method: 'POST',
    body: JSON.stringify({
      username,
      password: encryption.encrypt(password),
      grant_type: 'password',
      passwordencrypt: 'rsa',
      ...puzzle,
    }),
  });
  const token = await reply.json();
  if (!reply.ok) throw new Error(`${username}: ${token.message}`);
  const info = await fetch(to('TROfficeApi/OmbrixWebApi/tavrinapi/Employee/GetUserInfo'), {
    headers: { Authorization: `Bearer ${token.access_token}` },
  });
  const user: UserInfo = { ...token, isShowUpdateView: false, ...(await info.json()).data };
  globals.userInfo = user;
  return user;
}
