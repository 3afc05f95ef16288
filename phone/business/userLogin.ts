import { baseUrls } from '@app/services/config/baseUrls';
import type { UserLoginFace } from '@app/services/native/types';
import type { TokenRecord } from '@app/services/session/types';
import { CredentialVault } from '../credentialVault';
import { Switch } from '../switch';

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

/** Answer the tokens, or let a sign-in or a renewal fail: `signInSwitch.fail(new SignInError(500, '...'))`. */
export const signInSwitch = new Switch<TokenRecord>();
export const renewalSwitch = new Switch<TokenRecord>();

/** The refresh token of this run, when the phone had no room for it. */
let unsaved: string | undefined;

/** Counts sign-ins and sign-outs: a renewal that one of them overtook must not bring the former session back. */
let session = 0;

async function keepToken(refresh_token: string) {
  unsaved = undefined;
  await CredentialVault.save(RECORD, { refresh_token }).catch(() => {
    unsaved = refresh_token;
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
  // An error page, or a gateway that finds no service behind it, is the server's fault, too.
  const isRefusal = response.status >= 400 && response.status < 500;
  throw new SignInError(isRefusal ? response.status : 500, body?.message ?? '服务器异常');
}

async function renew() {
  const renewed = session;
  const refresh_token = unsaved ?? (await CredentialVault.read(RECORD))?.refresh_token;
  if (!refresh_token) throw new SignInError(400, 'refresh_token无效');
  const token = await askForTokens({ grant_type: 'refresh_token', refresh_token });
  if (session !== renewed) throw new SignInError(400, '登录已结束');
  await keepToken(token.refresh_token);
  return token;
}

/** A refresh token renews once, so the tabs of a browser, which share it, must take turns. */
const renewInTurn = () => navigator.locks?.request(RECORD, renew) ?? renew();

export const UserLogin: UserLoginFace = {
  userLogin: (request) =>
    signInSwitch.ask(async () => {
      const token = await askForTokens({ ...request });
      session += 1;
      await keepToken(token.refresh_token);
      return token;
    }),

  refreshToken: () => renewalSwitch.ask(renewInTurn),

  async loginOut() {
    session += 1;
    unsaved = undefined;
    await CredentialVault.remove(RECORD);
  },
};
