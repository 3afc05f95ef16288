/*
 * Reads and writes a tally of travellers as one list under one storage key. The merge touches no
 * storage, so a count lasts only if the caller reads, merges and stores in that order.
 */
import { globals } from '@app/services/globals';
import type { Picked } from '../trip/people';

/** A colleague with how many applications they were in. */
export type FrequentTraveller = Picked & { count: number; selected: boolean };

const KEY = 'commonlyUsedTravelPersonnel';

/** The most frequent first. */
export async function readFrequent(): Promise<FrequentTraveller[]> {
  // A failed read and a missing value both end as an empty list.
  const stored = await globals.storageUtil.getValue(KEY).catch(() => undefined);
  return Array.isArray(stored) ? stored : [];
}

export const storeFrequent = (list: FrequentTraveller[]) =>
  globals.storageUtil.setKeyValue(KEY, list).catch(() => {});

/**
 * Neither list is changed. With A and B known at 2 each, travellers B and C give B 3, A 2, C 1.
 */
export function _addCommonlyUsedTravelPersonnel(
  known: readonly FrequentTraveller[],
  travellers: readonly Picked[],
): FrequentTraveller[] {
  const isIn = (people: readonly Picked[], { id }: Picked) => people.some((person) => person.id === id);
  return [
    ...known.map((person) => (isIn(travellers, person) ? { ...person, count: person.count + 1 } : person)),
    ...travellers
      .filter((person) => !isIn(known, person))
      .map((person) => ({ ...person, count: 1, selected: false }) as FrequentTraveller),
  ].sort((a, b) => b.count - a.count);
}
