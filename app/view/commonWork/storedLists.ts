import { type AppMenuItem, commonApps, otherCategories } from '@app/services/appMenus';
import type { AppLists } from './appLists';

export type Scope = 'user' | 'global';

/** The frequent apps of a work platform: the user's own list, else the one that the phone keeps for everybody. */
export async function readFrequent(code: string): Promise<{ scope: Scope; stored?: AppMenuItem[] }> {
  const own = await commonApps.read(code, 'user');
  return own
    ? { scope: 'user', stored: own }
    : { scope: 'global', stored: await commonApps.read(code, 'global') };
}

export function keepLists(code: string, scope: Scope, { frequent, rest }: AppLists) {
  void otherCategories.write(code, scope, rest);
  void commonApps.write(code, scope, frequent);
}
