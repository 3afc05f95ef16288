import { isMultiple, isPageBreak, isSingle, type OptionRecord, type QuestionRecord } from './records';

const optionsOf = ({ options = [] }: QuestionRecord) => options;
const isAnswered = ({ answerOption }: OptionRecord) => !!answerOption;

const withOption = (question: QuestionRecord, at: number, changed: Partial<OptionRecord>) => ({
  ...question,
  options: optionsOf(question).map((option, place) => (place === at ? { ...option, ...changed } : option)),
});

/**
 * The question after a tap on the option at a place, or with the value of its slider; a text when that may not be
 * chosen. The author tries only the kinds that can be written here.
 */
export function chosen(question: QuestionRecord, value: number): QuestionRecord | string {
  const options = optionsOf(question);
  const { questionType, atMost } = question;
  if (questionType === '滚动条') return withOption(question, 0, { answerOption: value });
  if (isMultiple(question)) {
    const wasChosen = !!options[value]?.answerOption;
    if (!wasChosen && options.filter(isAnswered).length >= (atMost || options.length))
      return `最多选${atMost}项`;
    return withOption(question, value, { answerOption: !wasChosen });
  }
  const isScale = questionType === '量表题';
  return {
    ...question,
    options: options.map((option, at) => ({
      ...option,
      answerOption: isScale ? at <= value : at === value,
    })),
  };
}

export const written = (question: QuestionRecord, text: string) =>
  withOption(question, 0, { answerOption: text });

export const writtenBeside = (question: QuestionRecord, at: number, text: string) =>
  withOption(question, at, { optionGapFilling: text });

/** What a question lacks before it can be answered. */
export function answerable(question: QuestionRecord): QuestionRecord {
  const { code, atLeast, atMost } = question;
  const fresh = { ...question, jumped: false };
  if (question.questionType === '滚动条')
    return { ...fresh, options: [{ questionCode: code, answerOption: 0 }] };
  if (!isMultiple(question)) return fresh;
  return { ...fresh, atMost: atMost || optionsOf(question).length, atLeast: atLeast || 1 };
}

/** Numbers of the questions that the answers to this one lead to. */
function targetsOf({ unconditionalJMP, unconditionalJMPTo, optionJMP, options = [] }: QuestionRecord) {
  if (!unconditionalJMP && !optionJMP) return [];
  return options
    .filter(isAnswered)
    .map(({ optionJMPTo }) => (unconditionalJMP ? unconditionalJMPTo : optionJMPTo));
}

/**
 * Marks the questions that the answers so far jump over; of several targets the farthest counts. A jump back leaves out
 * all that follow. Questions whose mark stays are the same objects.
 */
export function withJumps(questions: readonly QuestionRecord[]): readonly QuestionRecord[] {
  const numbered = questions.filter((question) => !isPageBreak(question));
  const skipped = new Set<QuestionRecord>();
  questions.forEach((question, at) => {
    if (skipped.has(question)) return;
    for (const number of targetsOf(question)) {
      const target = number && numbered[number - 1];
      if (!target) continue;
      const to = questions.indexOf(target);
      for (const passed of questions.slice(at + 1, to > at ? to : undefined)) skipped.add(passed);
    }
  });
  return questions.map((question) =>
    !!question.jumped === skipped.has(question) ? question : { ...question, jumped: skipped.has(question) },
  );
}

/** Why a question is not answered yet. */
export function missingIn(question: QuestionRecord): string | undefined {
  const { questionType, no, jumped, atLeast } = question;
  if (jumped) return undefined;
  const count = optionsOf(question).filter(isAnswered).length;
  if (isMultiple(question) && count < (atLeast ?? 0)) return `第${no}题多选题至少选${atLeast}项`;
  if ((isSingle(question) || questionType === '单项填空') && !count) return `${questionType}未填写`;
  return undefined;
}

type KeptAnswer = [answer: OptionRecord['answerOption'], beside?: string][];

/** What the user has entered, by the place of the question: all that has to survive of an unfinished questionnaire. */
export function entriesOf(questions: readonly QuestionRecord[]): Record<string, KeptAnswer> {
  const entries = questions.map(({ options = [] }, at) => [
    at,
    options.map(({ answerOption = false, optionGapFilling }): KeptAnswer[number] =>
      optionGapFilling ? [answerOption, optionGapFilling] : [answerOption],
    ),
  ]);
  return Object.fromEntries(entries);
}

export function withEntries(
  questions: readonly QuestionRecord[],
  entries: Record<string, KeptAnswer>,
): readonly QuestionRecord[] {
  return questions.map((question, at) => {
    const kept = entries[at];
    const options = optionsOf(question);
    if (kept?.length !== options.length) return question;
    return {
      ...question,
      options: options.map((option, place) => {
        const [answerOption, optionGapFilling] = kept[place];
        return { ...option, answerOption, ...(optionGapFilling && { optionGapFilling }) };
      }),
    };
  });
}
