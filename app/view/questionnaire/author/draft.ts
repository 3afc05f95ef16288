import { objectTypeOf } from '@app/services/personSelection';
import { nameOf } from '@app/services/tools/plainName';
import type { QuestionRecord } from '../records';

export interface ScopeEntry {
  objectClass?: string;
  id: string;
  displayName?: string;
  [carried: string]: unknown;
}

/** A questionnaire that is being written. */
export interface QuestionnaireDraft {
  title?: string;
  summary: string;
  questions: readonly QuestionRecord[];
  /** Who is to answer. */
  Person: readonly ScopeEntry[];
  /** Who may look at the results, too. */
  ManagerList: readonly ScopeEntry[];
  isShowProgressToQuestioner: boolean;
  /** Such as 2024-05-01T18:30:00+08:00. */
  endTime?: string;
}

export const newDraft: QuestionnaireDraft = {
  isShowProgressToQuestioner: false,
  Person: [],
  questions: [],
  ManagerList: [],
  summary: '',
};

/** What the author decided to keep on leaving; it belongs to the phone. */
export const KEPT_DRAFT = 'createQuestionnaireData';

export const isBegun = ({ Person, title, summary, questions }: QuestionnaireDraft) =>
  Person.length > 0 ||
  !!title ||
  !!summary ||
  questions.some((question) => question.title || question.options?.some((option) => option.title));

export const scopeEntry = (person: any): ScopeEntry => ({
  objectClass: objectTypeOf(person),
  id: person.id || person.code,
  displayName: nameOf(person),
});

export const withoutZone = (time: string) => time.replace('T', ' ').replace('+08:00', '');
