import { globals } from '@app/services/globals';
import { localKey } from './deliveryCheckRoomStore';
import type { TaskKind } from './tables';
import type { TaskRow } from './tasks';

const listKey = (kind: TaskKind) => `deliveryCheckRoomTasks${kind}`;

/** The server's last list goes along to where there is no network. */
export const keepTasks = (kind: TaskKind, rows: readonly TaskRow[]) =>
  globals.storageUtil.setPersonalValue(listKey(kind), rows).catch(() => {});

export const keptTasks = async (kind: TaskKind) =>
  (await globals.storageUtil.getPersonalValue<TaskRow[]>(listKey(kind)).catch(() => null)) ?? [];

/** The server has the task: nobody is to do it again before there is another list. */
export async function forgetTask(kind: TaskKind, key: string) {
  const rows = await keptTasks(kind);
  await keepTasks(
    kind,
    rows.filter((row) => localKey(kind, row) !== key),
  );
}
