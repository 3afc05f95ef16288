import { RefreshState } from '@app/components/lists';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type MessageRecord, pagingTime, withPage } from '../records';
import { MessageListPage, type MessageListParams } from './MessageListPage';
import { MessageSummaryCard } from './MessageSummaryCard';

export interface PagedMessageParams extends MessageListParams {
  /** Receives the number of rows after each further page. */
  setSMN?: (count: number) => void;
}

interface State {
  dataMessage: MessageRecord[];
}

/** Messages of any type, one summary row each, loaded page by page. */
export abstract class PagedMessagePage<P extends PagedMessageParams> extends MessageListPage<
  'message',
  P,
  State
> {
  state: State = { dataMessage: [] };
  private pageIndex = 1;
  private userCode = globals.userInfo?.id ?? '';
  private stay?: string;
  private latest = 0;

  protected abstract url: string;
  protected title = '消息';
  /** Fields beside those that choose the page. */
  protected filters: Record<string, unknown> = {};
  protected rightButton?: ReactNode;
  /** A failed page takes the rows away. */
  protected emptiesOnFailure = false;

  componentDidMount() {
    super.componentDidMount();
    this.stay = host.Tracking.beginDuration(trackEventNames.Track_MessagePage);
  }

  componentWillUnmount() {
    super.componentWillUnmount();
    host.Tracking.endDuration(this.stay);
  }

  protected loadFirst = () => {
    this.pageIndex = 1;
    this.load();
  };

  private loadNext = () => {
    this.pageIndex += 1;
    this.load();
  };

  protected load() {
    const { pageIndex, userCode } = this;
    const last = this.state.dataMessage.at(-1);
    const from = pageIndex > 1 && last ? { createTime: pagingTime(last.createTime) } : {};
    this.latest += 1;
    const asked = this.latest;
    const isLate = () => this.unmounted || asked !== this.latest;
    this.loading?.show();
    this.request.sendGet({
      url: this.url,
      body: { pageIndex, userCode, ...from, ...this.filters },
      success: ({ message: page }) => {
        if (!isLate()) this.take(page, pageIndex);
      },
      error: () => {
        if (!isLate()) this.fail();
      },
    });
  }

  private take(page: MessageRecord[] | null, pageIndex: number) {
    if (!Array.isArray(page)) return this.fail();
    this.loading?.hide();
    const dataMessage = pageIndex === 1 ? page : withPage(this.state.dataMessage, page);
    this.setState({ dataMessage });
    if (pageIndex > 1) (this.props as PagedMessageParams).setSMN?.(dataMessage.length);
    this.listView?.endRefreshing(page.length ? RefreshState.Success : RefreshState.NoMoreData);
  }

  private fail() {
    this.loading?.hide();
    if (this.emptiesOnFailure) this.setState({ dataMessage: [] });
    this.listView?.endRefreshing(RefreshState.Error);
  }

  private renderRow = ({ item }: { item: MessageRecord }) => <MessageSummaryCard message={item} />;

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.title,
          leftButton: this.renderLeftButton({ onPress: this.goBack }),
          rightButton: this.rightButton,
        })}
        {this.renderFlatList<MessageRecord>({
          data: this.state.dataMessage,
          renderItem: this.renderRow,
          onHeaderRefresh: this.loadFirst,
          onFooterRefresh: this.loadNext,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
