import { writeSettings } from '@app/services/config/settings';
import { installHost } from '@app/services/native/host';
import { inject, vi } from 'vitest';

declare module 'vitest' {
  interface ProvidedContext {
    /** Milliseconds that a test waits for what it expects. */
    patience: number;
  }
}

// By itself it gives up after a second, which a busy machine needs for less.
const { waitFor } = vi;
vi.waitFor = (check, options = inject('patience')) => waitFor(check, options);

// A new tab would lie over this page, and the browser draws what is covered only once a second.
window.open = () => null;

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
