import { BasePage } from '@app/components/base';
import { EmptyDataView, NetworkErrorView, RefreshState } from '@app/components/lists';
import type { Refusal } from '@app/services/request/ask';
import { today } from '@app/services/tools/days';
import { StyleSheet } from 'react-native';
import type { RankEntry, RankPage, SportDepartment, SportInfo } from '../records';
import { noteOwnLikes, ownLikes, withLike } from './likes';

const SIZE = 10;

export interface RankingState {
  /** Otherwise the whole group is ranked. */
  isOfDepartment: boolean;
  /** What the user has walked today. */
  sportInfo?: SportInfo;
  /** The user's own ones. */
  department: readonly SportDepartment[];
  /** The one that is ranked. */
  selectDepartment?: SportDepartment;
  /** The choice of departments is open. */
  showDepartment: boolean;
  /** The user's place in the ranking. */
  rankNum?: number;
}

/** Today's steps in a department or the whole group, with likes; under the user's own. */
export abstract class RankingPage<P extends object = {}> extends BasePage<'mySport', P, RankingState> {
  state: RankingState = { isOfDepartment: false, department: [], showDepartment: false };
  /** What the page says while it waits for the first answers. */
  protected waitingFor = { today: '加载中...', departments: '加载中...' };
  /** Why there is no ranking. */
  private problem?: string;

  protected ranking = this.pagedRows<RankEntry, RankPage>({
    url: () => this.apis.rankList,
    pageSize: SIZE,
    wanted: () => ({
      date: today(),
      ...(this.state.isOfDepartment && { id: this.state.selectDepartment?.departmentId }),
    }),
    rowsOf: ({ list }) => list,
    isLast: ({ total }, _, { pageIndex }) => !(total > pageIndex * SIZE),
    keyOf: ({ id }) => id,
    arrived: (page?: RankPage) => {
      this.problem = undefined;
      this.setState({ rankNum: page?.rankNum });
    },
    failed: ({ message }) => {
      this.problem = message;
    },
    // What stands above the ranking stays there when it could not be had.
    failsWith: (isFirst): 'Failure' | undefined =>
      isFirst && !this.ranking.rows.length ? RefreshState.Failure : undefined,
  });

  protected get likes() {
    return ownLikes(this.state.sportInfo);
  }

  /** The server's own words are told; without an answer the page stays as it is. */
  protected failed = (text: string, { isTold }: Refusal) => {
    if (isTold) this.toast(text);
  };

  protected askForToday = () =>
    this.fetch<SportInfo>({
      url: this.apis.sportInfoByDate,
      body: { sportDate: today() },
      loading: !this.state.sportInfo && this.waitingFor.today,
      take: (sportInfo) => this.setState({ sportInfo }),
      failed: this.failed,
    });

  protected askForDepartments = () =>
    this.fetch<SportDepartment[]>({
      url: this.apis.getDepartMent,
      loading: this.waitingFor.departments,
      take: (department = []) =>
        this.setState(({ selectDepartment = department[0] }) => ({ department, selectDepartment })),
      failed: () => this.toast('获取部门失败'),
    });

  /** What the list needs; a pull-down also asks for the user's own steps. */
  protected get list() {
    const { list } = this.ranking;
    return {
      ...list,
      onHeaderRefresh: () => {
        this.askForToday();
        list.onHeaderRefresh();
      },
      renderEmptyView: this.renderNobody,
    };
  }

  protected toggleDepartments = () => this.setState((now) => ({ showDepartment: !now.showDepartment }));

  protected choose = (selectDepartment: SportDepartment) =>
    this.setState({ selectDepartment, showDepartment: false }, this.ranking.restart);

  protected thumbFun = (entry: RankEntry) => {
    const isThumbed = !entry.isThumbed;
    void this.submit({
      url: this.apis.thumb,
      by: 'post',
      body: { thumberId: entry.id, sportDate: today(), mark: isThumbed ? 1 : 0 },
      work: entry.id,
      mayLackState: true,
      accepted: () => {
        noteOwnLikes(withLike(entry, isThumbed));
        this.ranking.change((rows) =>
          rows.map((row) => (row.id === entry.id ? withLike(row, isThumbed) : row)),
        );
      },
      failed: () => this.toast('点赞失败'),
    });
  };

  private renderNobody = () => {
    const { problem } = this;
    if (problem)
      return <NetworkErrorView errMessage={problem} onRetry={this.ranking.reload} style={styles.nobody} />;
    const { isOfDepartment, selectDepartment } = this.state;
    const whose = isOfDepartment ? (selectDepartment?.departmentName ?? '') : '集团';
    return <EmptyDataView message={`暂无${whose}排名`} style={styles.nobody} />;
  };
}

const styles = StyleSheet.create({ nobody: { flexGrow: 0, paddingVertical: 40 } });
