import { DayWatch } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { View } from 'react-native';
import { PostsPage } from '../post/PostsPage';
import { type CirclePost, type CirclePosts, OWN, userTypeOf } from '../records';
import { AddButton } from '../widgets/AddButton';
import { PLAIN, REASON } from '../widgets/DeleteModal';

export interface CircleListProps {
  moduleName: 'enterpriseCircle';
  /** "资讯" within the information tab. */
  type?: string;
  /** True while a page is on its way: the information tab holds its channels still. */
  _hasTouch?: (isLoading: boolean) => void;
}

interface CircleFeedListProps extends CircleListProps {
  /** Asks with the question of this kind; the answer comes to `deleteClick`. */
  showDeleteModal: (type: number) => void;
}

const SIZE = 10;

/** What the feed began with when it was last seen, and by whom: it is there at once until the newest have come. */
let known: { owner?: string; posts: readonly CirclePost[] } = { posts: [] };
const present = () => globals.userInfo?.open_id;

/** All posts, newest first. */
export class CircleFeedList extends PostsPage<CircleFeedListProps> {
  private chosen?: CirclePost;
  private isAdmin = false;

  protected posts = this.postRows<CirclePosts>({
    url: () => this.apis.getActives,
    size: SIZE,
    rowsOf: (found) => found?.data,
    asking: (isAsking) => this.props._hasTouch?.(isAsking),
    arrived: (found, posts, isFirst) => {
      if (!isFirst) return;
      this.isAdmin = !!found?.isAdmin;
      known = { owner: present(), posts };
    },
  });

  constructor(props: CircleFeedListProps) {
    super(props);
    if (known.owner === present()) this.posts.rows = known.posts;
  }

  componentDidMount() {
    this.reload();
  }

  componentWillUnmount() {
    this.props._hasTouch?.(false);
    // With what was liked or deleted since.
    if (known.owner === present()) known.posts = this.posts.rows.slice(0, SIZE);
  }

  protected reload = () => {
    eventBus.emit('refreshButtonCardNum');
    this.posts.reload();
  };

  protected typeStr = () => this.props.type;
  protected userTypeOf = ({ creator }: CirclePost) => userTypeOf(creator, this.isAdmin);

  protected deletePost = (post: CirclePost) => {
    this.chosen = post;
    this.props.showDeleteModal(this.userTypeOf(post) === OWN ? PLAIN : REASON);
  };

  /** The question was answered with yes. */
  deleteClick = (type: number, reason: string) => {
    const id = this.chosen?.id;
    if (!id) return;
    this.chosen = undefined;
    const isAdmin = type !== PLAIN;
    this.submit({
      url: this.apis.deleteActive,
      by: 'post',
      body: { id, isAdmin, Cause: isAdmin ? reason : '' },
      accepted: () => eventBus.emit('circlePostGone', id),
      done: this.refreshList,
      perhapsDone: this.refreshList,
    });
  };

  private publish = () => this.router.jumpToPage('publishDynamic', { refreshCallback: this.showNewest });

  render() {
    return (
      <View style={{ flex: 1 }}>
        {this.renderPosts()}
        <AddButton label="发布动态" onPress={this.publish} />
        <DayWatch onChange={this.showNewest} />
        {this.renderLoading()}
      </View>
    );
  }
}
