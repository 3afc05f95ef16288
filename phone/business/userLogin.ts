import { baseUrls } from '@app/services/config/baseUrls';
import type { UserLoginFace } from '@app/services/native/types';
import type { TokenRecord } from '@app/services/session/types';
import { isOwnSession } from '@app/services/session/userInfo';
import { CredentialVault } from '../credentialVault';
import { Switch } from '../switch';
import { CookieManager, leaveJar } from './webView/cookieJar';

/** Where the refresh token is kept; no script of the app reads it. */
const RECORD = 'phone.refreshToken';

/** What a refused or failed sign-in rejects with. */
export class SignInError extends Error {
  constructor(
    public code: number,
    message: string,
  ) {
    super(message);
  }
}

/** Answers the tokens, or lets a sign-in fail: `signInSwitch.fail(new SignInError(500, '...'))`. */
export const signInSwitch = new Switch<TokenRecord>();

interface KeptToken {
  refresh_token: string;
  /** The user that it renews the session of. */
  owner: string;
}

/** The refresh token of this run, when the phone had no room for it. */
let unsaved: KeptToken | undefined;

const readToken = async () => unsaved ?? ((await CredentialVault.read(RECORD)) as KeptToken | null);

/** One of the browser's tabs after the other. */
const inTurn = async <T>(name: string, work: () => Promise<T>): Promise<T> =>
  navigator.locks ? navigator.locks.request(name, work) : work();
const changeToken = <T>(change: () => Promise<T>) => inTurn(`${RECORD}.change`, change);

async function keepToken({ refresh_token, open_id }: TokenRecord) {
  const kept = { refresh_token, owner: open_id };
  unsaved = undefined;
  await CredentialVault.save(RECORD, kept).catch(() => {
    unsaved = kept;
  });
}

const address = `${baseUrls.TRPacApi}tavrin.platform.oauthservice/oauth/token`;
const LONGEST_WAIT_MS = 30_000;

async function askForTokens(request: Record<string, unknown>): Promise<TokenRecord> {
  let response: Response;
  try {
    response = await fetch(address, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(request),
      signal: AbortSignal.timeout(LONGEST_WAIT_MS),
    });
  } catch {
    throw new SignInError(408, '网络连接失败');
  }
  const body = await response.json().catch(() => null);
  if (response.ok && body?.access_token) return body;
  // An error page, or a gateway that finds no service behind it, is no word of the sign-in service.
  const isRefusal = typeof body?.message === 'string' && response.status >= 400 && response.status < 500;
  throw new SignInError(isRefusal ? response.status : 500, body?.message ?? '服务器异常');
}

async function renew() {
  const used = await readToken();
  if (!used || !isOwnSession(used.owner)) throw new SignInError(400, 'refresh_token无效');
  const { refresh_token } = used;
  const token = await askForTokens({ grant_type: 'refresh_token', refresh_token });
  return changeToken(async () => {
    // A sign-in or a sign-out that overtook the renewal holds.
    if ((await readToken())?.refresh_token !== refresh_token) throw new SignInError(400, '登录已结束');
    await keepToken(token);
    return token;
  });
}

export const UserLogin: UserLoginFace = {
  userLogin: (request) =>
    signInSwitch.ask(async () => {
      const token = await askForTokens({ ...request });
      await changeToken(() => keepToken(token));
      return token;
    }),

  /** A refresh token renews once, so the tabs, which share it, must take turns. */
  refreshToken: () => inTurn(RECORD, renew),

  loginOut: () =>
    changeToken(async () => {
      const kept = await readToken().catch(() => null);
      if (!isOwnSession(kept?.owner)) return leaveJar();
      unsaved = undefined;
      CookieManager.clearAll();
      await CredentialVault.remove(RECORD);
    }),
};
