import {
  type Feedback,
  FeedbackPage,
  momentOf,
  type PlanDetail,
  type PlanEntry,
  type PlanNode,
} from '@app/components/planNodes';
import { eventBus } from '@app/services/events';
import { dateText } from '@app/services/tools/days';
import { isOverdue } from './nodes';

interface Params {
  /** Handed over by its openers; the page does without. */
  fromScenes?: string;
  taskState?: string;
  propsData?: PlanNode;
  planOtherData?: PlanDetail;
  planItem?: PlanEntry;
}

const day = (date?: string) => dateText(date, 'YYYY.MM.DD');

/** The report on a node of a plan. */
export class PMPlanFeedbackPage extends FeedbackPage<'planManage', Params> {
  protected node = this.props.propsData ?? {};
  state = this.begin({
    status: isOverdue(this.node) ? 2 : 0,
    realStartTime: momentOf(this.node.realStartTime, this.node.startTime),
    expectedEnd: momentOf(this.node.estimatedTimeOfCompletion, this.node.endTime),
    description: '',
    images: [],
  });
  protected sending = { text: '提交汇报', tellsItself: true };
  protected kept = { as: `planFeedback${this.node.taskID}` };
  protected dayPattern = 'YYYY.MM.DD';
  protected info = {
    heading: '节点基本信息',
    rows: [
      ['节点名称', this.node.taskName],
      ['计划开始时间', day(this.node.startTime)],
      ['计划完成时间', day(this.node.endTime)],
    ] as const,
  };
  protected kind = {
    uploadUrl: this.apis.uploadImageForPM,
    submitUrl: this.apis.submitForPMFeedback,
    body: ({ status, description, expectedEnd, realStartTime }: Feedback, ResourceId: string) => ({
      planCode: this.props.planOtherData?.planCode,
      planVersionStartTime: this.props.planOtherData?.planVerstionStartTime,
      taskCode: this.node.taskID,
      fBType: status,
      description,
      realStartTime,
      estimatedTimeOfCompletion: expectedEnd,
      ResourceId,
    }),
    saved: () => eventBus.emit('updatePlanIndex', this.props.planItem),
  };

  protected mayExpectDelay = () => !isOverdue(this.node);
}
