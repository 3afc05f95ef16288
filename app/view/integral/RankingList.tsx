import { Avatar } from '@app/components/addressBook/Avatar';
import { BaseComponent } from '@app/components/base';
import { LikeToggle } from '@app/components/comments/LikeToggle';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { IntegralApi } from '@app/services/api/IntegralApi';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { RankingEntry } from './records';

/** Rows that are shown at first, and that follow at the end of the list. */
const FIRST = 11;
const MORE = 5;
const RANKING = 'ranking';

interface RankingListProps {
  rowHeight: number;
  header?: ReactElement;
  /** Runs one thing at a time with whatever else the page does. */
  alone: (task: () => Promise<void>) => void;
  /** The list was pulled down. */
  onRefresh?: () => void;
}

interface RankingListState {
  data?: readonly RankingEntry[];
  problem?: string;
  refreshing: boolean;
  size: number;
}

/** Colleagues by their points, with likes. */
export class RankingList extends BaseComponent<RankingListProps, RankingListState> {
  state: RankingListState = { refreshing: true, size: FIRST };

  componentDidMount() {
    this.requestRankingData();
  }

  requestRankingData = () =>
    this.fetch<RankingEntry[]>({
      url: IntegralApi.getRanking,
      kind: RANKING,
      take: (data = []) => this.setState({ data, problem: undefined, refreshing: false }),
      failed: (problem) => this.setState({ problem, refreshing: false }),
    });

  private refresh = () => {
    this.setState({ refreshing: true });
    this.props.onRefresh?.();
    this.requestRankingData();
  };

  /** The counts and marks are the server's: they come with the whole ranking. */
  private like = ({ userCode, myIsLike }: RankingEntry) =>
    this.props.alone(async () => {
      await ask({
        url: `${IntegralApi.likeRanking}?code=${userCode}&like=${myIsLike ? 0 : 1}`,
        changes: true,
        mayLackState: true,
      });
      const data = await ask<RankingEntry[]>({ url: IntegralApi.getRanking });
      if (this.life.isOver) return;
      // What was asked for before is out of date.
      this.life.forget(RANKING);
      this.setState({ data: data ?? [], refreshing: false });
    });

  private showMore = () =>
    this.setState(({ data = [], size }) => ({
      size: data.length ? Math.min(size + MORE, data.length) : FIRST,
    }));

  private renderEntry = ({ item }: { item: RankingEntry }) => {
    const { name, total, likeTotal, myIsLike, userCode } = item;
    return (
      <View style={[styles.row, { height: this.props.rowHeight }]}>
        <Avatar id={userCode} size={48} radius={24} />
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.total}>{`${total ?? 0}积分`}</Text>
        <LikeToggle
          isLiked={myIsLike}
          count={likeTotal ?? 0}
          pictures={[this.Images.today_like, this.Images.today_dislike]}
          hitSlop={{ top: 28, bottom: 28, left: 16, right: 16 }}
          onPress={() => this.like(item)}
        />
        <DividerLine style={styles.line} />
      </View>
    );
  };

  private renderNobody() {
    const { data, problem } = this.state;
    if (data) return <EmptyDataView style={styles.nobody} />;
    return problem ? (
      <NetworkErrorView errMessage={problem} onRetry={this.refresh} style={styles.nobody} />
    ) : null;
  }

  render() {
    const { data, size, refreshing } = this.state;
    return (
      <FlatList
        style={{ flex: 1 }}
        data={data?.slice(0, size)}
        keyExtractor={({ userCode }) => userCode}
        renderItem={this.renderEntry}
        usualRowHeight={this.props.rowHeight}
        refreshing={refreshing}
        onRefresh={this.refresh}
        onEndReachedThreshold={0.1}
        onEndReached={this.showMore}
        ListHeaderComponent={this.props.header}
        ListEmptyComponent={this.renderNobody()}
      />
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    backgroundColor: color.container,
  },
  name: { width: 80, marginLeft: 12, fontSize: 15, lineHeight: 20, color: color.textPrimary },
  total: {
    flexGrow: 1,
    flexShrink: 1,
    width: 120,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: color.textSecondary,
  },
  line: { position: 'absolute', left: 76, right: 0, bottom: 0 },
  nobody: { flexGrow: 0, paddingVertical: 32, backgroundColor: color.container },
});
