import {
  Children,
  Component,
  createRef,
  isValidElement,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Pager, type PagerHandle } from './Pager';
import { DefaultTabBar, type TabBarHandle, type TabBarProps } from './tabBars';

declare module 'react-native' {
  interface ViewProps {
    /** Of a page in a `ScrollableTabView`: what its tab shows. */
    tabLabel?: ReactNode;
  }
}

export interface TabChange {
  i: number;
  from: number;
}

export interface ScrollableTabViewProps {
  /** Pages; each has its label as `tabLabel`. */
  children?: ReactNode;
  initialPage?: number;
  /** Pages change by the tab bar alone. */
  locked?: boolean;
  /** False: no bar. Absent: a bar whose tabs share the width. */
  renderTabBar?: false | ((bar: TabBarProps & { ref: Ref<TabBarHandle> }) => ReactElement | null);
  /** Called for each change, by tap or swipe, and for a tap on the current tab. */
  onChangeTab?: (change: TabChange) => void;
  /** How many neighbours of the shown page are built in advance. */
  prerenderingSiblingsNumber?: number;
  tabBarActiveTextColor?: string;
  tabBarInactiveTextColor?: string;
  tabBarTextStyle?: StyleProp<TextStyle>;
  tabBarTabStyle?: StyleProp<ViewStyle>;
  tabBarUnderlineStyle?: StyleProp<ViewStyle>;
  tabBarStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Pages under a row of tabs: a tap on a tab or a swipe turns them. Pages are built when first shown. */
export class ScrollableTabView extends Component<ScrollableTabViewProps, { page: number }> {
  state = { page: this.props.initialPage ?? 0 };
  private pager = createRef<PagerHandle>();
  private bar = createRef<TabBarHandle>();

  goToPage = (page: number) => {
    const from = this.state.page;
    if (page === from) this.props.onChangeTab?.({ i: page, from });
    else this.pager.current?.goToPage(page);
  };

  private changed = (page: number) => {
    const from = this.state.page;
    this.setState({ page });
    this.props.onChangeTab?.({ i: page, from });
  };

  private renderBar(labels: ReactNode[]) {
    const { renderTabBar, ...props } = this.props;
    if (renderTabBar === false) return null;
    const bar = {
      ref: this.bar,
      tabs: labels,
      activeTab: this.state.page,
      goToPage: this.goToPage,
      activeTextColor: props.tabBarActiveTextColor,
      inactiveTextColor: props.tabBarInactiveTextColor,
      textStyle: props.tabBarTextStyle,
      tabStyle: props.tabBarTabStyle,
      underlineStyle: props.tabBarUnderlineStyle,
      style: props.tabBarStyle,
    };
    return renderTabBar ? renderTabBar(bar) : <DefaultTabBar {...bar} />;
  }

  render() {
    const { children, initialPage, locked, prerenderingSiblingsNumber, style } = this.props;
    const pages = Children.toArray(children).filter(isValidElement<{ tabLabel?: ReactNode }>);
    return (
      <View style={[styles.view, style]}>
        {this.renderBar(pages.map((page) => page.props.tabLabel))}
        <Pager
          ref={this.pager}
          initialPage={initialPage}
          locked={locked}
          siblings={prerenderingSiblingsNumber}
          onPageChange={this.changed}
          onProgress={(position, animated) => this.bar.current?.follow(position, animated)}
          style={styles.pages}
        >
          {pages}
        </Pager>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  pages: { flex: 1 },
});
