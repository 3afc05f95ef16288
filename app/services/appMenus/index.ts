import { globals } from '@app/services/globals';
import { wasSent } from '@app/services/request/values';
import type { MpOptions } from '@app/services/router/types';
import { tellUnsaved } from '@app/services/storage/tellUnsaved';

/** An item of the server's app menus. */
export interface AppMenuItem {
  code?: string;
  name?: string;
  /** Launcher key or scene key; of a view item without `moduleUrl` the page address. */
  event?: string;
  appKey?: string;
  /** "click" launches, "view" opens a page; what any other type does is the caller's affair. */
  type?: string;
  /** Absent means open; any false value that is present means closed. */
  isOpen?: unknown;
  moduleUrl?: string;
  icoUrl?: string;
  recommendIco?: string;
  imageAdd?: boolean;
  visible?: boolean;
  isTop?: boolean;
  sort?: number | string;
  categoryOldCode?: string;
  dataSourceForMenus?: AppMenuCategory[];
  /** Icon of the recommended row. */
  generaIco?: string;
  mpOptionsObject?: MpOptions;
  [field: string]: any;
}

/** An answer's null is closed, too, which a stored copy would no longer tell. */
const withItsLock = (item: AppMenuItem): AppMenuItem =>
  wasSent(item, 'isOpen') && !item.isOpen ? { ...item, isOpen: false } : item;

/** What the server sent. A category without apps may come without a list. */
export const withMenus = (categories: readonly AppMenuCategory[]): AppMenuCategory[] =>
  categories.map((category) => ({ ...category, menus: (category.menus ?? []).map(withItsLock) }));

/** Nobody is without any app: an answer with none takes away neither the last ones nor the user's own. */
export const hasApps = (categories: readonly AppMenuCategory[] | undefined) =>
  !!categories?.some(({ menus }) => menus?.length);

export interface AppMenuCategory {
  categoryId?: string;
  categoryCode?: string;
  categoryName: string;
  isRecommend?: boolean;
  menus: AppMenuItem[];
}

/**
 * What the launcher tells its caller: "show" and "dismiss" of a loading indication, "delay" for an outcome that comes
 * later without one, "resolve" and "reject" for the outcome. Every "show" is followed by a "dismiss".
 */
export type LauncherStatus = 'show' | 'dismiss' | 'delay' | 'resolve' | 'reject';
export type StatusCallback = (status: LauncherStatus) => void;

/** The server's category of apps that everybody has in common. */
export const COMMON_CATEGORY = '常用应用';

export const isClosed = (item: AppMenuItem) => 'isOpen' in item && !item.isOpen;

declare module '@app/services/session/types' {
  interface UserInfo {
    /** Code of the work platform that is selected. */
    workPlatformID?: string;
    voteCount?: number;
    delvarine?: number;
    circleCount?: number;
    UnreadCount?: number;
  }
}

type Scope = 'user' | 'global';

/** A record of the card menus, one for each work platform; it is kept for the user or for the phone. */
function record<T>(key: string) {
  return {
    /** Undefined when nothing is stored. */
    read: (code: string, scope: Scope): Promise<T | undefined> =>
      (scope === 'user'
        ? globals.storageUtil.getPersonalValue<T>(key + code)
        : globals.storageUtil.getValue<T>(key + code)
      ).catch(() => undefined),
    write: (code: string, scope: Scope, value: T): Promise<unknown> =>
      scope === 'user'
        ? globals.storageUtil.setPersonalValue(key + code, value).catch(tellUnsaved)
        : globals.storageUtil.setKeyValue(key + code, value).catch(() => undefined),
  };
}

/** Common apps in display order: the user's own, or the server's default. */
export const commonApps = record<AppMenuItem[]>('CardMenuInfo');
/** The other categories, without the recommended one. */
export const otherCategories = record<AppMenuCategory[]>('netCardMenuInfoLost');
/** The user's order of the other categories, by name. */
export const categoryOrder = record<string[]>('CardMenuInfoSort');

/** The apps that the user opened, the latest first, by `appKey`. */
export const recentApps = {
  read: (): Promise<string[]> => globals.storageUtil.getPersonalValue<string[]>('MenuSort').catch(() => []),
  /** In one step: two apps can be opened at once, also in two tabs. */
  async add(appKey: string) {
    const first = (keys: string[] = []) => [appKey, ...keys.filter((key) => key !== appKey)];
    await globals.storageUtil.changePersonalValue('MenuSort', first).catch(() => undefined);
  },
};

interface WorkPassCardEditorRecord<T = any> {
  chosenData: T[];
  excludedData: T[];
}
/** The user's choice of cards. */
export const cardChoice = record<WorkPassCardEditorRecord>('WorkPassCardEditor1');

export { currentPlatform, ofPlatforms, rememberPlatforms, selectPlatform } from './platform';
