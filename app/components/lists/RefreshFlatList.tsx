import type { FlatListProps } from '../kit/FlatList';
import { RefreshList, type RefreshListProps, type RowsOf } from './RefreshList';

export interface RefreshFlatListProps<T = any> extends RefreshListProps<T> {
  data?: FlatListProps<T>['data'];
  renderItem?: FlatListProps<T>['renderItem'];
  /** Text of the empty view. */
  errorMessage?: string;
}

/** Refreshable list over an array of rows. */
export class RefreshFlatList<T = any> extends RefreshList<RefreshFlatListProps<T>, T> {
  protected rowsOf({ data, renderItem, errorMessage }: RefreshFlatListProps<T>): RowsOf<T> {
    return { rows: data ?? [], renderItem: renderItem!, emptyText: errorMessage, footerPadding: 20 };
  }
}
