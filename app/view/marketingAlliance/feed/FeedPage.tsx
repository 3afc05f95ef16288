import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { type AcademyArticleGroup, type AcademyPage, isLastPage } from '../academy';
import { AcademyArticleCard } from './AcademyArticleCard';

const PAGE = 5;
/** In heights of the screen: so early the next page is asked for. */
const AHEAD = 2;

interface FeedState {
  isAsking: boolean;
  /** Why the last page did not come. */
  problem?: string;
}

/** Articles from the newest one at the lower edge upwards. */
export abstract class FeedPage<P = {}> extends BasePage<'marketingAlliance', P, FeedState> {
  state: FeedState = { isAsking: true };
  protected menuCode?: string;
  protected failText = '请求失败，请稍后再试';
  private scroller = createRef<PullScrollView>();

  private groups = this.pagedRows<AcademyArticleGroup, AcademyPage<AcademyArticleGroup>>({
    url: () => this.apis.urlForAnnounceList,
    wanted: () => (this.menuCode ? { menuCode: this.menuCode } : {}),
    pageSize: PAGE,
    isLast: (page, _, { pageIndex }) => isLastPage(page, pageIndex, PAGE),
    keyOf: ({ code }) => code,
    loading: true,
    arrived: () => this.setState({ isAsking: false, problem: undefined }),
    failed: (refusal) => {
      const problem = refusal.textOr(this.failText);
      if (this.groups.rows.length) this.toast(problem);
      this.setState({ isAsking: false, problem });
    },
  });

  componentDidMount() {
    const opening = afterInteractions(() => this.load());
    this.life.endsWith(() => opening.cancel());
  }

  componentDidUpdate() {
    this.lookAhead();
  }

  /** All that the page shows. */
  protected load() {
    this._onCatchData();
  }

  private _onCatchData = () => {
    this.setState({ isAsking: true, problem: undefined });
    if (this.groups.rows.length) this.groups.list.onFooterRefresh();
    else this.groups.reload();
  };

  /** The list grows at its top, and what is read stays where it is. */
  private lookAhead = () => {
    const { isAsking, problem } = this.state;
    if (isAsking || problem || this.groups.isComplete || !this.scroller.current) return;
    const { scrollHeight, clientHeight, scrollTop } = this.scroller.current.getScrollableNode();
    if (scrollHeight - clientHeight - Math.abs(scrollTop) < AHEAD * clientHeight) this._onCatchData();
  };

  protected renderFeed() {
    const { isAsking, problem } = this.state;
    const { rows } = this.groups;
    if (!rows.length && problem) return <NetworkErrorView errMessage={problem} onRetry={() => this.load()} />;
    if (!rows.length) return isAsking ? null : <EmptyDataView />;
    return (
      <PullScrollView ref={this.scroller} style={styles.feed} onScroll={this.lookAhead}>
        {isAsking && <ActivityIndicator size="small" color="#888888" style={styles.top} />}
        {problem && (
          <TouchableOpacity role="button" style={styles.top} onPress={this._onCatchData}>
            <Text style={styles.again}>点击重新加载</Text>
          </TouchableOpacity>
        )}
        {rows.toReversed().map((group, at) => (
          <AcademyArticleCard key={group.code ?? rows.length - at} dataArr={group} />
        ))}
      </PullScrollView>
    );
  }
}

const styles = StyleSheet.create({
  // Its beginning is below: there it opens, and from there it keeps its place.
  feed: { flex: 1, flexDirection: 'column-reverse' },
  top: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  again: { fontSize: 14, color: color.textPrimary },
});
