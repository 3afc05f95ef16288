import { hostAddress } from '../config/settings';
import { hostPageOf } from '../native/mayReceiveSession';

/** Servers name each other by their real addresses, but the page reaches those of the settings through its own origin. */
export function reachableAddress(url: string): string {
  // Pictures can be whole files written as an address.
  if (!/^https?:/.test(url) || url.startsWith(`${location.origin}/`)) return url;
  const place = hostPageOf(url);
  return place ? hostAddress(place.hostKey) + place.rest : url;
}
