import { globals } from '../globals';
import { rememberUser } from '../session/userInfo';
import { tellUnsaved } from './tellUnsaved';

/** What a user has entered and not yet sent, under a key of the signed-in user's own. */
export interface Draft<T> {
  /** What an earlier run or page left behind. */
  read(): Promise<T | undefined>;
  /** Stores the newest state at once; call it at each change. */
  write(data: T): void;
  /** Sent, or thrown away by the user: what is still being written goes, too. */
  drop(): Promise<void>;
}

/** What a full phone did not take, as JSON text: it lasts until the app ends. */
const unstored = new Map<string, string>();

/**
 * Keeps a form over reloads and restarts. Changes that come while one is being written are written together after it.
 * It belongs to the user who was signed in when the page made it, and never shows or stores anything of another.
 */
export function draftOf<T>(key: string): Draft<T> {
  const isSameUser = rememberUser();
  const name = `${globals.userInfo?.open_id}/${key}`;
  let next: { data?: T } | undefined;
  let writing: Promise<void> | undefined;
  let isTold = false;

  async function writeAll() {
    while (next && isSameUser()) {
      const { data } = next;
      next = undefined;
      try {
        if (data === undefined) await globals.storageUtil.removePersonalValue(key);
        else await globals.storageUtil.setPersonalValue(key, data);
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
        : await globals.storageUtil.getPersonalValue<T>(key).catch(() => undefined);
      return isSameUser() ? (stored ?? undefined) : undefined;
    },
    write: (data) => void put(data),
    drop: () => put(),
  };
}
