import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { type Download, deliveryCheckStore as store } from './deliveryCheckStore';
import { CHECK, type Mode } from './records';

export interface TaskRow {
  code: string;
  houseCode?: string;
  checkType: number | string;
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
  const reply = await ask<Download & { state?: boolean; message?: string }>({
    url,
    by: 'post',
    isBare: true,
  });
  if (reply?.state !== true) throw new Refusal(reply?.message || '数据请求失败', reply);
  return reply;
}

/** Brings one unit, or all that are listed, to the phone. */
export async function downloadUnits(mode: Mode, rows: readonly TaskRow[], isOne: boolean) {
  const download = await askForUnits(mode, rows, isOne ? (rows[0].houseCode ?? '') : -1);
  try {
    await store.addNoAcceptancelist(download, mode);
  } catch (error) {
    throw new Refusal((error as Error).message);
  } finally {
    eventBus.emit('refreshNotCheck');
  }
}
