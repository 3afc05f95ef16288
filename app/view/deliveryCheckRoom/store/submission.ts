import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { eventBus } from '@app/services/events';
import { inTurn } from '@app/services/files/inTurn';
import { Platform } from '@app/services/native/host';
import { HttpTransfer } from '@app/services/request';
import { ask, Refusal, SessionEnded } from '@app/services/request/ask';
import { rememberUser } from '@app/services/session/userInfo';
import { sql } from '@app/services/sqlite/sql';
import { generalTools } from '@app/services/tools/generalTools';
import { Running } from '@app/services/tools/Running';
import { rest } from '@app/services/tools/rest';
import { dataOf, OF_TASK, ownCode, deliveryCheckRoomStore as store } from './deliveryCheckRoomStore';
import { forgetTask } from './keptTasks';
import { CHECK, IN_PROGRESS, RESENT, REVIEW, SENT, type TaskKind, tablesOf } from './tables';
import type { StoredTask } from './tasks';

/** The server has the pictures, but did not take the task. */
export class TaskRefusal extends Refusal {}

/** How a phone's own path is read. */
const addressOf = (path: string) =>
  Platform.OS === 'android' && path.startsWith('/storage') ? `file://${path}` : path;

const TRIES = 3;
/** A line on which a failure takes longer is no better a moment later. */
const QUICK_MS = 20_000;

/** Gives the server's reference of the picture. Where the line broke off for a moment, it goes once more. */
async function updataImage(path: string, taskCode: string, name = generalTools.GUID()) {
  for (let left = TRIES - 1; ; left -= 1) {
    const began = performance.now();
    try {
      return await sendImage(path, taskCode, name);
    } catch (problem) {
      const isAnswered = (problem as Refusal).body !== undefined;
      if (!left || isAnswered || performance.now() - began > QUICK_MS) throw problem;
      await rest(1000);
    }
  }
}

function sendImage(path: string, taskCode: string, name: string): Promise<string> {
  const file = { uri: addressOf(path), name, type: 'multipart/form-data' };
  const transfer = new HttpTransfer();
  return new Promise((resolve, reject) => {
    const url = `${DeliveryCheckRoomApi.preCheckFileURL}Upload`;
    void transfer.upload(url, { taskCode, file }, (error, reply) => {
      if (!error && reply?.IsSuccess && reply.Message) resolve(reply.Message);
      else reject(new Refusal((!error && reply?.Message) || '有一张图片上传失败', reply ?? undefined));
    });
  });
}

interface PendingPicture {
  fileCode: string;
  localRoot: string;
}

/** One after the other. What has arrived is kept in mind at once, so that another try goes on from there. */
async function uploadPictures(key: string, taskCode: string, progress: (text: string) => void) {
  const pending = await sql.rows<PendingPicture>(
    `SELECT fileCode, localRoot FROM DRCImgList WHERE ${OF_TASK} AND coalesce(fileRoot, '') IN ('', 'null')`,
    [key, ownCode()],
  );
  for (const [at, { fileCode, localRoot }] of pending.entries()) {
    progress(`上传中:${pending.length - at}张图片等待上传`);
    const fileRoot = await updataImage(localRoot, taskCode, fileCode.replaceAll('-', ''));
    await sql.run('UPDATE DRCImgList SET fileRoot = ? WHERE fileCode = ?', [fileRoot, fileCode]);
  }
}

async function uploadSignature(path: string | undefined, taskCode: string) {
  if (!path || path === 'null') return '';
  const [sent] = await sql.rows('SELECT fileRoot FROM DRCSentSignature WHERE localRoot = ?', [path]);
  if (sent) return String(sent.fileRoot);
  const fileRoot = await updataImage(path, taskCode);
  await sql.run('INSERT OR REPLACE INTO DRCSentSignature VALUES (?, ?)', [path, fileRoot]);
  return fileRoot;
}

const addresses = {
  [CHECK]: DeliveryCheckRoomApi.InspectSubmit,
  [REVIEW]: DeliveryCheckRoomApi.RectificationSubmit,
};

const finishedLists = {
  [CHECK]: DeliveryCheckRoomApi.GetInspectHouseCompleteQuery,
  [REVIEW]: DeliveryCheckRoomApi.GetCompletedReinspectionTask,
};

/** Whether the server lists the task as finished. Rejects when it cannot be asked. */
export async function isFinished(
  kind: TaskKind,
  { taskCodeNet, forecastHouseName }: Record<'taskCodeNet' | 'forecastHouseName', string>,
) {
  const queryName = encodeURIComponent(forecastHouseName);
  const found = await ask<{ items?: { taskCode?: string }[] }>({
    url: finishedLists[kind],
    body: { loginCode: ownCode(), pageIndex: 0, pageSize: 50, queryName },
  });
  return !!found?.items?.some(({ taskCode }) => taskCode === taskCodeNet);
}

const rowOf = async (kind: TaskKind, key: string, owner = ownCode()) =>
  (await sql.rows<StoredTask>(`SELECT * FROM ${tablesOf[kind][0]} WHERE ${OF_TASK}`, [key, owner])).at(0);

/**
 * Ends once the server has the record, also when that comes to light only now. Of a finished task the server tells no
 * more than that: it has this record when the task was open before, or when nothing was changed since it was last sent.
 */
async function deliver(kind: TaskKind, key: string, read: () => Promise<object>) {
  const [table] = tablesOf[kind];
  const place = [key, ownCode()];
  const mark = (status: number) =>
    sql.run(`UPDATE ${table} SET taskStatus = ? WHERE ${OF_TASK}`, [status, ...place]);
  const task = (await rowOf(kind, key))!;
  const isThere = () => isFinished(kind, task).catch(() => undefined);
  const wasThere = await isThere();
  if (wasThere && task.taskStatus === SENT) return;
  // Before it is read: whatever is saved from here on takes that back.
  await mark(wasThere ? RESENT : SENT);
  const body = await read().catch(async (problem) => {
    await mark(task.taskStatus);
    throw problem;
  });
  try {
    await ask({ url: addresses[kind], by: 'post', body });
  } catch (problem) {
    if (!(problem instanceof Refusal)) throw problem;
    const hasArrived = !wasThere && (await isThere());
    if (hasArrived) return;
    if (problem.isNo && hasArrived === false) await mark(IN_PROGRESS);
    throw new TaskRefusal(problem.message, problem.body);
  }
}

/**
 * The server has the task: nothing of it stays, unless something was saved since it was sent. What another user has
 * found there is still to be sent.
 */
export async function clearAway(
  kind: TaskKind,
  key: string,
  signature: string | null | undefined,
  owner = ownCode(),
) {
  await forgetTask(kind, key);
  if ((await rowOf(kind, key, owner))?.taskStatus === IN_PROGRESS) return;
  await store.deleteTableWhereTaskCode(key, kind, owner);
  await sql.run('DELETE FROM DRCSentSignature WHERE localRoot = ?', [signature ?? '']);
}

interface Sending {
  kind: TaskKind;
  /** The task's local key. */
  key: string;
  /** What is sent, when it differs from the record of the store. */
  bodyOf?: (record: any) => object;
  progress?: (text: string) => void;
  /** One of several that go one after the other: it stays if it no longer waits when its turn comes. */
  isInTurn?: boolean;
}

/** A page that was left does not end the sending. */
const underWay = new Running();
const nameOf = (kind: TaskKind, key: string, owner: string) => `${owner} ${kind}${key}`;

/** What is entered for a task on its way, or before its turn, would go with it, though the server never gets it. */
export const isUnderWay = (kind: TaskKind, key: string, owner = ownCode()) =>
  underWay.has(nameOf(kind, key, owner));

/**
 * Sends a saved task: first the pictures that the server lacks, then the signature, then the record that names them.
 * Only what the server has accepted leaves the phone. It can be interrupted anywhere and called again.
 */
export function submitTask(sending: Sending) {
  const isSameUser = rememberUser();
  const send = () => submit(sending, isSameUser);
  return underWay.once(nameOf(sending.kind, sending.key, ownCode()), () =>
    sending.isInTurn ? inTurn('inspections to send', send) : send(),
  );
}

/** Whoever looks at the flat again gets its pictures by these codes: the server does not know those of the phone. */
const withReferences = ({ spaceLayoutList, ...record }: Record<string, any>) => ({
  ...record,
  spaceLayoutList: spaceLayoutList?.map((entry: any) => ({
    ...entry,
    imglist: entry.imglist.map((picture: any) => ({ ...picture, fileCode: picture.fileRoot })),
  })),
});

async function submit({ kind, key, bodyOf, progress, isInTurn }: Sending, isSameUser: () => boolean) {
  const checkUser = () => {
    if (!isSameUser()) throw new SessionEnded('The inspector has signed out');
  };
  checkUser();
  const owner = ownCode();
  await store.dbInit();
  try {
    if (isInTurn && !(await rowOf(kind, key))?.awaitForUpdate) throw new Error('The task was taken back');
    const { taskCode, customerSignRoot: signature }: Record<string, any> = await dataOf[kind](key);
    if (kind === CHECK) await uploadPictures(key, taskCode, progress ?? (() => {}));
    const customerSignRoot = await uploadSignature(signature, taskCode);
    // What lies under the same key may be the work of whoever has signed in meanwhile.
    checkUser();
    await deliver(kind, key, async () => {
      const record = withReferences({ ...(await dataOf[kind](key)), customerSignRoot });
      return bodyOf ? bodyOf(record) : record;
    });
    // A phone that is too full for this clears it away when it gets the next list.
    await clearAway(kind, key, signature, owner).catch(reportError);
  } finally {
    store.dbClose();
  }
}

/** Puts the sending off: the task waits under "待上传". */
export async function postpone(kind: TaskKind, key: string) {
  const [table] = tablesOf[kind];
  await sql.run(`UPDATE ${table} SET awaitForUpdate = 1 WHERE ${OF_TASK}`, [key, ownCode()]);
  eventBus.emit('updateListForCR');
}
