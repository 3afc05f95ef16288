/*
 * Lets the user narrow down from project to plan to tasks, each choice setting off the next
 * request. When the projects arrive the first is chosen, its plans are fetched, the first of those
 * is chosen and its tasks are loaded. The choices live in the state, while `projects` and `tasks`
 * hold their own answers. Opening or reporting on a task jumps to another scene, and an accepted
 * report comes back as an event that reloads the board.
 */
import { BasePage } from '@app/components/base';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import {
  markOfTitle,
  type NodeRow,
  PlanBoard,
  type PlanEntry,
  type PlanNode,
  planNodes,
  statusFilter,
  TimelineRow,
} from '@app/components/planNodes';
import type { Refusal } from '@app/services/request/ask';
import { dateText } from '@app/services/tools/days';
import { View } from 'react-native';

interface State {
  project?: PlanEntry;
  /** Of the project; absent until there was an answer. */
  plans?: readonly PlanEntry[];
  /**
   * Tells a refused request for plans from a project that has none, as `plans` is an empty list in
   * both cases.
   */
  havePlansFailed?: boolean;
  plan?: PlanEntry;
}

const filters = [statusFilter(markOfTitle)];
/**
 * Anything but an array, such as null, counts as an empty list, so callers can read its length and
 * first entry.
 */
const listOf = (answer?: PlanEntry[]) => (Array.isArray(answer) ? answer : []);

/**
 * The order of the checks matters. A task with taskStatus 2, the logo 延迟完成 and a delay of 3 reads
 * 延迟3天; were the last check first, it would read 已完成 and the delay would be lost.
 */
function statusOf({ receiptKey, taskStatus, taskStatusLogo, taskDelayTime = 0 }: PlanNode) {
  if (receiptKey && taskStatus === 1) return '审批中';
  if (taskStatusLogo === '延迟完成') return `延迟${taskDelayTime}天`;
  return taskStatus === 2 ? '已完成' : undefined;
}

const SpecialPlanTaskRow: NodeRow = ({ node, ...place }) => {
  const { taskName, executorName = '', taskStatus, startTime, endTime, realEndTime, allowFeedback } = node;
  // A finished task shows the one day on which it really ended, any other its planned span from
  // start to end.
  const dates =
    taskStatus === 2 ? dateText(realEndTime) : [startTime, endTime].map((day) => dateText(day)).join('～');
  return (
    <TimelineRow
      {...place}
      mark={markOfTitle(node)}
      name={taskName}
      note={`${executorName} ${dates}`}
      status={allowFeedback ? undefined : statusOf(node)}
      report={allowFeedback ? 'open' : undefined}
      minHeight={68}
    />
  );
};

/** The plans of one project or function at a time, and the tasks of one of them. */
export class SpecialPlanTab extends BasePage<'specificPlanManage', {}, State> {
  state: State = {};

  /** A phone without a network needs no words: the page shows it. */
  private tell = ({ isTold, message }: Refusal) => {
    if (isTold) this.toast(message);
    return undefined;
  };

  private projects = this.loaded<PlanEntry[]>({
    url: () => this.apis.getProject,
    read: listOf,
    // An empty list leaves `first` undefined, so no project is chosen and no plans are asked for.
    arrived: ([first]) => first && this.chooseProject(first),
    failed: this.tell,
  });

  private tasks = this.loaded(
    planNodes({
      url: () => this.apis.getPlanDetailList,
      // A function, so that each request reads the plan that is in the state at that moment.
      body: () => ({
        planCode: this.state.plan?.code,
        planVerstionStartTime: this.state.plan?.versionStartTime,
      }),
      failed: this.tell,
    }),
  );

  componentDidMount() {
    this.projects.load();
    this.hear('updateSPlanList', this.reload);
  }

  private reload = () => {
    const { project, plan } = this.state;
    // With a plan chosen only its tasks are asked for again, which keeps the choice. Without one,
    // for instance after the plans were refused, the plans of the project are fetched anew.
    if (plan) this.tasks.load();
    else if (project) this.chooseProject(project);
  };

  private chooseProject(project: PlanEntry) {
    // The former plans and plan stay in the state until `showPlans` replaces them, after an answer
    // and a refusal alike.
    this.setState({ project });
    this.fetch<PlanEntry[]>({
      url: this.apis.getPlan,
      by: 'post',
      body: project,
      kind: 'plans',
      loading: true,
      take: (plans) => this.showPlans(listOf(plans)),
      failed: (_, refusal) => {
        this.tell(refusal);
        // A refusal is passed on as an empty list with the failure flag, so that the board gets
        // `hasFailed` instead of no answer at all.
        this.showPlans([], true);
      },
    });
  }

  /** Tasks of the former project go with its plans. */
  private showPlans(plans: readonly PlanEntry[], havePlansFailed = false) {
    this.setState({ plans, havePlansFailed, plan: undefined });
    if (plans.length) this.choosePlan(plans[0]);
  }

  /**
   * The restart is the callback of `setState`, because the request body reads the plan from the
   * state; called directly, it could still ask for the former plan.
   */
  private choosePlan = (plan: PlanEntry) => this.setState({ plan }, this.tasks.restart);

  private open = (data: PlanNode) => this.router.jumpToPage('sNodeDetail', { data });
  private report = (data: PlanNode) =>
    this.router.jumpToPage('sPlanFeedback', { data, planData: this.tasks.data?.plan });

  private renderBoard = () => {
    const { project, plans, havePlansFailed, plan } = this.state;
    const { data, isAsking } = this.tasks;
    // With a plan, the board shows what `tasks` holds. With an answer but no plan it gets an empty
    // list and the failure flag, and before any answer it gets undefined.
    const shown = plan ? data : plans && { nodes: [], hasFailed: havePlansFailed };
    return (
      <PlanBoard
        choosers={[
          {
            label: '项目/职能',
            text: project?.specialCityName,
            entries: this.projects.data ?? [],
            isChosen: ({ projectCode }) => projectCode === project?.projectCode,
            onChoose: (entry) => {
              // Choosing the current project again does nothing; otherwise the chosen plan would
              // be dropped for the first in the list.
              if (entry.projectCode !== project?.projectCode) this.chooseProject(entry);
            },
          },
          {
            label: '选择计划',
            text: plan?.cnName,
            lines: 2,
            entries: plans ?? [],
            isChosen: ({ code }) => code === plan?.code,
            onChoose: (entry) => {
              if (entry.code !== plan?.code) this.choosePlan(entry);
            },
          },
        ]}
        heading="任务明细"
        filters={filters}
        hasDeafMask
        nodes={shown?.nodes}
        hasFailed={shown?.hasFailed}
        Row={SpecialPlanTaskRow}
        rowHeight={68}
        isRefreshing={!!plan && isAsking}
        onRefresh={this.reload}
        onOpen={this.open}
        onReport={this.report}
      />
    );
  };

  render() {
    // No board is drawn while `data` is undefined. An empty list of projects shows the empty view
    // instead of a board without choices.
    const { data, problem, load } = this.projects;
    return (
      <View style={{ flex: 1 }}>
        {problem !== undefined && <NetworkErrorView errMessage="获取项目出现问题请刷新" onRetry={load} />}
        {data && (data.length ? this.renderBoard() : <EmptyDataView message="您还没有专项计划" />)}
        {this.renderLoading()}
      </View>
    );
  }
}
