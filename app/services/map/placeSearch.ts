import { hostAddress, setting } from '../config/settings';
import type { GeoPoint } from '../native/types';
import type { MapPlace } from '.';

interface PlaceQuestion {
  /** Words, or kinds of places joined by "$". */
  words: string;
  center: GeoPoint;
  /** Metres. */
  radius: number;
  /** From 0. */
  page: number;
  size: number;
  signal?: AbortSignal;
}

/**
 * Places around a point, the nearest first, from the map provider's web service. It is another company's: these calls
 * carry no session. Rejects when there is no answer, or when it was given up.
 */
export async function findPlaces({ words, center, radius, page, size, signal }: PlaceQuestion) {
  const query = new URLSearchParams({
    query: words,
    location: `${center.latitude},${center.longitude}`,
    radius: String(radius),
    output: 'json',
    ak: setting('mapServiceKey', ''),
    page_num: String(page),
    page_size: String(size),
    scope: '2',
    filter: 'sort_name:distance|sort_rule:1',
  });
  const address = `${hostAddress('PlaceSearch')}/place/v2/search?${query}`;
  const reply = await fetch(address, { credentials: 'omit', signal });
  if (!reply.ok) throw new Error(`Place search: ${reply.status}`);
  const { status, message, results } = await reply.json();
  if (message !== 'ok' && status !== 0) throw new Error(`Place search: ${message}`);
  return ((results ?? []) as MapPlace[]).filter(Boolean);
}
