import { globals } from '@app/services/globals';
import { createStore, get, promisifyRequest } from 'idb-keyval';
import { settleFormerId } from './formerIds';
import type { StorageUtil } from './types';

type Address = string | [key: string, id: string];

/** What a read of a record that is not stored rejects with. */
class NotFoundError extends Error {
  name = 'NotFoundError';
}

const DISK_FULL = '手机存储空间不足，数据没有保存';
const asFailure = (error: unknown) =>
  (error as Error)?.name === 'QuotaExceededError' ? new Error(DISK_FULL, { cause: error }) : error;

/** A full disk shows only when the transaction ends, and its error is known only once it has been aborted. */
const finished = ({ transaction }: IDBObjectStore) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
    // A page that is being closed has no time to wait for the answer to the write itself.
    transaction.commit();
  });

/** A record lies under its key alone, or under key and id; the two never touch each other. */
const addressOf = (key: string, id?: string | null): Address => (id ? [key, String(id)] : key);
const memoryName = (address: Address) => (typeof address === 'string' ? address : address.join('\0'));

/**
 * Records are kept as JSON text, so a caller never shares an object with the store. The database runs its
 * transactions in the order in which they were asked for, which is the order of the calls.
 */
export function createStorageUtil(): StorageUtil {
  const database = createStore('storage', 'records');
  // Opened while the rest of the app's script is being read.
  database('readonly', () => {}).catch(() => {});
  /** Texts of the records, and null for those that are known to be absent. */
  const memory = new Map<string, string | null>();
  /** Counts the changes, so that a read that was overtaken by one does not bring the old text back to memory. */
  let changes = 0;
  /** The same user can have the app open twice. What belongs to the phone stays as this tab knows it. */
  const otherTabs = new BroadcastChannel('storage');
  otherTabs.onmessage = ({ data: name }: MessageEvent<string>) => {
    changes += 1;
    memory.delete(name);
  };
  const tellOtherTabs = (address: Address | IDBKeyRange) => {
    if (Array.isArray(address)) otherTabs.postMessage(memoryName(address));
  };

  const settled = new Set<string>();
  function personalId() {
    const name = globals.userInfo?.logonName;
    if (!name) throw 'no logonName exists';
    if (!settled.has(name)) settleFormerId(database, name).catch(() => settled.delete(name));
    settled.add(name);
    return name;
  }

  async function write(address: Address, data: unknown) {
    const text = JSON.stringify(data) ?? 'null';
    const name = memoryName(address);
    changes += 1;
    memory.set(name, text);
    try {
      await database('readwrite', (store) => {
        store.put(text, address);
        return finished(store);
      });
      tellOtherTabs(address);
    } catch (error) {
      if (memory.get(name) === text) memory.delete(name);
      throw asFailure(error);
    }
  }

  async function changeRecord<T>(address: Address, change: (stored: T | undefined) => T | undefined) {
    changes += 1;
    memory.delete(memoryName(address));
    try {
      const changed = await database('readwrite', async (store) => {
        const text = await promisifyRequest<string | undefined>(store.get(address));
        const before: T | undefined = text === undefined ? undefined : JSON.parse(text);
        const after = change(before);
        if (after === undefined) store.delete(address);
        else if (after !== before) store.put(JSON.stringify(after), address);
        await finished(store);
        return after;
      });
      tellOtherTabs(address);
      return changed;
    } catch (error) {
      throw asFailure(error);
    }
  }

  async function read(address: Address) {
    const name = memoryName(address);
    let text = memory.get(name);
    if (text === undefined) {
      const before = changes;
      text = (await get<string>(address, database)) ?? null;
      if (before === changes) memory.set(name, text);
    }
    if (text === null) throw new NotFoundError(`Not found: ${name.replace('\0', ' / ')}`);
    return JSON.parse(text);
  }

  async function remove(names: string[], places: Array<Address | IDBKeyRange>) {
    changes += 1;
    for (const name of names) memory.delete(name);
    await database('readwrite', (store) => {
      for (const place of places) store.delete(place);
      return finished(store);
    });
    places.forEach(tellOtherTabs);
  }

  const removeRecord = (address: Address) => remove([memoryName(address)], [address]);

  return {
    setKeyValue: async (key, data) => write(key, data),
    setKeyIdValue: async (key, id, data) => write(addressOf(key, id), data),
    getValue: async (key, id) => read(addressOf(key, id)),
    removeKey: async (key, id) => removeRecord(addressOf(key, id)),
    changeValue: changeRecord,
    async clearMap(key) {
      const held = [...memory.keys()].filter((name) => name.startsWith(`${key}\0`));
      // An array sorts behind every text, so the range ends after the last id.
      await remove(held, [IDBKeyRange.bound([key], [key, []])]);
    },
    setPersonalValue: async (key, data) => write([key, personalId()], data),
    getPersonalValue: async (key) => read([key, personalId()]),
    changePersonalValue: async (key, change) => changeRecord([key, personalId()], change),
    removePersonalValue: async (key) => removeRecord([key, personalId()]),
    async personalKeys(start) {
      const own = personalId();
      const range = IDBKeyRange.bound([start], [`${start}\uffff`]);
      const keys = await database('readonly', (store) => promisifyRequest(store.getAllKeys(range)));
      return (keys as [key: string, id: string][]).filter(([, id]) => id === own).map(([key]) => key);
    },
    readTexts: () => database('readonly', (store) => promisifyRequest<string[]>(store.getAll())),
    multiRemoveStorageItem(keys, callback) {
      remove(keys, keys).then(
        () => callback?.(),
        (error) => callback?.([error]),
      );
    },
  };
}

export const storageUtil = createStorageUtil();
