import { globals } from '@app/services/globals';
import type { MeetingFilter } from '../meetingFilter';

/** Every user's combinations, under their ids. */
const KEY = 'groupData';
const MOST = 3;

type Combinations = Record<string, MeetingFilter[]>;

export async function savedCombinations(): Promise<MeetingFilter[]> {
  const all = await globals.storageUtil.getValue<Combinations>(KEY).catch(() => undefined);
  return all?.[globals.userInfo?.id ?? ''] ?? [];
}

/** The newest comes first, and the oldest gives way. */
export async function saveCombination(filter: MeetingFilter) {
  const id = globals.userInfo?.id;
  if (!id) return;
  await globals.storageUtil.changeValue<Combinations>(KEY, (all) => ({
    ...all,
    [id]: [filter, ...(all?.[id] ?? []).slice(0, MOST - 1)],
  }));
}
