import sqlite3InitModule, {
  type Database,
  type SAHPoolUtil,
  type Sqlite3Static,
} from '@sqlite.org/sqlite-wasm';
import { rest } from '../tools/rest';

interface Statement {
  statement: string;
  values: any[];
}
export type EngineCall =
  | { name: 'prepare' | 'open' | 'close' | 'remove' }
  | ({ name: 'run' } & Statement)
  /** All of them take effect, or none. */
  | { name: 'runAsOne'; steps: Statement[] };
export type EngineAnswer = { result: any } | { failure: string };

const FILE = '/Test.db';
/** After a reload the former page holds the file for a moment. */
const PATIENCE = 2000;

let sqlite3: Sqlite3Static;
let pool: SAHPoolUtil | undefined;
let database: Database | undefined;
let letGo = () => {};

/** The file serves one tab at a time, so its tab holds a lock for as long as the database is open. */
const takeFile = () =>
  new Promise<void>((taken, failed) => {
    const hold = () =>
      new Promise<void>((resolve) => {
        letGo = resolve;
        taken();
      });
    navigator.locks.request(`sqlite${FILE}`, { signal: AbortSignal.timeout(PATIENCE) }, hold).catch(() => {
      failed(new Error('离线数据库正在另一个标签页中使用，请关闭该标签页后重试'));
    });
  });

async function openPool(): Promise<SAHPoolUtil> {
  if (pool) return pool.unpauseVfs();
  // Its code may not have come: the next call fetches it again.
  sqlite3 ??= await sqlite3InitModule().catch(() => {
    throw new Error('离线数据库加载失败，请检查网络后重试');
  });
  // Without the first switch a failed start would delete the database; the second allows another try.
  const options = { name: 'offline', preserveOnInitFailure: true, forceReinitIfPreviouslyFailed: true };
  const until = Date.now() + PATIENCE;
  for (;;) {
    try {
      return await sqlite3.installOpfsSAHPoolVfs(options);
    } catch (error) {
      if (Date.now() > until) throw error;
      await rest(100);
    }
  }
}

async function open() {
  if (database) return;
  if (!isSecureContext) throw new Error('离线数据库需要通过 HTTPS 打开本应用');
  const keepsFiles =
    !!navigator.storage?.getDirectory && 'createSyncAccessHandle' in FileSystemFileHandle.prototype;
  if (!keepsFiles || !globalThis.WebAssembly) throw new Error('当前浏览器不支持离线数据库');
  // Safari and Firefox refuse this in a private window.
  await navigator.storage.getDirectory().catch(() => {
    throw new Error('无痕浏览时无法使用离线数据库，请用普通窗口打开');
  });
  await takeFile();
  try {
    pool = await openPool();
    database = new pool.OpfsSAHPoolDb(FILE);
    database.exec('PRAGMA locking_mode = exclusive');
  } catch (error: any) {
    close();
    const isFull = error?.name === 'QuotaExceededError';
    throw isFull ? new Error('手机存储空间不足，离线数据库无法打开') : error;
  }
}

function close() {
  try {
    database?.close();
    database = undefined;
    pool?.pauseVfs();
  } finally {
    letGo();
  }
}

/** The first opening takes several times as long as those after it. The file stays free for other tabs. */
async function prepare() {
  if (database) return;
  await open();
  close();
}

async function remove() {
  await open();
  try {
    database?.close();
    pool?.unlink(FILE);
  } finally {
    close();
  }
}

const failure = (error: any): EngineAnswer => ({ failure: String(error?.message ?? error) });

const inTransaction = () => database && !sqlite3.capi.sqlite3_get_autocommit(database);

const select = (open: Database, { statement, values }: Statement) =>
  open.selectObjects(statement, values.length ? values : undefined);

function runAsOne(open: Database, steps: Statement[]) {
  open.exec('SAVEPOINT steps');
  try {
    for (const step of steps) select(open, step);
    open.exec('RELEASE steps');
  } catch (error) {
    // A full disk ends the transaction by itself.
    if (inTransaction()) open.exec('ROLLBACK TO steps; RELEASE steps');
    throw error;
  }
}

function run(call: EngineCall): EngineAnswer {
  if (call.name !== 'run' && call.name !== 'runAsOne') throw new Error(call.name);
  if (!database) return failure('数据库未打开');
  try {
    return { result: call.name === 'run' ? select(database, call) : runAsOne(database, call.steps) };
  } catch (error) {
    return failure(error);
  }
}

/**
 * Each transaction waits for the disk, so statements that have come together share one. None is answered before
 * it has ended; when it fails, every statement runs by itself and has its own outcome.
 */
function runTogether(calls: EngineCall[]): EngineAnswer[] {
  if (!database || inTransaction()) return calls.map(run);
  try {
    database.exec('BEGIN');
    const answers = calls.map((call) => {
      const answer = run(call);
      if (!inTransaction()) throw new Error('rolled back');
      return answer;
    });
    database.exec('COMMIT');
    return answers;
  } catch {
    if (inTransaction()) database.exec('ROLLBACK');
    return calls.map(run);
  }
}

const mayShare = (call: EngineCall) =>
  call.name === 'runAsOne' ||
  (call.name === 'run' && /^\s*(select|insert|replace|update|delete|create|drop)\b/i.test(call.statement));

async function runAlone(call: EngineCall): Promise<EngineAnswer> {
  if (call.name === 'run' || call.name === 'runAsOne') return run(call);
  try {
    await { prepare, open, close, remove }[call.name]();
    return { result: '' };
  } catch (error) {
    return failure(error);
  }
}

self.onmessage = async ({ data }: MessageEvent<EngineCall[]>) => {
  const answers: EngineAnswer[] = [];
  while (answers.length < data.length) {
    const rest = data.slice(answers.length);
    const end = rest.findIndex((call) => !mayShare(call));
    if (end === 0) answers.push(await runAlone(rest[0]));
    else answers.push(...runTogether(end < 0 ? rest : rest.slice(0, end)));
  }
  postMessage(answers);
};
