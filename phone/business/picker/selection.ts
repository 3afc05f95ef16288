import type { PickedPerson, SelectUsersRequest } from '@app/services/native/types';
import { isLabel } from '../company';

/** Screens name a person by `id` or `code`, `displayName` or `name`. */
export function completeEntry(entry: Partial<PickedPerson>): PickedPerson {
  const id = entry.id || entry.code || entry.userCode || '';
  const displayName = entry.displayName || entry.name || entry.userName || '';
  return {
    ...entry,
    id,
    code: entry.code || id,
    uid: entry.uid || id,
    displayName,
    name: entry.name || displayName,
    userCode: entry.userCode || id,
    userName: entry.userName || displayName,
    objectType: entry.objectType || (isLabel(entry) ? '' : 'Users'),
  };
}

export const isSame = (one: PickedPerson, other: PickedPerson) =>
  one.id === other.id && one.objectType === other.objectType;

export const limitOf = ({ multipleSelection, maxNumber }: SelectUsersRequest) =>
  multipleSelection ? (maxNumber ?? Number.POSITIVE_INFINITY) : 1;

/** What is chosen after a tap on an entry, or why nothing changes. */
export function toggle(chosen: PickedPerson[], entry: PickedPerson, limit: number): PickedPerson[] | string {
  const known = chosen.find((each) => isSame(each, entry));
  if (known?.deleteEnable === false) return `${known.displayName}不能移除`;
  if (known) return chosen.filter((each) => each !== known);
  if (chosen.length >= limit) return `最多选择${limit}人`;
  return [...chosen, entry];
}
