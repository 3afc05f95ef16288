import { globals } from '@app/services/globals';
import { objectTypeOf, type PersonEntry } from '@app/services/personSelection';
import type { CustomerShareEntry } from './records';

/** A colleague on the lists of a customer or a visit: as the server has them, or as they were picked. */
export type Member = CustomerShareEntry & PersonEntry;

/** Whom something is shared with, from those that were chosen: the user has it anyway. */
export const sharedWith = (chosen: readonly PersonEntry[] | null | undefined): Member[] =>
  (chosen ?? [])
    .filter(({ id }) => id !== globals.userInfo?.id)
    .map((person) => ({ ...person, objectType: objectTypeOf(person) }));

/** As the server takes them. */
export const sentMember = ({ displayName, name, id, code }: Member): CustomerShareEntry => ({
  name: displayName || name,
  code: id || code,
});
