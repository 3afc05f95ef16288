import type { PhoneContact } from '@app/services/native/types';
import { type FormEvent, useState } from 'react';
import { saveContact } from './contacts';
import { saveOutside } from './handOver';
import { PageHeader } from './PageHeader';
import { hasRealServers } from './realServers';
import { openScreen } from './screen';
import { tell } from './systemDialog';

const fullName = ({ familyName, middleName = '', givenName }: PhoneContact) =>
  `${familyName}${middleName}${givenName}`;

const withoutSpaces = (text: string) => text.replace(/\s/g, '');

function ContactList({
  contacts,
  onPick,
}: {
  contacts: PhoneContact[];
  onPick: (contact: PhoneContact) => void;
}) {
  const [wanted, setWanted] = useState('');
  const words = withoutSpaces(wanted);
  const shown = contacts.filter((contact) =>
    [fullName(contact), ...contact.phoneNumbers.map(({ number }) => number)].some((text) =>
      withoutSpaces(text).includes(words),
    ),
  );
  return (
    <>
      <input
        className="phone-search"
        placeholder="搜索联系人"
        value={wanted}
        onChange={(event) => setWanted(event.target.value)}
      />
      <ul className="phone-rows">
        {shown.map((contact) => (
          <li key={contact.recordID}>
            <button type="button" className="phone-row" onClick={() => onPick(contact)}>
              <i>{fullName(contact)[0]}</i>
              <span>
                {fullName(contact)}
                <small>{contact.phoneNumbers[0]?.number}</small>
              </span>
            </button>
          </li>
        ))}
      </ul>
      {!shown.length && <p className="phone-empty">没有联系人</p>}
    </>
  );
}

export const chooseContact = (contacts: PhoneContact[]) =>
  openScreen<PhoneContact>('page', (screen) => (
    <>
      <PageHeader title="选择联系人" onBack={screen.cancel} />
      <ContactList contacts={contacts} onPick={screen.finish} />
    </>
  ));

type Draft = Partial<PhoneContact> & { displayName?: string; [field: string]: any };

/** A line for each that is filled, or else an empty one. */
function linesOf(key: string, label: string, values: Array<string | undefined> = []) {
  const filled = values.filter((value) => !!value);
  return (filled.length ? filled : ['']).map((value) => ({ key, label, value }));
}

function fieldsOf(draft: Draft) {
  const name = draft.displayName || `${draft.familyName ?? ''}${draft.givenName ?? ''}`;
  const numbers = draft.phoneNumbers?.map((entry) => entry.number);
  const mails = draft.emailAddresses?.map((entry) => entry.email);
  const places = draft.postalAddresses?.map((entry) => entry.street || entry.city);
  return [
    { key: 'name', label: '姓名', value: name },
    { key: 'company', label: '公司', value: draft.company ?? '' },
    { key: 'jobTitle', label: '职位', value: draft.jobTitle ?? '' },
    ...linesOf('number', '电话', numbers),
    ...linesOf('email', '邮箱', mails),
    ...linesOf('street', '地址', places),
  ];
}

function toContact(form: FormData, recordID: string): PhoneContact {
  const one = (key: string) => String(form.get(key) ?? '').trim();
  const all = (key: string) =>
    form
      .getAll(key)
      .map((value) => String(value).trim())
      .filter(Boolean);
  return {
    recordID,
    familyName: one('name'),
    givenName: '',
    company: one('company'),
    jobTitle: one('jobTitle'),
    phoneNumbers: all('number').map((number) => ({ label: 'mobile', number })),
    emailAddresses: all('email').map((email) => ({ label: 'work', email })),
    postalAddresses: all('street').map((street) => ({ label: 'home', street })),
  };
}

const escaped = (text: string) => text.replace(/[\\,;]/g, '\\$&');

/** A page does not reach the phone's own list: it hands the contact over as a card, which the phone adds on a tap. */
function cardOf(contact: PhoneContact) {
  const name = escaped(fullName(contact));
  const lines = [
    'BEGIN:VCARD',
    'VERSION:3.0',
    `N:${name};;;;`,
    `FN:${name}`,
    contact.company && `ORG:${escaped(contact.company)}`,
    contact.jobTitle && `TITLE:${escaped(contact.jobTitle)}`,
    ...contact.phoneNumbers.map(({ number }) => `TEL;TYPE=CELL:${number}`),
    ...contact.emailAddresses.map(({ email }) => `EMAIL;TYPE=WORK:${email}`),
    ...contact.postalAddresses.map(({ street = '' }) => `ADR;TYPE=HOME:;;${escaped(street)};;;;`),
    'END:VCARD',
  ];
  return new File([lines.filter(Boolean).join('\r\n')], `${fullName(contact)}.vcf`, { type: 'text/vcard' });
}

/** The form for a new contact, filled from a record; nobody waits for what the user does with it. */
export function editNewContact(draft: Draft) {
  const recordID = String(Date.now());
  const save = (event: FormEvent<HTMLFormElement>, done: () => void) => {
    event.preventDefault();
    const contact = toContact(new FormData(event.currentTarget), recordID);
    if (hasRealServers()) saveOutside(cardOf(contact));
    saveContact(contact).then(done, () => void tell('', '联系人没有保存'));
  };
  openScreen<void>('page', (screen) => (
    <form onSubmit={(event) => save(event, screen.finish)}>
      <PageHeader title="新建联系人" onBack={screen.cancel}>
        <button type="submit">保存</button>
      </PageHeader>
      {fieldsOf(draft).map(({ key, label, value }, index) => (
        <label className="phone-field" key={`${key}${index}`}>
          <span>{label}</span>
          <input name={key} defaultValue={value} required={key === 'name'} />
        </label>
      ))}
    </form>
  )).catch(() => {});
}
