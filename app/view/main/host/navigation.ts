import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { requestFailedText } from '@app/services/request/texts';
import { rememberUser } from '@app/services/session/userInfo';
import { tellUnsaved } from '@app/services/storage/tellUnsaved';
import { loadFeatures } from '../registry';
import type { Shell, TabBarModuleItem } from './globals';

interface TabLists {
  moduleColl: TabBarModuleItem[];
  moreModuleColl: TabBarModuleItem[];
}

/** The user's own order and the server lists that it was made from. */
interface BottomTabData extends TabLists {
  lastData: TabLists;
}

const compared = ['cnName', 'noSelectIconUrl', 'selectIconUrl', 'keyValue'] as const;

/** App folders come without a number; the host has a tab for each. */
export function numberFolders({ moduleColl, moreModuleColl }: Partial<TabLists>): TabLists {
  let count = 0;
  // Nobody knows what a tab without a module leads to.
  const known = (items: TabBarModuleItem[] = []) => items.filter((item) => item.basicModule?.keyValue);
  const number = (item: TabBarModuleItem): TabBarModuleItem =>
    item.basicModule.ext === 'baibaoxiang'
      ? { ...item, basicModule: { ...item.basicModule, ext: `baibaoxiang${++count}` } }
      : item;
  return { moduleColl: known(moduleColl).map(number), moreModuleColl: known(moreModuleColl).map(number) };
}

const differ = (stored: TabBarModuleItem[] = [], fresh: TabBarModuleItem[]) =>
  stored.length !== fresh.length ||
  stored.some((item, at) =>
    compared.some((field) => item.basicModule[field] !== fresh[at].basicModule[field]),
  );

/** The user's order holds as long as the server offers the same tabs. */
export const listsChanged = (stored: TabLists | undefined, fresh: TabLists) =>
  !stored ||
  differ(stored.moduleColl, fresh.moduleColl) ||
  differ(stored.moreModuleColl, fresh.moreModuleColl);

function chooseDefault({ moduleColl, moreModuleColl }: TabLists): string {
  const chosen = [...moduleColl, ...moreModuleColl].find((item) => item.isSelect);
  const key = chosen?.basicModule.keyValue || 'workPass';
  globals.defaultPage = key;
  const folder = chosen?.basicModule.ext;
  globals.defaultTab = folder ? { key: folder, params: { keyValue: key, data: chosen } } : undefined;
  return key;
}

const requestLists = () =>
  new Promise<TabLists>((resolve, reject) => {
    globals.requestUtils.get({
      url: apiTableIndex.MainApi.getNavigation,
      body: { version: config.Version },
      success: businessReply({
        accepted: (lists) => (lists ? resolve(numberFolders(lists)) : reject(requestFailedText)),
        refused: (text) => reject(text || requestFailedText),
      }),
      error: reject,
    });
  });

/** So long after a start the user is still led to another default tab; then it counts from the next start on. */
const SETTLED = 3000;

let early: Promise<TabLists> | undefined;

/** The bar that a start has asked for. It is no bar for a sign-in: that may be somebody else's. */
export const earlyLists = () => early;

/** For the start of a signed-in user, who sees nothing before the bar is known: asked before anything is drawn. */
export async function askForNavigation() {
  const [session, last] = await Promise.all([
    services.utils.getGlobalUserInfo(),
    services.utils.getGlobalVersion(),
  ]);
  if (!session?.access_token || last?.version !== config.Version) return;
  early = requestLists();
  early.catch(() => {});
  void loadFeatures().catch(() => {});
}

export function createNavigation(shell: Shell) {
  let serverLists: TabLists | undefined;

  const refreshMoreSwitch = (more: TabBarModuleItem[]) => services.utils.getGlobalTabBarOpenInfo(more);

  function take({ moduleColl, moreModuleColl }: TabLists) {
    globals.moduleColl = moduleColl;
    shell.moreModuleColl = moreModuleColl;
  }

  const store = ({ moduleColl, moreModuleColl }: TabLists) =>
    globals.storageUtil.setPersonalValue('bottomTabData', {
      lastData: serverLists,
      moduleColl,
      moreModuleColl,
    });

  function followEditor() {
    const saved = ({ moduleColl = [], moreModuleColl = [] }: Partial<TabLists>) => {
      const lists = { moduleColl, moreModuleColl };
      store(lists).catch(tellUnsaved);
      take(lists);
      refreshMoreSwitch(moreModuleColl);
    };
    shell.subscriptions.push(eventBus.addListener('saveBottomData', saved));
  }

  /** The switch of "更多" is known with it, or the bar would show one tab too many for a moment. */
  async function readStored() {
    try {
      const record = await globals.storageUtil.getPersonalValue<BottomTabData>('bottomTabData');
      refreshMoreSwitch(record.moreModuleColl);
      await globals.storageUtil.getValue('isOpenTabBar').catch(() => {});
      return record;
    } catch {
      return undefined;
    }
  }

  /** Fills the bar and answers the key of the default tab. */
  function show(serversLists: TabLists, usersLists: TabLists): string {
    if (!serverLists) followEditor();
    serverLists = serversLists;
    const defaultKey = chooseDefault(serversLists);
    take(usersLists);
    eventBus.emit('fetchBottomData', usersLists.moduleColl);
    return defaultKey;
  }

  async function takeAnswer(asked: Promise<TabLists>): Promise<string> {
    const isSameUser = rememberUser();
    const answer = await asked;
    // The user may have signed out, or arranged the tabs meanwhile.
    const stored = await readStored();
    if (!isSameUser()) throw new Error('The user has signed out');
    // Nobody has no tabs at all: an answer without any takes away neither the last ones nor the user's order.
    const isEmpty = !answer.moduleColl.length && !answer.moreModuleColl.length;
    const fresh = (isEmpty && stored?.lastData) || answer;
    const changed = !stored || listsChanged(stored.lastData, fresh);
    const lists = changed ? fresh : stored;
    const defaultKey = show(fresh, lists);
    // The next start begins with it, also with its default tab.
    if (JSON.stringify(stored?.lastData) !== JSON.stringify(fresh)) store(lists).catch(() => {});
    if (changed) {
      // Read only after it was written: a tab that is new may lie behind "更多".
      void globals.storageUtil
        .setKeyValue('isOpenTabBar', true)
        .catch(() => {})
        .then(() => refreshMoreSwitch(fresh.moreModuleColl));
    }
    return defaultKey;
  }

  /**
   * At a start the tabs of the last one are there at once: a server that is slow or cannot be reached keeps nobody from
   * what is on the phone. Its answer corrects them.
   */
  return async function fetchNavigation(asked = requestLists(), isStart = false): Promise<string> {
    const answer = takeAnswer(asked);
    // Whoever takes it hears of its failure; at a start perhaps nobody does.
    answer.catch(globals.publicToast.log);
    const stored = isStart ? await readStored() : undefined;
    if (!stored?.lastData || serverLists) return answer;
    const first = show(stored.lastData, stored);
    const begun = Date.now();
    const follow = (key: string) => {
      const isThere = globals.myActions.currentScene.startsWith('_') && Date.now() - begun < SETTLED;
      if (key !== first && isThere) services.router.jumpToDefaultPage();
    };
    answer.then(follow, () => {});
    return first;
  };
}
