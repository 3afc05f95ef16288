import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CircleGlobalConfig, CircleTopic } from '../records';
import { AddButton } from '../widgets/AddButton';
import { cursorPages } from '../widgets/cursorPages';
import type { CircleListProps } from './CircleFeedList';
import { TopicRow } from './TopicRow';

interface Topics {
  data?: CircleTopic[];
  /** The user administers the topics. */
  isAdmin?: boolean;
}

/** All topics; who may, creates and orders them from here. */
export class TopicListView extends BasePage<'enterpriseCircle', CircleListProps, { isCreateTopic: boolean }> {
  state = { isCreateTopic: false };

  private topics = this.pagedRows(
    cursorPages<CircleTopic, Topics>({
      url: () => this.apis.getTopics,
      size: 30,
      rowsOf: (found) => found?.data,
      asking: (isAsking) => this.props._hasTouch?.(isAsking),
    }),
  );

  componentDidMount() {
    this.reload();
  }

  componentWillUnmount() {
    this.props._hasTouch?.(false);
  }

  private reload = () => {
    this.topics.reload();
    this.askForRights();
  };

  private pulled = () => {
    this.topics.list.onHeaderRefresh();
    this.askForRights();
  };

  private askForRights() {
    this.fetch<CircleGlobalConfig>({
      url: this.apis.getCircleGlobalConfig,
      take: (config) => config && this.setState({ isCreateTopic: !!config.isCreateTopic }),
      failed: () => {},
    });
  }

  private create = () =>
    this.router.jumpToPage('publishTopic', { editor: false, refreshCallback: this.reload });

  private order = () => this.router.jumpToPage('topicManagement', { refreshCallback: this.reload });

  private renderTopic = ({ item }: { item: CircleTopic }) => (
    <TopicRow item={item} type={this.props.type} refreshCallback={this.reload} />
  );

  render() {
    const { isAdmin } = this.topics.answer ?? {};
    return (
      <View style={{ flex: 1 }}>
        {this.renderFlatList<CircleTopic>({
          ...this.topics.list,
          onHeaderRefresh: this.pulled,
          renderItem: this.renderTopic,
          usualRowHeight: 118,
          ListHeaderComponent: isAdmin ? (
            <TouchableOpacity role="button" style={styles.order} onPress={this.order}>
              <Text style={styles.orderText}>话题顺序管理</Text>
            </TouchableOpacity>
          ) : null,
        })}
        {(isAdmin || this.state.isCreateTopic) && <AddButton label="创建话题" onPress={this.create} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  order: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  orderText: { fontSize: 14, lineHeight: 20, color: color.primary },
});
