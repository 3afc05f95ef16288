/*
 * Loads one record for each module type and shows them as summary rows, with the capital projects
 * folded into one. The folded records are kept outside the component, and a tap on their row comes
 * back as an event that puts them in the list's place. The next successful load brings the folded
 * view back. Read events have to reach both sets of rows.
 */
import { RefreshState } from '@app/components/lists';
import { MessageApi } from '@app/services/api/MessageApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { shallowEqual } from 'fast-equals';
import { View } from 'react-native';
import { type MessageRecord, withRead } from '../records';
import { foldCapital } from './foldCapital';
import { MessageListPage, type MessageListParams } from './MessageListPage';
import { MessageSummaryCard } from './MessageSummaryCard';

interface State {
  dataMessage: MessageRecord[];
  /** Nothing has arrived yet. */
  loading: boolean;
}

/** The capital projects of the last load, for a tap on the row that stands for them. */
let capitalRows: MessageRecord[] = [];

/** The latest message of each module type. */
export class OldMessagePage extends MessageListPage<'main', MessageListParams, State> {
  state: State = { dataMessage: [], loading: true };

  componentDidMount() {
    super.componentDidMount();
    // The event is passed on over the bus instead of reloading here, so other lists that hear
    // RefreshMessage reload as well.
    this.hear('RefreshRouterContainer', () => eventBus.emit('RefreshMessage'));
    this.hear('RefreshMergeMessageData', () => this.showRows(capitalRows));
    this.hear('RefreshMessage', this.reload);
    // The hidden capital rows are marked too, otherwise they would still look new when they are
    // opened.
    this.hear('messageRead', (code) => {
      capitalRows = withRead(capitalRows, code);
      this.setState(({ dataMessage }) => ({ dataMessage: withRead(dataMessage, code) }));
    });
  }

  componentDidUpdate(previous: Readonly<MessageListParams>) {
    // Each setState ends up here as well. Without the comparison every finished load would start
    // the next one.
    if (!shallowEqual(previous, this.props)) this.reload();
  }

  private reload = () => {
    if (globals.userInfo) this.load();
  };

  protected load() {
    this.fetch<MessageRecord[]>({
      url: MessageApi.getMessageModelType,
      loading: true,
      take: (records) => {
        // An answer that is not an array is handled like a failed request, so foldCapital never
        // iterates over it.
        if (!Array.isArray(records)) return this.failed();
        const { rows, capital } = foldCapital(records);
        capitalRows = capital;
        this.showRows(rows);
      },
      failed: this.failed,
    });
  }

  private failed = () =>
    this.setState({ loading: false }, () => this.listView?.endRefreshing(RefreshState.Error));

  /**
   * The list is not rendered during the first load, so it is told of the result only after the
   * state has been applied. No rows at all are reported as the end of the data.
   */
  private showRows(dataMessage: MessageRecord[]) {
    const state = dataMessage.length ? RefreshState.Success : RefreshState.NoMoreData;
    this.setState({ dataMessage, loading: false }, () => this.listView?.endRefreshing(state));
  }

  private renderRow = ({ item }: { item: MessageRecord }) => <MessageSummaryCard message={item} />;

  /** There is one page only. */
  private endFooter = () => this.listView?.endRefreshing(RefreshState.Success);

  render() {
    const { dataMessage, loading } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '消息' })}
        {!loading &&
          this.renderFlatList<MessageRecord>({
            data: dataMessage,
            renderItem: this.renderRow,
            onHeaderRefresh: this.reload,
            onFooterRefresh: this.endFooter,
          })}
        {this.renderLoading()}
      </View>
    );
  }
}
