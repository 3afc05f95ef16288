import { FormPage, rowsOf } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { type InvestProject, isCopy, newestSent } from '../reports';
import {
  type InvestProgressReport,
  MOST_RECEIVERS,
  namesOf,
  type ProjectInfo,
  type Receiver,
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

interface Entries extends InvestProgressReport {
  project?: InvestProject;
  /** Monday of the week in which a new report was saved, whose receivers have not heard of it yet. */
  savedIn?: string;
}

const REPORT = 'investReport';
const { shown, opened, choice, long } = rowsOf<Entries>();
const written = { isCounted: true, maxLength: 1500, required: true, group: true } as const;

/** Tells how an investment stands this week, or changes what was told. */
export class SendInvestReportPage extends FormPage<
  'workReport',
  SendParams,
  Entries,
  { nodes: StageNode[] }
> {
  state = this.begin({
    defaultAcceptUserList: [],
    optionAcceptUserList: [],
    ...this.props.data,
    ...weekOf(),
    project: this.props.project,
  });
  protected title = '投资进度跟进填报';
  protected sending = { text: '发送' };
  protected look = { color: color.colorAlertButton };
  protected leaving = { keeps: true };
  protected kept = { as: `${REPORT}${this.props.data?.code ?? this.props.project?.projectCode ?? ''}` };
  protected failText = '保存失败';
  /** What the project's last report says beside the form. Absent while it is asked for, and when nobody answered. */
  private template?: InvestProgressReport = {};
  private isAsking = false;
  /** The report is there, and its receivers are still to hear of it. */
  private isSaved = false;

  componentDidMount() {
    const { project, data } = this.props;
    if (project && !data) this.fetchProjectInfo(project);
  }

  protected rows = ({ nodes = this.props.currentPointList ?? usualNodes }: { nodes?: StageNode[] }) => {
    const { weekStartDate, weekEndDate } = this.values;
    const node = { placeholder: '请选择节点', required: '请选择节点' };
    return [
      opened('project', '项目名称', {
        required: !this.props.project && '请选择项目',
        isFixed: !!this.props.project,
        placeholder: '请选择项目',
        shown: (project?: InvestProject) => project?.projectName,
        open: this.chooseProject,
      }),
      shown('填报人', globals.userInfo?.displayName),
      choice('dataStageCode', '当前节点', {
        ...node,
        options: nodes.map(({ key, value }) => ({ value: key, label: value })),
        stored: ({ dataStageName }) => dataStageName,
        isShown: ({ project }) => !!project,
      }),
      opened('dataStageCode', '当前节点', {
        ...node,
        open: () => this.toast('请先选择项目'),
        isShown: ({ project }) => !project,
      }),
      shown('填报周次', words`${weekStartDate} ～${weekEndDate}`),
      long('currentSituationJudge', '现状判断', written),
      long('coreProblemAndPlan', '核心问题与工作计划', written),
      opened('defaultAcceptUserList', '接收人（默认）', {
        group: true,
        isFixed: true,
        shown: namesOf,
        open() {},
      }),
      opened('optionAcceptUserList', '接收人（可选）', {
        placeholder: '请选择接收人',
        shown: namesOf,
        open: this.chooseReceivers,
      }),
    ];
  };

  protected entered({ project, dataStageCode }: Partial<Entries>) {
    if (project) this.fetchProjectInfo(project);
    const { nodes = this.props.currentPointList ?? usualNodes } = this.state.known;
    if (dataStageCode) return { dataStageName: nodes.find(({ key }) => key === dataStageCode)?.value };
  }

  /** Without the fixed receivers, this report and all that follow it would have none. */
  protected waitsFor() {
    const { project } = this.values;
    if (this.template || !project) return undefined;
    if (!this.isAsking) this.fetchProjectInfo(project);
    return '正在加载项目信息，请稍候';
  }

  /** The project's last report says who gets this one, and how far the project had come. */
  private fetchProjectInfo({ projectCode }: InvestProject) {
    this.template = undefined;
    this.isAsking = true;
    this.fetch<ProjectInfo>({
      url: this.apis.projectInfo,
      isBare: true,
      body: { projectCode },
      kind: 'project',
      take: (info) => {
        this.isAsking = false;
        // Without an answer nobody knows whether there are receivers.
        if (!info) return;
        const { weeklyReoportList, currentPointList } = info;
        this.template = weeklyReoportList?.[0] ?? {};
        if (!weeklyReoportList?.[0]) return;
        if (currentPointList) this.know({ nodes: currentPointList });
        const { defaultAcceptUserList = [], dataStageName, dataStageCode } = this.template;
        // What the user has chosen meanwhile stays.
        const isOpen = dataStageName && dataStageCode && !this.values.dataStageCode;
        this.fill({ defaultAcceptUserList, ...(isOpen && { dataStageName, dataStageCode }) });
      },
      failed: (text) => {
        this.isAsking = false;
        this.toast(text);
      },
    });
  }

  private chooseProject = () =>
    this.router.jumpToPage('chooseInvestProject', {
      callback: (project: InvestProject) => {
        this.fill({ defaultAcceptUserList: [], dataStageCode: undefined, dataStageName: undefined });
        this.forget('dataStageCode', 'dataStageName', 'code', 'savedIn');
        this.delivery = new Delivery(this.codeOfSent);
        this.enter({ project });
      },
    });

  private chooseReceivers = (set: (receivers: Receiver[]) => void, form: Entries) => {
    const maxNumber = MOST_RECEIVERS - (form.defaultAcceptUserList?.length ?? 0);
    if (maxNumber < 1) return this.toast(`最多可选择${MOST_RECEIVERS}位接收人`);
    const currentSelection = (form.optionAcceptUserList ?? []).map(({ userCode, userName }) => ({
      id: userCode,
      displayName: userName,
      objectType: 'Users',
    }));
    this.utils.selectUsers(
      { organizationSelection: false, multipleSelection: true, maxNumber, currentSelection },
      (persons) => set(persons.map(({ id, displayName }) => ({ userCode: id, userName: displayName }))),
    );
  };

  private codeOfSent = Object.assign(
    async ({ projectCode, creator }: InvestProgressReport, mayBeIt: MayBeIt) => {
      const question = { url: this.apis.projectInfo, isBare: true, body: { projectCode } };
      const reports = (await ask<ProjectInfo>(question))?.weeklyReoportList;
      return reports?.find((report) => report.creator === creator && mayBeIt(report))?.code;
    },
    // Its receivers may not have heard of one that has arrived: the form is not done with it.
    { isForSending: true },
  );

  protected delivery = new Delivery(this.codeOfSent);

  /** Of the work report by which the receivers have heard of this one, although the answer was lost. */
  private codeOfTold = async (code?: string) =>
    (await newestSent()).find((report) => !isCopy(report) && report.investReportCode === code)?.code;

  protected async send({ project, savedIn, ...form }: Entries) {
    const isNew = !this.props.data && savedIn !== form.weekStartDate;
    const report = updateBody(this.template ?? {}, { ...form, ...(isNew && { code: undefined }) }, project!);
    this.isSaved = false;
    // Another week has a report of its own.
    if (this.delivery.tried?.sent?.weekStartDate !== form.weekStartDate) this.delivery.forget();
    const saved = await this.delivery.send<{ code?: string }>(
      (made) => {
        if (isNew) report.code = made ?? report.code;
        return { url: this.apis.updateInvestReport, by: 'post', body: report, isBare: true };
      },
      (answer) => {
        // A refusal has a number there.
        if (answer && typeof answer.code !== 'string') throw new Refusal(undefined, answer);
      },
    );
    this.isSaved = true;
    report.code = saved?.code || report.code;
    // A second try changes this report, and makes no other, also after the page was left.
    this.enter({ code: report.code, savedIn: form.weekStartDate });
    const isRetry = savedIn === form.weekStartDate;
    const code = this.props.code ?? (isRetry ? await this.codeOfTold(report.code) : undefined);
    await ask({
      url: this.apis.addReport,
      by: 'post',
      body: workReportBody(report, report.code ?? '', code),
      mayLackState: true,
    });
    eventBus.emit('refreshWorkReportList');
    return () => this.showSent(report);
  }

  protected refused(text: string) {
    if (this.isSaved) this.toast(text);
    else this.renderDialog({ content: '发送失败', confirm: '确定', confirmFun: () => {} });
  }

  private showSent(data: InvestProgressReport) {
    const sent = { data, moduleName: 'workReport', disableModify: true };
    const { routes } = globals.myActions.state;
    if (routes.at(-2)?.routeName === REPORT) this.router.jumpPop(sent);
    else this.router.replace(REPORT, sent);
  }
}
