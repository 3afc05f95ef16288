import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';

/** One option; the field to type an answer in, or the slider, is one, too. */
export interface OptionRecord {
  title?: string | null;
  /** Counted from 0. */
  sortNo?: number;
  /** Another answer can be typed beside it. */
  alloweFillIn?: boolean;
  /** Number of the question that follows this answer. */
  optionJMPTo?: number | null;
  /** Whether it is chosen; what was typed; where the slider stands. */
  answerOption?: boolean | string | number;
  /** What was typed beside it. */
  optionGapFilling?: string;
  [carried: string]: unknown;
}

export interface QuestionRecord {
  questionType: string;
  title?: string;
  no?: number;
  sortNo?: number;
  options?: readonly OptionRecord[];
  atLeast?: number | null;
  atMost?: number | null;
  /** Any answer leads to question `unconditionalJMPTo`. */
  unconditionalJMP?: boolean;
  unconditionalJMPTo?: number;
  /** The options say themselves where they lead. */
  optionJMP?: boolean;
  /** The answers so far jump over it. */
  jumped?: boolean;
  [carried: string]: unknown;
}

export interface QuestionnaireRecord {
  serialNumber: string;
  title?: string;
  summary?: string;
  isEndTime?: boolean;
  endTime?: string;
  questions?: readonly QuestionRecord[];
  status?: number;
  answeredTimes?: number;
  [carried: string]: unknown;
}

/** A questionnaire as the lists have it. Messages and notifications only know its two keys. */
export interface QuestionnaireListItem {
  serialNumber: string;
  /** Of this publication. */
  code?: string;
  title?: string;
  /** 2 runs, 4 has ended. */
  releaseStatus?: number;
  questionnaireConfigStartTime?: string;
  questionnaireConfigEndTime?: string;
  publishCount?: number;
  finishedCount?: number;
  /** How often the user has sent answers. */
  commitTimes?: number;
  isShowProgressToQuestioner?: boolean;
  /** 1: may be changed and deleted. */
  questionnairesRole?: number;
  /** 1: only deleted. */
  isManager?: number;
  isNoPublishScope?: boolean;
  IsAllowAnonymous?: boolean;
}

/** How a page was opened from elsewhere, and what it tells there when it is left. */
export interface EntryParams {
  data: QuestionnaireListItem;
  status?: number;
  messageRefresh?: () => void;
  isPush?: boolean;
}

export const RUNS = 2;
export const PAUSED = 3;
export const ENDED = 4;

/** Questionnaires that were written on a computer come with tags. */
export const plain = (html = '') => html.replace(/<[^>]*>/g, '').replaceAll('&nbsp;', ' ');

export const hasPassed = (text?: string) => !!text && serverTime(text).isBefore(dayjs());

export const isSingle = ({ questionType }: QuestionRecord) => /^(投票)?单选题$/.test(questionType);
export const isMultiple = ({ questionType }: QuestionRecord) => /^(投票)?多选题$/.test(questionType);
export const isPageBreak = ({ questionType }: QuestionRecord) => questionType === '分页';

/** Names a questionnaire in the calls about its answers. */
export const keysOf = ({ serialNumber, code }: QuestionnaireListItem) => ({
  serialNumber,
  ...(code && { publishInstanceCode: code }),
});
