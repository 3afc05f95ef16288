import { emptyContact, type ScannedCardContact } from '@app/components/scanner/records';

/** Without `words_result` nothing was recognised. */
export interface OcrReply<Words> {
  words_result?: Words;
  /** Only of a failure. */
  error_code?: number;
}

export type CardWords = Partial<
  Record<'NAME' | 'COMPANY' | 'TITLE' | 'MOBILE' | 'TEL' | 'FAX' | 'URL' | 'EMAIL' | 'ADDR' | 'PC', string[]>
>;

export type InvoiceWords = Partial<
  Record<
    | 'InvoiceType'
    | 'InvoiceDate'
    | 'AmountInFiguers'
    | 'InvoiceCode'
    | 'InvoiceNum'
    | 'CheckCode'
    | 'TotalAmount'
    | 'TotalTax'
    | 'PurchaserName'
    | 'PurchaserRegisterNum'
    | 'SellerName'
    | 'SellerRegisterNum',
    string
  >
> & { CommodityName?: { word: string }[] };

export type TextWords = { words: string }[];

const filled = (...lists: (string[] | undefined)[]) => lists.flatMap((texts) => texts ?? []).filter(Boolean);

/** A photographed card as contact forms take it. `photo` is the file of its picture. */
export const contactOfWords = (words: CardWords = {}, photo: string): ScannedCardContact => ({
  ...emptyContact(),
  name: words.NAME?.[0] ?? '',
  phones: filled(words.MOBILE, words.FAX, words.TEL),
  phone: words.TEL?.[0] ?? '',
  emails: filled(words.EMAIL),
  company: words.COMPANY?.[0] ?? '',
  address: words.ADDR?.[0] ?? '',
  photo,
  type: true,
});

/** The same for the form of media contacts. */
export const mediaContactOf = ({ name, phones, address, company }: ScannedCardContact) => ({
  name,
  phone: phones[0] ?? '',
  officeAddress: address,
  homeAddress: '',
  mediaName: company,
  type: true,
});
