import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { CHECK, type Download, type Mode, type TaskFilter } from './records';

export interface TaskRow {
  code: string;
  houseCode?: string;
  checkType: number | string;
}

/** The server's own words stay; where it gave none, the user reads these. */
export const orSay = (text: string) => (problem: unknown) => {
  throw problem instanceof Refusal && !problem.isTold ? new Refusal(text, problem.body) : problem;
};

/** The units that are to be inspected, or that are finished. */
export async function listUnits<Row extends TaskRow>(mode: Mode, isDone: boolean, filter?: TaskFilter) {
  const { checkRoomListAPi, recheckRoomListAPi, getCheckFilterData, getRecheckFilterData } =
    DeliveryCheckBuildApi;
  const plain = mode === CHECK ? checkRoomListAPi : recheckRoomListAPi;
  const filtered = mode === CHECK ? getCheckFilterData : getRecheckFilterData;
  const id = globals.userInfo?.id ?? '';
  const user = isDone ? { type: 1, userId: id } : { type: 0, userid: id };
  return (await ask<Row[]>({ url: filter ? filtered : plain, body: { ...user, ...filter } })) ?? [];
}

const isHandover = ({ checkType }: TaskRow) => Number(checkType) === 1;
const codesOf = (rows: readonly TaskRow[]) => rows.map(({ code }) => code).join(',') || -1;

/** The address says what is wanted; nothing else is sent. */
export async function askForUnits(mode: Mode, rows: readonly TaskRow[], houseCode: string | -1) {
  const before = codesOf(rows.filter((row) => !isHandover(row)));
  const handover = codesOf(rows.filter(isHandover));
  const { downLoadCheck, downLoadRecheck } = DeliveryCheckBuildApi;
  const user = `?userid=${globals.userInfo?.id ?? ''}`;
  const url =
    mode === CHECK
      ? `${downLoadCheck}${user}&deliver=${before}&deliverdata=${handover}`
      : `${downLoadRecheck}${user}&Recheckdeliver=${before}&RecheckdeliverData=${handover}&houseCode=${houseCode}`;
  return (await ask<Download>({ url, by: 'post', changes: false, isWhole: true }).catch(
    orSay('数据请求失败'),
  ))!;
}
