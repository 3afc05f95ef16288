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
    await navigator.serviceWorker.register('/worker.js');
  } catch {
    // The next tab that is shown tries again.
    isKept = false;
  }
}
