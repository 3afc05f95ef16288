import { isCapitalProject, type MessageRecord } from '../records';

/** Type of the row that stands for all capital projects. */
export const foldedType = 'MergeCapitalMainLine';

/** Puts one row in the place of the capital projects, at the first of them and with its text. */
export function foldCapital(records: MessageRecord[]) {
  const rows: MessageRecord[] = [];
  const capital: MessageRecord[] = [];
  for (const record of records) {
    if (record.moduleType === 'CapitalMainLine') continue;
    if (!isCapitalProject(record.moduleType)) {
      rows.push(record);
      continue;
    }
    if (!capital.length) {
      const { createTimeFormat, messageStatusCode, messageContent } = record;
      rows.push({ moduleType: foldedType, createTimeFormat, messageStatusCode, messageContent });
    }
    capital.push(record);
  }
  return { rows, capital };
}
