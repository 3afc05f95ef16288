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
