import { apisOf, type ModuleApis } from '@app/services/api';
import { services } from '@app/services/registry';
import type { SceneProps } from '@app/services/sceneRouter/types';
import type { TokenRecord } from '@app/services/session/types';
import { appStrings, type ModuleStrings, stringsOf } from '@app/services/strings';
import { appStyles } from '@app/services/theme';
import type { ReactNode, RefAttributes } from 'react';
import { ScrollableTabView, type ScrollableTabViewProps } from '../kit/ScrollableTabView';
import { DefaultTabBar, ScrollableTabBar } from '../kit/tabBars';
import {
  RefreshFlatList,
  type RefreshFlatListProps,
  type RefreshList,
  RefreshListView,
  type RefreshListViewProps,
  RefreshState,
} from '../lists';
import { TipsPopup } from '../tips';
import { BaseComponent } from './BaseComponent';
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
  tips?: TipsPopup;
  /** The page's list, unless the caller of `renderFlatList` keeps it by a `ref` of its own. */
  listView?: RefreshList<any>;

  private get scene() {
    return this.props as Partial<SceneProps>;
  }

  setLoginUserInfo = (token: TokenRecord): Promise<boolean> => services.session.saveLoginUserInfo(token);

  renderTips = () => <TipsPopup ref={this.keepTips} isOverlayClickClose={false} />;

  renderListView = <T,>(props: RefreshListViewProps<T> & RefAttributes<RefreshListView<T>> = {}) => {
    if (props.renderRow) return <RefreshListView<T> ref={this.keepList} {...props} />;
    this.toast('参数有误');
  };

  renderFlatList = <T,>(props: RefreshFlatListProps<T> & RefAttributes<RefreshFlatList<T>> = {}) => {
    if (props.renderItem) return <RefreshFlatList<T> ref={this.keepList} {...props} />;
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

  constructor(props: PageProps<P>) {
    super(props);
    this.transformStrings();
  }

  /** Texts that are kept as keys are looked up in the phone's language. */
  transformStrings() {
    const strings: Record<string, any> = this.strings;
    for (const key of Object.keys(strings.zh ?? {})) strings[key] = multilingual.t(key);
  }

  private keepTips = (tips: TipsPopup | null) => {
    this.tips = tips ?? undefined;
  };
  private keepList = (list: RefreshList<any> | null) => {
    this.listView = list ?? undefined;
  };
}
