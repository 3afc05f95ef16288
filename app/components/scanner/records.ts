/** An entry of a card that names its kind. */
export interface TypedEntry {
  type: string[];
  value: string;
}

/** What a code holds of a business card, by the names that the card gives its fields. */
export type ScannedCardFields = Record<string, string | TypedEntry[] | TypedEntry>;

/** A scanned or photographed business card, as contact forms take it. */
export interface ScannedCardContact {
  name: string;
  phones: string[];
  emails: string[];
  company: string;
  phone: string;
  position: string;
  address: string;
  workAddress: string;
  homeAddress: string;
  companyTel: string;
  homeTel: string;
  mark: string;
  label: string;
  photo: string;
  /** It came from the scan pages: `photo` is a file of the phone, and saving leads back to the contact list. */
  type?: boolean | null;
  /** That file is still to be uploaded. */
  completeType?: boolean;
}

export const emptyContact = (): ScannedCardContact => ({
  name: '',
  phones: [],
  emails: [],
  company: '',
  phone: '',
  position: '',
  address: '',
  workAddress: '',
  homeAddress: '',
  companyTel: '',
  homeTel: '',
  mark: '',
  label: '',
  photo: '',
});

/** The scan pages answer with an empty record when they could read nothing: a form then keeps what was typed. */
export const tellsNothing = ({ photo, type, completeType, ...texts }: Partial<ScannedCardContact> = {}) =>
  !Object.values(texts).flat().some(Boolean);

/** What the code on a VAT invoice says, in the order in which it is shown. */
export interface ScannedInvoice {
  type: string;
  taxNum: string;
  code: string;
  money: string;
  /** YYYYMMDD. */
  date: string;
  checkCode: string;
}

/** What the invoice page hears: a code's text or pictures. */
export interface InvoiceH5ScanResult {
  action?: number;
  codeString?: string;
  /** `fileName` is the picture itself, in Base64. */
  fileDatas?: Array<{ fileName: string }>;
}

/** With what a feature opens `ScanCodeOCRPage`. Without `scenes` it is the general scanner. */
export interface ScanRequest {
  scenes?:
    | 'createrContact'
    | 'customer'
    | 'addResources'
    | 'kPIContract'
    | 'invoiceH5'
    | 'paymentOrder'
    | 'meetSign';
  title?: string;
  /** Of a payment order: 2 sends it at once, anything else opens it. */
  data?: number;
  /** The contact form itself asks, and wants the card back. */
  sourceType?: true;
  callback?: (result: any) => void;
  /** Of an invoice: 1 is photographed, 2 is scanned. */
  action?: number;
}
