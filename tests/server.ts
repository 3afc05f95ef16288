/*
 * Gives tests the controls of their server and a sign-in without a screen. The sign-in takes two
 * requests: the first trades the encrypted password for a token, the second uses that token to
 * fetch the user's data. Both answers are merged into one session in `globals`.
 */
import { readSettings } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import type { UserInfo } from '@app/services/session/types';
import JSEncrypt from 'jsencrypt';
import { controlsAt } from './controls';

export const demoPassword = 'lanfeng123';

/**
 * The address goes in as a function, which leaves it to `controlsAt` when the settings are read.
 */
export const {
  serverLog,
  clearServerLog,
  failNext,
  clearFaults,
  letGo,
  setServer,
  setTokenLife,
  endAccessTokens,
  endRefreshTokens,
} = controlsAt(() => location.origin + readSettings().root);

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
  // Read before the status is checked, because a refusal carries its message in the body, too.
  const token = await reply.json();
  if (!reply.ok) throw new Error(`${username}: ${token.message}`);
  const info = await fetch(to('TROfficeApi/OmbrixWebApi/tavrinapi/Employee/GetUserInfo'), {
    headers: { Authorization: `Bearer ${token.access_token}` },
  });
  // Later spreads win: a field in the user's data replaces one of the same name from the token.
  const user: UserInfo = { ...token, isShowUpdateView: false, ...(await info.json()).data };
  globals.userInfo = user;
  return user;
}
