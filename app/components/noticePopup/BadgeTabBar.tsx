import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { BasePage } from '../base';
import { PullScrollView } from '../kit/PullScrollView';
import { web } from '../kit/web';

export interface BadgeTab {
  title: string;
  selected?: boolean;
  dataCount?: number;
}

interface BadgeTabBarProps {
  tabs: readonly BadgeTab[];
  tabOnChange?: (index: number) => void;
  /** Read once, when the bar is created. */
  searchShow?: boolean;
  /** Of the underline. */
  width?: number;
  tabBarStyle?: StyleProp<ViewStyle>;
}

/** Row of tabs with counts. The screen answers a tap with a new list of tabs. */
export class BadgeTabBar extends BasePage<'', BadgeTabBarProps> {
  private scroller = createRef<PullScrollView>();
  private searchShow = !!this.props.searchShow;

  scrollToEnd() {
    this.scroller.current?.scrollToEnd();
  }

  private renderTab = ({ title, selected, dataCount }: BadgeTab, index: number) => {
    const { tabOnChange, width = 20 } = this.props;
    const { fontSize } = appStyles;
    return (
      <TouchableOpacity
        key={index}
        role="tab"
        aria-selected={!!selected}
        style={styles.tab}
        onPress={() => tabOnChange?.(index)}
      >
        <Text
          numberOfLines={1}
          style={{ fontSize: fontSize.normal, color: selected ? color.primary : color.workPassTabbarText1 }}
        >
          {title}
        </Text>
        {selected ? <View style={[styles.underline, { width }]} /> : null}
        {dataCount ? (
          <View style={styles.badge}>
            <Text allowFontScaling={false} style={styles.count}>
              {dataCount < 100 ? dataCount : '99+'}
            </Text>
          </View>
        ) : null}
      </TouchableOpacity>
    );
  };

  render() {
    const { tabs, tabBarStyle } = this.props;
    return (
      <View style={styles.ground}>
        <View style={[styles.bar, tabBarStyle]}>
          <PullScrollView
            ref={this.scroller}
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={{ flexGrow: 1 }}
          >
            <View role="tablist" style={styles.tabs}>
              {tabs.map(this.renderTab)}
            </View>
          </PullScrollView>
          {this.searchShow ? (
            <TouchableOpacity
              role="button"
              accessibilityLabel="搜索"
              style={styles.search}
              onPress={() => this.router.jumpToPage('jobSearchList')}
            >
              <Image source={this.Images.ic_vodOror_search?.source} style={styles.searchIcon} />
            </TouchableOpacity>
          ) : null}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    height: 40,
    marginHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.colorBorderAlmostWhite,
  },
  tabs: { flexGrow: 1, flexDirection: 'row' },
  // The title stands a little lower, so that the count lies above it and not on it.
  tab: {
    flex: 1,
    height: 40,
    paddingTop: 6,
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
    // Large texts are scrolled, not cut.
    ...web({ minWidth: 'max-content' }),
  },
  underline: {
    position: 'absolute',
    bottom: 0,
    height: 3,
    borderRadius: 1.5,
    backgroundColor: color.primary,
  },
  badge: {
    position: 'absolute',
    top: 2,
    right: 0,
    width: 20,
    height: 14,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.questionnaireText,
  },
  count: { fontSize: 10, lineHeight: 14, textAlign: 'center', color: color.workPassTabbarText },
  search: { height: 40, paddingHorizontal: 15, justifyContent: 'center' },
  searchIcon: { width: 16, height: 16 },
  ground: { backgroundColor: color.colorBgWhite },
});
