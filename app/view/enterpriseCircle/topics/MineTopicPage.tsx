import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { TopicRow } from '../home/TopicRow';
import type { CircleTopic } from '../records';
import { circlePage } from '../widgets/circlePage';
import { cursorPages } from '../widgets/cursorPages';

/** The topics that the user has created. */
export class MineTopicPage extends BasePage<'enterpriseCircle', { typeStr?: string }> {
  private topics = this.pagedRows(
    cursorPages<CircleTopic>({
      url: () => this.apis.getMyTopics,
      size: 10,
      hasNoTime: true,
      failed: ({ isTold, message }) => isTold && this.toast(message),
    }),
  );

  componentDidMount() {
    this.topics.reload();
  }

  private renderTopic = ({ item }: { item: CircleTopic }) => (
    <TopicRow item={item} type={this.props.typeStr} refreshCallback={this.topics.reload} />
  );

  render() {
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: '我的话题', titleStyle: { fontWeight: 'bold' } })}
        {this.renderFlatList<CircleTopic>({
          ...this.topics.list,
          renderItem: this.renderTopic,
          usualRowHeight: 118,
          errorMessage: '暂无话题',
        })}
      </View>
    );
  }
}
