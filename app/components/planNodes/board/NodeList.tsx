import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { memo, useCallback, useMemo, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useDay } from '../../base/daily';
import type { PlanNode } from '../types';
import type { NodeFilter } from './filters';
import type { NodeRow } from './TimelineRow';

export interface NodeListProps {
  /** Absent until there was an answer. */
  nodes?: readonly PlanNode[];
  hasFailed?: boolean;
  Row: NodeRow;
  rowHeight: number;
  isRefreshing?: boolean;
  onRefresh: () => void;
  onOpen: (node: PlanNode) => void;
  onReport: (node: PlanNode) => void;
}

interface FilteredProps extends NodeListProps {
  filters: readonly NodeFilter[];
  /** Of each filter. */
  ticked: readonly NodeFilter['first'][];
}

const keyOf = ({ taskID }: PlanNode, at: number) => taskID ?? at;

/** The nodes of a plan that the filters let through. What opens above it leaves it as it is. */
export const NodeList = memo(function NodeList(props: FilteredProps) {
  const { nodes, hasFailed, filters, ticked, Row, rowHeight, isRefreshing, onRefresh } = props;
  const day = useDay();
  // biome-ignore lint/correctness/useExhaustiveDependencies: tomorrow a node may be late
  const listed = useMemo(
    () => nodes?.filter((node) => filters.every(({ isListed }, at) => isListed(node, ticked[at]))) ?? [],
    [nodes, filters, ticked, day],
  );
  const latest = useRef({ props, listed });
  latest.current = { props, listed };
  const open = useCallback((at: number) => latest.current.props.onOpen(latest.current.listed[at]), []);
  const report = useCallback((at: number) => latest.current.props.onReport(latest.current.listed[at]), []);

  const nothing = hasFailed ? (
    <NetworkErrorView errMessage="请求出现问题请下拉刷新" style={styles.nothing} />
  ) : (
    <EmptyDataView
      message={nodes?.length ? '未找到与您筛选条件匹配的任务' : '暂无任务'}
      style={styles.nothing}
    />
  );
  return (
    <FlatList
      data={listed}
      keyExtractor={keyOf}
      usualRowHeight={rowHeight}
      refreshing={isRefreshing}
      onRefresh={onRefresh}
      renderItem={({ item, index }) => (
        <Row
          node={item}
          at={index}
          isFirst={index === 0}
          isLast={index === listed.length - 1}
          onOpen={open}
          onReport={report}
        />
      )}
      ListEmptyComponent={nodes && nothing}
      style={{ flex: 1 }}
    />
  );
});

const styles = StyleSheet.create({ nothing: { marginTop: 60 } });
