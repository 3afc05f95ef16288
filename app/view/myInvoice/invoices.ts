import { rowsOf } from '@app/components/form';
import { MyInvoiceApi } from '@app/services/api/MyInvoiceApi';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { ask, type Change } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { updateUserInfo } from '@app/services/session/userInfo';

/** What a company's invoices carry of their buyer. */
export interface InvoiceTitle {
  /** Absent until the server has it. */
  code?: string;
  companyName: string;
  taxpayerId: string;
  openingBank: string;
  bankAccount: string;
  phoneNumber: string;
  address: string;
  /** Page to pass on; filled by the server. */
  shareUrl?: string;
}

/** Row of the group's own list, whose tax number is spelt differently. */
export type GroupInvoiceCompany = Partial<
  Omit<InvoiceTitle, 'taxpayerId' | 'code' | 'shareUrl'> & { taxpayerID: string }
>;

export const newInvoice: InvoiceTitle = {
  companyName: '',
  taxpayerId: '',
  openingBank: '',
  bankAccount: '',
  address: '',
  phoneNumber: '',
};

const taxpayerNumber = /^([A-Z0-9]{15}|[A-Z0-9]{17,18}|[A-Z0-9]{20})$/;
const wrongNumber = '请检查公司税号是否有误!';
const { text, long, opened } = rowsOf<InvoiceTitle>();

export const invoiceRows = (openCompanies: () => void) => [
  opened('companyName', '公司名称', {
    placeholder: '请输入公司全称',
    required: '请检查公司全称是否有误!',
    open: openCompanies,
  }),
  text('taxpayerId', '税号', {
    placeholder: '请输入公司税号',
    maxLength: 20,
    required: wrongNumber,
    check: (number: string) => (taxpayerNumber.test(number) ? undefined : wrongNumber),
  }),
  text('openingBank', '开户银行', { placeholder: '请输入公司开户银行', keyboardType: 'email-address' }),
  text('bankAccount', '银行账号', { placeholder: '请输入公司银行账号', keyboardType: 'numeric' }),
  text('phoneNumber', '电话号码', { placeholder: '请输入公司电话', keyboardType: 'phone-pad' }),
  long('address', '公司地址', { placeholder: '请输入公司地址' }),
];

/** What a choice changes: a company of the group's list replaces everything, a typed name only the name. */
export function filledWith(company: GroupInvoiceCompany): Partial<InvoiceTitle> {
  const { companyName = '', taxpayerID = '', openingBank = '' } = company;
  const { bankAccount = '', address = '', phoneNumber = '' } = company;
  const isTyped = companyName && ![taxpayerID, openingBank, bankAccount, address, phoneNumber].some(Boolean);
  if (isTyped) return { companyName };
  return { companyName, taxpayerId: taxpayerID, openingBank, bankAccount, address, phoneNumber };
}

const changing = (url: string, body: object): Change => ({ url, by: 'post', body, mayLackState: true });

async function codeOfSent(sent: InvoiceTitle) {
  const body = { pageSize: 10, pageIndex: 1 };
  const newest = await ask<{ pageData?: InvoiceTitle[] }>({ url: MyInvoiceApi.getLists, body });
  const fields = Object.keys(newInvoice) as (keyof InvoiceTitle)[];
  return newest?.pageData?.find((title) => fields.every((field) => (title[field] ?? '') === sent[field]))
    ?.code;
}

/** A title that is changed has its code already. */
export const invoiceDelivery = (changed?: InvoiceTitle) => new Delivery(changed ? undefined : codeOfSent);

/** A form has one delivery for all its tries: a title whose answer was lost is changed, and not made twice. */
export async function saveInvoice(title: InvoiceTitle, delivery = invoiceDelivery()) {
  await delivery.send((made) => changing(MyInvoiceApi.save, { ...title, code: title.code ?? made }));
  services.utils.onFetchUserInfo();
  // The menu leads to it at once, also when the record does not come.
  updateUserInfo({ invoiceCount: Math.max(1, globals.userInfo?.invoiceCount ?? 0) });
}

export async function deleteInvoice({ code }: InvoiceTitle, send: (question: Change) => unknown = ask) {
  await send(changing(MyInvoiceApi.delete, { code }));
  services.utils.onFetchUserInfo();
}
