import {
  chooseList,
  isLabel,
  isOrganization,
  isPerson,
  isPreset,
  keyOf,
  overLimit,
  type PersonEntry,
  type PersonPickerRequest,
  ruleAgainst,
  takeOut,
} from '@app/services/personSelection';

/**
 * How the lists of the picker and the selection follow each other. An entry is marked when the selection holds it, so
 * rows carry no marks of their own.
 */
export const isMarked = (entry: PersonEntry) => chooseList().has(keyOf(entry));

export const isLeaf = ({ childOrgCount }: PersonEntry) => !childOrgCount;

/** Organisation whose members were put in its place: its own entry comes back when all of them are still chosen. */
function replaceByMembers(group: PersonEntry, members: readonly PersonEntry[]) {
  // Members that did not come take nobody out.
  if (!members.length || !chooseList().delete(keyOf(group))) return;
  // All are here, whatever empty organisations stand among them.
  const persons = members.filter(isPerson);
  const isWhole = isLeaf(group) || persons.length === group.userCount;
  for (const person of isWhole ? persons : []) if (!isMarked(person)) chooseList().set(keyOf(person), person);
}

function replaceByGroup(group: PersonEntry) {
  const key = keyOf(group);
  const members = [...chooseList()].filter(([, entry]) => isPerson(entry) && entry.parentID === key);
  if (!members.length || members.length !== group.userCount) return;
  // Whoever must stay chosen stays a person of their own.
  if (members.some(([, entry]) => isPreset(entry))) return;
  for (const [member] of members) chooseList().delete(member);
  chooseList().set(key, group);
}

/** The user's own department is not named above its level, and may have been chosen in the tree. */
function chosenAround(level: readonly PersonEntry[]) {
  const parentID = level.find(isPerson)?.parentID;
  const group = parentID ? chooseList().get(parentID) : undefined;
  return group && isOrganization(group) && isLeaf(group) ? group : undefined;
}

/** Brings the selection in line with a level that is about to be shown. The node is absent at the root. */
export function enterLevel(level: readonly PersonEntry[], node?: PersonEntry) {
  const group = node ?? chosenAround(level);
  if (group) replaceByMembers(group, level);
  for (const entry of level) {
    // A person that was chosen elsewhere, by the search or by the opener, belongs to this organisation, too.
    const chosen = node && isPerson(entry) && chooseList().get(keyOf(entry));
    if (chosen) chooseList().set(keyOf(entry), { ...chosen, parentID: keyOf(node) });
    if (isOrganization(entry)) replaceByGroup(entry);
  }
}

/** Whether the "全选" of a level is ticked when it is shown. */
export function isAllMarked(level: readonly PersonEntry[], kind: 'root' | 'level' | 'department') {
  const marked = level.filter(isMarked).length;
  const leaves = level.filter(isLeaf).length;
  if (marked !== leaves || !marked) return false;
  return kind !== 'level' || marked === level.length;
}

/** The same for my contacts. */
export const areContactsMarked = (entries: readonly PersonEntry[]) =>
  entries.length > 0 && entries.every(isMarked);

/** Chooses all of these entries that the opener takes, or says why not. */
export function chooseAll(
  entries: readonly PersonEntry[],
  request: PersonPickerRequest = {},
): string | undefined {
  const added = entries.filter((entry) => !isMarked(entry) && !ruleAgainst(entry, request));
  const refusal = overLimit(added);
  if (refusal) return refusal;
  for (const entry of added) chooseList().set(keyOf(entry), entry);
  const [first] = entries;
  return !first || entries.some(isMarked) ? undefined : ruleAgainst(first, request);
}

/** Takes these entries out; whoever must stay chosen stays. */
export function chooseNone(entries: readonly PersonEntry[]) {
  for (const entry of entries) takeOut(entry);
}

/** A section of my contacts with somebody who must stay chosen is left as it is. */
export const holdsPreset = (section: readonly PersonEntry[]) =>
  section.some((entry) => isPreset(entry) || (isLabel(entry) && entry.list!.some(isPreset)));

/** What "全选" takes of a level of the tree; a department gives all. */
export const leavesOf = (level: readonly PersonEntry[]) => level.filter(isLeaf);

export function toggle(entry: PersonEntry) {
  if (isMarked(entry)) takeOut(entry);
  else chooseList().set(keyOf(entry), entry);
}
