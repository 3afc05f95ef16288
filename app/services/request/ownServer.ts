import { readSettings } from '../config/settings';

/** Only servers of our own settings ever receive the session; the page reaches all of them through its own origin. */
export function isOwnServer(url: string): boolean {
  try {
    const { origin } = new URL(url, location.href);
    return origin === location.origin || origin === readSettings().webOrigin;
  } catch {
    return false;
  }
}
