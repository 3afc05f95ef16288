import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import { sql } from '@app/services/sqlite/sql';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import { type Download, inspectionsIn, type Mode } from './records';
import { askForUnits, type TaskRow } from './server';

/** The address names them all, and servers refuse a long one. */
const AT_ONCE = 50;

/** Brings one unit, or all that are listed, to the phone. Where the network breaks off, those that have come stay. */
export const downloadUnits = (mode: Mode, rows: readonly TaskRow[], isOne: boolean) =>
  sql.during(() => download(mode, rows, isOne));

async function download(mode: Mode, rows: readonly TaskRow[], isOne: boolean) {
  const houseCode = isOne ? (rows[0].houseCode ?? '') : -1;
  const parts: Download[] = [];
  let problem: unknown;
  try {
    do {
      const at = parts.length * AT_ONCE;
      parts.push(await askForUnits(mode, rows.slice(at, at + AT_ONCE), houseCode));
    } while (parts.length * AT_ONCE < rows.length);
  } catch (error) {
    if (!parts.length) throw error;
    problem = error;
  }
  const download = {
    list_HouseDate: parts.flatMap((part) => part.list_HouseDate ?? []),
    list_PrecheckData: parts.flatMap((part) => part.list_PrecheckData ?? []),
  };
  if (rows.length && !inspectionsIn(download, mode).length) throw new Refusal('未获取到验房数据，请稍后重试');
  try {
    await store.addNoAcceptancelist(download, mode);
  } catch (error) {
    problem ??= new Refusal((error as Error).message);
  } finally {
    eventBus.emit('refreshNotCheck');
  }
  if (problem) throw problem;
}
