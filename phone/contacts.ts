import type { ContactsFace, PhoneContact } from '@app/services/native/types';
import { get, update } from 'idb-keyval';
import { latePart } from './latePart';
import { lateStore } from './lateStore';
import { Permissions } from './permissions';
import { hasRealServers } from './realServers';
import { singly } from './singly';
import { Switch } from './switch';

const store = lateStore('contacts', 'contacts');

/** Answers the one contact that the user picks. */
export const contactSwitch = new Switch<PhoneContact>();

/** Whom a new phone knows; those who were made up stay behind when the servers are real. */
const listName = () => (hasRealServers() ? 'own' : 'all');
const samples = async () => (hasRealServers() ? [] : (await import('./contactSamples')).contactSamples);

const readContacts = async () => (await get<PhoneContact[]>(listName(), store)) ?? samples();

/** Takes the place of the contact with its id: a second tap saves no second one. */
export async function saveContact(contact: PhoneContact) {
  const first = await samples();
  const add = (kept = first) => [...kept.filter(({ recordID }) => recordID !== contact.recordID), contact];
  await update(listName(), add, store);
}

const pages = latePart(() => import('./contactPages'));

export const Contacts: ContactsFace = {
  async getAll() {
    if ((await Permissions.getPermissionStatus('contacts')) !== 'authorized') throw new Error('denied');
    return readContacts();
  },
  pickContact: singly(() =>
    contactSwitch.ask(async () => {
      const { chooseContact } = await pages();
      return chooseContact(await readContacts());
    }),
  ),
  openContactForm(contact) {
    pages().then(
      ({ editNewContact }) => editNewContact(contact),
      () => {},
    );
  },
};
