import type { ScannedCardFields, ScannedInvoice, TypedEntry } from '@app/components/scanner/records';
import type { PhoneContact } from '@app/services/native/types';

export type Row = [label: string, value: string];

const cardLabels: Record<string, string> = {
  N: '姓名',
  TITLE: '职位',
  HOME: '家庭',
  TEL: '电话',
  ADR: '地址',
  EMAIL: '邮件',
  ORG: '公司',
  URL: '网址',
};

const kindLabels: Record<string, string> = {
  WORK: '工作地址',
  HOME: '家庭地址',
  'WORK,PHONE': '工作电话',
  'WORK,VOICE': '工作电话',
  PAGER: '家庭电话',
  CELL: '个人电话',
  'type=WORK,INTERNET': '邮箱',
};

const joined = (value: string) => value.replaceAll(';', '');

/** Version 4 of the format has single entries, which are shown as a list of one. */
const entriesOf = (field: TypedEntry[] | TypedEntry): TypedEntry[] => [field].flat();

export const cardRows = (fields: ScannedCardFields): Row[] =>
  Object.entries(fields).flatMap(([name, field]): Row[] => {
    if (typeof field !== 'string')
      return entriesOf(field).map(({ type, value }) => [kindLabels[type[0]] ?? '其他', joined(value)]);
    return cardLabels[name] ? [[cardLabels[name], joined(field)]] : [];
  });

const invoiceKinds: Record<string, string> = {
  '10': '增值税电子普通发票',
  '04': '增值税普通发票',
  '01': '增值税专用发票',
};

const invoiceLines: Record<string, [label: string, shown?: (value: string) => string]> = {
  type: ['发票类型', (kind) => invoiceKinds[kind] ?? kind],
  taxNum: ['发票代码'],
  code: ['发票号码'],
  money: ['发票金额', (amount) => `¥${amount}`],
  date: ['开票日期', (date) => `${date.slice(0, 4)}年${date.slice(4, 6)}月${date.slice(6, 8)}日`],
  checkCode: ['校验码'],
};

export const invoiceRows = (invoice: ScannedInvoice): Row[] =>
  Object.entries(invoice).map(([key, value]) => {
    const [label, shown] = invoiceLines[key] ?? [key];
    return [label, shown ? shown(value) : value];
  });

/** What the phone's form for a new contact is filled with. */
export function phoneContactOf(fields: ScannedCardFields): Partial<PhoneContact> & { displayName: string } {
  const first = (name: string) => valuesOf(name)[0] ?? '';
  const valuesOf = (name: string) => {
    const field = fields[name] ?? [];
    return typeof field === 'string' ? [field] : entriesOf(field).map(({ value }) => joined(value));
  };
  const plain = (name: string) => {
    const field = fields[name] ?? '';
    return typeof field === 'string' ? field : (entriesOf(field)[0]?.value ?? '');
  };
  const slots = (labels: string[], name: string) => {
    const values = valuesOf(name);
    return labels.map((label, slot): [string, string] => [label, values[slot] ?? '']);
  };
  const displayName = joined(first('N')) || joined(first('FN'));
  return {
    displayName,
    familyName: displayName,
    givenName: '',
    middleName: '',
    company: plain('ORG'),
    jobTitle: plain('TITLE'),
    emailAddresses: slots(['work', 'home'], 'EMAIL').map(([label, email]) => ({ label, email })),
    phoneNumbers: slots(['other', 'home', 'mobile'], 'TEL').map(([label, number]) => ({ label, number })),
    postalAddresses: slots(['home', 'work'], 'ADR').map(([label, street]) => ({
      label,
      street,
      address: street,
    })),
  };
}
