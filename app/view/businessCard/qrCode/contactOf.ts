import type { BusinessCardRecord } from '../card/record';
import { VCardContact } from './VCardContact';

/** The title that a contact gets: the first of the outward ones, else the position. */
const handlePosition = (card: BusinessCardRecord) =>
  card.appoint_OutName ||
  card.profession_OutName ||
  card.project_OutName ||
  card.projectFlockName ||
  card.position ||
  '';

/** Two numbers or addresses are told apart; one, or more of them, stand in one line. */
const apart = (entries: readonly string[] = []) =>
  entries.length === 2 ? { first: entries[0], second: entries[1] } : { first: entries, second: '' };

export function contactOf(card: BusinessCardRecord): VCardContact {
  const contact = new VCardContact();
  const phones = apart(card.phone);
  const addresses = apart(card.address);
  contact.lastName = card.name ?? '';
  contact.organization = card.company ?? '';
  contact.workEmail = card.email ?? '';
  contact.cellPhone = card.mobile ?? '';
  contact.title = handlePosition(card);
  contact.workPhone = phones.first;
  contact.pagerPhone = phones.second;
  contact.workAddress.street = addresses.first;
  contact.homeAddress.street = addresses.second;
  return contact;
}
