import { BasePage } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { View } from 'react-native';
import type { CircleReceivedItem } from '../records';
import { circlePage } from '../widgets/circlePage';
import { cursorPages } from '../widgets/cursorPages';
import { CommentLikeRow } from './CommentLikeRow';

interface CommentsAndPraiseParams {
  title?: string;
  /** 0 comments and likes, 1 comments, 2 likes. */
  pageType: number;
  /** Takes away the word of them where it stood. */
  clearMessage?: () => void;
  /** A post that was opened from here has changed. */
  refresh?: () => void;
  typeStr?: string;
}

/** What others have said and liked of the user's posts. */
export class CommentsAndPraisePage extends BasePage<'enterpriseCircle', CommentsAndPraiseParams> {
  private received = this.pagedRows(
    cursorPages<CircleReceivedItem>({
      url: () => this.apis.myReceiveMsg,
      size: 10,
      hasNoTime: true,
      wanted: () => ({ type: this.props.pageType }),
      // A post is there once for each comment and like.
      keyOf: undefined,
      arrived: () => this.seen(),
    }),
  );

  componentDidMount() {
    this.received.reload();
    if (this.isAll) this.props.clearMessage?.();
  }

  private get isAll() {
    return Number(this.props.pageType) === 0;
  }

  /** The server has counted them as read. */
  private seen() {
    if (!this.isAll || !globals.userInfo) return;
    globals.userInfo = { ...globals.userInfo, circleCount: 0 };
    eventBus.emit('Refresh_CommonWork');
  }

  private open(item: CircleReceivedItem) {
    const { typeStr, refresh } = this.props;
    this.fetch<boolean>({
      url: this.apis.activeExists,
      body: { id: item.id },
      kind: 'open',
      loading: true,
      take: (exists) => {
        if (!exists) return this.toast('该动态已被作者或管理员删除');
        this.router.jumpToPage('dynamicDetails', { item, typeStr, refreshCallback: refresh });
      },
    });
  }

  private renderItem = ({ item }: { item: CircleReceivedItem }) => (
    <CommentLikeRow item={item} onPress={() => this.open(item)} />
  );

  render() {
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: this.props.title, titleStyle: { fontWeight: 'bold' } })}
        {this.renderFlatList<CircleReceivedItem>({
          ...this.received.list,
          renderItem: this.renderItem,
          usualRowHeight: 150,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
