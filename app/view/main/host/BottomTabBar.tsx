import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { appStyles, color } from '@app/services/theme';
import { Component } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { TabBarModuleItem } from './globals';
import { moreItem, TabItem } from './TabItem';

const isFolder = (item: TabBarModuleItem) => Boolean(item.basicModule.ext?.startsWith('baibaoxiang'));
const tabKeyOf = (item: TabBarModuleItem) =>
  isFolder(item) ? item.basicModule.ext! : item.basicModule.keyValue;

/** A folder is told from the others by what it shows. */
function isSelectedTab(item: TabBarModuleItem, scene: string, params: Record<string, any>) {
  if (scene.replace(/^_/, '') !== tabKeyOf(item)) return false;
  return !isFolder(item) || params.keyValue === item.basicModule.keyValue;
}

interface BottomTabBarState {
  moduleColl: TabBarModuleItem[];
  /** The first tab is there: the icons of the others' turns follow. */
  isReady: boolean;
}

/** A tab shows itself before the bar fetches what is seen only later. */
const START = 1500;

/** The bar under the main tabs, as the server and the user have arranged it. */
export class BottomTabBar extends Component<object, BottomTabBarState> {
  state: BottomTabBarState = { moduleColl: globals.moduleColl ?? [], isReady: false };
  private subscriptions: Subscription[] = [];
  private timers = new Set<ReturnType<typeof setTimeout>>();

  componentDidMount() {
    this.timers.add(setTimeout(() => this.setState({ isReady: true }), START));
    const take = (moduleColl: TabBarModuleItem[] = []) => this.setState({ moduleColl });
    this.subscriptions = [
      eventBus.addListener('RefreshRouterTabbar', this.redraw),
      eventBus.addListener('saveBottomData', ({ moduleColl }) => take(moduleColl)),
      eventBus.addListener('fetchBottomData', take),
    ];
  }

  /** Under a page that slides over it, it keeps the choice that it has. */
  shouldComponentUpdate() {
    return globals.myActions.state.index === 0;
  }

  componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove();
    for (const timer of this.timers) clearTimeout(timer);
  }

  private redraw = () => this.setState({});

  private redrawLater = () => {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      this.redraw();
    }, 300);
    this.timers.add(timer);
  };

  private press(item: TabBarModuleItem, selected: boolean) {
    if (globals.disableTabBar) return;
    const { keyValue } = item.basicModule;
    const key = tabKeyOf(item);
    if (globals.myActions.hasScene(key)) {
      globals.myActions.jump(key, isFolder(item) ? { keyValue, data: item } : undefined);
      const { currentScene } = globals.myActions;
      services.router.applySceneTheme(currentScene);
      services.router.applySceneStatusBar(currentScene);
    }
    eventBus.emit('onNavigationClicked', { key: keyValue, repeatPress: selected });
    this.redraw();
    this.redrawLater();
  }

  private renderItem = (item: TabBarModuleItem) => {
    const { currentScene, currentParams } = globals.myActions;
    const selected = isSelectedTab(item, currentScene, currentParams);
    return (
      <TouchableOpacity
        key={`${tabKeyOf(item)}/${item.basicModule.keyValue}`}
        role="tab"
        aria-selected={selected}
        activeOpacity={0.6}
        style={styles.item}
        onPress={() => this.press(item, selected)}
      >
        <TabItem item={item} selected={selected} isReady={this.state.isReady} />
      </TouchableOpacity>
    );
  };

  render() {
    const items = globals.isOpenTabBar ? [...this.state.moduleColl, moreItem] : this.state.moduleColl;
    const bottom = appStyles.kDefine.IsIphoneX ? 34 : 0;
    return (
      <View
        role="tablist"
        aria-label="底部菜单"
        style={[styles.bar, { height: 48 + bottom, paddingBottom: bottom }]}
      >
        {items.map(this.renderItem)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderTopColor: color.tabBarBorderColor,
  },
  item: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: color.container,
  },
});
