import { globals } from '../globals';
import { rememberUser } from '../session/userInfo';
import { draftPlace } from './draftPlace';
import { tellUnsaved } from './tellUnsaved';

/** What a user has entered and not yet sent, under a key of the signed-in user's own. */
export interface Draft<T> {
  /** What an earlier run or page left behind. */
  read(): Promise<T | undefined>;
  /** Stores the newest state at once; call it at each change. */
  write(data: T): void;
  /** Sent, or thrown away by the user: what is still being written goes, too. */
  drop(): Promise<void>;
  /** The form is closed: what is left of it is for the next one, in this tab or another. */
  leave(): void;
}

/** What a full phone did not take, as JSON text: it lasts until the app ends. */
const unstored = new Map<string, string>();

/**
 * Keeps a form over reloads and restarts, and apart from the same one in another tab. Changes that come while one is
 * being written are written together after it. It belongs to the user who was signed in when the page made it, and
 * never shows or stores anything of another.
 */
export function draftOf<T>(key: string): Draft<T> {
  const isSameUser = rememberUser();
  const user = globals.userInfo?.open_id;
  const name = `${user}/${key}`;
  const place = draftPlace(user, key);
  let next: { data?: T } | undefined;
  let writing: Promise<void> | undefined;
  let isTold = false;

  async function writeAll() {
    const own = await place.take();
    while (next && isSameUser()) {
      const { data } = next;
      next = undefined;
      try {
        if (data === undefined) await globals.storageUtil.removePersonalValue(own);
        else await globals.storageUtil.setPersonalValue(own, data);
        unstored.delete(name);
      } catch (error) {
        if (data === undefined) unstored.delete(name);
        else unstored.set(name, JSON.stringify(data));
        // Once is enough: the next letter would say it again.
        if (!isTold) tellUnsaved(error);
        isTold = true;
      }
    }
    writing = undefined;
  }

  const put = (data?: T) => {
    next = { data };
    writing ??= writeAll();
    return writing;
  };

  return {
    async read() {
      await writing;
      const text = unstored.get(name);
      const stored = text
        ? (JSON.parse(text) as T)
        : await globals.storageUtil.getPersonalValue<T>(await place.look()).catch(() => undefined);
      return isSameUser() ? (stored ?? undefined) : undefined;
    },
    write: (data) => void put(data),
    drop: () => put(),
    leave: () => void Promise.resolve(writing).then(place.leave),
  };
}
