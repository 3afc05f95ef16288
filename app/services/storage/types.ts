/** The key/value store. Every operation rejects instead of throwing; a missing record rejects a read. */
export interface StorageUtil {
  setKeyValue(key: string, data: unknown): Promise<unknown>;
  setKeyIdValue(key: string, id: string, data: unknown): Promise<unknown>;
  getValue<T = any>(key: string, id?: string | null): Promise<T>;
  removeKey(key: string, id?: string | null): Promise<unknown>;
  /**
   * Reads and writes a record in one step, so that two tabs cannot undo each other's change. `undefined` stands for no
   * record, and the value that `change` was given leaves it as it is. Answers what is stored then.
   */
  changeValue<T = any>(key: string, change: (stored: T | undefined) => T | undefined): Promise<T | undefined>;
  clearMap(key: string): Promise<unknown>;
  /** The record of the signed-in user; rejects when nobody is signed in. */
  setPersonalValue(key: string, data: unknown): Promise<unknown>;
  getPersonalValue<T = any>(key: string): Promise<T>;
  /** `changeValue` for the record of the signed-in user. */
  changePersonalValue<T = any>(
    key: string,
    change: (stored: T | undefined) => T | undefined,
  ): Promise<T | undefined>;
  removePersonalValue(key: string): Promise<unknown>;
  /** Keys of the signed-in user's records that begin so. */
  personalKeys(start: string): Promise<string[]>;
  /** All records, whoever's they are, each as its JSON text. */
  readTexts(): Promise<string[]>;
  multiRemoveStorageItem(keys: string[], callback?: (errors?: unknown) => void): void;
}

export type StoreCallback = (error: any, result: any) => void;

export interface StorageCallbacks {
  getValue(key: string, id: string | null, callback?: StoreCallback): void;
  setKeyValue(key: string, data: unknown, callback?: StoreCallback): void;
  removeKey(key: string, id: string | null, callback?: StoreCallback): void;
  clearMap(key: string, callback?: StoreCallback): void;
}
