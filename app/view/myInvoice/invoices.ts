import type { FormField } from '@app/components/form';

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

export const invoiceFields = (openCompanies: () => void): FormField<InvoiceTitle>[] => [
  {
    key: 'companyName',
    kind: 'opened',
    label: '公司名称',
    placeholder: '请输入公司全称',
    required: '请检查公司全称是否有误!',
    open: openCompanies,
  },
  {
    key: 'taxpayerId',
    label: '税号',
    placeholder: '请输入公司税号',
    maxLength: 20,
    required: wrongNumber,
    check: (value: string) => (taxpayerNumber.test(value) ? undefined : wrongNumber),
  },
  { key: 'openingBank', label: '开户银行', placeholder: '请输入公司开户银行', keyboardType: 'email-address' },
  { key: 'bankAccount', label: '银行账号', placeholder: '请输入公司银行账号', keyboardType: 'numeric' },
  { key: 'phoneNumber', label: '电话号码', placeholder: '请输入公司电话', keyboardType: 'phone-pad' },
  { key: 'address', kind: 'long', label: '公司地址', placeholder: '请输入公司地址' },
];

/** The form after a choice: a company of the group's list replaces everything, a typed name only the name. */
export function filledWith(title: InvoiceTitle, company: GroupInvoiceCompany): InvoiceTitle {
  const { companyName = '', taxpayerID = '', openingBank = '' } = company;
  const { bankAccount = '', address = '', phoneNumber = '' } = company;
  const isTyped = companyName && ![taxpayerID, openingBank, bankAccount, address, phoneNumber].some(Boolean);
  if (isTyped) return { ...title, companyName };
  return { ...title, companyName, taxpayerId: taxpayerID, openingBank, bankAccount, address, phoneNumber };
}
