import { inTurn } from '@app/services/files/inTurn';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { sql } from '@app/services/sqlite/sql';
import { localKey, ownCode, deliveryCheckRoomStore as store } from './deliveryCheckRoomStore';
import { reviewDataStore } from './reviewDataStore';
import { REVIEW } from './tables';
import type { TaskRow } from './tasks';

/** Problems of tasks that were neither begun here nor are listed any longer. Those on screen may just be judged. */
async function dropOthers(keys: readonly string[]) {
  if (globals.myActions.currentScene !== 'deliveryCRHome') return;
  const untouched = await sql.rows<{ taskCode: string }>(
    `SELECT taskCode FROM DRCReinspectionInfo WHERE userCode = ?1
      AND taskCode NOT IN (SELECT taskCode FROM DRCReviewProjectDetails WHERE userCode = ?1)
      GROUP BY taskCode HAVING count(remark) = 0`,
    [ownCode()],
  );
  for (const { taskCode } of untouched)
    if (!keys.includes(taskCode)) await store.deleteTableWhereTaskCode(taskCode, REVIEW);
}

async function fetchAll(rows: readonly TaskRow[], newest: Set<string>, isOver: () => boolean) {
  const tasks = rows.map((row) => ({
    taskCode: localKey(REVIEW, row),
    taskCodeNet: row.taskCode,
    houseCode: row.houseCode ?? '',
    saleRecordCode: row.saleRecordCode,
  }));
  await dropOthers(tasks.map(({ taskCode }) => taskCode));
  for (const task of tasks) {
    if (isOver()) return;
    if (newest.has(task.taskCode)) continue;
    const keep = () => newest.add(task.taskCode);
    await reviewDataStore.renew(task).then(keep, () => {});
  }
  for (const { taskCode } of tasks) {
    const { type } = await host.NetInfo.fetch();
    if (isOver() || type.toUpperCase() !== 'WIFI') return;
    await reviewDataStore._onDownloadPic(taskCode, () => {}).catch(() => {});
  }
}

/**
 * Re-inspections that the server has listed can begin where there is no network: their problems come to the phone with
 * the list, and on Wi-Fi their pictures. `newest` gets the keys of those that need not be asked for again.
 */
export const takeAlong = (rows: readonly TaskRow[], newest: Set<string>, isOver: () => boolean) =>
  inTurn('re-inspections to take along', async () => {
    await store.dbInit();
    await fetchAll(rows, newest, isOver).finally(store.dbClose);
  });
