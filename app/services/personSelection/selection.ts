import { nameOf } from '@app/services/tools/plainName';
import { globals } from '../globals';
import type { PersonEntry, PersonPickerRequest } from './types';

declare module '../globals' {
  interface Globals {
    /** What is chosen in the person picker and the screens above it, by key. */
    chooseList?: Map<string, PersonEntry>;
    /** What its opener had chosen before and does not give up, by id. */
    cantCancelList?: Map<string, PersonEntry>;
  }
}

export const LIMIT = 150;

export const chooseList = () => (globals.chooseList ??= new Map());
export const cantCancelList = () => (globals.cantCancelList ??= new Map());

export const keyOf = ({ id, code }: PersonEntry) => id || code || '';
export const isOrganization = ({ objectType }: PersonEntry) => objectType === 'Organizations';
export const isLabel = ({ objectType, list, code }: PersonEntry) => !objectType && !!list && !!code;
export const isPerson = (entry: PersonEntry) => !isOrganization(entry) && !isLabel(entry);

interface TypedEntry {
  objectType?: string | null;
  tag?: string;
  objectClass?: string;
}

/** What a picked person is sent as: the phone's picker, the app's own and the servers name it differently. */
export function objectTypeOf({ objectType, tag, objectClass }: TypedEntry) {
  const type = objectType || tag || objectClass || 'Users';
  return (type === 'Convert' ? 'Users' : type) as 'Users' | 'Organizations';
}

/** Whoever must stay chosen: the opener had chosen them before and does not give them up. */
export const isPreset = (entry: PersonEntry) => isPerson(entry) && cantCancelList().has(keyOf(entry));

/** Takes an entry out of the selection, if it may go. */
export function takeOut(entry: PersonEntry) {
  if (!isPreset(entry)) chooseList().delete(keyOf(entry));
}

/** So many persons an entry stands for. */
const weightOf = (entry: PersonEntry) =>
  (isOrganization(entry) ? entry.userCount : isLabel(entry) ? entry.count : 1) ?? 0;

const normalised = (entry: PersonEntry): PersonEntry => {
  const name = nameOf(entry);
  const department = entry.department || entry.departmentName;
  return {
    ...entry,
    name,
    displayName: name,
    department,
    departmentName: department,
    id: entry.id || entry.code,
    objectType: entry.objectType ?? null,
  };
};

/** Empties the selection and enters what the opener had chosen before. */
export function beginSelection(preset: readonly PersonEntry[] = []) {
  chooseList().clear();
  cantCancelList().clear();
  for (const entry of preset.map(normalised)) {
    const key = keyOf(entry);
    chooseList().set(key, entry);
    if (entry.deleteEnable === false) cantCancelList().set(key, entry);
  }
}

type Entries = Map<string, PersonEntry>;

/** The organisation or label that is chosen as a whole, and the person with it. */
function chosenGroupOf(entry: PersonEntry, selection: Entries = chooseList()) {
  const group = isPerson(entry) && entry.parentID ? selection.get(entry.parentID) : undefined;
  return group && !isPerson(group) ? group : undefined;
}

/**
 * What is chosen: organisations, then labels, then persons. Whose group is chosen as a whole leaves the selection, unless
 * they must stay: they are still there when the group is taken out again.
 */
export function allSelectedData(selection: Entries = chooseList(), fixed: Entries = cantCancelList()) {
  for (const [key, entry] of selection) {
    if (chosenGroupOf(entry, selection) && !fixed.has(key)) selection.delete(key);
  }
  const entries = [...selection.values()];
  return [...entries.filter(isOrganization), ...entries.filter(isLabel), ...entries.filter(isPerson)];
}

/** So many persons are chosen. */
export function chooseAllNum(selection: Entries = chooseList(), fixed: Entries = cantCancelList()): number {
  const chosen = allSelectedData(selection, fixed);
  const others = [...fixed.keys()].filter((key) => !selection.has(key));
  return chosen.reduce((sum, entry) => sum + weightOf(entry), others.length);
}

/** Whether these would be too many beside what is chosen; the text is for the user. */
export function overLimit(entries: readonly PersonEntry[], selection: Entries = chooseList()) {
  const after = new Map(selection);
  for (const entry of entries) after.set(keyOf(entry), entry);
  return chooseAllNum(after) > LIMIT ? `最多只能选${LIMIT}人` : undefined;
}

type Rules = Pick<PersonPickerRequest, 'isEmail' | 'selectShareUsers' | 'choosenData'>;

/** Whom the opener does not want to get, or to lose. */
export function ruleAgainst(entry: PersonEntry, { isEmail, selectShareUsers, choosenData = [] }: Rules) {
  if (!isPerson(entry)) return undefined;
  if (isEmail && !chooseList().has(keyOf(entry)) && !entry.email) return '该员工没有邮箱';
  if (selectShareUsers && entry.id === globals.userInfo?.id) return '共享人员不能选择当前登录人';
  const isPreset = choosenData.some(
    (preset) => isPerson(preset) && preset.deleteEnable === false && keyOf(preset) === entry.id,
  );
  return isPreset ? '原抄送人不能取消选中' : undefined;
}

/** Why a tap on an entry changes nothing. */
export function refusalOf(entry: PersonEntry, rules: Rules & Pick<PersonPickerRequest, 'isMore'>) {
  const refusal = ruleAgainst(entry, rules);
  if (refusal || chooseList().has(keyOf(entry))) return refusal;
  const group = rules.isMore && chosenGroupOf(entry);
  return group ? `已选的“${group.displayName || group.name}”中已有该员工` : overLimit([entry]);
}
