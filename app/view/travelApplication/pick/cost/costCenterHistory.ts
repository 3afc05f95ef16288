import { globals } from '@app/services/globals';
import type { CostCenterEntry } from '../records';

export interface CostCenterHistoryEntry extends Pick<CostCenterEntry, 'name' | 'code' | 'corporationName'> {
  /** How often it was chosen. */
  count: number;
}

/** Of the phone, whoever uses it. */
const KEY = 'recordData';
const LONGEST = 10;

/** What was chosen before, the most frequent first; until then the user's own cost centre. */
export async function readHistory(): Promise<CostCenterHistoryEntry[]> {
  const stored = await globals.storageUtil.getValue(KEY).catch(() => undefined);
  return Array.isArray(stored) ? stored : (globals.businessTripInfo?.iCostCenter ?? []);
}

export const storeHistory = (history: CostCenterHistoryEntry[]) =>
  globals.storageUtil.setKeyValue(KEY, history).catch(() => {});

export function withChoice(
  history: readonly CostCenterHistoryEntry[],
  { name, code, corporationName }: CostCenterEntry,
): CostCenterHistoryEntry[] {
  const known = history.find((entry) => entry.name === name);
  const counted = known
    ? history.map((entry) => (entry === known ? { ...entry, count: entry.count + 1 } : entry))
    : [{ name, code, corporationName, count: 1 }, ...history.slice(0, LONGEST - 1)];
  return counted.toSorted((a, b) => b.count - a.count);
}
