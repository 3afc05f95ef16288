import { writeSettings } from '@app/services/config/settings';
import { installHost } from '@app/services/native/host';
import { createStore, keys } from 'idb-keyval';
import { afterEach, inject, vi } from 'vitest';

declare module 'vitest' {
  interface ProvidedContext {
    /** Milliseconds that a test waits for what it expects. */
    patience: number;
  }
}

// By itself it gives up after a second, which a busy machine needs for less.
const { waitFor } = vi;
vi.waitFor = (check, options = inject('patience')) => waitFor(check, options);

// Each test file has a server state of its own and an empty phone.
const root = `/@t${crypto.randomUUID().slice(0, 8)}`;
writeSettings(await (await fetch(`${root}/control/page`)).json());
for (const { name } of await indexedDB.databases()) if (name) indexedDB.deleteDatabase(name);
const disk = await navigator.storage.getDirectory();
for await (const name of disk.keys()) await disk.removeEntry(name, { recursive: true });
localStorage.clear();
sessionStorage.clear();

// Not before the settings: what the phone imports reads its addresses from them.
const { createPhone } = await import('@phone/index');
installHost(createPhone());
await import('@app/services/api/featureTables');
await import('@app/services/strings/featureTexts');

// One red test must not take others with it: nothing is held back or refused any longer, and no form begins with what
// was left in another.
const { storageUtil } = await import('@app/services/storage');
afterEach(async () => {
  await fetch(`${root}/control/fault`, { method: 'DELETE' });
  const records = await keys(createStore('storage', 'records'));
  for (const record of records)
    if (Array.isArray(record)) await storageUtil.removeKey(`${record[0]}`, `${record[1]}`);
});
