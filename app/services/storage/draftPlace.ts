import { globals } from '../globals';

interface Place {
  /** What the draft is stored under. */
  key: string;
  /** Settles when other tabs can have it. */
  letGo: () => Promise<unknown>;
}

/** So many are looked through for what a tab has left behind. */
const SEARCHED = 3;

/** Some browsers lack locks, or refuse them, as where the app came without HTTPS. */
const withoutLock = (key: string): Place => ({ key, letGo: async () => {} });

/** Nothing while another tab has it. */
const hold = (user: string, key: string) =>
  new Promise<Place | undefined>((resolve) => {
    const released = navigator.locks.request(`draft ${user}/${key}`, { ifAvailable: true }, (lock) => {
      if (!lock) return resolve(undefined);
      return new Promise<void>((end) => {
        const letGo = () => {
          end();
          return released;
        };
        resolve({ key, letGo });
      });
    });
    released.catch(() => resolve(withoutLock(key)));
  });

const isFilled = (key: string) =>
  globals.storageUtil.getPersonalValue(key).then(
    (draft) => draft !== null,
    () => false,
  );

/** The first place with a draft that no open form has, or else the first free one. */
async function find(user: string, key: string): Promise<Place> {
  if (!navigator.locks) return withoutLock(key);
  let free: Place | undefined;
  for (let at = 1; at <= SEARCHED || !free; at += 1) {
    const place = await hold(user, at === 1 ? key : `${key}/${at}`);
    if (!place) continue;
    if (await isFilled(place.key)) {
      void free?.letGo();
      return place;
    }
    if (free) void place.letGo();
    else free = place;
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
    if (!taken.has(name)) taken.set(name, find(user, key));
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
