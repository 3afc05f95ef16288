export { EmptyDataView } from './EmptyDataView';
export { LoadMoreFooter } from './LoadMoreFooter';
export { NetworkErrorView } from './NetworkErrorView';
export { RefreshFlatList, type RefreshFlatListProps } from './RefreshFlatList';
export type { RefreshList } from './RefreshList';
export { RefreshListView, type RefreshListViewProps } from './RefreshListView';
export { RefreshState, type RefreshStateName } from './refreshState';
export { ds, RowSource } from './rowSource';
export { TextButton } from './TextButton';
