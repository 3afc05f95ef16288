import type {
  DocumentType,
  GradeSection,
  TravellerCandidate,
  TravellerChoice,
  TravellerEntry,
} from '../records';
import { hasNames, keepsNames, type NameField, withoutNames } from './names';

export interface Candidate extends TravellerCandidate {
  isSelected?: boolean;
  SurName: string;
  GivenName: string;
}

export interface Section {
  /** Absent where grades don't matter and everybody stands in one list. */
  title?: string;
  data: Candidate[];
}

export interface External {
  code: string | number;
  SurName: string;
  GivenName: string;
  [field: string]: unknown;
}

export interface Selection {
  sections: Section[];
  hasExternal: boolean;
  externalData: External[];
  /** The document that names are written as on. */
  selectPaper: DocumentType | null;
}

export interface SelectionParams {
  /** The tickets are booked on the travel platform: colleagues come by their grades. */
  isXieCheng: boolean;
  overseas?: boolean;
  /** The trip leads to Hong Kong or Macao, or foreigners take part. */
  isForeign?: boolean;
  data: { internal: TravellerCandidate[] | GradeSection[] };
  theLastData?: TravellerChoice;
}

/** The tickets need the names as on a document. */
export const needsDocuments = ({ isForeign, overseas, isXieCheng }: SelectionParams) =>
  !!isForeign || (!!overseas && isXieCheng);

const chosenOf = (sections: Section[]) =>
  sections.flatMap(({ data }) => data.filter(({ isSelected }) => isSelected));

const withPeople = (sections: Section[], change: (person: Candidate) => Candidate): Section[] =>
  sections.map((section) => ({ ...section, data: section.data.map(change) }));

const deselected = (person: Candidate) => (person.isSelected ? { ...person, isSelected: false } : person);

const sectionsOf = ({ isXieCheng, data }: SelectionParams) =>
  isXieCheng
    ? (data.internal as GradeSection[])
    : [{ title: undefined, data: data.internal as TravellerCandidate[] }];

/** The candidates with what was chosen of them before. */
export function selectionFrom(params: SelectionParams, papers: readonly DocumentType[]): Selection {
  const { internal = [], external = [] } = params.theLastData ?? {};
  const known = new Map(internal.map((person) => [String(person.code), person]));
  let paper = papers[0] ?? null;
  const sections = sectionsOf(params).map(({ title, data }) => ({
    title,
    data: data.map((person): Candidate => {
      const before = known.get(String(person.code));
      if (!before) return withoutNames(person);
      paper = before.iDocumentType ?? papers[0] ?? null;
      // The form may know more of them by now.
      const chosen = { ...before, ...person, isSelected: true };
      return before.iDocumentType ? chosen : withoutNames(chosen);
    }),
  }));
  return { sections, hasExternal: external.length > 0, externalData: external, selectPaper: paper };
}

/** A tap on a colleague. Nothing where they can't travel with those of another grade. */
export function withTapped(selection: Selection, code: string): Selection | undefined {
  const { sections, hasExternal } = selection;
  const change = (sections: Section[], isSelected: (person: Candidate) => boolean) => ({
    ...selection,
    sections: withPeople(sections, (person) =>
      person.code === code ? { ...person, isSelected: isSelected(person) } : person,
    ),
  });
  // One colleague answers for the others.
  if (hasExternal) return change(withPeople(sections, deselected), () => true);
  const isOther = ({ data }: Section) => !data.some((person) => person.code === code);
  // They may have been chosen together before grades mattered: each can be taken out.
  const isChosen = chosenOf(sections).some((person) => person.code === code);
  if (!isChosen && chosenOf(sections.filter(isOther)).length) return undefined;
  return change(sections, ({ isSelected }) => !isSelected);
}

export const newExternal = (): External => ({ code: Date.now(), SurName: '', GivenName: '' });

export function withExternalSwitched(selection: Selection): Selection {
  const { sections, hasExternal } = selection;
  const byGrade = sections.some(({ title }) => title);
  const keeps = byGrade && chosenOf(sections).length <= 1;
  return {
    ...selection,
    hasExternal: !hasExternal,
    externalData: hasExternal ? [] : [newExternal()],
    sections: keeps ? sections : withPeople(sections, deselected),
  };
}

export function withPaper(selection: Selection, paper: DocumentType): Selection {
  if (keepsNames(selection.selectPaper, paper)) return { ...selection, selectPaper: paper };
  return {
    ...selection,
    selectPaper: paper,
    sections: withPeople(selection.sections, withoutNames),
    externalData: selection.externalData.map(withoutNames),
  };
}

export function withName(
  selection: Selection,
  code: string | number,
  field: NameField,
  text: string,
): Selection {
  const named = <T extends Candidate | External>(person: T): T =>
    person.code === code ? { ...person, [field]: text } : person;
  return {
    ...selection,
    sections: withPeople(selection.sections, named),
    externalData: selection.externalData.map(named),
  };
}

/** Everybody whose names have to be written. */
export const namedPeople = ({ sections, externalData }: Selection, isByDocument: boolean) => [
  ...(isByDocument ? chosenOf(sections) : []),
  ...externalData,
];

export const lacksNames = (selection: Selection, isByDocument: boolean) =>
  !namedPeople(selection, isByDocument).every(hasNames);

/** What the trip gets. */
export function choiceFrom(selection: Selection, params: SelectionParams): TravellerChoice {
  const isByDocument = needsDocuments(params);
  const iDocumentType = isByDocument ? selection.selectPaper : null;
  const internal = chosenOf(selection.sections).map((person): TravellerEntry => {
    const id = String(person.code || person.id || '');
    return { ...(isByDocument ? person : withoutNames(person)), id, iDocumentType };
  });
  const id = internal.at(-1)?.id ?? '';
  const external = selection.externalData.map((person): TravellerEntry => {
    const name = person.SurName + person.GivenName;
    return { ...person, id, name, iDocumentType };
  });
  return { internal, external, ...(!params.overseas && { isForeign: params.isForeign }) };
}
