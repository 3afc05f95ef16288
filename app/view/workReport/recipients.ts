import type { PickedPerson } from '@app/services/native/types';
import { services } from '@app/services/registry';

/** Who gets a report. */
export interface RecipientEntry {
  objectType: string;
  userCode: string;
  userName: string;
  departmentName: string;
  displayName: string;
}

/** Whether a report's text of names has all of them. */
export const isNamed = (persons: readonly RecipientEntry[], names = '') =>
  persons.every(({ userName }) => names.includes(userName));

function recipientOf({ id, objectType, tag, name = '', ...person }: PickedPerson): RecipientEntry {
  const type = objectType || tag || 'Users';
  const displayName = person.displayName || name;
  return {
    objectType: type === 'Convert' ? 'Users' : type,
    userCode: id,
    userName: displayName,
    departmentName: person.departmentName || name,
    displayName,
  };
}

/** Opens the phone's picker with those who are chosen; `take` gets everybody who is chosen then. */
export function pickRecipients(
  chosen: readonly RecipientEntry[],
  take: (recipients: RecipientEntry[]) => void,
) {
  const currentSelection = chosen.map(
    ({ objectType, userCode, userName, departmentName, displayName }): PickedPerson => ({
      objectType,
      id: userCode,
      name: userName,
      departmentName: departmentName || userName,
      displayName: displayName || userName,
    }),
  );
  services.utils.selectUsers(
    { currentSelection, multipleSelection: true, organizationSelection: false },
    (persons) => persons && take(persons.map(recipientOf)),
  );
}
