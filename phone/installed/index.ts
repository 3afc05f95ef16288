import { readSettings } from '@app/services/config/settings';

let isKept = false;

/**
 * An app has all its screens with it. Its page gets them here: the service worker fetches the whole build, and from
 * then on every page opens and every start begins without a network, too.
 */
export async function keepWholeApp() {
  // Without HTTPS there is none. Live reload does not need it.
  if (isKept || !import.meta.env.PROD || !navigator.serviceWorker) return;
  isKept = true;
  try {
    await (await caches.open('pages')).add(`${readSettings().root}/`);
    const { installing } = await navigator.serviceWorker.register('/worker.js');
    // The network broke off while it fetched the build. What it has by then stays for the next try.
    installing?.addEventListener('statechange', () => {
      if (installing.state === 'redundant') isKept = false;
    });
  } catch {
    // The next tab that is shown tries again.
    isKept = false;
  }
}

/**
 * An open page belongs to the build that it came with, whose files go with the next one. Loads the app anew when its
 * server has another build; false: this one can stay.
 */
export async function renewApp(): Promise<boolean> {
  const own = document.querySelector('script[type="module"][src]')?.getAttribute('src');
  const limit = { cache: 'no-store', signal: AbortSignal.timeout(5000) } as const;
  const read = async () => (await fetch(`${readSettings().root}/`, limit)).text();
  const page = await read().catch(() => '');
  // What a hotel's network answers in the server's place is no page of the app.
  const isOther = !!own && page.includes('id="settings"') && !page.includes(own);
  if (isOther) location.reload();
  return isOther;
}
