import { HeadedPostsPage } from '../post/HeadedPostsPage';
import { photoPage } from '../post/media';
import { type CirclePost, type CircleTag, type CircleTopic, OTHER, OWN, userTypeOf } from '../records';
import { AddButton } from '../widgets/AddButton';
import { TopicDetailsHead } from './TopicDetailsHead';

interface TopicDetailsParams {
  /** Of a post's tag and of a message only the `id` is known. */
  data: CircleTopic & Partial<CircleTag>;
}

interface TopicDetail {
  topic?: CircleTopic;
  actives?: CirclePost[];
  /** The user administers the topics. */
  isAdmin?: boolean;
}

/** A topic with the posts under it. */
export class TopicDetailsPage extends HeadedPostsPage<TopicDetailsParams> {
  protected heading = '话题详情';
  private topic?: CircleTopic;
  private isAdmin = false;

  protected posts = this.postRows<TopicDetail>({
    url: () => this.apis.getTopicDetail,
    wanted: () => ({ id: this.props.data.id }),
    rowsOf: (detail) => detail?.actives,
    arrived: (detail) => {
      // The last page may come as nothing.
      this.topic = detail?.topic ?? this.topic;
      this.isAdmin = detail?.isAdmin ?? this.isAdmin;
      this.forceUpdate();
    },
    failed: this.tell,
  });

  private getUserMessage = () => userTypeOf(this.props.data.creator, this.isAdmin);

  protected deeds(): Record<string, () => void> {
    if (this.getUserMessage() === OTHER) return {};
    return { 删除话题: this.askToRemove, 编辑话题: this.edit };
  }

  protected removal = () => ({
    url: this.apis.deleteTopic,
    id: this.props.data.id,
    isOwn: this.getUserMessage() === OWN,
    question: '确认删除此话题 ？',
    reason: ['删除原因', '请输入删除原因 ？'] as [string, string],
  });

  private edit = () => {
    const { topic } = this;
    if (topic) this.router.jumpToPage('publishTopic', { editor: true, topic, refreshCallback: this.changed });
  };

  private publish = () =>
    this.router.jumpToPage('publishDynamic', {
      topic: { ...this.topic, ...this.props.data },
      refreshCallback: this.reload,
    });

  protected renderHead() {
    const { topic } = this;
    return (
      topic && (
        <TopicDetailsHead
          topic={topic}
          openPicture={(key) => this.router.jumpToPage('seePhotoBrowser', photoPage([key]))}
        />
      )
    );
  }

  protected renderMore() {
    const bottom = this.props.typeStr === '资讯' ? 108 : 60;
    return this.topic?.validStatus && <AddButton label="发布动态" bottom={bottom} onPress={this.publish} />;
  }
}
