import { randomUUID } from 'node:crypto';
import { accountsOf } from '../company/accounts';
import type { Account, Call, World } from '../types';

/** Web apps know the user by the token that the app sends with the first request, or as a part of its name. */
export function readerOf({ world, headers }: Call) {
  const token = headers.proxy_token || headers['user-agent']?.split('|')[1];
  return token ? accountsOf(world).find(({ proxyToken }) => proxyToken === token) : undefined;
}

const openPages = (world: World) => world.slice('webFlowPages', () => new Map<string, Account>());

/** A page that was opened by a signed-in user may speak for them: by this key. */
export function keyFor(world: World, user: Account): string {
  const key = randomUUID();
  openPages(world).set(key, user);
  return key;
}

export const userOfKey = (world: World, key: string) => openPages(world).get(key);
