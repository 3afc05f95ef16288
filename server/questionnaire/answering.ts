/*
 * Makes up a colleague's answers to a questionnaire. answersOf walks the questions in order,
 * derives a number from person and place, and lets answered and choiceOf turn it into options; a
 * chosen option with a jump marks the questions before its target as jumped.
 */
import type { Option, Question } from './store';

const words = ['没有了，谢谢', '希望流程再短一点', '已经很好', '反馈以后有人跟进就好', '多和一线的同事聊聊'];
const beside = ['看情况', '都有一点', '临时决定', '和家人商量'];

export const isPage = ({ questionType }: Question) => questionType === '分页';
const isMultiple = ({ questionType }: Question) => questionType.endsWith('多选题');

/** Places of the options that a colleague chooses. The first ones are liked best. */
function choiceOf(question: Question, luck: number): number[] {
  const { options, atLeast, atMost, questionType } = question;
  // The smaller of two remainders favours the front: with four options, places 0 to 3 come up in
  // 40, 30, 20 and 10 percent of cases. The inner max avoids a remainder by zero when there are no
  // options.
  const one = Math.min(luck % (options.length + 1), luck % Math.max(1, options.length));
  // A scale marks every step up to the chosen one: five options with `one` at 1 give places 0 to
  // 3.
  if (questionType === '量表题') return Array.from({ length: options.length - one }, (_, at) => at);
  if (!isMultiple(question)) return [one];
  const least = atLeast ?? 1;
  // With 2 to 4 allowed and luck 7 this is 2 + 7 % 3, so 3 options, taken in a row from `one` and
  // wrapping at the end.
  const count = least + (luck % ((atMost ?? options.length) - least + 1));
  return Array.from({ length: count }, (_, at) => (one + at) % options.length);
}

function answered(question: Question, luck: number): Question {
  const { questionType, options, code } = question;
  if (questionType === '滚动条') {
    // Gives 40 to 100 in steps of 5, as a number in the single option.
    const slider = { questionCode: code, answerOption: 40 + (luck % 13) * 5 } as unknown as Option;
    return { ...question, options: [slider] };
  }
  if (questionType === '单项填空')
    return { ...question, options: [{ ...options[0], answerOption: words[luck % words.length] }] };
  const chosen = choiceOf(question, luck);
  return {
    ...question,
    options: options.map((option, at) => {
      const answerOption = chosen.includes(at);
      const isFilled = answerOption && option.alloweFillIn;
      return { ...option, answerOption, ...(isFilled && { optionGapFilling: beside[luck % beside.length] }) };
    }),
  };
}

/** What a colleague might have answered: always the same for the same one. */
export function answersOf(questions: readonly Question[], person: number): Question[] {
  // Jump targets count from 1 and leave out page breaks, while `next` is a place among all
  // questions. With a break before the first and the third question, target 3 is place 4.
  const numbered = questions.filter((question) => !isPage(question));
  let next = 0;
  return questions.map((question, at) => {
    if (at < next) return { ...question, jumped: true };
    const given = answered(question, (person * 7919 + at * 104729) % 1009);
    for (const { answerOption, optionJMPTo } of given.options)
      if (answerOption && optionJMPTo) next = questions.indexOf(numbered[optionJMPTo - 1]);
    return given;
  });
}
