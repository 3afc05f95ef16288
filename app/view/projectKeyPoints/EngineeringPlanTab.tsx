/*
 * Shows the nodes of one plan at a time, with a chooser for the plan and a filter by status.
 * Mounting loads the plans, and the first one in sorted order is chosen. Choosing puts the plan
 * into the state and then starts the node request, whose body reads it from there. A refresh, also
 * the one handed to the edit page, loads the nodes of the chosen plan again.
 */
import { BasePage } from '@app/components/base';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import {
  type NodeFilter,
  type NodeRow,
  PlanBoard,
  type PlanEntry,
  type PlanNode,
  planNodes,
  planStatusMark,
  TimelineRow,
} from '@app/components/planNodes';
import { View } from 'react-native';

/** By the number that the server sends, from 1 on. */
const marks = ['正常进行中', '按时完成', '延迟进行中', '延迟完成'].map(
  (title) => planStatusMark.find((mark) => mark.title === title)!,
);
/**
 * The server counts from 1, so status 2 finds `marks[1]`, 按时完成. A missing status gives NaN and
 * thus no mark.
 */
const markOf = ({ taskStatusLogo }: PlanNode) => marks[Number(taskStatusLogo) - 1];

const status: NodeFilter = {
  title: '状态',
  options: marks.map((mark, at) => ({ ...mark, value: at + 1 })),
  first: [1, 2, 3, 4],
  // Converting first lets a status that comes as the text "2" match the ticked number 2.
  isListed: ({ taskStatusLogo }, ticked) => ticked.includes(Number(taskStatusLogo)),
};
const filters = [status];

const KeyPointNodeRow: NodeRow = ({ node, ...place }) => {
  const { taskName, executorName = '', taskStatusLogo, endTime, realEndTime = '', allowFeedback } = node;
  // 2 and 4 are the two finished states, on time and late; they show the real end, the others the
  // planned one if there is any.
  const isDone = [2, 4].includes(Number(taskStatusLogo));
  const date = isDone ? realEndTime : endTime ? `计划结束时间：${endTime}` : '';
  // Status 4 with a delay of 3 reads 延期3天. The text is shown only when no feedback is allowed and
  // `node.status` is 2.
  const done = Number(taskStatusLogo) === 2 ? '已完成' : `延期${node.taskDelayTime ?? 0}天`;
  return (
    <TimelineRow
      {...place}
      mark={markOf(node)}
      name={taskName}
      note={`${executorName} ${date}`}
      status={!allowFeedback && node.status === 2 ? done : undefined}
      report={allowFeedback ? 'open' : undefined}
      minHeight={68}
    />
  );
};

/** The key points of the user's building sites, plan by plan. */
export class EngineeringPlanTab extends BasePage<'projectKeyPoints', {}, { plan?: PlanEntry }> {
  state: { plan?: PlanEntry } = {};

  private plans = this.loaded<PlanEntry[]>({
    url: () => this.apis.getPlan,
    by: 'post',
    loading: '获取项目中···',
    // Sorts a copy, with plans that lack `sort` counted as 0. A reply that is not an array becomes
    // an empty list, which draws the empty view.
    read: (plans) =>
      Array.isArray(plans) ? plans.toSorted((one, other) => (one.sort ?? 0) - (other.sort ?? 0)) : [],
    // With no plans, nothing is chosen and no nodes are asked for.
    arrived: ([first]) => first && this.choose(first),
    failed: ({ body }) => {
      this.toast(body === undefined ? '获取项目错误' : '获取项目失败');
      return undefined;
    },
  });

  private nodes = this.loaded(
    planNodes({
      url: () => this.apis.getTask,
      body: () => ({ parentCode: this.state.plan?.parentCode, planCode: this.state.plan?.code }),
      loading: '获取节点中···',
    }),
  );

  componentDidMount() {
    this.plans.load();
  }

  /**
   * The request has to wait for the `setState` callback; started earlier, its body could still
   * carry the codes of the previous plan.
   */
  private choose = (plan: PlanEntry) => this.setState({ plan }, this.nodes.restart);

  /**
   * Does nothing until a plan with both codes is chosen, as the request is made up of these.
   */
  private reload = () => {
    const { plan } = this.state;
    if (plan?.parentCode && plan.code) this.nodes.load();
  };

  private open = (data: PlanNode) =>
    this.router.jumpToPage('pkpDetail', { data, planData: this.nodes.data?.plan });

  private report = (data: PlanNode) =>
    this.router.jumpToPage('pkpEdit', {
      data,
      planData: this.nodes.data?.plan,
      onRefresh: this.reload,
    });

  private renderBoard(plans: readonly PlanEntry[]) {
    const { plan } = this.state;
    const { data } = this.nodes;
    // Without the check for a code, a plan that has none would count as chosen while no plan is,
    // since undefined equals undefined.
    const isChosen = ({ code }: PlanEntry) => !!code && code === plan?.code;
    return (
      <PlanBoard
        choosers={[
          {
            label: '选择计划',
            text: plan?.cnName,
            entries: plans,
            isChosen,
            onChoose: (entry) => {
              if (isChosen(entry)) return false;
              this.choose(entry);
            },
          },
        ]}
        heading="节点明细"
        filters={filters}
        nodes={data?.nodes}
        hasFailed={data?.hasFailed}
        Row={KeyPointNodeRow}
        rowHeight={68}
        onRefresh={this.reload}
        onOpen={this.open}
        onReport={this.report}
      />
    );
  }

  render() {
    const { data, problem, load } = this.plans;
    return (
      <View style={{ flex: 1 }}>
        {problem !== undefined && (
          <NetworkErrorView errMessage="获取工程节点任务出现问题请刷新" onRetry={load} />
        )}
        {data && (data.length ? this.renderBoard(data) : <EmptyDataView message="您还没有工程节点任务" />)}
        {this.renderLoading()}
      </View>
    );
  }
}
