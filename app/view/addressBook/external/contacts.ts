import type { ScannedCardContact } from '@app/components/scanner/records';
import { TabAddressBookApi } from '@app/services/api/TabAddressBookApi';
import type { PhoneContact } from '@app/services/native/types';
import { ask, Refusal } from '@app/services/request/ask';

/** Somebody outside the group, in the user's own book. */
export interface ExternalContactEntry {
  /** Null or absent: a new contact; any other replaces the one that has it. */
  code?: string | null;
  name: string;
  phones: string[];
  emails: string[];
  company: string;
  position: string;
  address: string;
  mark: string;
  /** Names of the labels, joined by commas. */
  label: string;
  /** Read: address of the business card's picture. Written: the id that it is stored under. */
  photo: string;
}

/** What rows hold at least. */
export type ListedContact = Pick<ExternalContactEntry, 'code' | 'name'> & Partial<ExternalContactEntry>;

/** What the form is filled with: a contact, or what a scanned business card tells. */
export type ScannedCard = Partial<ExternalContactEntry & ScannedCardContact>;

/** All fields of a record that may lack some. */
export const contactOf = (known: Partial<ExternalContactEntry> = {}): ExternalContactEntry => ({
  code: known.code ?? null,
  name: known.name ?? '',
  phones: known.phones ?? [],
  emails: known.emails ?? [],
  company: known.company ?? '',
  position: known.position ?? '',
  address: known.address ?? '',
  mark: known.mark ?? '',
  label: known.label ?? '',
  photo: known.photo ?? '',
});

const ID_FIELD = 'parment=';

/** The id of a stored picture, which ends its address. */
export function storedPhoto(photo: string) {
  const at = photo.indexOf(ID_FIELD);
  return at < 0 ? photo : photo.slice(at + ID_FIELD.length);
}

const written = (contact: ListedContact) =>
  JSON.stringify({ ...contactOf(contact), code: null, photo: storedPhoto(contact.photo ?? '') });

/** All that is known of both is the same. */
export const isSameContact = (one: ListedContact, other: ListedContact) => written(one) === written(other);

/** Nothing at all is no rows, and anything but a list a failure. */
export function rowsIn<T>(answer: T[] = []): T[] {
  if (!Array.isArray(answer)) throw new Refusal(undefined, answer);
  return answer;
}

/** The contact that was made of this one, when the answer was lost. */
export async function madeOf(sent: ListedContact): Promise<ListedContact | undefined> {
  const namesakes = await ask<ListedContact[]>({
    url: TabAddressBookApi.contactGetListData,
    changes: false,
    by: 'post',
    body: { index: 0, psize: 15, name: sent.name },
  });
  return namesakes?.find((contact) => isSameContact(contact, sent));
}

/** Of a contact of the phone no more numbers and no more mail addresses are taken. */
const MOST = 6;

export function fromPhone(contact: PhoneContact): ExternalContactEntry {
  const { company, phoneNumbers = [], emailAddresses = [] } = contact;
  const { code: _, ...entry } = contactOf({
    name: phoneName(contact),
    company,
    phones: phoneNumbers
      .slice(0, MOST)
      .map(({ number }) => number)
      .filter(Boolean),
    emails: emailAddresses
      .slice(0, MOST)
      .map(({ email }) => email)
      .filter(Boolean),
  });
  return entry;
}

export const phoneName = ({ familyName, givenName }: PhoneContact) => `${familyName ?? ''}${givenName ?? ''}`;
