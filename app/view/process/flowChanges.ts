import type { Life } from '@app/components/base/life';
import type { FlowRecord } from './flowRecords';

/** What becomes of a flow while lists show it: it is read, and a favourite or no longer one. */
export function hearChanges(
  life: Life,
  change: (flowType: number, taskID: string, fields: Partial<FlowRecord>) => void,
) {
  life.hear('refreshData', (read) => {
    if (!('taskID' in read)) return;
    const { flowType, taskID, enabled, readTime } = read;
    change(flowType, taskID, { enabled, readTime });
  });
  life.hear('backUpdata', ({ type, taskID, isCollection }) =>
    change(type, taskID, { collection: isCollection }),
  );
}

/** Rows are replaced, never changed in place, so that the change is drawn. */
export const withChange = (rows: readonly FlowRecord[], taskID: string, fields: Partial<FlowRecord>) =>
  rows.map((row) => (row.taskID === taskID ? { ...row, ...fields } : row));
