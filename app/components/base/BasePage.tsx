import { apisOf, type ModuleApis } from '@app/services/api';
import { services } from '@app/services/registry';
import type { SceneProps } from '@app/services/sceneRouter/types';
import type { TokenRecord } from '@app/services/session/types';
import { appStrings, type ModuleStrings, stringsOf } from '@app/services/strings';
import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ScrollableTabView, type ScrollableTabViewProps } from '../kit/ScrollableTabView';
import { DefaultTabBar, ScrollableTabBar } from '../kit/tabBars';
import { BaseComponent } from './BaseComponent';
import {
  RefreshFlatList,
  type RefreshFlatListProps,
  RefreshListView,
  type RefreshListViewProps,
  RefreshState,
} from './lists';
import { multilingual } from './multilingual';
import { navBarUtils } from './navBar';
import { stylesOf } from './pageStyles';
import { getIntegralData, manageIntegralData } from './points';

/** Properties of a page: what its scene gives it, under the parameters of the jump that opened it. */
export type PageProps<P> = Omit<Partial<SceneProps>, keyof P> & P;

/**
 * Base class of every screen. The module name selects the page's texts and addresses, so a misspelt key does not
 * compile: `class RoomListPage extends BasePage<'bookMeeting', RoomListParams, RoomListState>`.
 */
export class BasePage<M extends string = '', P = {}, S = {}> extends BaseComponent<PageProps<P>, S> {
  /** There while the view of `renderTips` is mounted. */
  tips?: any;
  /** The page's list, unless the caller of `renderFlatList` keeps it by a `ref` of its own. */
  listView?: RefreshFlatList;

  private get scene() {
    return this.props as Partial<SceneProps>;
  }

  setLoginUserInfo = (token: TokenRecord): Promise<boolean> => services.session.saveLoginUserInfo(token);

  renderListView = (props: RefreshListViewProps = {}) => {
    if (props.renderRow) return <RefreshListView ref={this.keepList} {...props} />;
    this.toast('参数有误');
  };

  renderFlatList = <T,>(props: RefreshFlatListProps<T> = {}) => {
    if (props.renderItem) return <RefreshFlatList ref={this.keepList} {...(props as RefreshFlatListProps)} />;
    this.toast('参数有误');
  };

  renderScrollableTabView = (tabs: ReactNode[] = [], props: ScrollableTabViewProps = {}) => {
    const { color, cssSize } = appStyles;
    const TabBar = tabs.length > 3 ? ScrollableTabBar : DefaultTabBar;
    return (
      <ScrollableTabView
        {...props}
        renderTabBar={(bar) => <TabBar {...bar} />}
        tabBarStyle={{
          backgroundColor: color.container,
          borderBottomWidth: cssSize.minSize,
          borderBottomColor: color.divider,
        }}
        tabBarTextStyle={{ textAlign: 'center' }}
        tabBarTabStyle={{ alignItems: 'center', marginHorizontal: 2 }}
        tabBarInactiveTextColor={color.textSecondary}
        tabBarActiveTextColor={color.primary}
        tabBarUnderlineStyle={{ backgroundColor: color.primary, height: 2 }}
      >
        {tabs}
      </ScrollableTabView>
    );
  };

  renderNavBar = navBarUtils.renderNavBar;
  renderLeftButton = navBarUtils.renderLeftButton;
  renderRightButton = navBarUtils.renderRightButton;
  renderRightButton2 = navBarUtils.renderRightButton2;
  getIntegralData = getIntegralData;
  manageIntegralData = manageIntegralData;
  RefreshState = RefreshState;

  strings: ModuleStrings<M> = stringsOf(this.scene.moduleName as M);
  multilingual = Object.assign(multilingual, { translations: appStrings() });
  apis: ModuleApis<M> = apisOf(this.scene.moduleName as M);
  styles = stylesOf(this.scene.name);
  color = appStyles.color;

  private keepList = (list: RefreshFlatList | null) => {
    this.listView = list ?? undefined;
  };
}
