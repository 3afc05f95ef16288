import { globals } from '@app/services/globals';
import { promisifyRequest, type UseStore } from 'idb-keyval';

/** Whose the records of a former id are. */
const OWNERS = 'formerPersonalIds';

const formerId = (name: string) => name.replaceAll('_', '');

async function moveAll(store: IDBObjectStore, from: string, to: string) {
  for (const key of await promisifyRequest(store.getAllKeys())) {
    if (!Array.isArray(key) || key[1] !== from || key[0] === OWNERS) continue;
    store.put(await promisifyRequest(store.get(key)), [key[0], to]);
    store.delete(key);
  }
}

/**
 * The records of users once lay under their names without underscores, so that two of them could share them. What lies
 * there goes once to its owner: the one who used the phone last, or else the first who comes.
 */
export function settleFormerId(database: UseStore, name: string) {
  const id = formerId(name);
  const last = globals.accountInfo?.userName ?? name;
  const isOther = last !== name.toLowerCase() && formerId(last) === id.toLowerCase();
  const owner = isOther ? last : name;
  // Whatever is read or written next waits for its end.
  return database('readwrite', async (store) => {
    if (await promisifyRequest(store.get([OWNERS, id]))) return;
    store.put(JSON.stringify(owner), [OWNERS, id]);
    if (owner !== id) await moveAll(store, id, owner);
  });
}
