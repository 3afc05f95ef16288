import { appStyles, color } from '@app/services/theme';
import type { ReactNode, RefAttributes } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollableTabView, type ScrollableTabViewProps } from '../kit/ScrollableTabView';
import { DefaultTabBar, ScrollableTabBar } from '../kit/tabBars';
import {
  PagedRows,
  type PagesOptions,
  RefreshFlatList,
  type RefreshFlatListProps,
  type RefreshList,
  RefreshListView,
  type RefreshListViewProps,
  RefreshState,
} from '../lists';
import { Loaded, type LoadedOptions } from '../records/Loaded';
import { TipsPopup } from '../tips';
import { PlainPage } from './PlainPage';
import { stylesOf } from './pageStyles';

/**
 * Base class of every screen. The module name selects the page's texts and addresses, so a misspelt key does not
 * compile: `class RoomListPage extends BasePage<'bookMeeting', RoomListParams, RoomListState>`. Only a scene hands the
 * name over: a row or a tab that extends this class needs it as its property `moduleName`, or names its table itself.
 */
export class BasePage<M extends string = '', P = {}, S = {}> extends PlainPage<M, P, S> {
  /** There while the view of `renderTips` is mounted. */
  tips?: TipsPopup;
  /** The page's list, unless the caller of `renderFlatList` keeps it by a `ref` of its own. */
  listView?: RefreshList<any>;

  renderTips = () => <TipsPopup ref={this.keepTips} isOverlayClickClose={false} />;

  renderListView = <T,>(props: RefreshListViewProps<T> & RefAttributes<RefreshListView<T>> = {}) => {
    if (props.renderRow) return <RefreshListView<T> ref={this.keepList} {...props} />;
    this.toast('参数有误');
  };

  renderFlatList = <T,>(props: RefreshFlatListProps<T> & RefAttributes<RefreshFlatList<T>> = {}) => {
    if (props.renderItem) return <RefreshFlatList<T> ref={this.keepList} {...props} />;
    this.toast('参数有误');
  };

  /** The rows of a list that comes page by page: `private rooms = this.pagedRows<Room>({ url: () => ... })`. */
  protected pagedRows<T, D = any>(options: PagesOptions<T, D>): PagedRows<T, D> {
    const rows = new PagedRows<T, D>(
      {
        fetch: (question) => this.fetch(question),
        redraw: this.drawAnew,
        tell: this.toast,
      },
      options,
    );
    this.hear('perhapsSaved', rows.renew);
    return rows;
  }

  /** One thing that is asked for and shown: `private room = this.loaded<Room>({ url: () => ... })`. */
  protected loaded<T, D = T>(options: LoadedOptions<T, D>): Loaded<T, D> {
    const { life } = this;
    const thing = new Loaded<T, D>(
      {
        busily: (task, busy) => this.busily(task, busy),
        redraw: this.drawAnew,
        tell: this.toast,
        get isOver() {
          return life.isOver;
        },
      },
      options,
    );
    this.hear('perhapsSaved', thing.renew);
    return thing;
  }

  private drawAnew = () => this.life.isOver || this.forceUpdate();

  renderScrollableTabView = (
    tabs: ReactNode[] = [],
    props: ScrollableTabViewProps & RefAttributes<ScrollableTabView> = {},
  ) => {
    const TabBar = tabs.length > 3 ? ScrollableTabBar : DefaultTabBar;
    return (
      <ScrollableTabView
        {...props}
        renderTabBar={(bar) => <TabBar {...bar} />}
        tabBarStyle={styles.tabBar}
        tabBarTextStyle={{ textAlign: 'center' }}
        tabBarTabStyle={{ alignItems: 'center', marginHorizontal: 2 }}
        tabBarInactiveTextColor={color.textSecondary}
        tabBarActiveTextColor={color.primary}
        tabBarUnderlineStyle={styles.tabBarUnderline}
      >
        {tabs}
      </ScrollableTabView>
    );
  };

  RefreshState = RefreshState;
  styles = stylesOf(this.scene.name);

  private keepTips = (tips: TipsPopup | null) => {
    this.tips = tips ?? undefined;
  };
  private keepList = (list: RefreshList<any> | null) => {
    this.listView = list ?? undefined;
  };
}

const styles = StyleSheet.create({
  tabBar: {
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  tabBarUnderline: { backgroundColor: color.primary, height: 2 },
});
