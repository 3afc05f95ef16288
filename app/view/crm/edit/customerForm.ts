import type { ScannedCardContact } from '@app/components/scanner/records';
import { globals } from '@app/services/globals';
import type { PhoneContact } from '@app/services/native/types';
import { dateText } from '@app/services/tools/days';
import { type Member, sentMember } from '../members';
import type { CrmCustomer, CustomerProperty, CustomerRecord, CustomerTag } from '../records';
import { phoneName } from './contacts/phoneContacts';

export interface CustomerForm extends CustomerRecord {
  customerTags: CustomerTag[];
  customerShares: Member[];
}

/** A customer as it is sent, with all that is known of its tags: what the lists show of it. */
export type SavedCustomer = CustomerRecord & Pick<CrmCustomer, 'customerTags'>;

/** How high an institution stands, such as 总部. */
export interface EstablishmentLevel {
  code: string;
  name: string;
}

const blank: CustomerRecord = {
  customerCode: '',
  name: '',
  nameFirstChar: '',
  mobilePhone: '',
  companyCode: '',
  companyName: '',
  companyType: '',
  position: '',
  address: '',
  projectCode: '',
  projectName: '',
  backupInfor: '',
  creatorCode: '',
  creatorName: '',
  englishName: '',
  tel: '',
  email: '',
  zipCode: '',
  department: '',
  industry: '',
  city: '',
  customerPropertiesName: '',
  customerProperties: '',
  customerChildPropertiesName: '',
  customerChildProperties: '',
  establishmentLevelCode: '',
  establishmentLevelName: '',
  headquarters: '',
  contactName: '',
  contactDepartment: '',
  contactPosition: '',
  birthplace: '',
  investmentPreference: '',
  call: '',
  cooperationProject: '',
  cooperationNum: null,
  birthday: '',
};

export const customerForm = (data?: Partial<CustomerRecord>): CustomerForm => ({
  ...blank,
  ...data,
  // Some records hold the words that asked for a day.
  birthday: dateText(data?.birthday),
  customerTags: data?.customerTags ?? [],
  customerShares: data?.customerShares ?? [],
});

type Kind = Pick<CustomerRecord, 'customerChildProperties' | 'customerChildPropertiesName'>;
/** Institutions have other rows than people. */
export const isInstitution = ({ customerChildProperties: code, customerChildPropertiesName: name }: Kind) =>
  String(code) === '2' || name === '机构客户';

/** Nobody congratulates those who only do their work for the group. */
export const isServiceCustomer = ({ customerPropertiesName }: CustomerRecord) =>
  customerPropertiesName === '服务类客户';

/** Another kind of customer; what was written of an institution goes. */
export const ofType = ({ code, name, child }: CustomerProperty): Partial<CustomerForm> => ({
  customerProperties: code,
  customerPropertiesName: name,
  customerChildProperties: child?.name ? child.code : '',
  customerChildPropertiesName: child?.name ?? '',
  headquarters: '',
  contactName: '',
  contactDepartment: '',
  contactPosition: '',
});

/** A company that is not chosen from the list has no code there. */
const company = (companyName: string) => ({ companyName, companyCode: '', companyType: '' });

const mobileLabels = ['住宅', '手机', 'mobile', '电话'];

/** What a contact of the phone tells of a customer, in place of what stood in these rows. */
export function ofContact(contact: PhoneContact): Partial<CustomerForm> {
  const { jobTitle = '', department = '', phoneNumbers = [], emailAddresses, postalAddresses } = contact;
  const name = phoneName(contact);
  const isChinese = /[\u4e00-\u9fa5]/.test(name);
  const address = postalAddresses?.[0];
  const numberOf = (isMobile: boolean) =>
    phoneNumbers.findLast(({ label }) => mobileLabels.includes(label) === isMobile)?.number ?? '';
  return {
    name: isChinese ? name : '',
    englishName: isChinese ? '' : name,
    email: emailAddresses?.[0]?.email ?? '',
    address: address?.street ?? '',
    city: address?.city ?? '',
    zipCode: address?.postCode ?? '',
    ...company(contact.company ?? ''),
    position: jobTitle,
    department,
    mobilePhone: numberOf(true),
    tel: numberOf(false),
  };
}

/** What a business card tells. Only the name goes when the card has none. */
export function ofCard(card: Partial<ScannedCardContact>): Partial<CustomerForm> {
  const { name = '', phone, phones, position, address, companyTel: tel, emails } = card;
  const found = { mobilePhone: phone || phones?.[0], position, address, tel, email: emails?.[0] };
  return {
    name,
    ...Object.fromEntries(Object.entries(found).filter(([, value]) => value)),
    ...(card.company && company(card.company)),
  };
}

/** What the server gets. `data` is the record that is changed. */
export function customerBody(form: CustomerForm, nameFirstChar: string, data?: Partial<CustomerRecord>) {
  const { id = '', displayName = '' } = globals.userInfo ?? {};
  const before = data?.birthday ?? '';
  return {
    ...form,
    nameFirstChar,
    // A day that nobody has chosen anew goes back as it came.
    birthday: form.birthday && form.birthday === dateText(before) ? before : form.birthday,
    customerTags: form.customerTags.map(({ code }) => ({ code })),
    customerShares: form.customerShares.map(sentMember),
    ...(!data && { creatorCode: id, creatorName: displayName }),
  };
}
