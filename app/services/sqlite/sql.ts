import { insertion, type SqlCallback, type SqlRow, type SqlStep, sqliteHelper } from '.';
import { ask } from './engine';

const answer = <T>(start: (callback: SqlCallback) => void) =>
  new Promise<T>((done, failed) =>
    start((ok, result) => (ok ? done(result) : failed(new Error(String(result))))),
  );

let holders = 0;

/** The database for callers that wait for one statement after the other. */
export const sql = {
  open: () => answer<unknown>((callback) => sqliteHelper.openDatabase(callback)),
  /** Opens it, and keeps it open until everybody who holds it has let it go. */
  async hold() {
    // Counted at once: whoever lets go meanwhile would close it under the newcomer.
    holders += 1;
    try {
      await sql.open();
    } catch (error) {
      holders -= 1;
      throw error;
    }
  },
  letGo() {
    holders -= 1;
    if (!holders) sqliteHelper.closeDatabase();
  },
  /** Keeps it open for work that goes on when its page has been left. */
  async during<T>(work: () => Promise<T>): Promise<T> {
    await sql.hold();
    try {
      return await work();
    } finally {
      sql.letGo();
    }
  },
  rows: <Row = SqlRow>(statement: string, values: unknown[] = []) =>
    answer<Row[]>((callback) => sqliteHelper.selectData(statement, values, callback)),
  run: (statement: string, values: unknown[] = []) =>
    answer<unknown>((callback) => sqliteHelper.executeSql(statement, values, callback)),
  insert: (table: string, record: Record<string, unknown>) =>
    answer<unknown>((callback) => sqliteHelper.insertData(table, record, callback)),
  /** All of them take effect, or none. */
  runAsOne: (steps: readonly SqlStep[]) =>
    answer<unknown>((callback) => sqliteHelper.runAsOne(steps, callback)),
  insertion,
  /** Every row of the database, each table as its JSON text. The user is not told when it cannot be opened. */
  async readTexts(): Promise<string[]> {
    await ask({ name: 'open' });
    return sql.during(async () => {
      const tables = await sql.rows<{ name: string }>("SELECT name FROM sqlite_master WHERE type = 'table'");
      return Promise.all(
        tables.map(async ({ name }) => JSON.stringify(await sql.rows(`SELECT * FROM "${name}"`))),
      );
    });
  },
};
