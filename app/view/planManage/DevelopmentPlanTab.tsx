import { BasePage, tracked } from '@app/components/base';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import {
  type NodeFilter,
  type NodeRow,
  PlanBoard,
  type PlanEntry,
  type PlanNode,
  planNodes,
  statusFilter,
  TimelineRow,
} from '@app/components/planNodes';
import { setting } from '@app/services/config';
import { trackEventNames } from '@app/services/strings';
import { dateText } from '@app/services/tools/days';
import { View } from 'react-native';
import { delayText, markOf } from './nodes';

const levels: NodeFilter = {
  title: '级别',
  options: [
    { value: 0, title: '全部' },
    { value: 4, title: '里程碑' },
    { value: 1, title: '一级' },
    { value: 2, title: '二级' },
  ],
  first: [0],
  isOne: true,
  isListed: ({ keyPointLevel }, [level]) => !level || keyPointLevel === level,
};
const filters = [levels, statusFilter(markOf)];

const PlanNodeRow: NodeRow = ({ node, ...place }) => {
  const { taskName, draft, taskStatus, startTime, endTime, realEndTime, receiptKey, allowFeedback } = node;
  const isDone = taskStatus === 2;
  const day = (date?: string) => dateText(date, 'YYYY.MM.DD');
  const dates = isDone ? day(realEndTime) : [startTime, endTime].map(day).join(' — ');
  return (
    <TimelineRow
      {...place}
      mark={markOf(node)}
      name={taskName}
      note={`${draft?.displayName ?? ''}\n${dates}`}
      status={isDone ? delayText(node) : receiptKey ? '回执中' : undefined}
      report={isDone || !allowFeedback ? undefined : receiptKey ? 'waiting' : 'open'}
      minHeight={93}
    />
  );
};

/** The user's plans of projects without flats, and the nodes of one of them. */
class DevelopmentPlans extends BasePage<'planManage', {}, { plan?: PlanEntry }> {
  state: { plan?: PlanEntry } = {};

  private plans = this.loaded<PlanEntry[], { list?: PlanEntry[] }>({
    url: () => this.apis.getMyPlan,
    by: 'post',
    isBare: true,
    body: () => ({
      planCategory: 0,
      planSatatus: 3,
      pageIndex: 1,
      planName: '',
      pageSize: 2000,
      creatorID: '',
    }),
    read: (answer) => {
      if (!answer) this.toast('数据错误，请稍后重试');
      if (!Array.isArray(answer?.list)) return undefined;
      const excludedPlanCode = setting('excludedPlanCode', '');
      return answer.list.filter(({ code }) => !code || code !== excludedPlanCode);
    },
    arrived: ([first]) => first && this.choose(first),
  });

  private nodes = this.loaded(
    planNodes({
      url: () => this.apis.getMyPlanDetail,
      isBare: true,
      body: () => ({
        planCode: this.state.plan?.code,
        planVerstionStartTime: this.state.plan?.versionStartTime,
        planCategory: 0,
      }),
    }),
  );

  componentDidMount() {
    this.plans.load();
    this.hear('updatePlanIndex', this.reported);
  }

  private choose = (plan: PlanEntry) => this.setState({ plan }, this.nodes.restart);

  private reported = (plan?: PlanEntry) => {
    if (!plan) this.nodes.fill({ nodes: [], plan: {} });
    else if (plan.code === this.state.plan?.code) this.nodes.load();
    else this.choose(plan);
  };

  private open = (propsData: PlanNode) =>
    this.router.jumpToPage('pMDetailPage', {
      title: '节点详情',
      propsData,
      planOtherData: this.nodes.data?.plan,
    });

  private report = (propsData: PlanNode) =>
    this.router.jumpToPage('pMPlanFeedback', {
      fromScenes: 'pMIndex',
      title: '计划反馈',
      propsData,
      taskState: markOf(propsData)?.title,
      planOtherData: this.nodes.data?.plan,
      planItem: this.state.plan,
    });

  private renderBoard(plans: readonly PlanEntry[]) {
    const { plan } = this.state;
    const { data, isAsking, load } = this.nodes;
    return (
      <PlanBoard
        choosers={[
          {
            label: '计划名称',
            text: plan?.cnName,
            entries: plans,
            isChosen: ({ code }) => code === plan?.code,
            onChoose: this.choose,
          },
        ]}
        heading="计划明细"
        filters={filters}
        nodes={data?.nodes}
        hasFailed={data?.hasFailed}
        Row={PlanNodeRow}
        rowHeight={93}
        isRefreshing={isAsking}
        onRefresh={load}
        onOpen={this.open}
        onReport={this.report}
      />
    );
  }

  render() {
    const { data, isAsking } = this.plans;
    return (
      <View style={{ flex: 1 }}>
        {data?.length
          ? this.renderBoard(data)
          : !isAsking && (data ? <EmptyDataView /> : <NetworkErrorView />)}
        {this.renderLoading()}
      </View>
    );
  }
}

export const DevelopmentPlanTab = tracked(trackEventNames.Track_PlanManager, DevelopmentPlans);
