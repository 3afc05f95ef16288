import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import type { ScrollableTabView, TabChange } from '@app/components/kit/ScrollableTabView';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { type InvestProject, listBody, type ReportFilterChoice, type WorkReportRecord } from '../reports';
import { WorkReportRow } from '../WorkReportRow';
import { InvestProjectPanel } from './InvestProjectPanel';

interface InvestReply {
  isSucceed?: boolean;
  /** Projects that the user reports on. */
  investmentFollowProjectList?: InvestProject[] | null;
  /** Projects that the user may only look at. */
  authProjectList?: InvestProject[] | null;
  commonProjectList?: InvestProject[] | null;
}

interface State {
  /** It is known whether there is a tab of investments, or it takes too long: another tab would move the others. */
  isReady: boolean;
  /** Place of the current page: the investment tab is only there for those with projects. */
  place: number;
  projectList: readonly InvestProject[];
  commonProjects: readonly InvestProject[];
}

/** So long the tabs wait for the investments. */
const PATIENCE = 1000;

/** The work reports that the user has received and sent. */
class WorkReportHome extends BasePage<'workReport', {}, State> {
  state: State = { isReady: false, place: 0, projectList: [], commonProjects: [] };
  private tabs = createRef<ScrollableTabView>();
  /** Unknown until the projects have come. */
  private isAuthorizedUser?: boolean;
  private choice?: ReportFilterChoice;

  private listOf = (isSender: boolean) =>
    this.pagedRows<WorkReportRecord, { data?: WorkReportRecord[] } | null>({
      url: () => this.apis.getWorkReportList,
      by: 'post',
      pageSize: 10,
      body: ({ pageIndex }) => listBody(isSender, this.choice, pageIndex),
      // An answer without a list is a failure, not an empty list.
      rowsOf: (reply) => reply?.data ?? false,
      isLast: (_, page) => !page.length,
      keyOf: ({ code }) => code,
    });
  private received = this.listOf(false);
  private sent = this.listOf(true);

  componentDidMount() {
    const late = setTimeout(this.begin, PATIENCE);
    this.life.endsWith(() => clearTimeout(late));
    this._onRefresh();
    this.hear('refreshWorkReportList', this._onRefresh);
  }

  private _onRefresh = () => {
    this._fetchInvestData();
    this.received.reload();
    this.sent.reload();
  };

  private begin = () => this.state.isReady || this.setState({ isReady: true });

  private _fetchInvestData = () =>
    this.fetch<InvestReply>({
      url: `${this.apis.searchProject}?userCode=${globals.userInfo?.open_id}`,
      isBare: true,
      take: (reply) => {
        if (!reply?.isSucceed) return this.begin();
        const { investmentFollowProjectList, authProjectList, commonProjectList } = reply;
        this.isAuthorizedUser = !!investmentFollowProjectList?.length;
        const projectList = (this.isAuthorizedUser ? investmentFollowProjectList : authProjectList) ?? [];
        const { isReady, place } = this.state;
        const isLate = isReady && !!projectList.length && !this.state.projectList.length;
        const known = { isReady: true, projectList, commonProjects: commonProjectList ?? [] };
        // Whoever reads one of the lists by now stays there.
        if (isLate) return this.setState({ ...known, place: place + 1 });
        this.setState(known, () => {
          if (projectList.length && this.state.place) this.tabs.current?.goToPage(0);
        });
      },
      // Whoever has no projects misses nothing.
      failed: this.begin,
    });

  private get tab(): 'invest' | 'received' | 'sent' {
    const { place, projectList } = this.state;
    return (['invest', 'received', 'sent'] as const)[projectList.length ? place : place + 1] ?? 'sent';
  }

  private _onChangeTab = ({ i, from }: TabChange) => {
    if (i !== from) return this.setState({ place: i });
    const { tab } = this;
    if (tab === 'invest') this._fetchInvestData();
    else this[tab].reload();
  };

  private add = () => {
    const { isAuthorizedUser } = this;
    if (isAuthorizedUser === undefined) this.toast('接口请求中，请稍等');
    this.router.jumpToPage('reportTemplateList', { isAuthorizedUser });
  };

  private screeningCall = (choice: ReportFilterChoice) => {
    this.choice = choice;
    this.received.restart();
    this.sent.restart();
  };

  private filter = () =>
    this.router.jumpToPage('workScreening', { chooseData: this.choice, screeningCall: this.screeningCall });

  private renderList = (tab: 'received' | 'sent', label: string) => (
    <View key={tab} tabLabel={label} style={{ flex: 1 }}>
      {this.renderFlatList<WorkReportRecord>({
        ...this[tab].list,
        renderItem: renderReport,
        usualRowHeight: 140,
        errorText: this.config.alertRequestFail,
        contentContainerStyle: styles.rows,
      })}
    </View>
  );

  render() {
    const { isReady, place, projectList, commonProjects } = this.state;
    const isList = isReady && this.tab !== 'invest';
    const hasProjects = projectList.length > 0;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '工作汇报',
          rightButton: isList && this.renderRightButton({ title: '筛选', onPress: this.filter }),
        })}
        <View key={`${hasProjects}`} style={{ flex: 1 }}>
          {isReady &&
            this.renderScrollableTabView(
              [
                hasProjects && (
                  <View key="invest" tabLabel="投资进度跟进" style={{ flex: 1 }}>
                    <InvestProjectPanel commonProjects={commonProjects} projectList={projectList} />
                  </View>
                ),
                this.renderList('received', '我收到的'),
                this.renderList('sent', '我发送的'),
              ],
              {
                ref: this.tabs,
                initialPage: place,
                onChangeTab: this._onChangeTab,
                // Every list is there to hear how its load ended.
                prerenderingSiblingsNumber: 2,
              },
            )}
        </View>
        <View>
          <TouchableOpacity role="button" aria-label="写汇报" style={styles.add} onPress={this.add}>
            <Image source={this.Images.solid_add.source} style={styles.plus} />
          </TouchableOpacity>
          {isList && (
            <MainButton isBar title="导出数据" onPress={() => this.router.jumpToPage('exportDataPage')} />
          )}
        </View>
      </View>
    );
  }
}

const renderReport = ({ item }: { item: WorkReportRecord }) => <WorkReportRow data={item} />;

export const WorkReportPage = tracked(trackEventNames.Track_WorkReport, WorkReportHome);

const styles = StyleSheet.create({
  // The last row can be scrolled out from under the button.
  rows: { paddingBottom: 40 },
  add: { position: 'absolute', right: 12, bottom: '100%', marginBottom: 12 },
  plus: { width: 68, height: 68 },
});
