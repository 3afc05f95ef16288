import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import { inspectionsIn, type Mode } from './records';
import { askForUnits, type TaskRow } from './server';

/** Brings one unit, or all that are listed, to the phone. */
export async function downloadUnits(mode: Mode, rows: readonly TaskRow[], isOne: boolean) {
  const download = await askForUnits(mode, rows, isOne ? (rows[0].houseCode ?? '') : -1);
  if (rows.length && !inspectionsIn(download, mode).length) throw new Refusal('未获取到验房数据，请稍后重试');
  try {
    await store.addNoAcceptancelist(download, mode);
  } catch (error) {
    throw new Refusal((error as Error).message);
  } finally {
    eventBus.emit('refreshNotCheck');
  }
}
