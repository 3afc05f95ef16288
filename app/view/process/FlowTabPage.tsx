/*
 * Draws one list of flow records, either as a plain stack of rows for a card or as a scrolling
 * list with a footer and a view for when it is empty. It keeps no state: the caller owns the
 * TabState, and the callbacks hand back a retry, a wish for more rows or the end of the list.
 * Loading, fetched and the number of rows together decide what is said, so the caller has to keep
 * them in step.
 */
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FlowRow } from './FlowRow';
import type { FlowLists, FlowRecord, FlowType } from './flowRecords';

/** One of the five lists, as far as it was loaded. */
export interface TabState {
  rows: readonly FlowRecord[];
  pageCount: number;
  /** Of the page that was loaded last. */
  pageIndex: number;
  isLoading: boolean;
  isFetched: boolean;
}

/**
 * Pages count from 0: of 3 pages the last is index 2, and 2 + 1 >= 3. An empty list does not count
 * as complete.
 */
export const isComplete = ({ rows, pageIndex, pageCount, isLoading, isFetched }: TabState) =>
  !isLoading && isFetched && rows.length > 0 && pageIndex + 1 >= pageCount;

interface FlowTabPageProps {
  tab: TabState;
  flowType: FlowType;
  /** For the detail page, which goes on from row to row. */
  lists: FlowLists;
  /** Only rows. */
  isCard: boolean;
  onRetry: () => void;
  onMore: () => void;
  /** Each time that the end of a whole list is drawn. */
  onEnd: () => void;
}

function EndOfList({ onEnd }: Pick<FlowTabPageProps, 'onEnd'>) {
  // With no dependency list the effect runs after each render, so onEnd must bear being called
  // again for the same end.
  useEffect(onEnd);
  return <Text style={styles.footerText}>已加载全部数据</Text>;
}

function Footer({ tab, onMore, onEnd }: Pick<FlowTabPageProps, 'tab' | 'onMore' | 'onEnd'>) {
  if (tab.isLoading) {
    return (
      <View style={styles.footer}>
        <ActivityIndicator size="small" color={color.textLevel} />
        <Text style={[styles.footerText, { marginLeft: 8 }]}>正在加载中</Text>
      </View>
    );
  }
  if (!tab.isFetched || !tab.rows.length) return null;
  if (isComplete(tab)) {
    return (
      <View style={styles.footer}>
        <EndOfList onEnd={onEnd} />
      </View>
    );
  }
  return (
    <TouchableOpacity role="button" style={styles.footer} onPress={onMore}>
      <Text style={styles.footerText}>点击加载更多数据</Text>
    </TouchableOpacity>
  );
}

function Empty({ tab, onRetry }: Pick<FlowTabPageProps, 'tab' | 'onRetry'>) {
  // The order counts: the footer already shows the spinner while loading, and only a list neither
  // loading nor fetched is taken for a failed one.
  if (tab.isLoading) return null;
  if (tab.isFetched) return <EmptyDataView message="暂无数据" style={styles.empty} />;
  return <NetworkErrorView errMessage="系统正在开小差，请稍候再试" style={styles.error} onRetry={onRetry} />;
}

/** The rows of one list, and what is to say about their end. */
export function FlowTabPage({ tab, flowType, lists, isCard, onRetry, onMore, onEnd }: FlowTabPageProps) {
  const renderRow = ({ item, index }: { item: FlowRecord; index: number }) => (
    <FlowRow
      key={item.taskID || index}
      {...lists}
      data={item}
      index={index}
      flowType={flowType}
      title={item.taskTitle}
      time={item.deliverTime}
      biggestType={isCard}
    />
  );
  // A card draws neither Empty nor Footer, so onRetry, onMore and onEnd are not called from here.
  if (isCard) return <View>{tab.rows.map((item, index) => renderRow({ item, index }))}</View>;
  return (
    <FlatList
      style={{ flex: 1 }}
      data={tab.rows}
      keyExtractor={({ taskID }, index) => taskID || index}
      renderItem={renderRow}
      ListEmptyComponent={<Empty tab={tab} onRetry={onRetry} />}
      ListFooterComponent={<Footer tab={tab} onMore={onMore} onEnd={onEnd} />}
    />
  );
}

const styles = StyleSheet.create({
  footer: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  footerText: { fontSize: 12, color: color.textLevel },
  empty: { height: 200 },
  error: { paddingVertical: 40 },
});
