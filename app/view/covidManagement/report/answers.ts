import { type HealthOption, type HealthQuestion, kinds } from '../records';

/** One entry of what the user filed last; a question with several answers has several. */
export interface LastAnswer {
  questionCode?: string;
  optionCode?: string;
  fillContent?: string;
}

interface CastAnswer {
  code?: string;
  castOption: { optionCode: string; fillContent: string }[];
}

const chosenOf = ({ option = [] }: HealthQuestion) => option.filter(({ isChoice }) => isChoice);

/** How many may be chosen: all of them where the template says nothing. */
export const mostOf = ({ maxChoice, option = [] }: HealthQuestion) => maxChoice || option.length;

/** The question after a tap on an option; nothing when no more can be chosen. */
export function choose(question: HealthQuestion, at: number): HealthQuestion | undefined {
  const { questionType, option = [] } = question;
  const isSeveral = questionType === kinds.several;
  if (isSeveral && !option[at]?.isChoice && chosenOf(question).length === mostOf(question)) return undefined;
  return {
    ...question,
    option: option.map((each, place) => {
      if (place === at) return { ...each, isChoice: !isSeveral || !each.isChoice };
      return isSeveral || !each.isChoice ? each : { ...each, isChoice: false };
    }),
  };
}

/** The questions with the answers of another day. What the template no longer has is left out. */
export function takenOver(
  questions: readonly HealthQuestion[],
  last: readonly LastAnswer[],
): HealthQuestion[] {
  return questions.map((question) => {
    const answers = last.filter(({ questionCode }) => questionCode && questionCode === question.code);
    const { questionType, option } = question;
    const text = answers.at(-1)?.fillContent ?? '';
    return {
      ...question,
      answer: questionType === kinds.text ? text : '',
      imageUrl: questionType === kinds.picture ? text : '',
      isSending: false,
      option: option?.map((each): HealthOption => {
        const answer = answers.find(({ optionCode }) => optionCode && optionCode === each.code);
        return { ...each, isChoice: !!answer, fillContent: (each.isFill && answer?.fillContent) || '' };
      }),
    };
  });
}

export const castOf = (question: HealthQuestion): CastAnswer => {
  const { code, questionType, answer = '', imageUrl = '' } = question;
  if (questionType === kinds.text || questionType === kinds.picture) {
    const fillContent = questionType === kinds.text ? answer : imageUrl;
    return { code, castOption: [{ optionCode: '', fillContent }] };
  }
  const castOption = chosenOf(question).map(({ code: optionCode = '', fillContent = '' }) => ({
    optionCode,
    fillContent,
  }));
  return { code, castOption };
};

/** What the question still lacks. */
export function problemOf(question: HealthQuestion): string | undefined {
  const { questionType, sort, minChoice = 0, answer, imageUrl, isSending } = question;
  if (isSending) return `第${sort}题的图片正在上传，请稍候`;
  if (questionType === kinds.text) return answer ? undefined : `您尚未填写第${sort}题`;
  if (questionType === kinds.picture) return imageUrl ? undefined : `您尚未填写第${sort}题`;
  const least = questionType === kinds.several ? minChoice : 1;
  const { length } = chosenOf(question);
  if (length >= least) return undefined;
  return length ? `第${sort}题至少需要选择${minChoice}项` : `您尚未选择第${sort}题的选项`;
}
