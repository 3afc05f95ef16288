import { Component, type ReactElement } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

export const RefreshState = {
  Success: 'Success',
  Refreshing: 'Refreshing',
  NoMoreData: 'NoMoreData',
  Failure: 'Failure',
  None: 'None',
  Error: 'Error',
} as const;
export type RefreshStateName = keyof typeof RefreshState;

export interface RefreshFlatListProps<T = any> extends Partial<FlatListProps<T>> {
  onHeaderRefresh?: () => void;
  onFooterRefresh?: () => void;
  errorMessage?: string;
  ref?: any;
}
export interface RefreshListViewProps {
  dataSource?: any;
  renderRow?: (row: any, sectionId?: any, rowId?: any) => ReactElement | null;
  ref?: any;
  [prop: string]: any;
}

export class RefreshFlatList extends Component<RefreshFlatListProps> {
  startHeaderRefreshing() {
    this.props.onHeaderRefresh?.();
  }
  endRefreshing(_state: RefreshStateName) {}
  render() {
    return <FlatList {...(this.props as any)} />;
  }
}
export class RefreshListView extends RefreshFlatList {}
