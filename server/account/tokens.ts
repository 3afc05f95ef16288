import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { accountsOf } from '../company/accounts';
import type { Account, World } from '../types';
import { controlsOf } from '../world';

interface Tokens {
  access: Map<string, { accountId: string; expires: number }>;
  /** `former` is the refresh token that was renewed for this one. */
  refresh: Map<string, { accountId: string; former?: string }>;
}

const tokensOf = (world: World) =>
  world.slice<Tokens>('tokens', () => ({ access: new Map(), refresh: new Map() }));

export function issueTokens(world: World, account: Account, former?: string) {
  const tokens = tokensOf(world);
  const life = controlsOf(world).tokenLife;
  const expires = dayjs(world.now()).add(life, 'second');
  const access = randomUUID();
  const refresh = randomUUID();
  tokens.access.set(access, { accountId: account.id, expires: expires.valueOf() });
  tokens.refresh.set(refresh, { accountId: account.id, former });
  return {
    access_token: access,
    expires_in: life,
    expires_time: expires.format('YYYY-MM-DD HH:mm:ss'),
    refresh_token: refresh,
    token_type: 'bearer',
    open_id: account.id,
    userId: `im-${account.id}`,
    imConnectionId: `im-${account.id}-${access.slice(0, 8)}`,
  };
}

/**
 * A refresh token holds until the next one is used: the answer that brings that can get lost, or the app be closed before
 * it comes.
 */
export function renewTokens(world: World, refreshToken: string) {
  const tokens = tokensOf(world);
  const used = tokens.refresh.get(refreshToken);
  const account = accountsOf(world).find((each) => each.id === used?.accountId);
  if (!account || controlsOf(world).refuseRenewal) return undefined;
  if (used?.former) tokens.refresh.delete(used.former);
  return issueTokens(world, account, refreshToken);
}

/** The account of an `Authorization` header. */
export function accountOfBearer(world: World, authorization = ''): Account | undefined {
  const token = tokensOf(world).access.get(authorization.replace(/^bearer /i, ''));
  return token && token.expires > world.now().valueOf()
    ? accountsOf(world).find((account) => account.id === token.accountId)
    : undefined;
}

export const endAccessTokens = (world: World) => tokensOf(world).access.clear();
export const endRefreshTokens = (world: World) => tokensOf(world).refresh.clear();
