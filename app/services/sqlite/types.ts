export type SqlRow = Record<string, any>;

/** The rows of a result: a list of records keyed by column name, that also answers by position. */
export interface SqlRows extends Array<SqlRow> {
  item(index: number): SqlRow;
  raw(): SqlRow[];
}

/** Rows for a read, the empty text for any other success, the engine's message for a failure. */
export type SqlCallback<Result = any> = (ok: boolean, result: Result) => void;

/** Values of the app's data are bound to the statement's placeholders, never written into its text. */
export interface SqlOperation {
  (statement: string, values: unknown[], callback?: SqlCallback): void;
  (statement: string, callback?: SqlCallback): void;
}

export type SqlStep = readonly [statement: string, values?: readonly unknown[]];

export interface SqliteHelper {
  openDatabase(callback?: SqlCallback): void;
  closeDatabase(callback?: SqlCallback): void;
  deleteDatabase(callback?: SqlCallback): void;
  executeSql: SqlOperation;
  selectData: SqlOperation;
  createTable: SqlOperation;
  updateData: SqlOperation;
  deleteData: SqlOperation;
  deleteTable(table: string, callback?: SqlCallback): void;
  selectTable(table: string, callback?: SqlCallback): void;
  insertData(table: string, record: Record<string, unknown>, callback?: SqlCallback): void;
  deleteAllDataFromTable(table: string, callback?: SqlCallback): void;
  /**
   * All statements take effect, or none: for rows that belong together, such as those that replace others. By single
   * calls a full phone or a restart between them would lose the old rows without the new. `insertion` makes a step.
   */
  runAsOne(steps: readonly SqlStep[], callback?: SqlCallback): void;
}
