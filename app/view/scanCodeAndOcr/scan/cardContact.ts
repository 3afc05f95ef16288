import {
  emptyContact,
  type ScannedCardContact,
  type ScannedCardFields,
  type ScannedInvoice,
} from '@app/components/scanner/records';
import { isWebLink } from './markers';

const joined = (value: string) => value.replaceAll(';', '');

/** A field as one text. Several cards in one code, and typed entries of version 4, are more than a form can take. */
function textOf(fields: ScannedCardFields, name: string): string | undefined {
  const field = fields[name];
  if (field === undefined || typeof field === 'string') return field;
  if (!Array.isArray(field)) throw new Error(`${name} is of a kind that no form takes`);
  return field[0].value;
}

/** The places of a form that a field fills, from the first one on. */
function slotsOf(fields: ScannedCardFields, name: string, count: number): string[] {
  const field = fields[name];
  const values = Array.isArray(field)
    ? field.map(({ value }) => joined(value))
    : [textOf(fields, name) ?? ''];
  if (values.length > count) throw new Error(`${name} is there ${values.length} times`);
  return Array.from({ length: count }, (_, slot) => values[slot] ?? '');
}

/** What a contact form takes of a scanned card. Throws for a card without a name, or with more than there is room for. */
export function contactOfCard(fields: ScannedCardFields): ScannedCardContact {
  const name = textOf(fields, 'N');
  const fullName = textOf(fields, 'FN');
  if (name === undefined || (!joined(name) && fullName === undefined))
    throw new Error('A card without a name');
  const [phone, homeTel, companyTel] = slotsOf(fields, 'TEL', 3);
  const [homeAddress, workAddress] = slotsOf(fields, 'ADR', 2);
  return {
    ...emptyContact(),
    name: joined(name) || joined(fullName ?? ''),
    position: textOf(fields, 'TITLE') ?? '',
    company: textOf(fields, 'ORG') ?? '',
    phones: [phone, homeTel, companyTel].filter(Boolean),
    emails: slotsOf(fields, 'EMAIL', 2).filter(Boolean),
    phone,
    homeTel,
    companyTel,
    address: homeAddress,
    homeAddress,
    workAddress,
  };
}

const entriesOf = (fields: ScannedCardFields, name: string): string[] => {
  const field = fields[name] ?? [];
  if (typeof field === 'string') return [field];
  return [field].flat().map(({ value }) => value);
};

/** The same for the address book, which takes as many numbers as there are. */
export function importedContact(fields: ScannedCardFields) {
  const first = (name: string) => entriesOf(fields, name)[0] ?? '';
  const emails = entriesOf(fields, 'EMAIL');
  return {
    name: first('N'),
    phones: entriesOf(fields, 'TEL').filter(Boolean),
    emails: emails.length ? emails : [''],
    company: first('ORG'),
    position: first('TITLE'),
    address: first('ADR'),
    mark: '',
    label: '',
    photo: '',
  };
}

/** The pieces of a text that has commas, or nothing: a code of one or two pieces is no list, nor is a link. */
export function commaList(text: string): string[] | undefined {
  if (isWebLink(text)) return undefined;
  const pieces = text.split(',');
  return pieces.length > 2 ? pieces : undefined;
}

/** An invoice's code has eight pieces or more. */
export function invoiceOf(pieces: string[]): ScannedInvoice | undefined {
  if (pieces.length < 8) return undefined;
  const [, type, taxNum, code, money, date, checkCode] = pieces;
  return { type, taxNum, code, money, date, checkCode };
}
