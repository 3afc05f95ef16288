import { createStore, type UseStore } from 'idb-keyval';

/** A database that is opened when it is first used: no start waits for it. */
export function lateStore(database: string, name: string): UseStore {
  let opened: UseStore | undefined;
  return (mode, use) => {
    opened ??= createStore(database, name);
    return opened(mode, use);
  };
}
