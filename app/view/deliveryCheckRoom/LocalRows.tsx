import { BaseComponent } from '@app/components/base';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import type { ReactElement } from 'react';

interface LocalRowsProps<T> {
  /** Rejects when the rows could not be read. */
  read: () => Promise<readonly T[]>;
  keyOf: (row: T) => string;
  renderItem: (row: { item: T; index: number }) => ReactElement;
  header?: ReactElement;
}

interface LocalRowsState<T> {
  rows: readonly T[];
  refreshState: number;
}

/** Rows that the phone keeps. `reload` reads them again. */
export class LocalRows<T> extends BaseComponent<LocalRowsProps<T>, LocalRowsState<T>> {
  state: LocalRowsState<T> = { rows: [], refreshState: REFRESH_STATE.Ready };

  componentDidMount() {
    this.reload();
  }

  reload = async () => {
    this.setState({ refreshState: REFRESH_STATE.HeaderRefreshing });
    const rows = await this.props.read().catch(() => undefined);
    if (this.life.isOver) return;
    if (rows) this.setState({ rows, refreshState: REFRESH_STATE.Idle });
    else this.setState({ refreshState: REFRESH_STATE.Failure });
  };

  render() {
    const { rows, refreshState } = this.state;
    const { keyOf, renderItem, header } = this.props;
    return (
      <PullRefreshList
        data={rows}
        keyExtractor={keyOf}
        renderItem={renderItem}
        refreshState={refreshState}
        onHeaderRefresh={this.reload}
        ListHeaderComponent={rows.length ? header : undefined}
        EmptyComponent={<EmptyDataView message="暂无数据" />}
        FailureComponent={<NetworkErrorView errMessage="系统正在开小差，请稍候再试" onRetry={this.reload} />}
      />
    );
  }
}
