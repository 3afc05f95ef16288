import type { QuestionEdit, QuestionLook } from '@app/components/questions/QuestionCard';
import { stringsOf } from '@app/services/strings';
import { questionModals } from '../questionTemplates';
import { isMultiple, isSingle, type OptionRecord, type QuestionRecord } from '../records';
import type { QuestionnaireDraft } from './draft';

const MOST_OPTIONS = 26;

const KEY = Symbol('key');
let keys = 0;
/** New questions of a kind are all alike. This tells them apart while they are written; it is neither stored nor sent. */
const keyed = <T extends object>(record: T): T => ({ ...record, [KEY]: ++keys });
export const keyOf = (record: object) => (record as { [KEY]?: number })[KEY] ?? 0;

const withOptions = (question: QuestionRecord, options: readonly OptionRecord[]): QuestionRecord => ({
  ...question,
  options: options.map((option, sortNo) => (option.sortNo === sortNo ? option : { ...option, sortNo })),
});

const isChoice = (question: QuestionRecord) => isSingle(question) || isMultiple(question);

/** By its place among the kinds that are offered. */
export function newQuestion(kind: number): QuestionRecord {
  const { questionModal, optionsModal } = questionModals[kind];
  return keyed(withOptions(questionModal as QuestionRecord, optionsModal.map(keyed)));
}

/** Their numbers follow from their places. */
export const numbered = (questions: readonly QuestionRecord[]) =>
  questions.map((question, at) =>
    question.sortNo === at + 1 && question.no === at + 1
      ? question
      : { ...question, sortNo: at + 1, no: at + 1 },
  );

/** Those of a stored draft. */
export const readAgain = (questions: readonly QuestionRecord[]) =>
  questions.map((question) => keyed({ ...question, options: question.options?.map(keyed) }));

/** A question after an edit; a text when that is not possible. */
export function edited(question: QuestionRecord, edit: QuestionEdit): QuestionRecord | string {
  const { options = [], atMost } = question;
  const { itemWarning, itemNotTwo } = stringsOf('questionnaire');
  switch (edit.kind) {
    case 'title':
      return { ...question, title: `${edit.value}` };
    case 'most':
      return { ...question, atMost: Number(edit.value) };
    case 'least':
      return { ...question, atLeast: Number(edit.value) };
    case 'option':
      return withOptions(
        question,
        options.map((option, at) => (at === edit.at ? { ...option, title: edit.name } : option)),
      );
    case 'add': {
      if (options.length >= MOST_OPTIONS) return itemWarning;
      const added = keyed({ ...questionModals[0].optionsModal[0], alloweFillIn: edit.isFill });
      return { ...withOptions(question, [...options, added]), atMost: (atMost ?? 0) + 1 };
    }
    case 'takeOut':
      if (options.length <= 2) return itemNotTwo;
      return {
        ...withOptions(
          question,
          options.filter((_, at) => at !== edit.at),
        ),
        atMost: (atMost ?? 0) - 1,
      };
    default:
      return question;
  }
}

const upTo = (count: number) => Array.from({ length: count }, (_, at) => at + 1);

export function lookOf(question: QuestionRecord): QuestionLook {
  const { no = 0, title = '', options = [], atMost, atLeast } = question;
  const bound = (value?: number | null) => ({ value: value ?? 0, choices: upTo(options.length), opensAt: 1 });
  return {
    number: no,
    title,
    options: isChoice(question)
      ? options.map((option) => ({
          key: keyOf(option),
          name: option.title ?? '',
          isFill: option.alloweFillIn,
        }))
      : undefined,
    ...(isMultiple(question) && { most: bound(atMost), least: bound(atLeast) }),
  };
}

/** Why the questions are not finished, and which is not. */
export function problemIn({
  title,
  questions,
}: QuestionnaireDraft): { text: string; at?: number } | undefined {
  const texts = stringsOf('questionnaire');
  if (!title) return { text: texts.questionnaireThemeNotEmpty };
  if (!questions.length) return { text: texts.minOneNewTheme };
  for (const [at, question] of questions.entries()) {
    if (!question.title) return { text: texts.itemTitleNotEmpty, at };
    if ((question.atMost ?? 0) < (question.atLeast ?? 0)) return { text: '最多选项应该应该大于最少选项', at };
    if (isChoice(question) && question.options?.some((option) => !option.title))
      return { text: texts.itemContentNotEmpty, at };
  }
  return undefined;
}

/** Kind, title, bounds, and the text and kind of each option: all in which questions of the phone differ. */
export type ShortQuestion = [
  kind: number,
  title: string,
  atLeast: number | null,
  atMost: number | null,
  options: readonly (readonly [title: string, isFill: boolean])[],
];

/** A long questionnaire is kept at each letter. */
export const shortened = (questions: readonly QuestionRecord[]) =>
  questions.map((question): ShortQuestion => {
    const { questionType, title = '', atLeast = null, atMost = null, options = [] } = question;
    const kind = questionModals.findIndex(({ questionModal }) => questionModal.questionType === questionType);
    const texts = isChoice(question) ? options : [];
    return [kind, title, atLeast, atMost, texts.map((option) => [option.title ?? '', !!option.alloweFillIn])];
  });

export const atLength = (questions: readonly ShortQuestion[]) =>
  numbered(
    questions.map(([kind, title, atLeast, atMost, texts]) => {
      const question = { ...newQuestion(kind), title, atLeast, atMost };
      const [template] = questionModals[kind].optionsModal;
      if (!texts.length) return question;
      return withOptions(
        question,
        texts.map(([text, alloweFillIn]) => keyed({ ...template, title: text, alloweFillIn })),
      );
    }),
  );
