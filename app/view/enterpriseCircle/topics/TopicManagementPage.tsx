import { BasePage } from '@app/components/base';
import { Sortable } from '@app/components/kit/Sortable';
import { ask } from '@app/services/request/ask';
import { View } from 'react-native';
import type { CircleTopic } from '../records';
import { circlePage } from '../widgets/circlePage';
import { cursorPages } from '../widgets/cursorPages';
import { TopicManagementRow } from './TopicManagementRow';

/** The pinned topics are one row of the list, in which they can be dragged. */
type Row = { id: string; pinned: readonly CircleTopic[] } | CircleTopic;

const PAGE = 10;

/** Pins topics to the head of their list, and puts the pinned ones in order. */
export class TopicManagementPage extends BasePage<'enterpriseCircle', { refreshCallback?: () => void }> {
  private topics = this.pagedRows(
    cursorPages<CircleTopic, { data?: CircleTopic[] }>({
      url: () => this.apis.getTopics,
      rowsOf: (found) => found?.data,
      isLast: (_, page) => page.length < PAGE,
      failsWith: undefined,
    }),
  );
  /** The order on the screen is another one than that on its way to the server. */
  private isOrdered = true;

  componentDidMount() {
    this.topics.reload();
  }

  private pin = ({ id, top }: CircleTopic) =>
    this.submit({
      url: this.apis.topTopic,
      by: 'get',
      body: { id, flag: top ? 0 : 1 },
      done: () => {
        this.props.refreshCallback?.();
        this.topics.reload();
      },
    });

  private get pinned() {
    return this.topics.rows.filter(({ top }) => top);
  }

  private sort = (_: string, ids: string[]) => {
    this.topics.change((rows) => {
      const pinned = ids.flatMap((id) => rows.filter((topic) => topic.id === id));
      return [...pinned, ...rows.filter((topic) => !pinned.includes(topic))];
    });
    this.isOrdered = false;
    void this.busily(this.saveOrder, { work: 'order', loading: false });
  };

  /** What is dragged meanwhile goes after it. */
  private saveOrder = async () => {
    while (!this.isOrdered) {
      this.isOrdered = true;
      await ask({ url: this.apis.sortTopTopic, by: 'post', body: this.pinned.map(({ id }) => id) });
    }
    this.props.refreshCallback?.();
  };

  private renderTopic = (item: CircleTopic) => (
    <TopicManagementRow key={item.id} item={item} pin={this.pin} />
  );

  private renderRow = ({ item }: { item: Row }) =>
    'pinned' in item ? (
      <Sortable
        byHandle
        data={item.pinned}
        keyOf={({ id }) => id}
        renderRow={({ item: topic }) => this.renderTopic(topic)}
        onRelease={this.sort}
      />
    ) : (
      this.renderTopic(item)
    );

  render() {
    const { pinned } = this;
    const others = this.topics.rows.filter(({ top }) => !top);
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: '话题管理', titleStyle: { fontWeight: 'bold' } })}
        {this.renderFlatList<Row>({
          ...this.topics.list,
          data: pinned.length ? [{ id: 'pinned', pinned }, ...others] : others,
          renderItem: this.renderRow,
          usualRowHeight: 48,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
