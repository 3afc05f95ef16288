import { BasePage } from '@app/components/base';
import type { LeavePage, LeaveRecord } from './records';
import { VacationCard } from './VacationCard';

/** The user's leaves, ten at a time. */
export abstract class LeaveList<P = {}, S = {}> extends BasePage<'vacation', P, S> {
  protected abstract address: string;
  protected abstract refusalText: string;
  protected filter: Record<string, string> = {};
  protected actions?: Parameters<typeof VacationCard>[0]['actions'];

  /** The server has answered, but with a no. */
  private isRefused = false;

  protected leaves = this.pagedRows<LeaveRecord, LeavePage>({
    url: () => this.address,
    pageSize: 10,
    body: ({ pageIndex, pageSize }) => ({ pageIndex, pageSize, ...this.filter }),
    rowsOf: (page) => page?.list,
    isLast: (page, _, { pageIndex, pageSize }) => pageIndex * pageSize >= (page?.count ?? 0),
    keyOf: ({ code }) => code,
    failed: ({ body }) => {
      this.isRefused = !!body;
      this.forceUpdate();
    },
  });

  componentDidMount() {
    this.leaves.reload();
  }

  private renderLeave = ({ item }: { item: LeaveRecord }) => (
    <VacationCard item={item} actions={this.actions} />
  );

  protected renderLeaves() {
    return this.renderFlatList<LeaveRecord>({
      ...this.leaves.list,
      renderItem: this.renderLeave,
      usualRowHeight: 130,
      loadsOnPress: '点击加载更多',
      hideFooter: true,
      errorText: this.isRefused ? this.refusalText : '系统错误',
    });
  }
}
