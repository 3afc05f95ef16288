import { BasePage } from '@app/components/base';
import type { ScrollEvent } from '@app/components/kit/PullScrollView';
import type { RefreshFlatListProps } from '@app/components/lists';
import { ChannelRow } from '@app/components/widgets/ChannelRow';
import { appStrings } from '@app/services/strings';
import type { ReactElement } from 'react';
import { type ChannelItem, channelKinds, markOf } from './channels';
import { ReadMarkList } from './ReadMarkList';

interface ChannelListProps {
  /** Kind of the channel. */
  className: string;
  /** Its name, which its details have as their title. */
  tabLabel: string;
  onScroll: (offset: number) => void;
  /** Stops or allows the swipe between channels. */
  hasTouch?: (isLocked: boolean) => void;
}

/** The rows of a channel, newest first. */
export class ChannelNewsList extends BasePage<'main', ChannelListProps> {
  private marks = new ReadMarkList(this.props.className);
  protected items = this.rowsOfChannel();

  protected rowsOfChannel() {
    const { url = '', type, time = 'created' } = channelKinds[this.props.className] ?? {};
    return this.pagedRows<ChannelItem>({
      url: () => url,
      body: ({ last }) => ({ ...(type && { type }), ...(last && { date: last[time] }) }),
      isLast: (_, page) => !page.length,
      keyOf: markOf,
      failsWith: this.RefreshState.Error,
    });
  }

  componentDidMount() {
    this.items.reload();
  }

  /** The tab draws itself anew with each change of channel. */
  shouldComponentUpdate({ tabLabel }: ChannelListProps) {
    return tabLabel !== this.props.tabLabel;
  }

  refreshAndToStart = () => this.items.reloadFromTop();

  /** Also when a page of the old rows is on its way. */
  beginAnew = () => this.items.restart();

  protected get isKnown() {
    return !!channelKinds[this.props.className];
  }

  private loadFirst = async () => {
    if (!this.isKnown) {
      this.toast(appStrings().pleaseUpdate);
      return this.items.fill([]);
    }
    await this.marks.load();
    if (!this.life.isOver) this.items.list.onHeaderRefresh();
  };

  protected openItem(item: ChannelItem) {
    const { className, tabLabel: title } = this.props;
    const { webId, listId, id } = item;
    const type = channelKinds[className]?.dispatch;
    if (type)
      this.router.jumpToPage('importDispatchDetails', { title, detailData: { webId, listId, id, type } });
    else this.router.jumpToPage('reportDetails', { title, data: item });
  }

  protected press = (item: ChannelItem) => {
    const mark = markOf(item);
    if (!this.marks.has(mark)) {
      this.marks.add(mark);
      this.forceUpdate();
    }
    this.openItem(item);
  };

  protected isRead = (item: ChannelItem) => this.marks.has(markOf(item));

  protected renderItem = ({ item }: { item: ChannelItem }): ReactElement => {
    const { title, source } = item;
    const time = item[channelKinds[this.props.className]?.time ?? 'created'];
    return (
      <ChannelRow
        item={item}
        title={title}
        source={source}
        time={time}
        isRead={this.isRead(item)}
        onPress={this.press}
      />
    );
  };

  private onScroll = ({ nativeEvent }: ScrollEvent) => this.props.onScroll(nativeEvent.contentOffset.y);

  /** What this kind of list has beside its rows. */
  protected more(): RefreshFlatListProps<ChannelItem> {
    return { usualRowHeight: 92 };
  }

  render() {
    return this.renderFlatList<ChannelItem>({
      ...this.items.list,
      renderItem: this.renderItem,
      onHeaderRefresh: this.loadFirst,
      onScroll: this.onScroll,
      onEndReachedThreshold: 3,
      ...this.more(),
    });
  }
}
