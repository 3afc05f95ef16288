/*
 * Supplies the shared body of the paged message lists: requests, rendering, read marks and the
 * measuring of the visit. Subclasses give the address and may set the title, extra request fields
 * and a right button. The base class calls load once the page has slid in, and subclasses may call
 * it again to start over.
 */
import { RefreshState } from '@app/components/lists';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type MessageRecord, pagingTime, withRead } from '../records';
import { MessageListPage, type MessageListParams } from './MessageListPage';
import { MessageSummaryCard } from './MessageSummaryCard';

export interface PagedMessageParams extends MessageListParams {
  /** Receives the number of rows after each further page. */
  setSMN?: (count: number) => void;
}

/** Messages of any type, one summary row each, loaded page by page. */
export abstract class PagedMessagePage<P extends PagedMessageParams> extends MessageListPage<'message', P> {
  /**
   * Read once when the page is created; without a user it is an empty string.
   */
  private userCode = globals.userInfo?.id ?? '';
  private stay?: string;

  protected abstract url: string;
  protected title = '消息';
  /** Fields beside those that choose the page. */
  protected filters: Record<string, unknown> = {};
  protected rightButton?: ReactNode;

  private messages = this.pagedRows<MessageRecord>({
    // The address is read at request time, because a subclass sets its fields only after this
    // initializer has run. Read here directly, it would still be undefined.
    url: () => this.url,
    isBare: true,
    // Filters come last and would win over a paging field of the same name.
    body: ({ pageIndex, last }) => ({
      pageIndex,
      userCode: this.userCode,
      ...(last && { createTime: pagingTime(last.createTime) }),
      ...this.filters,
    }),
    // Only an empty page ends this list; a short one does not.
    isLast: (_, page) => !page.length,
    keyOf: ({ code }) => code || undefined,
    failsWith: RefreshState.Error,
    // The count is that of all rows so far. The first page is not reported, so the first call
    // comes with page two.
    arrived: (_, rows, isFirst) => {
      if (!isFirst) (this.props as PagedMessageParams).setSMN?.(rows.length);
    },
  });

  componentDidMount() {
    super.componentDidMount();
    this.hear('messageRead', (code) => this.messages.change((rows) => withRead(rows, code)));
    // The handle is kept because the unmount has to end this same measurement.
    this.stay = host.Tracking.beginDuration(trackEventNames.Track_MessagePage);
  }

  componentWillUnmount() {
    host.Tracking.endDuration(this.stay);
  }

  protected load() {
    this.messages.reload();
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
          ...this.messages.list,
          renderItem: this.renderRow,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
