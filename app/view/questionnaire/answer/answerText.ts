import { generalTools } from '@app/services/tools/generalTools';

/** One question on the user's own answer sheet. */
export interface AnswerSheetEntry {
  questionType?: string;
  title?: string;
  /** It was jumped over. */
  isJumped?: boolean;
  /** What was typed; several answers have a bar between them. */
  yourAnswer?: string;
  selected?: readonly { sortNO: number; answer?: string }[];
}

const lines = (texts: readonly string[]) => `我的回答为: ${texts.length > 1 ? '\n' : ''}${texts.join('\n')}`;

export function answerText({ questionType, isJumped, yourAnswer, selected = [] }: AnswerSheetEntry) {
  // Of a scale all points up to the chosen one are there.
  const chosen = questionType === '量表题' ? selected.slice(-1) : selected;
  if (chosen.length)
    return lines(
      chosen.map(({ sortNO, answer = '' }) => `【${generalTools.numberToChar(sortNO + 1) ?? ''}】 ${answer}`),
    );
  return isJumped || !yourAnswer ? '此题未作答' : lines(yourAnswer.split('|'));
}
