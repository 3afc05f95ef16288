import { Images } from '@app/components/images';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { Component } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TabBarModuleItem } from './globals';

const more: TabBarModuleItem = { basicModule: { keyValue: 'moreTable', cnName: '更多' } };

const isFolder = (item: TabBarModuleItem) => Boolean(item.basicModule.ext?.startsWith('baibaoxiang'));
export const tabKeyOf = (item: TabBarModuleItem) =>
  isFolder(item) ? item.basicModule.ext! : item.basicModule.keyValue;

/** A folder is told from the others by what it shows. */
export function isSelectedTab(item: TabBarModuleItem, scene: string, params: Record<string, any>) {
  if (scene.replace(/^_/, '') !== tabKeyOf(item)) return false;
  return !isFolder(item) || params.keyValue === item.basicModule.keyValue;
}

function pictureOf(item: TabBarModuleItem, selected: boolean) {
  if (item === more) return (selected ? Images.common.moreButtonClicked : Images.common.moreButton).source;
  const { selectIconUrl, noSelectIconUrl } = item.basicModule;
  return { uri: selected ? selectIconUrl : noSelectIconUrl };
}

/** The bar under the main tabs, as the server and the user have arranged it. */
export class BottomTabBar extends Component<object, { moduleColl: TabBarModuleItem[] }> {
  state = { moduleColl: globals.moduleColl ?? [] };
  private subscriptions: Subscription[] = [];
  private timers = new Set<ReturnType<typeof setTimeout>>();

  componentDidMount() {
    const take = (moduleColl: TabBarModuleItem[] = []) => this.setState({ moduleColl });
    this.subscriptions = [
      eventBus.addListener('RefreshRouterTabbar', () => this.forceUpdate()),
      eventBus.addListener('RefreshRouterContainer', this.redrawLater),
      eventBus.addListener('saveBottomData', ({ moduleColl }) => take(moduleColl)),
      eventBus.addListener('fetchBottomData', take),
    ];
  }

  componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove();
    for (const timer of this.timers) clearTimeout(timer);
  }

  private redrawLater = () => {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      this.forceUpdate();
    }, 300);
    this.timers.add(timer);
  };

  private press(item: TabBarModuleItem, selected: boolean) {
    if (globals.disableTabBar) return;
    const { keyValue } = item.basicModule;
    if (isFolder(item)) globals.myActions.jump(tabKeyOf(item), { keyValue, data: item });
    else if (item !== more && globals.myActions.hasScene(keyValue)) globals.myActions.jump(keyValue);
    eventBus.emit('onNavigationClicked', { key: keyValue, repeatPress: selected });
    this.forceUpdate();
    this.redrawLater();
  }

  private renderItem = (item: TabBarModuleItem) => {
    const { color } = appStyles;
    const { currentScene, currentParams } = globals.myActions;
    const selected = isSelectedTab(item, currentScene, currentParams);
    const Picture = host.views.AutoRotateImageView;
    return (
      <TouchableOpacity
        key={`${tabKeyOf(item)}/${item.basicModule.keyValue}`}
        accessibilityRole="tab"
        accessibilityState={{ selected }}
        activeOpacity={0.6}
        style={[styles.item, { backgroundColor: color.container }]}
        onPress={() => this.press(item, selected)}
      >
        <Picture
          source={pictureOf(item, selected)}
          resizeMode="contain"
          style={[styles.icon, { opacity: globals.styleModel === 1 ? 1 : 0.8 }]}
        />
        <Text
          numberOfLines={1}
          style={[styles.label, { color: selected ? color.primary : color.textSecondary }]}
        >
          {item.basicModule.cnName}
        </Text>
      </TouchableOpacity>
    );
  };

  render() {
    const { color } = appStyles;
    const items = globals.isOpenTabBar ? [...this.state.moduleColl, more] : this.state.moduleColl;
    const bottom = appStyles.kDefine.IsIphoneX ? 34 : 0;
    return (
      <View
        accessibilityRole="tablist"
        style={[
          styles.bar,
          {
            height: 48 + bottom,
            paddingBottom: bottom,
            backgroundColor: color.container,
            borderTopColor: color.tabBarBorderColor,
          },
        ]}
      >
        {items.map(this.renderItem)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  icon: { width: 24, height: 24 },
  label: { fontSize: 11, lineHeight: 15, marginTop: 1 },
});
