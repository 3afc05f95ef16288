import { apiTableIndex } from '@app/services/api';
import {
  type AppMenuCategory,
  type AppMenuItem,
  COMMON_CATEGORY,
  commonApps,
  currentPlatform,
  hasApps,
  otherCategories,
  withMenus,
} from '@app/services/appMenus';
import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { rememberUser } from '@app/services/session/userInfo';

const { getWorkPassDataNew, getUserAppNew, GetLabelCount } = apiTableIndex.MainApi;

export interface BannerRecord {
  images?: string;
  title?: string;
  /** Web address. */
  link?: string;
  /** JSON text of what the picture leads to. */
  newLink?: string;
  [field: string]: any;
}

/** Until the server greets. */
export const usualGreeting = 'Hi，见到你真好';

/** Greeting, quick entries and banners. */
export interface WorkPassData {
  greetData: string;
  quickentry: Array<{ name: string }>;
  adData: BannerRecord[];
  operationChart: BannerRecord[];
}

/** What fails stays as it was. */
export const _onFetchworkPassData = (): Promise<WorkPassData | undefined> =>
  ask({ url: getWorkPassDataNew, body: { version: config.Version } }).then(
    ({ greet, quickentry, advertisement, operationChart } = {}) => ({
      greetData: greet || usualGreeting,
      quickentry: quickentry ?? [],
      adData: advertisement ?? [],
      operationChart: operationChart ?? [],
    }),
    () => undefined,
  );

interface WorkMenus {
  /** Code of the work platform that the menus belong to. */
  platform: string;
  appList: AppMenuCategory[];
  /** Absent when the server sent no common apps: what the page shows then stays. */
  lists?: {
    standingMenu: AppMenuItem[];
    allMenu: AppMenuItem[];
    recommendApp: AppMenuItem[];
    /** The server's common apps and its other categories, for the next start. */
    common: AppMenuItem[];
    remaining: AppMenuCategory[];
    /** Apps of the user's list are no longer offered. */
    isPruned: boolean;
  };
}

/** Joins the server's menus with the user's own common apps. */
export function mergeMenus(categories: AppMenuCategory[], own?: AppMenuItem[]): Omit<WorkMenus, 'platform'> {
  const all = withMenus(categories);
  const appList = all.filter(({ isRecommend }) => !isRecommend);
  const frequent = appList.find(({ categoryName }) => categoryName === COMMON_CATEGORY);
  if (!frequent) return { appList };
  const allMenu = appList.flatMap(({ menus }) => menus);
  const common = frequent.menus.filter(({ visible }) => visible);
  const offered = new Map(
    allMenu.filter(({ visible, code }) => visible && code).map((menu) => [menu.code, menu]),
  );
  const kept = (own ?? []).flatMap((app) => {
    const menu = offered.get(app.code);
    return menu ? [{ ...app, event: menu.event }] : [];
  });
  return {
    appList,
    lists: {
      standingMenu: own?.length ? kept : common,
      allMenu,
      recommendApp: all.find(({ isRecommend }) => isRecommend)?.menus ?? [],
      common,
      remaining: appList.filter((category) => category !== frequent),
      isPruned: kept.length < (own?.length ?? 0),
    },
  };
}

const askMenus = (workbenchCode: string) =>
  ask<AppMenuCategory[]>({
    url: getUserAppNew,
    body: { version: config.Version, ...(workbenchCode && { workbenchCode }) },
  }).catch((problem) => (problem instanceof Refusal && problem.body ? 'refused' : undefined));

/**
 * The app menus of the selected work platform. `early` gets the common apps that are stored, before the server has
 * answered.
 */
export async function fetchAppData(early: (apps: AppMenuItem[]) => void): Promise<WorkMenus | undefined> {
  const isSameUser = rememberUser();
  const code = await currentPlatform();
  // On its way while the phone's own list is read, which at a start waits behind many writes.
  const asked = askMenus(code);
  const own = await commonApps.read(code, 'user');
  if (own) early(own);
  else void commonApps.read(code, 'global').then((apps) => apps && early(apps));

  let platform = code;
  let categories = await asked;
  if (categories === 'refused') {
    // The server knows no such platform: the default one's menus stand in.
    platform = '';
    categories = await askMenus('');
  }
  // Or the lists of somebody who has signed out would be stored for the next user.
  if (!isSameUser() || !Array.isArray(categories) || !hasApps(categories)) return undefined;
  const menus = mergeMenus(categories, own);
  if (menus.lists) {
    const { common, remaining, standingMenu, isPruned } = menus.lists;
    // Whoever reads them from now on gets these, before they are on the disk.
    void otherCategories.write(platform, 'global', remaining);
    void commonApps.write(platform, 'global', common);
    // Another platform's list is not the place for this one's apps.
    if (isPruned && platform === code) void commonApps.write(code, 'user', standingMenu);
  }
  return { ...menus, platform };
}

/** Counts on the app icons. */
export function _getLabelNumber() {
  ask({ url: GetLabelCount }).then(
    (counts) => {
      const user = globals.userInfo;
      if (!counts || !user) return;
      const { voteCount, delvarine, circleCount } = counts;
      user.voteCount = voteCount || 0;
      user.delvarine = delvarine || 0;
      user.circleCount = circleCount || 0;
      if (user.circleCount) eventBus.emit('newMessageFromCircle');
      eventBus.emit('Refresh_CommonWork');
    },
    () => {},
  );
}
