import { dateText } from '@app/services/tools/days';
import type { MediaContactDetail } from '../records';

/** What the server calls the values of the form. */
const sentAs = {
  name: 'Name',
  gender: 'Gender',
  phone: 'Phone',
  category: 'Category',
  mediaType: 'MediaType',
  mediaName: 'MediaName',
  positionLevel: 'PositionLevel',
  positionLevelDesc: 'PositionLevelDesc',
  position: 'Position',
  superWork: 'SuperWork',
  station: 'Station',
  officeAddress: 'OfficeAddress',
  idCard: 'IDCard',
  birthday: 'Birthday',
  homeAddress: 'HomeAddress',
  mark: 'Mark',
} as const;

const keys = Object.keys(sentAs) as (keyof typeof sentAs)[];

export type ContactForm = Record<keyof typeof sentAs, string> & { haveChildren?: boolean };

/** What a new contact, a scanned card or a stored one begins with. */
export function formOf(contact: Partial<MediaContactDetail> = {}): ContactForm {
  const texts = Object.fromEntries(keys.map((key) => [key, contact[key] ?? '']));
  return {
    ...(texts as Record<keyof typeof sentAs, string>),
    birthday: dateText(contact.birthday),
    haveChildren: contact.haveChildren,
  };
}

export const isOther = ({ positionLevel }: ContactForm) => positionLevel === '其他';

export function requestOf(form: ContactForm) {
  const hasDescription = isOther(form) && !!form.positionLevelDesc;
  const sent = keys.filter((key) => key !== 'positionLevelDesc' || hasDescription);
  return {
    ...Object.fromEntries(sent.map((key) => [sentAs[key], form[key]])),
    HaveChildren: !!form.haveChildren,
  };
}
