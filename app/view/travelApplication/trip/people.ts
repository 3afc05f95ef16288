import type { PickedPerson } from '@app/services/native/types';
import type { PersonEntry } from '@app/services/personSelection';
import type { UserInfo } from '@app/services/session/types';
import { nameOf, plainName } from '@app/services/tools/plainName';

/** A colleague who takes part in the application. */
export interface InternalTraveller {
  /** The user id. */
  code: string;
  name: string;
  realName: string;
  objectType?: string;
  departmentName?: string;
  [field: string]: unknown;
}

/** Colleagues as a picker gave them back; it gets them again when it is opened the next time. */
export type Picked = PersonEntry | PickedPerson;

const idOf = ({ id, code }: Picked) => id || code || '';

const typeOf = (person: Picked & { tag?: string }) => {
  const type = person.objectType || person.tag || 'Users';
  return type === 'Convert' ? 'Users' : type;
};

export const travellerOf = (person: Picked): InternalTraveller => ({
  objectType: typeOf(person),
  name: nameOf(person),
  realName: plainName(nameOf(person)),
  code: idOf(person),
});

/** Who applies is the first to travel. */
export const applicantOf = ({ id = '', displayName = '', departmentName }: UserInfo) => ({
  group1: [{ code: id, departmentName, name: displayName, realName: plainName(displayName) }],
  lastSelectedAddressData: [{ id, displayName, departmentName, objectType: 'Users' }] as Picked[],
});

/** What a picker starts from: without those who were taken out of the form since. */
export const stillChosen = <P extends Picked>(
  picked: readonly P[],
  travellers: readonly InternalTraveller[],
) => picked.filter((person) => travellers.some(({ code }) => code === idOf(person)));

export const circulateUserOf = (person: Picked) => ({ id: idOf(person), displayName: nameOf(person) });
