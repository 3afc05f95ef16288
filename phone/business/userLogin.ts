import { apiTableIndex } from '@app/services/api';
import type { UserLoginFace } from '@app/services/native/types';
import type { TokenRecord } from '@app/services/session/types';
import { CredentialVault } from '../credentialVault';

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

const address = () =>
  apiTableIndex.Login.getverificationpic.replace(/TuringVerification\/.*$/, 'oauth/token');

async function askForTokens(request: Record<string, unknown>): Promise<TokenRecord> {
  let response: Response;
  try {
    response = await fetch(address(), {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(request),
    });
  } catch {
    throw new SignInError(408, '网络连接失败');
  }
  const body = await response.json().catch(() => null);
  if (!response.ok || !body?.access_token) {
    throw new SignInError(response.ok ? 500 : response.status, body?.message ?? '服务器异常');
  }
  await CredentialVault.save(RECORD, { refresh_token: body.refresh_token });
  return body;
}

export const UserLogin: UserLoginFace = {
  userLogin: (request) => askForTokens({ ...request }),

  async refreshToken() {
    const kept = await CredentialVault.read(RECORD);
    if (!kept) throw new SignInError(400, 'refresh_token无效');
    return askForTokens({ grant_type: 'refresh_token', refresh_token: kept.refresh_token });
  },

  loginOut: () => CredentialVault.remove(RECORD),
};
