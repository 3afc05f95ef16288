import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { RecordView, section } from '@app/components/records';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { InvestProject } from '../reports';
import { type InvestProgressReport, isClosed, namesOf, type ProjectInfo, type StageNode } from './progress';

interface ReportParams {
  data?: InvestProgressReport;
  project?: InvestProject;
  reportCode?: string;
  /** Of the work report that came with it. */
  code?: string;
  /** It was just sent. */
  disableModify?: boolean;
}

interface Found {
  report: InvestProgressReport;
  currentPointList?: StageNode[] | null;
}

const TIMELINE = 'investReportTimeline';

const sections = [
  section<InvestProgressReport, InvestProgressReport>(undefined, (report) => report, [
    { label: '项目名称', value: 'projectName', kind: 'text', empty: '' },
    { label: '填报人', value: 'creatorName', empty: '' },
    { label: '当前节点', value: 'dataStageName', empty: '' },
    {
      label: '填报周次',
      value: ({ weekStartDate, weekEndDate }) => `${dateText(weekStartDate)} ～${dateText(weekEndDate)}`,
    },
  ]),
  section<InvestProgressReport, InvestProgressReport>('现状判断', (report) => report, [
    { kind: 'paragraph', value: 'currentSituationJudge', empty: '' },
  ]),
  section<InvestProgressReport, InvestProgressReport>('核心问题与工作计划', (report) => report, [
    { kind: 'paragraph', value: 'coreProblemAndPlan', empty: '' },
  ]),
  section<InvestProgressReport, InvestProgressReport>(undefined, (report) => report, [
    {
      label: '接收人（默认）',
      kind: 'wide',
      value: ({ defaultAcceptUserList }) => namesOf(defaultAcceptUserList),
      empty: '',
    },
    {
      label: '接收人（可选）',
      kind: 'wide',
      value: ({ optionAcceptUserList }) => namesOf(optionAcceptUserList),
      empty: '',
    },
  ]),
];

/** How an investment stood in one week. Its author may change it until the week is over. */
export class InvestReportPage extends BasePage<'workReport', ReportParams> {
  private found = this.loaded<Found, ProjectInfo>({
    url: () => this.apis.projectInfo,
    isBare: true,
    body: () => ({ projectCode: this.props.project?.projectCode }),
    read: ({ weeklyReoportList, currentPointList } = {}) => {
      const report = weeklyReoportList?.find(({ code }) => code === this.props.reportCode);
      if (!report) this.toast('该报告不存在或已删除');
      return report && { report, currentPointList };
    },
  });

  componentDidMount() {
    const { data, project, reportCode } = this.props;
    if (data) return;
    if (project && reportCode) this.found.load();
    else this.router.jumpPop();
  }

  /** A sending leads back here with what was sent. */
  private get report() {
    return this.props.data ?? this.found.data?.report;
  }

  private get project(): InvestProject | undefined {
    const { projectCode, projectName } = this.report ?? {};
    return this.props.project ?? { projectCode, projectName };
  }

  private goBack = () => {
    if (!this.props.disableModify) return this.router.jumpPop();
    const hasTimeline = globals.myActions.state.routes.some(({ routeName }) => routeName === TIMELINE);
    if (hasTimeline) this.router.jumpPopTo(TIMELINE);
    else this.router.replace(TIMELINE, { moduleName: 'workReport', project: this.project });
  };

  private modify = () => {
    const { report: data } = this;
    if (!data) return;
    if (isClosed(data)) return this.toast('已过填报周次，不可修改');
    this.router.jumpToPage('sendInvestReport', {
      data,
      project: this.project,
      code: this.props.code,
      currentPointList: this.found.data?.currentPointList ?? undefined,
    });
  };

  private renderReport = (report: InvestProgressReport) => (
    <ScrollView style={{ flex: 1 }}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.note}>
          {`发送人：${report.creatorName ?? ''}`}
        </Text>
        <Text role="heading" style={styles.text}>
          {`投资进度跟进（${dateText(report.createTime, MINUTES)}）`}
        </Text>
      </View>
      <RecordView data={report} sections={sections} />
    </ScrollView>
  );

  render() {
    const { report } = this;
    const isOwn = !!report?.creator && report.creator === globals.userInfo?.open_id;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.goBack} />
        {this.renderNavBar({
          title: '详情',
          leftButton: this.renderLeftButton({ onPress: this.goBack }),
          rightButton:
            isOwn && !this.props.disableModify
              ? this.renderRightButton({ title: '修改', onPress: this.modify })
              : undefined,
        })}
        {report ? this.renderReport(report) : this.found.render(() => null)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { padding: 16, gap: 4, backgroundColor: color.container },
  note: { fontSize: 14, color: color.textSecondary },
  text: { fontSize: 17, lineHeight: 26, fontWeight: 'bold', color: color.textPrimary },
});
