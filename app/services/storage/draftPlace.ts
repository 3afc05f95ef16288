import { globals } from '../globals';
import { type LetGo, tabLock } from '../tools/tabLock';

interface Place {
  /** What the draft is stored under. */
  key: string;
  letGo: LetGo;
}

/** So many are looked through for what a tab has left behind. */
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

/** Those of this tab. */
const taken = new Map<string, Promise<Place>>();

/**
 * The same form can be open in several tabs, and each has a place of its own for what is typed there. What a tab has
 * left behind is found by the next form, wherever that is opened.
 */
export function draftPlace(user = '', key: string) {
  const name = `${user}/${key}`;
  const take = async () => {
    if (!taken.has(name)) taken.set(name, find(name, key));
    return (await taken.get(name)!).key;
  };
  const leave = async () => {
    const own = taken.get(name);
    await (await own)?.letGo();
    // A form may have been opened meanwhile.
    if (taken.get(name) === own) taken.delete(name);
  };
  return {
    /** The key of this tab's draft, until it leaves the place. */
    take,
    /** The same for a form that is opened: an empty place is given up for one where a draft is left. */
    async look() {
      if (taken.has(name) && !(await isFilled(await take()))) await leave();
      return take();
    },
    leave,
  };
}
