import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { TaskMessage, TaskMessages } from '../../tasks';
import { CommentRow } from './CommentRow';

interface CommentPagesProps {
  taskCode: string;
  /** 0 everything, 1 comments alone. */
  type: 0 | 1;
  onCounts: (counts: Partial<Pick<TaskMessages, 'allCount' | 'commentCount'>>) => void;
}

const PAGE_SIZE = 10;
/** Of each type: when there is nothing, and when it could not be loaded. */
const emptyTexts = [
  ['暂无消息', '请下拉刷新全部消息'],
  ['暂无评论', '请下拉刷新评论'],
];

/** What was said about a task, page by page. */
export class CommentPages extends BasePage<'', CommentPagesProps, { isFailed: boolean }> {
  state = { isFailed: false };
  private messages = this.pagedRows<TaskMessage, TaskMessages>({
    url: () => TaskManageApi.getMessageList,
    pageSize: PAGE_SIZE,
    body: (page) => ({
      pageIndex: page.pageIndex,
      pageSize: PAGE_SIZE,
      code: this.props.taskCode,
      type: this.props.type,
    }),
    rowsOf: ({ list }) => list,
    keyOf: ({ code }) => code,
    isLast: (counts, page, { pageIndex }) => {
      const all = this.props.type ? counts.commentCount : counts.allCount;
      return page.length < PAGE_SIZE || pageIndex * PAGE_SIZE >= all;
    },
    failsWith: this.RefreshState.Failure,
    arrived: (found) => this.props.onCounts({ allCount: found?.allCount, commentCount: found?.commentCount }),
  });

  componentDidMount() {
    this.reload();
  }

  reload = () => this.messages.reload();

  get rows() {
    return this.messages.rows;
  }

  private renderEmptyView = () => {
    const [nothing, failed] = emptyTexts[this.props.type];
    return (
      <View style={styles.empty}>
        <Image source={pictureFile('taskManage/empty.png')} style={styles.picture} />
        <Text style={styles.note}>{this.state.isFailed ? failed : nothing}</Text>
      </View>
    );
  };

  render() {
    return this.renderFlatList<TaskMessage>({
      ...this.messages.list,
      renderItem: ({ item }) => <CommentRow message={item} />,
      ItemSeparatorComponent: <DividerLine />,
      renderEmptyView: this.renderEmptyView,
      onEndRefreshing: (end) => this.setState({ isFailed: end === this.RefreshState.Failure }),
    });
  }
}

const styles = StyleSheet.create({
  empty: { paddingVertical: 40, alignItems: 'center', gap: 12 },
  picture: { width: 180, height: 126, resizeMode: 'contain' },
  note: { fontSize: 14, color: color.textSecondary },
});
