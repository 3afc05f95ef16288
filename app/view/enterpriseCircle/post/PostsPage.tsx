import { BasePage } from '@app/components/base';
import {
  type PagedRows,
  type PagesOptions,
  type RefreshFlatListProps,
  type RefreshList,
  RefreshState,
} from '@app/components/lists';
import type { CirclePost, UserType } from '../records';
import { cursorPages } from '../widgets/cursorPages';
import { asWished } from './likePost';
import { PostCard } from './PostCard';

/** So many screens ahead the next posts are asked for: a throw of the finger does not reach them. */
const AHEAD = 5;
const GLIDE = 1500;

/**
 * A page, or a part of one, that lists posts: `posts = this.postRows(cursorPages({ url }))`, drawn by
 * `this.renderPosts()`. What is liked, written or deleted elsewhere changes here, too, without a load.
 */
export abstract class PostsPage<P = {}, S = {}> extends BasePage<'enterpriseCircle', P, S> {
  protected abstract posts: PagedRows<CirclePost>;

  /** "资讯" within the information tab. */
  protected abstract typeStr(): string | undefined;
  /** Topics and circles of a post take the place of this page. */
  protected isDetails = false;
  /** What the user is to a post: its author and an administrator may delete it. */
  protected userTypeOf(_post: CirclePost): UserType | undefined {
    return undefined;
  }
  protected deletePost = (_post: CirclePost) => {};

  protected postRows<D>(options: Parameters<typeof cursorPages<CirclePost, D>>[0]): PagedRows<CirclePost, D> {
    const { rowsOf = (data: D) => data as readonly CirclePost[] } = options;
    const pages: PagesOptions<CirclePost, D> = cursorPages({
      ...options,
      rowsOf: (data) => {
        const posts = rowsOf(data);
        return Array.isArray(posts) ? posts.map(asWished) : posts;
      },
      // Asked for far ahead: who still reads loses nothing, and at the end it is asked for again.
      failsWith: (isFirst) => (isFirst || this.isAtEnd() ? RefreshState.Error : RefreshState.Failure),
    });
    this.hear('circlePostChanged', (change) =>
      this.changePosts((post) => (post.id === change.id ? { ...post, ...change } : post)),
    );
    this.hear('circlePostGone', (id) => this.changePosts((post) => (post.id === id ? undefined : post)));
    return this.pagedRows<CirclePost, D>(pages);
  }

  private changePosts(changed: (post: CirclePost) => CirclePost | undefined) {
    const after = this.posts.rows.map(changed);
    if (after.some((post, at) => post !== this.posts.rows[at]))
      this.posts.change(() => after.filter((post) => post !== undefined));
  }

  private keepBoth = (view: RefreshList<any> | null) => {
    this.listView = view ?? undefined;
    this.posts.list.ref(view);
  };

  private get scroller() {
    return this.listView?.onGetRefs()?.getScrollableNode();
  }

  private isAtEnd() {
    const node = this.scroller;
    return !!node && node.scrollHeight - node.clientHeight - node.scrollTop <= node.clientHeight / 10;
  }

  private scrolled = () => {
    if (this.listView?.footerState() === RefreshState.Failure && this.isAtEnd())
      this.listView.startFooterRefreshing();
  };

  /** Glides the last part of the way: the list leaps over longer ones. */
  backToTop = () => {
    const list = this.listView?.onGetRefs();
    if (list && list.getScrollableNode().scrollTop > GLIDE)
      list.scrollToOffset({ offset: GLIDE, animated: false });
    list?.scrollToIndex({ index: 0 });
  };

  /** Loads the list from its top. */
  protected reload = () => this.posts.reload();

  /** A page above has changed something. Who has scrolled down stays there, and has the change already. */
  protected refreshList = () => {
    const node = this.scroller;
    if (!node || node.scrollTop < node.clientHeight) this.reload();
  };

  /** Loads the list from its top, and goes there: what the user has published stands first. */
  protected showNewest = () => {
    this.backToTop();
    this.reload();
  };

  private showloading = () => this.loading?.show();
  private hideloading = () => this.loading?.hide();

  private renderPost = ({ item }: { item: CirclePost }) => (
    <PostCard
      item={item}
      type={this.typeStr()}
      details={this.isDetails}
      userType={this.userTypeOf(item)}
      deleteClick={this.deletePost}
      refreshList={this.refreshList}
      onForwarded={this.showNewest}
      showloading={this.showloading}
      hideloading={this.hideloading}
    />
  );

  protected renderPosts(more?: Partial<RefreshFlatListProps<CirclePost>>) {
    return this.renderFlatList<CirclePost>({
      ...this.posts.list,
      ref: this.keepBoth,
      renderItem: this.renderPost,
      usualRowHeight: 320,
      onEndReachedThreshold: AHEAD,
      onScroll: this.scrolled,
      ...more,
    });
  }
}
