import type { ScannedCardFields, TypedEntry } from '@app/components/scanner/records';

const names = (list: string) => new Set(list.split(' '));

const singleText = names(
  'AGENT BDAY BEGIN END FN FULLNAME GEO MAILER NICKNAME NOTE PRODID REV ROLE TITLE TZ UID URL VERSION',
);
const rfc2425 = names('NAME PROFILE SOURCE');
const multipleText = names('CATEGORIES NICKNAME ORG');
const singleBinary = names('KEY LOGO PHOTO SOUND');
const structured = names('ADR EMAIL IMPP LABEL N PHOTO TEL');

const isOwn = (name: string) => name.startsWith('X-');
const isPlain = (name: string) => singleText.has(name) || rfc2425.has(name) || isOwn(name);
const isKnown = (name: string) =>
  isPlain(name) || [multipleText, singleBinary, structured].some((kind) => kind.has(name));
const isFrame = (line: string) => /^(BEGIN|END)[:;]/.test(line);

/** Folded lines are one line, and a group's prefix is none of the field's name. */
const clean = (line: string) => line.replace(/^item\d+\./, '').replace(/[\r\n]+\s*/g, '');

/** The cards of a text, the last one first. Lines before the first card are a card of their own. */
function cardsOf(text: string): string[][] {
  const cards: string[][] = [[]];
  const lines = text.split(/\r?\n(?=\S)/).map(clean);
  for (const [fromEnd, line] of lines.reverse().entries()) {
    cards[cards.length - 1].unshift(line);
    if (line === 'BEGIN:VCARD' && fromEnd < lines.length - 1) cards.push([]);
  }
  return cards;
}

function getValidationError(card: string[]): string | undefined {
  if (card[0] !== 'BEGIN:VCARD') return 'A card begins with BEGIN:VCARD';
  if (card.at(-1) !== 'END:VCARD') return 'A card ends with END:VCARD';
  const strange = card.find((line) => !isKnown(line.split(/[:;]/)[0]));
  return strange === undefined ? undefined : `A card has no field ${strange}`;
}

const getVersion = (card: string[]) =>
  Number.parseFloat(card.find((line) => line.includes('VERSION'))?.split(':')[1] ?? '') || 0;

function plainText(name: string, value: string) {
  if (name !== 'N') return value.replaceAll(';', ' ');
  return value.replace(/;+$/, '').replace(';', ', ').replace(/ $/, '');
}

const unquoted = (text: string, mark: string) => text.replace(mark, '').replaceAll('"', '');

/** A typed entry of version 4. Its value may be an address such as `tel:...`, of which the scheme is left out. */
function entryOf4(parameters: string[], values: string[]): TypedEntry | undefined {
  const type = parameters
    .filter((parameter) => parameter.includes('TYPE'))
    .flatMap((parameter) => unquoted(parameter, 'TYPE=').split(',').reverse());
  if (!type.length) return undefined;
  const label = parameters.find((parameter) => parameter.includes('LABEL'));
  return { type, value: label ? unquoted(label, 'LABEL=') : (values[1] ?? values[0]) };
}

/** One card's fields, or nothing when it is unreadable. Values end at a colon of their own. */
function parsevCard(card: string[]): ScannedCardFields | undefined {
  const version = getVersion(card);
  const fields: ScannedCardFields = {};
  const rest: string[] = [];
  // From the bottom up: of fields that are there twice the upper one stays, and lists begin at the bottom.
  for (const line of card.toReversed().filter((line) => !isFrame(line))) {
    const [name, value = ''] = line.split(':');
    if (isPlain(name)) fields[name] = value;
    else rest.push(line);
  }
  if (!Object.keys(fields).length) return undefined;
  if (rest.length && ![2.1, 3, 4].includes(version)) return undefined;

  for (const line of rest) {
    const [head, value = '', ...more] = line.split(':');
    const [name, ...written] = head.split(';');
    const parameters = written.reverse();
    if (version === 4) {
      fields[name] = entryOf4(parameters, [value, ...more]) ?? plainText(name, value);
    } else if (parameters.length) {
      const list = fields[name] ?? [];
      if (!Array.isArray(list)) throw new Error(`The field ${name} is there with and without a type`);
      const first = parameters.length - 1;
      if (version === 3) parameters[first] = parameters[first].replace('TYPE=', '');
      fields[name] = [...list, { type: parameters, value }];
    } else {
      fields[name] = plainText(name, value);
    }
  }
  return fields;
}

/** The fields of a vCard; a list for several of them, the last one first; nothing for one that is unreadable. */
export function readVCardData(text: string): ScannedCardFields | ScannedCardFields[] | undefined {
  const cards = cardsOf(text);
  if (cards.some(getValidationError)) return undefined;
  const read = cards.map(parsevCard).filter((fields) => fields !== undefined);
  if (read.length < cards.length) return undefined;
  return read.length === 1 ? read[0] : read;
}

export function readMECardData(text: string): ScannedCardFields {
  const pieces = text
    .replace('MECARD:', '')
    .split(';')
    .map((piece) => piece.split(':'));
  return Object.fromEntries(pieces.filter(([key]) => key).map(([key, value = '']) => [key, value]));
}
