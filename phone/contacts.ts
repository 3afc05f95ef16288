import type { ContactsFace, PhoneContact } from '@app/services/native/types';
import { createStore, get, set, type UseStore } from 'idb-keyval';
import { Permissions } from './permissions';
import { singly } from './singly';
import { Switch } from './switch';

let opened: UseStore | undefined;
const store: UseStore = (mode, use) => {
  opened ??= createStore('contacts', 'contacts');
  return opened(mode, use);
};

/** Answers the one contact that the user picks. */
export const contactSwitch = new Switch<PhoneContact>();

export async function readContacts(): Promise<PhoneContact[]> {
  const kept = await get<PhoneContact[]>('all', store);
  return kept ?? (await import('./contactSamples')).contactSamples;
}

export const writeContacts = (contacts: PhoneContact[]) => set('all', contacts, store);

export const Contacts: ContactsFace = {
  async getAll() {
    if ((await Permissions.getPermissionStatus('contacts')) !== 'authorized') throw new Error('denied');
    return readContacts();
  },
  pickContact: singly(() =>
    contactSwitch.ask(async () => {
      const { chooseContact } = await import('./contactPages');
      return chooseContact(await readContacts());
    }),
  ),
  openContactForm(contact) {
    void import('./contactPages').then(({ editNewContact }) => editNewContact(contact));
  },
};
