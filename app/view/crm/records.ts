/** A word that customers are sorted by, with its own colours. */
export interface CustomerTag {
  code: string;
  name: string;
  wordColor?: string;
  backColor?: string;
}

/** A customer has at most one tag of each group. */
export interface CustomerTagGroup {
  name: string;
  wordColor?: string;
  childs?: CustomerTag[];
}

/** What kind of customer somebody is. */
export interface CustomerProperty {
  code: string;
  name: string;
  /** Of a chosen one: its finer kind; null when it has none. */
  child?: Pick<CustomerProperty, 'code' | 'name'> | null;
}

/** A kind of customer to narrow a list to. */
export interface CustomerPropertyChoice {
  customerPropertyCode: string | null;
  customerPropertyChildCode: string | null;
  name?: string;
  wordColor: string;
  backColor: string;
}

/** A customer as the lists have it. */
export interface CrmCustomer {
  customerCode?: string;
  /** In place of `customerCode` where the servers of the numbers answer. */
  code?: string;
  name?: string;
  englishName?: string;
  /** Letter that the customer stands under. */
  nameFirstChar?: string;
  companyName?: string;
  /** Who is in charge, or has shared the customer. */
  creatorName?: string;
  /** Names of tags, with a space between them. */
  tags?: string;
  customerTags?: CustomerTag[];
}

/** What a number of the start page counts: its list is asked for with it. */
export interface CrmStatQuery {
  pageIndex: number;
  pageSize: number;
  /** Of the record that the number stands in. */
  code?: string;
  /** YYYY-MM-DD HH:mm:ss; absent for what was counted over all time. */
  beginTime?: string;
  endTime?: string;
  tempBeginTime?: string;
  tempEndTime?: string;
  /** Code of a `CustomerProperty`. */
  customerProperties?: string;
}

/** Somebody on the lists of a customer or a visit. */
export interface CustomerShareEntry {
  name?: string;
  code?: string;
}

/** A customer in full, as it is written, changed and read. */
export interface CustomerRecord {
  customerCode: string;
  name: string;
  nameFirstChar: string;
  mobilePhone: string;
  companyCode: string;
  companyName: string;
  /** 2 partner, 3 investor. */
  companyType: number | string;
  position: string;
  address: string;
  projectCode: string;
  projectName: string;
  backupInfor: string;
  creatorCode: string;
  creatorName: string;
  englishName: string;
  tel: string;
  email: string;
  zipCode: string;
  department: string;
  industry: string;
  city: string;
  customerPropertiesName: string;
  customerProperties: string;
  customerChildPropertiesName: string;
  customerChildProperties: string;
  establishmentLevelCode: string;
  establishmentLevelName: string;
  headquarters: string;
  contactName: string;
  contactDepartment: string;
  contactPosition: string;
  birthplace: string;
  investmentPreference: string;
  call: string;
  cooperationProject: string;
  cooperationNum: number | string | null;
  /** YYYY-MM-DD */
  birthday: string;
  customerTags?: CustomerTag[];
  customerShares?: CustomerShareEntry[];
}

/** A line of a customer's history. */
export interface CustomerLogEntry {
  time?: string;
  title?: string;
  mainContent?: string;
  /** Of the visit that it tells of. */
  relatedCode?: string;
}

/** A visit to a customer. */
export interface CrmVisitRecord {
  visitCode: string;
  customerCode: string;
  visitNumber: string;
  visitTime: string;
  visitEndTime: string;
  visitAddress: string;
  /** Who was met, with commas between them. */
  visitObject: string;
  interviewStyleCode?: string;
  interviewStyleName?: string;
  ourParts?: CustomerShareEntry[];
  recParts?: CustomerShareEntry[];
  visitShares?: CustomerShareEntry[];
  visitBackground: string;
  visitContent: string;
  followMatter: string;
  creatorCode: string;
  creatorName: string;
  modifyTime?: string;
}

/** What a customer is called in lists and titles. */
export const customerName = ({ name, englishName }: Pick<CrmCustomer, 'name' | 'englishName'>) =>
  name || englishName || '';

declare module '@app/services/globals' {
  interface Globals {
    /** Letter of the customer that was opened last from the user's own lists; the page for outsiders gets it. */
    crmClickLabel?: string;
  }
}
