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
