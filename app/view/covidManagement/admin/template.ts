import type { QuestionEdit, QuestionLook } from '@app/components/questions/QuestionCard';
import { generalTools } from '@app/services/tools/generalTools';
import { nameOf } from '@app/services/tools/plainName';
import { type HealthOption, type HealthQuestion, kinds, type TemplatePerson } from '../records';

/** In the order in which they stand, each with a key of its own. */
export interface EditedQuestion extends HealthQuestion {
  id: string;
  option: (HealthOption & { id: string })[];
}

const MOST_OPTIONS = 26;
const LEAST_OPTIONS = 2;

const numbered = <T extends { sort: number }>(entries: readonly T[]): T[] =>
  entries.map((entry, at) => (entry.sort === at + 1 ? entry : { ...entry, sort: at + 1 }));

const newOption = (more: Partial<HealthOption> = {}) => ({
  name: '',
  sort: 0,
  ...more,
  id: generalTools.GUID(),
});

export const prepared = (questions: readonly HealthQuestion[] = []): EditedQuestion[] =>
  numbered(
    questions.map((question) => ({
      ...question,
      id: generalTools.GUID(),
      option: numbered((question.option ?? []).map(newOption)),
    })),
  );

export const withNew = (questions: readonly EditedQuestion[], questionType: number): EditedQuestion[] => [
  ...questions,
  {
    id: generalTools.GUID(),
    title: '',
    questionType,
    sort: questions.length + 1,
    minChoice: 1,
    maxChoice: questionType === kinds.several ? 2 : 1,
    option: numbered([newOption(), newOption()]),
  },
];

/** The same questions in another order, or without one of them. */
export const inOrder = (questions: readonly EditedQuestion[]) => numbered(questions);

/** The question after an edit, or why that cannot be. */
export function edited(question: EditedQuestion, edit: QuestionEdit): EditedQuestion | string {
  const { questionType, option, maxChoice = 0, minChoice = 0 } = question;
  const isSeveral = questionType === kinds.several;
  switch (edit.kind) {
    case 'title':
      return { ...question, title: `${edit.value}` };
    case 'most':
      return { ...question, maxChoice: Number(edit.value) };
    case 'least':
      return { ...question, minChoice: Number(edit.value) };
    case 'option':
      return { ...question, option: option.with(edit.at, { ...option[edit.at], name: edit.name }) };
    case 'add':
      if (option.length >= MOST_OPTIONS) return `您已经添加了${MOST_OPTIONS}个选项了`;
      return {
        ...question,
        option: numbered([...option, newOption(edit.isFill ? { isFill: true } : {})]),
        maxChoice: isSeveral || edit.isFill ? maxChoice + 1 : maxChoice,
      };
    case 'takeOut': {
      if (option.length <= LEAST_OPTIONS) return `选项不能少于${LEAST_OPTIONS}项`;
      const most = isSeveral && maxChoice > 2 ? maxChoice - 1 : maxChoice;
      return {
        ...question,
        option: numbered(option.toSpliced(edit.at, 1)),
        maxChoice: most,
        // Nobody could answer a question that asks for more than it allows.
        minChoice: isSeveral ? Math.min(minChoice, most) : minChoice,
      };
    }
    case 'order':
      return {
        ...question,
        option: numbered(
          option.toSorted((one, other) => edit.keys.indexOf(one.id) - edit.keys.indexOf(other.id)),
        ),
      };
    default:
      return question;
  }
}

const numbersFrom = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, at) => from + at);

export function lookOf({
  sort,
  title,
  questionType,
  option,
  minChoice,
  maxChoice,
}: EditedQuestion): QuestionLook {
  const hasOptions = questionType === kinds.one || questionType === kinds.several;
  return {
    number: sort,
    title,
    options: hasOptions ? option.map(({ id, name, isFill }) => ({ key: id, name, isFill })) : undefined,
    fillNote: '回答：用户填写，最多200字',
    ...(questionType === kinds.several && {
      most: { value: maxChoice, choices: numbersFrom(minChoice || 1, option.length) },
      least: { value: minChoice, choices: numbersFrom(1, maxChoice || option.length || 1) },
    }),
  };
}

/** Why the questions cannot be saved yet, and the one that is to blame. */
export function problemOf(questions: readonly EditedQuestion[]): { text: string; at: string } | undefined {
  if (!questions.length) return { text: '请至少创建一道题目', at: '' };
  const open = questions.find(
    ({ title, questionType, option }) =>
      !title || (questionType !== kinds.text && option.some(({ name }) => !name)),
  );
  return open && { text: `您尚未完成对第${open.sort}题题目的设定`, at: open.id };
}

/** The questions as the server gets them. */
export const saved = (questions: readonly EditedQuestion[]): HealthQuestion[] =>
  questions.map(({ id: _, option, ...question }) => ({
    ...question,
    option: option.map(({ id: _, ...each }) => each),
  }));

/** Somebody who was picked, or came with a template, for one of its two lists. */
export const personFor =
  (flag: 0 | 1) =>
  (person: TemplatePerson & { code?: string; name?: string }): TemplatePerson => {
    const name = nameOf(person);
    const id = person.id || person.userCode || person.code;
    const type = person.objectType || person.schemaType;
    return {
      userCode: id,
      userName: name,
      schemaType: type,
      flag,
      id,
      displayName: name,
      objectType: type,
    };
  };
