import { inTurn } from '../files/inTurn';
import { globals } from '../globals';
import { type LetGo, tabLock } from '../tools/tabLock';

interface Place {
  /** What the draft is stored under. */
  key: string;
  letGo: LetGo;
}

/** So many are looked through for what another form has left behind. */
const SEARCHED = 3;

const isFilled = (key: string) =>
  globals.storageUtil.getPersonalValue(key).then(
    (draft) => draft !== null,
    () => false,
  );

/** The first place with a draft that no open form has, or else the first free one. */
async function find(name: string, first: string): Promise<Place> {
  let free: Place | undefined;
  for (let at = 1; at <= SEARCHED || !free; at += 1) {
    const key = at === 1 ? first : `${first}/${at}`;
    const letGo = await tabLock(`draft ${name}/${at}`);
    if (!letGo) continue;
    if (await isFilled(key)) {
      void free?.letGo();
      return { key, letGo };
    }
    if (free) void letGo();
    else free = { key, letGo };
  }
  return free;
}

/** Those that the pages of this tab have in common. */
const ofTab = new Map<string, Promise<Place>>();

/** What is just being left: the next form finds it. */
const leaving = new Set<Promise<unknown>>();

/**
 * The same form can be open in several tabs, and each has a place of its own for what is typed there. What a tab has
 * left behind is found by the next form, wherever that is opened. A page with a `taken` of its own shares its place with
 * no other one of the tab, either.
 */
export function draftPlace(user = '', key: string, taken = ofTab) {
  const name = `${user}/${key}`;
  // Two at once would keep the first places from each other, and end behind those that are looked through.
  const search = () => Promise.all(leaving).then(() => inTurn(`draft ${name}`, () => find(name, key)));
  const take = async () => {
    if (!taken.has(name)) taken.set(name, search());
    return (await taken.get(name)!).key;
  };
  const leaveAfter = async (own?: Promise<Place>, writing?: Promise<unknown>) => {
    await writing;
    await (await own)?.letGo();
    // A form may have been opened meanwhile.
    if (taken.get(name) === own) taken.delete(name);
  };
  const leave = (writing?: Promise<unknown>) => {
    // A place that is only sought from here on waits for this one to be left.
    const left = leaveAfter(taken.get(name), writing).finally(() => leaving.delete(left));
    leaving.add(left);
    return left;
  };
  return {
    /** The key of this tab's draft, until it leaves the place. */
    take,
    /** The same for a form that is opened: an empty place is given up for one where a draft is left. */
    async look() {
      if (taken.has(name) && !(await isFilled(await take()))) await leave();
      return take();
    },
    /** After what is still being written there. */
    leave,
  };
}
