import { globals } from '@app/services/globals';
import type { StorageCallbacks, StorageUtil, StoreCallback } from './types';

function report(
  callback: StoreCallback | undefined,
  run: (store: StorageUtil) => Promise<unknown>,
  success = (_answer: unknown): unknown => true,
) {
  if (!globals.storageUtil) {
    callback?.({ message: 'global.storageUtil is null' }, null);
    return;
  }
  run(globals.storageUtil).then(
    (answer) => callback?.(null, success(answer)),
    (error) => callback?.(error, null),
  );
}

/** The store's operations for pages that take their answer by callback. */
export const storageCallbacks: StorageCallbacks = {
  getValue(key, id, callback) {
    report(
      callback,
      (store) => store.getValue(key, id),
      (data) => data,
    );
  },
  setKeyValue: (key, data, callback) => report(callback, (store) => store.setKeyValue(key, data)),
  removeKey: (key, id, callback) => report(callback, (store) => store.removeKey(key, id)),
  clearMap: (key, callback) => report(callback, (store) => store.clearMap(key)),
};
