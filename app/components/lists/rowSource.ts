/** Rows of a row-source list. A screen clones it with its rows; the source itself never changes. */
export class RowSource<T = any> {
  constructor(readonly rows: readonly T[] = []) {}

  cloneWithRows<R>(rows: readonly R[] | null | undefined): RowSource<R> {
    return new RowSource([...(rows ?? [])]);
  }
}

/** The empty source that screens clone. */
export const ds = new RowSource();
