import { color } from '@app/services/theme';
import { deepEqual } from 'fast-equals';
import type { ReactElement, ReactNode, Ref } from 'react';
import {
  ActivityIndicator,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { BasePage } from '../base';
import { FlatList, type FlatListProps, type ListPiece } from '../kit/FlatList';
import { RefreshControl } from '../kit/RefreshControl';
import { EmptyDataView } from './EmptyDataView';
import { NetworkErrorView } from './NetworkErrorView';

/** What the screen says about its loading. */
export const REFRESH_STATE = {
  Ready: 0,
  Idle: 1,
  HeaderRefreshing: 2,
  FooterRefreshing: 3,
  NoMoreData: 4,
  Failure: 5,
} as const;

interface PullRefreshListProps<T = any> {
  data?: readonly T[];
  renderItem: FlatListProps<T>['renderItem'];
  keyExtractor?: FlatListProps<T>['keyExtractor'];
  /** One of `REFRESH_STATE`; the list never changes it itself. */
  refreshState: number;
  onHeaderRefresh?: () => void;
  onFooterRefresh?: () => void;
  EmptyComponent?: ReactNode;
  FailureComponent?: ReactNode;
  ListHeaderComponent?: ListPiece;
  ItemSeparatorComponent?: ListPiece;
  /** Any value switches the built-in footer on. */
  ListFooterComponent?: unknown;
  footerRefreshingText?: string;
  footerFailureText?: string;
  footerNoMoreDataText?: string;
  footerContainerStyle?: StyleProp<ViewStyle>;
  footerTextStyle?: StyleProp<TextStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  listRef?: Ref<FlatList<T>>;
}

interface PullRefreshListState {
  dataList: readonly any[];
  flatlistHeight: number;
  flatlistWidth: number;
}

/** List whose whole loading state its screen hands down. */
export class PullRefreshList extends BasePage<'', PullRefreshListProps, PullRefreshListState> {
  state: PullRefreshListState = {
    dataList: [...(this.props.data ?? [])],
    flatlistHeight: 0,
    flatlistWidth: 0,
  };

  static getDerivedStateFromProps({ data = [] }: PullRefreshListProps, { dataList }: PullRefreshListState) {
    return deepEqual(data, dataList) ? null : { dataList: [...data] };
  }

  private pulled = () => {
    const { refreshState, onHeaderRefresh } = this.props;
    const busy =
      refreshState === REFRESH_STATE.HeaderRefreshing || refreshState === REFRESH_STATE.FooterRefreshing;
    if (!busy) onHeaderRefresh?.();
  };

  private endReached = () => {
    const { refreshState, onFooterRefresh } = this.props;
    if (this.state.dataList.length && refreshState === REFRESH_STATE.Idle) onFooterRefresh?.();
  };

  private laidOut = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { flatlistHeight, flatlistWidth } = this.state;
    if (layout.height <= flatlistHeight && layout.width <= flatlistWidth) return;
    this.setState({
      flatlistHeight: Math.max(flatlistHeight, layout.height),
      flatlistWidth: Math.max(flatlistWidth, layout.width),
    });
  };

  private renderEmpty(): ReactElement | null {
    const { refreshState, EmptyComponent, FailureComponent, onHeaderRefresh } = this.props;
    const frame = { width: this.windowWidth, height: this.state.flatlistHeight };
    const own = (content: ReactNode) => (
      <TouchableOpacity style={[styles.centred, frame]} onPress={() => onHeaderRefresh?.()}>
        {content}
      </TouchableOpacity>
    );
    switch (refreshState) {
      case REFRESH_STATE.Ready:
      case REFRESH_STATE.HeaderRefreshing:
        return <View />;
      case REFRESH_STATE.Idle:
        return EmptyComponent ? own(EmptyComponent) : <EmptyDataView style={frame} />;
      case REFRESH_STATE.Failure:
        return FailureComponent ? (
          own(FailureComponent)
        ) : (
          <NetworkErrorView style={frame} onRetry={this.pulled} />
        );
      default:
        return null;
    }
  }

  private renderFooter(): ReactElement | null {
    const { refreshState, ListFooterComponent, onFooterRefresh, footerContainerStyle, footerTextStyle } =
      this.props;
    if (!ListFooterComponent || refreshState === REFRESH_STATE.Ready) return <View />;
    const box = [styles.footer, footerContainerStyle];
    const text = (words: string) => <Text style={[styles.footerText, footerTextStyle]}>{words}</Text>;
    switch (refreshState) {
      case REFRESH_STATE.FooterRefreshing:
        return (
          <View style={box}>
            <ActivityIndicator size="small" color="#888888" style={{ marginRight: 10 }} />
            {text(this.props.footerRefreshingText ?? '正在加载中')}
          </View>
        );
      case REFRESH_STATE.NoMoreData:
        return <View style={box}>{text(this.props.footerNoMoreDataText ?? '已经没有更多数据')}</View>;
      case REFRESH_STATE.Failure:
        if (!this.state.dataList.length) return <View style={box} />;
        return (
          <TouchableOpacity style={box} onPress={() => onFooterRefresh?.()}>
            {text(this.props.footerFailureText ?? '加载数据失败')}
          </TouchableOpacity>
        );
      case REFRESH_STATE.HeaderRefreshing:
        return null;
      default:
        return <View style={box} />;
    }
  }

  render() {
    const { refreshState, renderItem, keyExtractor, listRef, contentContainerStyle } = this.props;
    return (
      <FlatList
        ref={listRef}
        data={this.state.dataList}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        refreshControl={
          <RefreshControl
            refreshing={refreshState === REFRESH_STATE.HeaderRefreshing}
            onRefresh={this.pulled}
          />
        }
        onEndReachedThreshold={0.1}
        onEndReached={this.endReached}
        ListHeaderComponent={this.props.ListHeaderComponent}
        ItemSeparatorComponent={this.props.ItemSeparatorComponent}
        ListEmptyComponent={this.renderEmpty()}
        ListFooterComponent={this.renderFooter()}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        onLayout={this.laidOut}
      />
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingBottom: 40 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  footer: { height: 44, padding: 10, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  footerText: { fontSize: 14, color: color.textLighterPrimary },
});
