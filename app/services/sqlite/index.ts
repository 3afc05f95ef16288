import { publicToast } from '../toast';
import { ask } from './engine';
import type { SqlCallback, SqliteHelper, SqlOperation, SqlRow, SqlRows, SqlStep } from './types';

export type * from './types';

class Rows extends Array<SqlRow> implements SqlRows {
  static get [Symbol.species]() {
    return Array;
  }
  item(index: number) {
    return this[index];
  }
  raw() {
    return [...this];
  }
}

/** Set by the first opening and kept: a statement that comes before it has no database to speak of. */
let handleTaken = false;
/** The opening that holds, under way or done. */
let opened: Promise<void> | undefined;

const nothing = () => '';
const asRows = (rows: SqlRow[]) => Rows.from(rows);

function report<T>(answer: Promise<T>, callback?: SqlCallback, result: (value: T) => unknown = nothing) {
  answer.then(
    (value) => callback?.(true, result(value)),
    (error) => callback?.(false, error.message),
  );
}

/** What a statement can bind. A missing value counts as NULL, a record as its JSON text. */
function bindable(value: unknown) {
  if (typeof value === 'boolean') return Number(value);
  return /string|number|bigint/.test(typeof value) ? value : value === null ? null : JSON.stringify(value);
}

const bound = ([statement, values = []]: SqlStep) => ({
  statement,
  values: values.map((value) => bindable(value) ?? null),
});

function execute<T>(send: () => Promise<T>, callback?: SqlCallback, result?: (value: T) => unknown) {
  if (handleTaken) report(send(), callback, result);
  else callback?.(false, '数据库不存在');
}

const run = (
  statement: string,
  values: readonly unknown[],
  callback?: SqlCallback,
  result?: (rows: SqlRow[]) => unknown,
) => execute(async () => ask({ name: 'run', ...bound([statement, values]) }), callback, result);

function operation(result?: (rows: SqlRow[]) => unknown): SqlOperation {
  return (statement: string, values?: unknown[] | SqlCallback, callback?: SqlCallback) => {
    if (typeof values === 'function') run(statement, [], values, result);
    else run(statement, values ?? [], callback, result);
  };
}

const quoted = (name: string) => `"${name.replaceAll('"', '""')}"`;

/** The insert of one row that has the record's fields. */
export function insertion(table: string, record: Record<string, unknown>): SqlStep {
  const columns = Object.keys(record).map(quoted);
  const places = columns.map(() => '?');
  const statement = `INSERT INTO ${quoted(table)} (${columns}) VALUES (${places})`;
  return [statement, Object.values(record)];
}

/** The one gateway to the app's one database. Statements run in the order in which they are issued. */
export const sqliteHelper: SqliteHelper = {
  openDatabase(callback) {
    handleTaken = true;
    if (!opened) {
      const opening = ask({ name: 'open' });
      opened = opening;
      opening.catch((error) => {
        if (opened === opening) opened = undefined;
        // Screens that work offline do not open without it, and say nothing of it.
        publicToast.showMessage(error.message, 3);
      });
    }
    report(opened, callback);
  },
  closeDatabase(callback) {
    if (!handleTaken) {
      callback?.(false, 'Do not found DataBase');
      return;
    }
    opened = undefined;
    report(ask({ name: 'close' }), callback);
  },
  deleteDatabase(callback) {
    opened = undefined;
    report(ask({ name: 'remove' }), callback);
  },
  executeSql: operation(asRows),
  selectData: operation(asRows),
  createTable: operation(),
  updateData: operation(),
  deleteData: operation(),
  deleteTable: (table, callback) => run(`DROP TABLE IF EXISTS ${quoted(table)}`, [], callback),
  selectTable: (table, callback) => run(`SELECT * FROM ${quoted(table)}`, [], callback, asRows),
  deleteAllDataFromTable: (table, callback) => run(`DELETE FROM ${quoted(table)}`, [], callback),
  insertData(table, record, callback) {
    const [statement, values = []] = insertion(table, record);
    run(statement, values, callback);
  },
  runAsOne: (steps, callback) =>
    execute(async () => ask({ name: 'runAsOne', steps: steps.map(bound) }), callback),
};
