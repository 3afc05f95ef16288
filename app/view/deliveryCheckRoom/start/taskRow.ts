import { draftOf } from '@app/services/storage/draft';
import type { TabTurns } from '../home/openTask';
import { ownCode } from '../store/deliveryCheckRoomStore';
import { IN_PROGRESS } from '../store/tables';
import type { TaskRow } from '../store/tasks';

export interface TaskParams extends TabTurns {
  /** The server's code of the task. */
  taskCode: string;
  /** The task, whose own `taskCode` is the local key. */
  house: TaskRow;
  title: string;
}

/** What the inspector enters for the task as a whole. */
export interface TaskEntries {
  date: string;
  signature: string;
  waterRead: string;
  electricRead: string;
  gasRead: string;
  isPass: boolean;
}

/** What was entered in the form since its last save. */
export const entriesDraft = (scene: string, key: string) => draftOf<Partial<TaskEntries>>(`${scene}${key}`);

const copied = [
  ...['saleRecordCode', 'cityName', 'projectName', 'stageAreaName', 'forecastHouseName', 'actualHouseName'],
  ...['customerCode', 'customerName', 'propertyTypeCode', 'propertyTypeName'],
] as const satisfies readonly (keyof TaskRow)[];

export const houseCodeOf = ({ houseCode, housecode }: TaskRow) => houseCode ?? housecode ?? '';

/** What the phone keeps of a task, whatever is entered for it. A saved task does not wait to be sent. */
export const taskRow = ({ taskCode, house, title }: TaskParams) => ({
  taskCode: house.taskCode,
  taskCodeNet: taskCode,
  userCode: ownCode(),
  taskName: title,
  awaitForUpdate: 0,
  taskStatus: IN_PROGRESS,
  houseCode: houseCodeOf(house),
  ...Object.fromEntries(copied.map((field) => [field, house[field]])),
  customerSign: 4,
});
