/*
 * Turns the stored answer sheets of a questionnaire into what its readers see: counts and rates
 * per option, typed texts, and one user's own sheet. Answers are matched to questions by code, and
 * a jumped question counts as not asked. Nothing is stored here; all is worked out anew from the
 * questionnaire passed in.
 */
import { isPage } from './answering';
import type { Option, Question, Questionnaire } from './store';

/**
 * Works for each kind of answer: true for a choice, a text that was typed, or the number of a
 * slider.
 */
const isChosen = ({ answerOption }: Option) => !!answerOption;
/**
 * Rounds to two decimals: 1 of 3 gives 33.33. Without answers it is 0 instead of NaN.
 */
const percent = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10_000) / 100 : 0);

/** The answers to a question, without those of whom it was not asked. */
const answersTo = ({ answers }: Questionnaire, { code }: Question) =>
  answers.flatMap(({ questions }) => questions.filter((each) => each.code === code && !each.jumped));

export function statisticsOf(questionnaire: Questionnaire) {
  return questionnaire.questions
    .filter((question) => !isPage(question))
    .map((question) => {
      const { code, title, questionType } = question;
      // Rates are shares of those who chose something, so blank answers do not lower them. With
      // several choices allowed they can add up to more than 100.
      const answers = answersTo(questionnaire, question).filter(({ options }) => options.some(isChosen));
      const options = question.options.map((option, at) => {
        // Options are matched by place, so a sheet must keep their order. The check on given[at]
        // covers sheets with fewer options than the question.
        const amount = answers.filter(({ options: given }) => given[at] && isChosen(given[at])).length;
        const rate = percent(amount, answers.length);
        return {
          code: option.code,
          title: option.title,
          answerAmount: amount,
          answerRate: rate,
          ...(option.alloweFillIn && {
            isFill: true,
            castCount: amount,
            sort: at + 1,
            name: option.title,
            percentage: rate / 100,
          }),
        };
      });
      return { code, title, questionType, options };
    });
}

/** What was typed as the answer to a question, or beside its options; beside one of them if that is named. */
export function textsOf(questionnaire: Questionnaire, questionCode: string, optionCode?: string): string[] {
  const question = questionnaire.questions.find(({ code }) => code === questionCode);
  if (!question) return [];
  // For this kind answerOption holds the text itself; for others it marks the choice, and the text
  // stands in optionGapFilling.
  const isInWords = question.questionType === '单项填空';
  return answersTo(questionnaire, question)
    .flatMap(({ options }) => options)
    .filter((option) => isChosen(option) && (isInWords || option.alloweFillIn))
    .filter(({ code }) => !optionCode || code === optionCode)
    .map(({ answerOption, optionGapFilling }) =>
      isInWords ? String(answerOption) : optionGapFilling || '（未填写）',
    );
}

/** The user's own answers, question by question. */
export const sheetOf = (questions: readonly Question[]) =>
  questions
    .filter((question) => !isPage(question))
    .map(({ questionType, title, jumped, options }) => {
      // Typed answers and slider values go to yourAnswer, joined by a bar; choices go to
      // `selected`, each with the text typed beside it.
      const isTyped = questionType === '单项填空' || questionType === '滚动条';
      const given = jumped ? [] : options.filter(isChosen);
      return {
        questionType,
        title,
        isJumped: !!jumped,
        yourAnswer: isTyped ? given.map(({ answerOption }) => answerOption).join('|') : '',
        selected: isTyped
          ? []
          : given.map(({ sortNo, title: text, optionGapFilling }) => ({
              sortNO: sortNo,
              answer: [text, optionGapFilling].filter(Boolean).join('：'),
            })),
      };
    });
