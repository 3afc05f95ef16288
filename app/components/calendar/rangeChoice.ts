import { compareDates, type DateParts, type DateTriple, isComplete } from './dates';

export interface RangeChoice {
  /** The date being chosen: 0 the start, 1 the end. */
  curIndex: number;
  startDate: DateParts;
  endDate: DateParts;
}

type RangeStep =
  | { choice: Partial<RangeChoice> }
  /** Both dates are there. */
  | { range: { startDate: DateParts; endDate: DateTriple } }
  | { refused: string };

/** What a tap on a day means. */
export function chooseDay({ curIndex, startDate }: RangeChoice, day: DateTriple): RangeStep {
  if (curIndex === 0) return { choice: { startDate: day, curIndex: 1 } };
  if (!isComplete(startDate)) return { choice: { endDate: day, curIndex: 0 } };
  if (compareDates(day, startDate) < 0) return { refused: '结束时间不能小于开始时间' };
  return { range: { startDate, endDate: day } };
}
