import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { ask } from '@app/services/request/ask';
import type { SqlStep } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import { today } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { localKey, OF_TASK, ownCode, deliveryCheckRoomStore as store } from './deliveryCheckRoomStore';
import { keptTasks } from './keptTasks';
import { clearAway, isFinished, isUnderWay } from './submission';
import { CHECK, IN_PROGRESS, REVIEW, SENT, type TaskKind, tablesOf } from './tables';

/** A task as the server lists it. First inspections write the house code in small letters. */
export interface TaskRow {
  taskCode: string;
  housecode?: string;
  houseCode?: string;
  saleRecordCode: string;
  taskStatus: number;
  cityName: string;
  projectName: string;
  stageAreaName: string;
  forecastHouseName: string;
  actualHouseName?: string;
  customerCode?: string;
  customerName: string;
  propertyTypeCode?: string;
  propertyTypeName?: string;
  inspectionUserCode?: string;
  inspectionUserName?: string;
  reinspectionUserName?: string;
  /** Of a re-inspection: the signature that the server has, and the folder that it lies in. */
  customerSign?: string;
  workCode?: string;
}

/** A task that was saved on the phone. */
export interface StoredTask extends TaskRow {
  taskCodeNet: string;
  taskName: string;
  awaitForUpdate: number;
  /** Address of the signature on the phone. */
  customerSignRoot: string | null;
}

export const titleOf = (row: TaskRow, ending: string) =>
  [row.cityName, row.projectName, row.stageAreaName, row.forecastHouseName, row.customerName, ending].join(
    '',
  );

export const operatorOf = (row: TaskRow) => row.inspectionUserName || row.reinspectionUserName || '';

/** Those of the signed-in user. */
export const storedTasks = (kind: TaskKind) =>
  sql.rows<StoredTask>(`SELECT * FROM ${tablesOf[kind][0]} WHERE userCode = ?`, [ownCode()]);

/** A stored task the way the server lists it. */
export const asListed = (task: StoredTask): TaskRow => ({ ...task, taskCode: task.taskCodeNet });

export async function tasksOnPhone(kind: TaskKind): Promise<TaskRow[]> {
  const listed = await keptTasks(kind);
  const keys = new Set(listed.map((row) => localKey(kind, row)));
  const others = (await storedTasks(kind).catch(() => [])).filter(({ taskCode }) => !keys.has(taskCode));
  return [...listed, ...others.map(asListed)];
}

/**
 * Takes off the phone what the server has from a sending that was cut short. Its list of what is to do alone does not
 * tell: it can be empty by mistake, and what was found in a flat would be gone.
 */
export async function clearArrived(kind: TaskKind, toDo: readonly TaskRow[]) {
  const owner = ownCode();
  for (const task of await storedTasks(kind)) {
    const { taskCode: key, taskCodeNet, taskStatus, customerSignRoot } = task;
    if (taskStatus !== SENT || isUnderWay(kind, key)) continue;
    if (toDo.some(({ taskCode }) => taskCode === taskCodeNet)) continue;
    if (await isFinished(kind, task)) await clearAway(kind, key, customerSignRoot, owner);
  }
}

const LONGEST_DAYS = 30;
/** A first inspection keeps the day that was chosen as `editDate`, a re-inspection the day of its last save. */
const lastSave = { [CHECK]: 'checkDate', [REVIEW]: 'editDate' };

/** A step of whatever is saved within a task: it was not left lying. */
export const touch = (kind: TaskKind, key: string): SqlStep => [
  `UPDATE ${tablesOf[kind][0]} SET ${lastSave[kind]} = ?, taskStatus = ? WHERE ${OF_TASK}`,
  [today(), IN_PROGRESS, key, ownCode()],
];

/** Steps of what is saved within a task whose form may never be saved: its row has no day until then. */
export function beginning(kind: TaskKind, key: string, task: Record<string, unknown>): SqlStep[] {
  const [table] = tablesOf[kind];
  const place = [key, ownCode()];
  return [
    sql.insertion(table, task),
    // The one that was there before stays.
    [
      `DELETE FROM ${table} WHERE ${OF_TASK} AND rowid > (SELECT min(rowid) FROM ${table} WHERE ${OF_TASK})`,
      [...place, ...place],
    ],
  ];
}

/**
 * Tasks that were left lying go back to the server. One that waits to be sent is never touched, nor what another user
 * of the phone has of the same house.
 */
export async function releaseOldTasks() {
  for (const kind of [CHECK, REVIEW] as const) {
    const tasks = await sql.rows<StoredTask & Record<'savedOn' | 'userCode', string>>(
      `SELECT *, ${lastSave[kind]} AS savedOn FROM ${tablesOf[kind][0]} WHERE awaitForUpdate = 0`,
    );
    for (const { taskCode: key, taskCodeNet: taskCode, houseCode, saleRecordCode, ...task } of tasks) {
      const isOld = dayjs(task.savedOn).add(LONGEST_DAYS, 'day').isBefore(dayjs());
      if (!isOld || isUnderWay(kind, key, task.userCode)) continue;
      await store.deleteTableWhereTaskCode(key, kind, task.userCode);
      const body = { taskCode, taskStatus: 0, houseCode, saleRecordCode };
      const { InspectUpdateStatus, RectificationUpdateStatus } = DeliveryCheckRoomApi;
      ask({
        url: kind === CHECK ? InspectUpdateStatus : RectificationUpdateStatus,
        changes: true,
        body,
        mayLackState: true,
      }).catch(() => {});
    }
  }
}
