import { BasePage } from '@app/components/base';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { InvestProject } from '../reports';
import type { InvestProgressReport, ProjectInfo } from './progress';

interface State {
  reports: readonly InvestProgressReport[];
  projectCreateTime?: string;
  /** The user follows the project, and reports on it. */
  mayFill: boolean;
}

const SECONDS = 'YYYY-MM-DD HH:mm:ss';

/** What became of an investment, week by week. */
export class TimelinePage extends BasePage<'workReport', { project?: InvestProject }, State> {
  state: State = { reports: [], mayFill: false };
  private project = this.props.project;

  componentDidMount() {
    const { projectCode, projectName } = this.project ?? {};
    if (!projectCode) return this.router.jumpPop();
    this.fetch<{ isSucceed?: boolean; investmentFollowProjectList?: InvestProject[] | null }>({
      url: this.apis.searchProject,
      isBare: true,
      body: {
        userCode: globals.userInfo?.open_id,
        projectKeyWord: encodeURIComponent(projectName ?? ''),
      },
      take: ({ isSucceed, investmentFollowProjectList } = {}) =>
        this.setState({
          mayFill:
            !!isSucceed &&
            !!investmentFollowProjectList?.some((project) => project.projectCode === projectCode),
        }),
      failed: () => {},
    });
    this.update();
    for (const event of ['refreshWorkReportList', 'perhapsSaved'] as const) this.hear(event, this.update);
  }

  private update = () =>
    this.fetch<ProjectInfo>({
      url: this.apis.projectInfo,
      isBare: true,
      body: { projectCode: this.project?.projectCode },
      take: ({ weeklyReoportList, projectCreateTime } = {}) =>
        this.setState({ reports: weeklyReoportList ?? [], projectCreateTime }),
    });

  private renderEntry(key: string, isLast: boolean, children: ReactNode) {
    return (
      <View key={key} style={styles.entry}>
        <View style={styles.marks}>
          {this.state.reports.length > 0 && <View style={styles.dot} />}
          {!isLast && <View style={styles.way} />}
        </View>
        <View style={styles.content}>{children}</View>
      </View>
    );
  }

  private renderReport = (report: InvestProgressReport, at: number) => {
    const { code, dataStageName, currentSituationJudge, coreProblemAndPlan, creatorName } = report;
    return this.renderEntry(
      code || String(at),
      false,
      <TouchableOpacity
        role="button"
        onPress={() => this.router.jumpToPage('investReport', { project: this.project, reportCode: code })}
      >
        <Text style={[styles.text, styles.bold]}>{`当前节点： ${dataStageName ?? ''}`}</Text>
        <Text numberOfLines={3} style={styles.text}>{`现状判断： ${currentSituationJudge ?? ''}`}</Text>
        <Text
          numberOfLines={3}
          style={styles.text}
        >{`核心问题与工作计划： ${coreProblemAndPlan ?? ''}`}</Text>
        <Text style={styles.small}>{`${creatorName ?? ''}  ${dateText(report.createTime, SECONDS)}`}</Text>
      </TouchableOpacity>,
    );
  };

  render() {
    const { reports, projectCreateTime, mayFill } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '投资进度跟进' })}
        <View style={styles.head}>
          <Text style={styles.note}>项目名称： </Text>
          <Text style={styles.name}>{this.project?.projectName}</Text>
        </View>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.list}>
          {reports.map(this.renderReport)}
          {this.renderEntry(
            'start',
            true,
            <>
              <Text style={[styles.text, styles.bold]}>新成立项目</Text>
              <Text style={styles.small}>{`系统跟进 ${dateText(projectCreateTime, SECONDS)}`}</Text>
            </>,
          )}
        </ScrollView>
        {mayFill && (
          <MainButton
            isBar
            title="投资进度跟进填报"
            onPress={() => this.router.jumpToPage('sendInvestReport', { project: this.project })}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: {
    minHeight: 50,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
  },
  name: { flex: 1, fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  list: { padding: 16 },
  entry: { flexDirection: 'row' },
  marks: { width: 24, alignItems: 'center' },
  dot: { width: 8, height: 8, marginTop: 8, borderRadius: 4, backgroundColor: color.primary },
  way: { flex: 1, width: 1, marginTop: 4, backgroundColor: color.divider },
  content: { flex: 1, paddingBottom: 20 },
  text: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
  bold: { fontSize: 15, lineHeight: 24, fontWeight: 'bold' },
  small: { marginTop: 4, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  page: { flex: 1, backgroundColor: color.container },
  note: { fontSize: 15, color: color.textSecondary },
});
