import { BasePage } from '@app/components/base';
import { type FormField, FormRows } from '@app/components/form';
import { BackKey } from '@app/components/kit/backKey';
import { SendButton } from '@app/components/widgets/SendButton';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { draftOf } from '@app/services/storage/draft';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { InvestProject } from '../reports';
import { CountedTextArea } from './CountedTextArea';
import {
  type InvestProgressReport,
  MOST_RECEIVERS,
  missing,
  namesOf,
  type ProjectInfo,
  type StageNode,
  updateBody,
  usualNodes,
  weekOf,
  workReportBody,
} from './progress';

interface SendParams {
  project?: InvestProject;
  /** A report to change. */
  data?: InvestProgressReport;
  /** Of the work report that came with it. */
  code?: string;
  currentPointList?: StageNode[];
}

interface State {
  form: InvestProgressReport;
  project?: InvestProject;
  nodes: StageNode[];
  /** Another one shows the texts anew. */
  texts: number;
}

const REPORT = 'investReport';
const LONGEST = 1500;

/** Tells how an investment stands this week, or changes what was told. */
export class SendInvestReportPage extends BasePage<'workReport', SendParams, State> {
  private template: InvestProgressReport = {};
  private draft = draftOf<Pick<State, 'form' | 'project'>>(
    `investReport${this.props.data?.code ?? this.props.project?.projectCode ?? ''}`,
  );
  state: State = {
    form: {
      defaultAcceptUserList: [],
      optionAcceptUserList: [],
      ...this.props.data,
      ...weekOf(),
    },
    project: this.props.project,
    nodes: this.props.currentPointList ?? usualNodes,
    texts: 0,
  };

  componentDidMount() {
    const { project } = this.state;
    if (project && !this.props.data) this.fetchProjectInfo(project);
    void this.draft.read().then((kept) => {
      if (!kept || this.life.isOver) return;
      const week = weekOf();
      // The report that was begun in another week stays as it is.
      const isPast = !this.props.data && kept.form.weekStartDate !== week.weekStartDate;
      this.setState(({ form, project: asked, texts }) => ({
        form: { ...form, ...kept.form, ...week, ...(isPast && { code: undefined }) },
        project: asked ?? kept.project,
        texts: texts + 1,
      }));
      if (!project && kept.project) this.fetchProjectInfo(kept.project);
    });
  }

  private change = (changed: Partial<InvestProgressReport>, project = this.state.project) =>
    this.setState(
      ({ form }) => ({ form: { ...form, ...changed }, project }),
      () => this.draft.write({ form: this.state.form, project: this.state.project }),
    );

  /** The project's last report says who gets this one, and how far the project had come. */
  private fetchProjectInfo(project: InvestProject) {
    this.fetch<ProjectInfo>({
      url: this.apis.projectInfo,
      isBare: true,
      body: { projectCode: project.projectCode },
      take: ({ weeklyReoportList, currentPointList } = {}) => {
        const template = weeklyReoportList?.[0];
        if (!template) return;
        this.template = template;
        const { defaultAcceptUserList, dataStageName, dataStageCode } = template;
        this.setState(({ form }) => ({
          nodes: currentPointList ?? this.state.nodes,
          form: {
            ...form,
            defaultAcceptUserList: defaultAcceptUserList ?? [],
            // What the user has chosen meanwhile stays.
            ...(dataStageName && dataStageCode && !form.dataStageCode && { dataStageName, dataStageCode }),
          },
        }));
      },
    });
  }

  private chooseProject = () =>
    this.router.jumpToPage('chooseInvestProject', {
      callback: (project: InvestProject) => {
        this.template = {};
        const ofProject = { code: undefined, dataStageCode: undefined, dataStageName: undefined };
        this.change({ ...ofProject, defaultAcceptUserList: [] }, project);
        this.fetchProjectInfo(project);
      },
    });

  private chooseReceivers = () => {
    const { defaultAcceptUserList = [], optionAcceptUserList = [] } = this.state.form;
    const maxNumber = MOST_RECEIVERS - defaultAcceptUserList.length;
    if (maxNumber < 1) return this.toast(`最多可选择${MOST_RECEIVERS}位接收人`);
    this.utils.selectUsers(
      {
        organizationSelection: false,
        multipleSelection: true,
        maxNumber,
        currentSelection: optionAcceptUserList.map(({ userCode, userName }) => ({
          id: userCode,
          displayName: userName,
          objectType: 'Users',
        })),
      },
      (persons) =>
        this.change({
          optionAcceptUserList: persons.map(({ id, displayName }) => ({
            userCode: id,
            userName: displayName,
          })),
        }),
    );
  };

  private send = () => {
    const { form, project } = this.state;
    const problem = missing(form, project);
    if (problem) return this.toast(problem);
    void this.busily(async () => {
      const report = updateBody(this.template, form, project!);
      const saved = await this.post<{ code?: string } | null>(this.apis.updateInvestReport, report, true);
      if (!saved) return this.renderDialog({ content: '发送失败', confirm: '确定', confirmFun: () => {} });
      report.code = saved.code || report.code;
      // A second try changes this report, and makes no other, also after the page was left.
      this.change({ code: report.code });
      const told = workReportBody(report, report.code ?? '', this.props.code);
      if (!(await this.post(this.apis.addReport, told))) return;
      await this.draft.drop();
      eventBus.emit('refreshWorkReportList');
      this.leave(report);
    });
  };

  private async post<T>(url: string, body: object, isBare = false): Promise<T | undefined> {
    try {
      return ((await ask<T>({ url, by: 'post', body, isBare })) ?? {}) as T;
    } catch (problem) {
      if (!(problem instanceof Refusal)) throw problem;
      if (!isBare) this.toast(problem.textOr('保存失败'));
      return undefined;
    }
  }

  /** Whoever came back before the server has answered would find the form, and send it twice. */
  private goBack = () => (this.life.isBusy ? this.toast('正在发送，请稍等') : this.router.jumpPop());

  private leave(data: InvestProgressReport) {
    if (this.life.isOver) return;
    const sent = { data, moduleName: 'workReport', disableModify: true };
    const { routes } = globals.myActions.state;
    if (routes.at(-2)?.routeName === REPORT) this.router.jumpPop(sent);
    else this.router.replace(REPORT, sent);
  }

  private rows(): FormField<InvestProgressReport>[] {
    const { form, project, nodes } = this.state;
    const isGiven = !!this.props.project;
    return [
      {
        key: 'projectName',
        label: '项目名称',
        kind: 'opened',
        required: !isGiven,
        isFixed: isGiven,
        placeholder: '请选择项目',
        shown: () => project?.projectName,
        open: this.chooseProject,
      },
      {
        key: 'creatorName',
        label: '填报人',
        kind: 'opened',
        isFixed: true,
        shown: () => globals.userInfo?.displayName,
        open: () => {},
      },
      project?.projectCode
        ? {
            key: 'dataStageCode',
            label: '当前节点',
            kind: 'choice',
            required: true,
            placeholder: '请选择节点',
            options: nodes.map(({ key, value }) => ({ value: key, label: value })),
          }
        : {
            key: 'dataStageCode',
            label: '当前节点',
            kind: 'opened',
            required: true,
            placeholder: '请选择节点',
            open: () => this.toast('请先选择项目'),
          },
      {
        key: 'weekStartDate',
        label: '填报周次',
        kind: 'opened',
        isFixed: true,
        shown: () => `${form.weekStartDate} ～${form.weekEndDate}`,
        open: () => {},
      },
    ];
  }

  private receiverRows: FormField<InvestProgressReport>[] = [
    {
      key: 'defaultAcceptUserList',
      label: '接收人（默认）',
      kind: 'opened',
      isFixed: true,
      shown: namesOf,
      open: () => {},
    },
    {
      key: 'optionAcceptUserList',
      label: '接收人（可选）',
      kind: 'opened',
      placeholder: '请选择接收人',
      shown: namesOf,
      open: this.chooseReceivers,
    },
  ];

  private onPickerOk = (_: string, chosen: string) => {
    const node = this.state.nodes.find(({ key }) => key === chosen);
    this.change({ dataStageCode: node?.key, dataStageName: node?.value });
  };

  private renderText(key: 'currentSituationJudge' | 'coreProblemAndPlan', label: string) {
    const { color } = this;
    return (
      <View style={[styles.text, { backgroundColor: color.container }]}>
        <Text style={{ fontSize: 14, lineHeight: 20, color: color.textPrimary }}>
          {label}
          <Text style={{ fontSize: 16, color: color.primary }}> *</Text>
        </Text>
        <CountedTextArea
          key={this.state.texts}
          text={this.state.form[key]}
          placeholder={`请输入${label}`}
          maxLength={LONGEST}
          onChangeText={(text) => this.change({ [key]: text })}
        />
      </View>
    );
  }

  render() {
    const { form } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.goBack} />
        {this.renderNavBar({
          title: '投资进度跟进填报',
          leftButton: this.renderLeftButton({ onPress: this.goBack }),
        })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <FormRows fields={this.rows()} values={form} onChange={this.onPickerOk} />
          {this.renderText('currentSituationJudge', '现状判断')}
          {this.renderText('coreProblemAndPlan', '核心问题与工作计划')}
          <FormRows fields={this.receiverRows} values={form} onChange={() => {}} />
          <SendButton title="发送" onPress={this.send} />
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  text: { paddingHorizontal: 16, paddingVertical: 12, gap: 8 },
});
