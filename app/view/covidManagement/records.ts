import { globals } from '@app/services/globals';

/** What the questions of a health report ask for. */
export const kinds = { one: 0, several: 1, text: 2, picture: 3 } as const;

export interface HealthOption {
  /** Absent until the template is saved. */
  code?: string;
  name: string;
  sort: number;
  /** Whoever chooses it writes a text of their own. */
  isFill?: boolean;
  /** What the report has of it. */
  isChoice?: boolean;
  fillContent?: string;
  /** While the template is edited. */
  id?: string;
}

export interface HealthQuestion {
  code?: string;
  title: string;
  questionType: number;
  sort: number;
  minChoice?: number;
  maxChoice?: number;
  option?: HealthOption[];
  answer?: string;
  imageUrl?: string;
  /** A picture is on its way to the server. */
  isSending?: boolean;
  id?: string;
}

/** What somebody may do with health reports; the same flags stand in the role lists and in the templates' calls. */
export const flags = { group: 0, custom: 1, events: 2 } as const;

export interface TemplatePerson {
  userCode?: string;
  userName?: string;
  schemaType?: string;
  /** 0: fills the template in; 1: may have the data. The server writes it as a text. */
  flag?: number | string;
  /** As the picker names the first three. */
  id?: string;
  displayName?: string;
  objectType?: string;
}

export interface CustomTemplateEntry {
  templteID: string;
  creator?: string;
  creatorName?: string;
  endTime?: string;
  person?: TemplatePerson[];
}

/** Without an answer of the server nobody has any. */
export const rights = (): { isAdmin?: boolean; isCustonAdmin?: boolean; isDataAdmin?: boolean } =>
  globals.covidAuthorizationData ?? {};

export const isManager = () => {
  const { isAdmin, isCustonAdmin, isDataAdmin } = rights();
  return !!(isAdmin || isCustonAdmin || isDataAdmin);
};
