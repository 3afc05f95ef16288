import { generalTools } from '@app/services/tools/generalTools';

/** How often an option was chosen. */
export interface OptionStatistics {
  code: string;
  title?: string;
  answerAmount?: number;
  /** In percent. */
  answerRate?: number;
  /** Beside it stand words of those who chose it: so many, and their share from 0 to 1. */
  isFill?: boolean;
  castCount?: number;
  percentage?: number;
  /** Its number and its text. */
  sort?: number;
  name?: string;
}

export interface QuestionStatistics {
  code: string;
  title?: string;
  questionType?: string;
  options?: readonly OptionStatistics[];
}

export const byVotes = (options: readonly OptionStatistics[]) =>
  [...options].sort((one, other) => (other.answerAmount ?? 0) - (one.answerAmount ?? 0));

/** What stands beside the bar of an option, by the place where it is shown. */
export function resultOf(option: OptionStatistics, at: number) {
  const {
    isFill,
    castCount = 0,
    sort,
    name,
    title,
    answerAmount = 0,
    answerRate = 0,
    percentage = 0,
  } = option;
  const rate = Math.max(0, Math.min(100, Number(answerRate) || 0));
  if (isFill && castCount > 0)
    return {
      label: `${sort ?? at + 1}.\u00A0\u00A0${name ?? ''}`,
      votes: `${castCount}\u00A0票`,
      share: generalTools.keepTwoDecimal(percentage),
      texts: castCount,
      rate,
    };
  return {
    label: `${generalTools.numberToChar(at + 1) ?? ''}.\u00A0\u00A0${title ?? ''}`,
    votes: `${answerAmount}\u00A0票`,
    share: `${rate.toFixed(2)}%`,
    rate,
  };
}
