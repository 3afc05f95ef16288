import { isOrganization, keyOf, type PersonEntry } from '@app/services/personSelection';

/** In the order in which record keys come: whole numbers first, rising, then the others as they were chosen. */
export const inKeyOrder = (entries: readonly PersonEntry[]): PersonEntry[] =>
  Object.values(Object.fromEntries(entries.map((entry) => [keyOf(entry), entry])));

export const holds = (chosen: readonly PersonEntry[], entry: PersonEntry) =>
  chosen.some((each) => keyOf(each) === keyOf(entry));

export const withEntries = (chosen: readonly PersonEntry[], entries: readonly PersonEntry[]) =>
  inKeyOrder([...chosen, ...entries]);

export const withoutEntries = (chosen: readonly PersonEntry[], entries: readonly PersonEntry[]) =>
  chosen.filter((each) => !holds(entries, each));

/** The organisations on the way to a level that are chosen as a whole, and with them all that they hold. */
export const chosenAbove = (chosen: readonly PersonEntry[], trail: readonly PersonEntry[]) =>
  trail.filter((level) => keyOf(level) && holds(chosen, level));

/** Who is taken out of an organisation that was chosen as a whole leaves the others of the level in its place. */
export function withoutRow(
  chosen: readonly PersonEntry[],
  row: PersonEntry,
  level: readonly PersonEntry[],
  trail: readonly PersonEntry[],
) {
  const above = chosenAbove(chosen, trail);
  if (!above.length) return withoutEntries(chosen, [row]);
  const others = level.filter((each) => keyOf(each) !== keyOf(row));
  return withEntries(withoutEntries(chosen, [...above, row]), others);
}

export const handedBack = (chosen: readonly PersonEntry[], canSelectedGroup?: boolean) =>
  canSelectedGroup ? [...chosen] : chosen.filter((entry) => !isOrganization(entry));
