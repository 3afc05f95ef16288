import type { CardLists, CardOffer } from '@app/components/workbench/workCards';
import type { AppMenuItem } from '@app/services/appMenus';
import { globals } from '@app/services/globals';
import type { BannerRecord } from './workData';

/** All that the server decides of the work tab's layout. */
export interface WorkLook extends CardLists {
  operationChart: BannerRecord[];
  recommendApp: AppMenuItem[];
  standingMenu: AppMenuItem[];
  adData: BannerRecord[];
  basementData: Partial<CardOffer>;
}

interface Kept extends Partial<WorkLook> {
  /** What the cards were answered, by their question. */
  answers?: Record<string, unknown>;
}

const KEY = 'workPassLook';
/** Questions that name a month or a list are asked once and never again. */
const MOST_ANSWERS = 30;
/** Writes wait until the start is over. */
const CALM = 1500;

/** Kept with its user: the store takes li_ming and liming for one. */
let kept: { user?: string; look: Kept } = { look: {} };
let writing: ReturnType<typeof setTimeout> | undefined;

const currentUser = () => globals.userInfo?.logonName;

const current = (): Kept => (kept.user === currentUser() ? kept.look : {});

function write(look: Kept) {
  const user = currentUser();
  if (!user) return;
  kept = { user, look };
  clearTimeout(writing);
  writing = setTimeout(() => {
    if (user === currentUser()) globals.storageUtil.setPersonalValue(KEY, kept).catch(() => undefined);
  }, CALM);
}

/** What the user saw last on this phone: the tab begins with it, and nothing moves when the server has answered. */
export const lastLook = {
  /** To be called before the tab is drawn for the first time. */
  async read() {
    const user = currentUser();
    if (!user || user === kept.user) return;
    const stored = await globals.storageUtil.getPersonalValue<typeof kept>(KEY).catch(() => undefined);
    if (stored?.user === user && user === currentUser() && user !== kept.user) kept = stored;
  },

  get(): Partial<WorkLook> {
    const { answers: _, ...look } = current();
    return look;
  },

  keep(look: Partial<WorkLook>) {
    write({ ...look, answers: current().answers });
  },

  /** The tab begins with nothing, also at the next start. */
  forget: () => write({}),

  answer: <T>(question: string) => current().answers?.[question] as T | undefined,

  keepAnswer(question: string, answer: unknown) {
    const look = current();
    const { [question]: _, ...others } = look.answers ?? {};
    const newest = Object.entries(others).slice(1 - MOST_ANSWERS);
    write({ ...look, answers: Object.fromEntries([...newest, [question, answer]]) });
  },
};
