import type { DocumentType, TravellerEntry } from '../records';

export type NameField = 'SurName' | 'GivenName';
export const nameFields = ['SurName', 'GivenName'] as const;

/** The only document with names in Chinese. */
const ID_CARD = '身份证';
const isIdCard = (paper: DocumentType | null) => paper?.name === ID_CARD;

/** What is wrong with a name on a document; without one both scripts will do. */
export function nameProblem(field: NameField, text: string, paper: DocumentType | null) {
  const [allowed, problem] = !paper
    ? [/^[a-z\u4e00-\u9fa5]*$/i, '请输入中文或英文']
    : isIdCard(paper)
      ? [/^[\u4e00-\u9fa5]*$/, '请输入中文']
      : field === 'SurName'
        ? [/^[a-z]*$/i, '请输入英文']
        : [/^[a-z\s]*$/i, '请输入英文或空格'];
  return allowed.test(text) ? undefined : problem;
}

export const hasNames = (person: Record<NameField, string>) => nameFields.every((field) => person[field]);

/** Names stay as long as their script does. */
export const keepsNames = (before: DocumentType | null, after: DocumentType) =>
  before?.name === after.name || !(isIdCard(before) || isIdCard(after));

export function placeholdersOf(paper: DocumentType | null, texts: Record<string, string>) {
  if (!paper) return { SurName: '', GivenName: '' };
  return isIdCard(paper)
    ? { SurName: texts.surnameTitle, GivenName: texts.nameTitle }
    : { SurName: texts.surnameTitle1, GivenName: texts.nameTitle1 };
}

export const withoutNames = <T extends Partial<TravellerEntry>>(person: T) => ({
  ...person,
  SurName: '',
  GivenName: '',
});
