import { globals } from '../globals';
import { rememberUser } from '../session/userInfo';
import { generalTools } from '../tools/generalTools';
import { draftPlace } from './draftPlace';
import { tellUnsaved } from './tellUnsaved';

/** What a user has entered and not yet sent, under a key of the signed-in user's own. */
export interface Draft<T> {
  /**
   * Called by a form before it reads: the draft is of this record alone, and not that of the same form in a page below.
   * An empty text stands for a new record.
   */
  isOf(record: string): void;
  /** What an earlier run or page left behind. */
  read(): Promise<T | undefined>;
  /** Stores the newest state at once; call it at each change. */
  write(data: T): void;
  /** Sent, or thrown away by the user: what is still being written goes, too. */
  drop(): Promise<void>;
  /** The form is closed: what is left of it is for the next one, in this tab or another. */
  leave(): void;
}

/** Longer ones, such as a whole record, are no name for a place. */
const MOST = 64;
const nameOf = (record: string) => (record.length > MOST ? generalTools.md5fuc(record) : record);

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
  let place = draftPlace(user, key);
  /** The record whose draft may still lie where one place was for all of them. */
  let unmoved: string | undefined;
  let next: { data?: T } | undefined;
  let writing: Promise<void> | undefined;
  let isTold = false;
  let closings = 0;

  async function writeAll() {
    const own = await place.take();
    const name = `${user}/${own}`;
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

  /** Once the drafts of all records took turns in one place. */
  async function move(record: string) {
    const stored = await globals.storageUtil.getPersonalValue<T & { of?: string }>(key);
    // From a form that was closed meanwhile nobody would let the next one have it.
    if (stored?.of !== record || unmoved !== record) return;
    await put(stored);
    await globals.storageUtil.removePersonalValue(key);
  }

  return {
    isOf(record) {
      place = draftPlace(user, record ? `${key}:${nameOf(record)}` : key, new Map());
      unmoved = record || undefined;
    },
    async read() {
      const before = closings;
      await writing;
      if (!isSameUser()) return undefined;
      if (unmoved) await move(unmoved).catch(() => {});
      unmoved = undefined;
      // Nobody would leave the place any more.
      if (closings !== before) return undefined;
      const own = await place.look();
      const text = unstored.get(`${user}/${own}`);
      const stored = text
        ? (JSON.parse(text) as T)
        : await globals.storageUtil.getPersonalValue<T>(own).catch(() => undefined);
      return isSameUser() ? (stored ?? undefined) : undefined;
    },
    write: (data) => void put(data),
    drop: () => put(),
    leave() {
      closings += 1;
      unmoved = undefined;
      void place.leave(writing);
    },
  };
}

/** For whoever only asks what was left there, and opens no form. */
export async function leftIn<T>(draft: Draft<T>) {
  const left = await draft.read();
  draft.leave();
  return left;
}
