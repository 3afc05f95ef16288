/*
 * Shows one post with its comments or likes and carries out what the user does with them: liking,
 * forwarding, commenting, replying and deleting. One request brings the post and both lists, and
 * its answer is merged into what is already on screen. Changes travel over the event bus and the
 * refresh callback, so other views can follow, and the page itself listens for changes of its
 * post. After a deletion or a new comment the page loads again instead of editing its lists; only
 * the like of a comment is shown before the server has agreed.
 */
import { BasePage } from '@app/components/base';
import { NetworkErrorView, RefreshState } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import type { Change } from '@app/services/request/ask';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWished, likePost, withLike } from '../post/likePost';
import {
  type CircleComment,
  type CircleLike,
  type CirclePost,
  type CirclePostDetail,
  type CircleReceivedItem,
  type CircleReply,
  OTHER,
  OWN,
  userTypeOf,
} from '../records';
import { circlePage } from '../widgets/circlePage';
import { DeleteModal, PLAIN, REASON } from '../widgets/DeleteModal';
import { CircleCommentRow, CircleLikeRow, type ReplyTarget } from './CircleCommentRow';
import { CommentTools } from './CommentTools';
import { COMMENTS, DynamicDetailsHead, LIKES } from './DynamicDetailsHead';

interface DynamicDetailsParams {
  item: CirclePost | CircleReceivedItem;
  /** "资讯" within the information tab. */
  typeStr?: string;
  /** Something was changed here. */
  refreshCallback?: () => void;
}

interface State {
  /** Absent until it is known: of what the user has received, only the comment or the like is. */
  post?: CirclePost;
  comments: readonly CircleComment[];
  likes: readonly CircleLike[];
  /** The user administers the post. */
  isAdmin: boolean;
  tab: number;
  /** Why there are no comments yet, in the server's words. */
  refused?: string;
}

type Row = CircleComment | CircleLike;

/**
 * A like has no id of its own, so its creator serves as the key. This relies on one person
 * appearing no more than once among the likes.
 */
const keyOf = (row: Row) => ('id' in row ? row.id : row.creator);

/**
 * Either field is enough to recognise a received item.
 */
const isReceived = (item: CirclePost | CircleReceivedItem): item is CircleReceivedItem =>
  'aContent' in item || 'aCreatorName' in item;

/**
 * Drops fields that are undefined, because spreading them would wipe out known values. { content:
 * "江边", imgs: undefined } becomes { content: "江边" }; a null stays.
 */
const known = <T extends object>(record: T) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as Partial<T>;

/** What each answer brings anew; all else of a post stays as it was published. */
const newestOf = (detail: CirclePostDetail) => {
  const { creatorName, creator, content, imgs, commentTotal, likeTotal, myIsLike } = detail;
  return known({ creatorName, creator, content, imgs, commentTotal, likeTotal, myIsLike });
};

/** A post with its comments and likes. */
export class DynamicDetailsPage extends BasePage<'enterpriseCircle', DynamicDetailsParams, State> {
  /**
   * The `content` and `creator` of a received item belong to the comment or the like. Taking it as
   * the post would show the wrong text until the answer comes, so the post stays absent.
   */
  state: State = {
    post: isReceived(this.props.item) ? undefined : this.props.item,
    comments: [],
    likes: [],
    isAdmin: false,
    tab: COMMENTS,
  };
  private id = this.props.item.id;
  private modal = createRef<DeleteModal>();
  private tools = createRef<CommentTools>();
  /** The user's own comment is on its way back, to be brought into sight. */
  private hasSaid = false;
  /**
   * Set by the first successful answer and never reset. It decides whether a later failure takes
   * the place of the list or is only told in passing.
   */
  private isLoaded = false;

  componentDidMount() {
    this.hear('circlePostChanged', (change) => {
      // A change is merged only into a post that is already known; a partial change must not pass
      // for a whole post.
      if (change.id === this.id) this.setState(({ post }) => ({ post: post && { ...post, ...change } }));
    });
    // The first load goes through the refresh of the list, so it takes the same path as one
    // started by the user. The listener is registered before it.
    this.listView?.startHeaderRefreshing();
  }

  /**
   * A refresh of the list goes back to the comments, whereas `_FetchData` alone leaves the tab as
   * it is, which suits a reload after a like or a deletion.
   */
  private _onRequestList = () => {
    this.tabBarClick(COMMENTS);
    this._FetchData();
  };

  private _FetchData = () =>
    this.fetch<CirclePostDetail>({
      url: this.apis.getActiveDetail,
      body: { id: this.id },
      take: (detail = {}) => {
        // What remains after the lists and the admin flag are taken out are the fields of the
        // post.
        const { comments = [], liks: likes = [], isAdmin = false, ...post } = detail;
        const { topics, circles, forwards } = this.props.item;
        // A post on screen wins over the answer, apart from the fields in `newestOf`. For a
        // received item only its topics, circles and forwards are carried over. With { id: "p2",
        // commentTotal: 1 } on screen and an answer with a total of 3, the result has 3 and gains
        // the fields it lacked.
        const shown = this.state.post ?? known({ topics, circles, forwards });
        const told = { id: this.id, ...newestOf(detail) };
        const newest = 'likeTotal' in told ? asWished(told) : told;
        // Compares with the comments still in the state, so it has to run before `setState`
        // replaces them.
        const isNew = ({ id }: CircleComment) => !this.state.comments.some((each) => each.id === id);
        const said = comments.findIndex((each) => userTypeOf(each.creator) === OWN && isNew(each));
        this.isLoaded = true;
        const found = { post: { ...post, ...shown, ...newest }, comments, likes, isAdmin };
        // Scrolling waits for the callback of `setState`, when the new rows have been rendered. An
        // index of 0 is a valid find; -1 means that there is no new comment of the user.
        this.setState({ ...found, refused: undefined }, () => {
          if (this.hasSaid && said >= 0)
            this.listView?.onGetRefs()?.scrollToIndex({ index: said, viewPosition: 0.5 });
          // Reset even if nothing was found, or a later refresh would make the list jump.
          this.hasSaid = false;
        });
        // The id is part of what is sent, as listeners use it to find their post. This page hears
        // it too and merges the same values once more.
        eventBus.emit('circlePostChanged', newest);
        this.listView?.endRefreshing(RefreshState.NoMoreData);
      },
      failed: (text, { body, isTold }) => {
        // With a post on screen and a body in the failure, the list ends as a normal one and keeps
        // its head. Otherwise it goes into its error state.
        const isKept = body && this.state.post;
        // Before the first success the server's words stand where the comments would be, with a
        // way to retry. Later the loaded comments stay and the text appears as a toast.
        if (!this.isLoaded && isKept) this.setState({ refused: text });
        else if (isTold) this.toast(text);
        this.listView?.endRefreshing(isKept ? RefreshState.NoMoreData : RefreshState.Error);
      },
    });

  private tabBarClick = (tab: number) => this.setState({ tab });

  /** Others hear of what was done here. */
  private tellChange = () => {
    eventBus.emit('requestMinedata');
    this.props.refreshCallback?.();
  };

  /**
   * The work name makes a second tap during the request count for nothing. The callback runs even
   * if the page has been left meanwhile, but the reload only while it is still there.
   */
  private zaiClick = () =>
    this.busily(
      async () => {
        const { post } = this.state;
        if (!post || !(await likePost(post))) return;
        this.props.refreshCallback?.();
        if (!this.life.isOver) this._FetchData();
      },
      { work: 'like', loading: false },
    );

  private zhuanClick = () => {
    const { refreshCallback } = this.props;
    const { post } = this.state;
    if (post)
      this.router.jumpToPage('forwardingDynamic', {
        item: post,
        refreshCallback: () => refreshCallback?.(),
      });
  };

  /**
   * The kind of dialog is set before it is shown. Asking without the admin flag means that
   * administrators delete their own posts without a reason, and only those of others with one.
   */
  private navDeleteClick = () => {
    const modal = this.modal.current;
    if (userTypeOf(this.state.post?.creator) === OWN)
      modal?.setDeleteType(PLAIN, '温馨提示', '确认删除此动态 ？');
    else modal?.setDeleteType(REASON, '删除原因', '请输入删除原因 ？');
    modal?.show();
  };

  /**
   * The kind comes back from the dialog and decides what is sent: PLAIN gives an empty Cause, the
   * other kind gives `isAdmin: true` and the reason typed.
   */
  private deleteClick = (type: number, reason: string) => {
    const isAdmin = type !== PLAIN;
    this.deleteDynamic({ id: this.id, isAdmin, Cause: isAdmin ? reason : '' });
  };

  private deleteDynamic(body: { id: string; isAdmin: boolean; Cause: string }) {
    this.submit({
      url: this.apis.deleteActive,
      by: 'post',
      body,
      // Others are told to drop the post before the page closes. After a refusal the page stays
      // open.
      accepted: () => {
        eventBus.emit('circlePostGone', body.id);
        this.tellChange();
      },
      done: () => this.router.jumpPop(),
    });
  }

  private replyComment = (target: ReplyTarget) => this.tools.current?.replyComment(target);

  /**
   * Others are told first, as they need to know even if this page is gone. `hasSaid` has to be set
   * before the load, whose answer reads it.
   */
  private said = () => {
    this.tellChange();
    if (this.life.isOver) return;
    this.hasSaid = true;
    this._onRequestList();
  };

  private likeComment = (comment: CircleComment) => {
    const { id, myIsLike = false } = comment;
    // Busy is counted for each comment by its id, so a second tap on the same one is ignored while
    // another comment can still be liked.
    if (this.life.isBusyWith(id)) return;
    // Finds the comment by id in the current state and not through the object that was tapped,
    // which a reload may have replaced.
    const show = (isLiked: boolean) =>
      this.setState(({ comments }) => ({
        comments: comments.map((each) => (each.id === id ? withLike(each, isLiked) : each)),
      }));
    // The heart changes at once. If the request fails or isn't taken, the former value is put
    // back.
    show(!myIsLike);
    this.submit({
      url: this.apis.myLike,
      by: 'post',
      body: { RelationID: id, ValidStatus: !myIsLike },
      work: id,
      loading: false,
      // The comments may have come anew meanwhile.
      done: (isTaken) => show(isTaken ? !myIsLike : myIsLike),
      failed: () => show(myIsLike),
    });
  };

  /**
   * Serves comments and replies alike: `at` is the position of the reply within its comment, and
   * is absent for the comment itself. The reply is picked before the question is asked, so a
   * reload while the dialog is open can't shift the position to another one.
   */
  private deleteCommentClick = async (comment: CircleComment, at?: number) => {
    const reply = at === undefined ? undefined : comment.replys?.[at];
    const title = (reply ?? comment).content;
    if (!(await this.confirmed('确认删除此评论？', { title }))) return;
    if (reply) this.deleteReply(reply);
    else this.deleteComment({ aid: this.id, cid: comment.id });
  };

  private deleteComment = (body: { aid: string; cid: string }) =>
    this.takeOut({ url: this.apis.deleteComment, by: 'get', body });

  private deleteReply({ id: ID, aid: AID, cid: CID, viewName, content, validStatus }: CircleReply) {
    const body = { ID, AID, CID, ViewName: viewName, Content: content, ValidStatus: validStatus };
    this.takeOut({ url: this.apis.deleteReply, by: 'post', body });
  }

  /**
   * The lists aren't touched here; the entry disappears with the next answer, which also brings
   * the new totals.
   */
  private takeOut(question: Change) {
    this.submit({ ...question, accepted: this.tellChange, done: this._FetchData });
  }

  private renderRow = ({ item }: { item: Row }) => {
    // Comments have an id and likes don't, which is the same distinction that `keyOf` makes.
    if (!('id' in item)) return <CircleLikeRow item={item} />;
    const { isAdmin } = this.state;
    return (
      <CircleCommentRow
        item={item}
        isAdmin={isAdmin}
        deleteType={userTypeOf(item.creator, isAdmin)}
        replyComment={this.replyComment}
        deleteCallback={this.deleteCommentClick}
        deleteReplyCallback={this.deleteCommentClick}
        zaiClick={this.likeComment}
      />
    );
  };

  private renderRefusal = () => (
    <NetworkErrorView
      errMessage={this.state.refused}
      onRetry={() => this.listView?.startHeaderRefreshing()}
      style={styles.refusal}
    />
  );

  render() {
    const { post, comments, likes, isAdmin, tab, refused } = this.state;
    // Offered to the author and to an administrator, and not before the post is known, since its
    // creator decides.
    const mayDelete = post && userTypeOf(post.creator, isAdmin) !== OTHER;
    return (
      <View style={circlePage}>
        {this.renderNavBar({
          title: '岚峰圈',
          titleStyle: { fontWeight: 'bold' },
          rightButton: mayDelete
            ? this.renderRightButton({ title: '删除', onPress: this.navDeleteClick })
            : undefined,
        })}
        {this.renderFlatList<Row>({
          data: tab === LIKES ? likes : comments,
          keyExtractor: keyOf,
          renderItem: this.renderRow,
          ListHeaderComponent: post ? (
            <DynamicDetailsHead
              details
              item={post}
              type={this.props.typeStr}
              tab={tab}
              tabBarClick={this.tabBarClick}
            />
          ) : null,
          onHeaderRefresh: this._onRequestList,
          errorMessage: tab === LIKES ? '还没有收到赞' : '还没有评论',
          emptyTStyle: styles.empty,
          renderEmptyView: refused === undefined ? undefined : this.renderRefusal,
        })}
        <CommentTools
          ref={this.tools}
          postId={this.id}
          comments={comments}
          isLiked={!!post?.myIsLike}
          onForward={this.zhuanClick}
          onLike={this.zaiClick}
          onSaid={this.said}
        />
        <DeleteModal ref={this.modal} chooseClick={this.deleteClick} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  empty: { height: 200, marginBottom: 100 },
  refusal: { minHeight: 300 },
});
