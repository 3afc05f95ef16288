import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import { Component, createRef, type ReactElement } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { FlatList, type FlatListProps } from '../kit/FlatList';
import { EmptyDataView } from './EmptyDataView';
import { NetworkErrorView, OFFLINE } from './NetworkErrorView';
import { RefreshState, type RefreshStateName } from './refreshState';

const FAILED = '请求失败，请稍后再试';

export interface RefreshListProps<T = any>
  extends Omit<Partial<FlatListProps<T>>, 'data' | 'renderItem' | 'onEndReached'> {
  /** Loads the first page. */
  onHeaderRefresh?: () => void;
  /** Loads the next page. */
  onFooterRefresh?: () => void;
  /** Told how each load ended. */
  onEndRefreshing?: (state: RefreshStateName) => void;
  /** No pull-down. */
  hideRefresh?: boolean;
  /** Loads nothing for now, neither at a pull-down nor at the end, as while rows are chosen. */
  isStill?: boolean;
  /** The footer says nothing. */
  hideFooter?: boolean;
  /** The plain variant, without a footer or an empty view. */
  hiddenFooter?: boolean;
  renderFooter?: () => ReactElement | null;
  /** Further pages come at a tap on the footer, not by themselves; a text is what it says. */
  loadsOnPress?: boolean | string;
  /** What the error view says when the network is not to blame. */
  errorText?: string;
  onEndReached?: () => void;
  renderEmptyView?: () => ReactElement | null;
  emptyStyle?: StyleProp<ViewStyle>;
  emptyTStyle?: StyleProp<ViewStyle>;
  footTextStyle?: StyleProp<TextStyle>;
  footerRefreshingText?: string;
  footerFailureText?: string;
  footerNoMoreDataText?: string;
}

/** What the two lists tell their common part. */
export interface RowsOf<T> {
  rows: readonly T[];
  renderItem: FlatListProps<T>['renderItem'];
  emptyText?: string;
  footerPadding: number;
}

interface ListState {
  /** The first load has ended: that of the list, or of its present choice. */
  loaded: boolean;
  headerState: RefreshStateName;
  footerState: RefreshStateName;
  errMessage: string;
  isRefresh: boolean;
}

/**
 * List that asks its screen for pages and shows how their loads ended. The screen reports each end with
 * `endRefreshing`.
 */
export abstract class RefreshList<P extends RefreshListProps, T = any> extends Component<P, ListState> {
  state: ListState = {
    loaded: false,
    headerState: RefreshState.Success,
    footerState: RefreshState.Success,
    errMessage: FAILED,
    isRefresh: false,
  };
  private list = createRef<FlatList<T>>();
  private mounted = false;
  private flatlistHeight = 0;
  /** The end came in sight while the list stood still: it is reported once. */
  private isMoreDue = false;
  /** The states as they were last set; React takes them over a moment later. */
  private header: RefreshStateName = RefreshState.Success;
  private footer: RefreshStateName = RefreshState.Success;

  protected abstract rowsOf(props: P): RowsOf<T>;

  componentDidMount() {
    this.mounted = true;
  }

  componentDidUpdate({ isStill }: P) {
    if (isStill && !this.props.isStill && this.isMoreDue) this.onFooterRefresh();
  }

  componentWillUnmount() {
    this.mounted = false;
  }

  /** The rows are gone, and others will come: until then nobody is told that there are none. */
  startAnew() {
    this.setState({ loaded: false });
  }

  startHeaderRefreshing() {
    this.header = RefreshState.Refreshing;
    this.setState({ headerState: RefreshState.Refreshing, isRefresh: true });
    services.utils.netIsConnected((connected) => {
      if (!this.mounted) return;
      if (connected) {
        this.setState({ errMessage: FAILED });
        this.props.onHeaderRefresh?.();
      } else {
        this.footer = RefreshState.Error;
        this.setState({ footerState: RefreshState.Error, errMessage: OFFLINE, isRefresh: false });
      }
    });
  }

  startFooterRefreshing() {
    this.footer = RefreshState.Refreshing;
    this.setState({ footerState: RefreshState.Refreshing });
    this.props.onFooterRefresh?.();
  }

  shouldStartHeaderRefreshing() {
    return this.header !== RefreshState.Refreshing && this.footer !== RefreshState.Refreshing;
  }

  shouldStartFooterRefreshing() {
    return (
      this.header !== RefreshState.Refreshing &&
      this.footer !== RefreshState.Refreshing &&
      this.footer !== RefreshState.Failure &&
      this.footer !== RefreshState.NoMoreData &&
      this.footer !== RefreshState.None &&
      this.rowsOf(this.props).rows.length !== 0
    );
  }

  /** `reason` is what the server said when it gave no rows. */
  endRefreshing(state: RefreshStateName, reason?: string) {
    if (state === RefreshState.Refreshing) return;
    this.props.onEndRefreshing?.(state);
    this.header = RefreshState.Success;
    this.footer = state;
    if (reason) this.setState({ errMessage: reason });
    // The rows of this load reach the list in the same step, so it has to wait for them to count them.
    this.setState((_, props) => {
      const empty = this.rowsOf(props).rows.length === 0;
      // The next load may have begun meanwhile.
      if (this.footer === state && empty && state !== RefreshState.Error) this.footer = RefreshState.Success;
      return { isRefresh: false, loaded: true, headerState: RefreshState.Success, footerState: this.footer };
    });
  }

  headerState = () => this.header;
  footerState = () => this.footer;

  /** A pull-down. */
  onHeaderRefresh = () => {
    if (!this.props.isStill && this.shouldStartHeaderRefreshing()) this.startHeaderRefreshing();
  };

  /** The end is near. */
  onFooterRefresh = () => {
    this.isMoreDue = !!this.props.isStill;
    // The error view is just taking the place of the list.
    if (this.isMoreDue || this.footer === RefreshState.Error) return;
    if (this.shouldStartFooterRefreshing()) this.startFooterRefreshing();
  };

  /** The scrolling list underneath. */
  onGetRefs = () => this.list.current;

  renderEmptyView = (): ReactElement | null => {
    const { renderEmptyView, emptyStyle, emptyTStyle } = this.props;
    if (renderEmptyView) return renderEmptyView();
    return (
      <EmptyDataView
        message={this.rowsOf(this.props).emptyText}
        style={emptyStyle ?? { height: this.flatlistHeight, width: '100%' }}
        emptyTStyle={emptyTStyle}
      />
    );
  };

  private renderFooterText(text: string) {
    const { footTextStyle } = this.props;
    return <Text style={[styles.text, styles.faint, footTextStyle]}>{text}</Text>;
  }

  private renderFooter(): ReactElement | null {
    const { loaded, footerState } = this.state;
    const { rows, footerPadding } = this.rowsOf(this.props);
    const { hideFooter, footTextStyle } = this.props;
    if (!loaded) return null;
    if (!rows.length) return this.renderEmptyView();
    const strip = [styles.strip, { padding: footerPadding }];
    const { loadsOnPress } = this.props;
    const isAsked = loadsOnPress && footerState === RefreshState.Success;
    const more = typeof loadsOnPress === 'string' ? loadsOnPress : '加载更多';
    const again = hideFooter ? loadsOnPress && more : (this.props.footerFailureText ?? '点击重新加载');
    if (footerState === RefreshState.Failure || isAsked) {
      return (
        <TouchableOpacity style={strip} onPress={() => this.startFooterRefreshing()}>
          <Text style={[styles.text, styles.plain, footTextStyle]}>{isAsked ? more : again}</Text>
        </TouchableOpacity>
      );
    }
    if (hideFooter) return null;
    if (footerState === RefreshState.NoMoreData) {
      return (
        <View style={strip}>
          {this.renderFooterText(this.props.footerNoMoreDataText ?? '已加载全部数据')}
        </View>
      );
    }
    if (footerState !== RefreshState.Refreshing) return null;
    return (
      <View style={strip}>
        <ActivityIndicator size="small" color="#888888" style={{ marginRight: 8 }} />
        {this.renderFooterText(this.props.footerRefreshingText ?? '数据加载中……')}
      </View>
    );
  }

  /** Only the empty view is as high as the list. */
  private keepHeight = (height: number) => {
    if (height <= this.flatlistHeight) return;
    this.flatlistHeight = height;
    if (this.state.loaded && !this.rowsOf(this.props).rows.length) this.forceUpdate();
  };

  render() {
    const { footerState, errMessage, isRefresh } = this.state;
    const { hideRefresh, hiddenFooter, renderFooter, onEndReached, loadsOnPress, errorText } = this.props;
    const { onEndReachedThreshold = 0.1 } = this.props;
    const { rows, renderItem } = this.rowsOf(this.props);
    const common = {
      ...(this.props as RefreshListProps<T>),
      ref: this.list,
      data: rows,
      renderItem,
      refreshing: isRefresh,
      onRefresh: this.onHeaderRefresh,
      onEndReachedThreshold,
      onEndReached: onEndReached ?? (loadsOnPress ? undefined : this.onFooterRefresh),
    };
    if (footerState === RefreshState.Error) {
      const text = errMessage === FAILED && errorText ? errorText : errMessage;
      return <NetworkErrorView errMessage={text} onRetry={() => this.startHeaderRefreshing()} />;
    }
    if (hiddenFooter) return <FlatList {...common} />;
    return (
      <FlatList
        {...common}
        onRefresh={hideRefresh ? undefined : common.onRefresh}
        ListFooterComponent={renderFooter ? renderFooter() : this.renderFooter()}
        onHeight={this.keepHeight}
      />
    );
  }
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 20 },
  faint: { color: color.refreshFooterText },
  plain: { color: color.textPrimary },
});
