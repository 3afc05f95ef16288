import { readSettings } from '@app/services/config/settings';
import { storageUtil } from '@app/services/storage';
import { createStore, keys } from 'idb-keyval';
import { afterEach } from 'vitest';

/**
 * One red test must not take others with it: nothing is held back or refused any longer, nobody counts the calls of
 * another test or of a first try, and no form begins with what was left in another.
 */
afterEach(async () => {
  for (const name of ['fault', 'log'])
    await fetch(`${readSettings().root}/control/${name}`, { method: 'DELETE' });
  const records = await keys(createStore('storage', 'records'));
  for (const record of records)
    if (Array.isArray(record)) await storageUtil.removeKey(`${record[0]}`, `${record[1]}`);
});
