import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import type { Mode } from './records';
import { askForUnits, type TaskRow } from './server';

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
