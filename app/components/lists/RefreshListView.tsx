import type { ReactNode } from 'react';
import { RefreshList, type RefreshListProps, type RowsOf } from './RefreshList';
import type { RowSource } from './rowSource';

export interface RefreshListViewProps<T = any> extends RefreshListProps<T> {
  dataSource?: RowSource<T>;
  renderRow?: (row: T, sectionId: string, rowId: number) => ReactNode;
  /** Text of the empty view. */
  emptyMessage?: string;
}

/** Refreshable list over a row source. */
export class RefreshListView<T = any> extends RefreshList<RefreshListViewProps<T>, T> {
  protected rowsOf({ dataSource, renderRow, emptyMessage }: RefreshListViewProps<T>): RowsOf<T> {
    return {
      rows: dataSource?.rows ?? [],
      renderItem: ({ item, index }) => renderRow?.(item, 's1', index),
      emptyText: emptyMessage,
      footerPadding: 10,
    };
  }
}
