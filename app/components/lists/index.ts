export { EmptyDataView } from './EmptyDataView';
export { LoadMoreFooter } from './LoadMoreFooter';
export { NetworkErrorView } from './NetworkErrorView';
export { PagedRows, type PagesOptions } from './pagedRows';
export { RefreshFlatList, type RefreshFlatListProps } from './RefreshFlatList';
export type { RefreshList } from './RefreshList';
export { RefreshListView, type RefreshListViewProps } from './RefreshListView';
export { RefreshState } from './refreshState';
export { ds, RowSource } from './rowSource';
