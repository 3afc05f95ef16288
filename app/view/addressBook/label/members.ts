import { isLabel, isOrganization, isPerson, keyOf, type PersonEntry } from '@app/services/personSelection';

/** Labels first, then organisations, then persons, each in the order in which they came. */
export const inOrder = (entries: readonly PersonEntry[]) => [
  ...entries.filter(isLabel),
  ...entries.filter(isOrganization),
  ...entries.filter(isPerson),
];

/** A group that lost a member gives way to those who are left. */
export function withoutGroup(
  entries: readonly PersonEntry[],
  groupKey: string,
  left: readonly PersonEntry[],
): PersonEntry[] {
  const rest = entries.filter((entry) => isPerson(entry) || keyOf(entry) !== groupKey);
  if (rest.length === entries.length) return [...entries];
  const known = new Set(rest.filter(isPerson).map(keyOf));
  return inOrder([...rest, ...left.filter((member) => !known.has(keyOf(member)))]);
}

/** Whether a label was edited; another order counts. */
export const isChanged = (before: readonly PersonEntry[], now: readonly PersonEntry[]) =>
  before.length !== now.length || before.some((entry, at) => keyOf(entry) !== keyOf(now[at]));
