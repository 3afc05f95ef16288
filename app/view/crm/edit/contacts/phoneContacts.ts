import { PermissionsManager } from '@app/services/native/PermissionsManager';
import type { PhoneContact } from '@app/services/native/types';

export const phoneName = ({ familyName, middleName, givenName }: Partial<PhoneContact>) =>
  [familyName, middleName, givenName].filter(Boolean).join('');

/** Whether the app may read the phone's contacts. The user is asked again after a no. */
export async function mayReadContacts() {
  const state = await PermissionsManager.getPermissionStatus('contacts');
  if (state !== 'undetermined' && state !== 'denied') return state === 'authorized';
  return (await PermissionsManager.requestPermission('contacts')) === 'authorized';
}

/** What a page gets of a chosen contact. */
export interface PickedContact {
  name: string;
  /** Absent when the contact has none. */
  phoneNumber?: string;
}

export function pickedContact(contact: PhoneContact): PickedContact {
  const numbers = contact.phoneNumbers ?? [];
  const mobile = numbers.find(({ label }) => label === 'mobile') ?? numbers[0];
  return { name: phoneName(contact), ...(mobile && { phoneNumber: mobile.number }) };
}

/** Contacts under their letters. */
export function contactGroups<T extends { letter: string }>(contacts: readonly T[]) {
  const groups = new Map<string, T[]>();
  for (const contact of contacts) {
    const rows = groups.get(contact.letter);
    if (rows) rows.push(contact);
    else groups.set(contact.letter, [contact]);
  }
  return [...groups].map(([label, rows]) => ({ label, rows })).sort((a, b) => a.label.localeCompare(b.label));
}
