/*
 * Adapts the common feedback page to tasks of a specific plan. The task and its plan come from the
 * opener; the base class gets the starting values, the upload and submit addresses and a function
 * that turns the form into the request body. Once a report is saved, an event makes the list of
 * tasks load anew.
 */
import {
  type Feedback,
  FeedbackPage,
  momentOf,
  type PlanDetail,
  type PlanNode,
} from '@app/components/planNodes';
import { eventBus } from '@app/services/events';
import { dateText } from '@app/services/tools/days';

interface Params {
  data?: PlanNode;
  planData?: PlanDetail;
}

/** The report on a task of a specific plan. */
export class SPlanFeedbackPage extends FeedbackPage<'specificPlanManage', Params> {
  protected node = this.props.data ?? {};
  state = this.begin({
    status: 0,
    realStartTime: momentOf(this.node.realStartTime, this.node.startTime),
    expectedEnd: momentOf(this.node.dynamicEndTime, this.node.endTime),
    description: '',
    images: [],
  });
  protected title = '任务反馈';
  protected sending = { text: '提交反馈', isFixed: true, tellsItself: true };
  /**
   * The task's ID is part of the key, so that unsent reports on two tasks do not overwrite each
   * other.
   */
  protected kept = { as: `specificPlanFeedback${this.node.taskID}` };
  protected info = {
    heading: '任务基本信息',
    rows: [
      ['任务名称', this.node.taskName],
      ['计划开始时间', dateText(this.node.startTime)],
      ['计划完成时间', dateText(this.node.endTime)],
    ] as const,
  };
  protected kind = {
    uploadUrl: this.apis.saveFile,
    submitUrl: this.apis.submitData,
    body: ({ status, description, expectedEnd, realStartTime }: Feedback, ResourceId: string) => ({
      PlanCode: this.props.planData?.planCode,
      PlanVersionStartTime: this.props.planData?.planVerstionStartTime,
      TaskCode: this.node.taskID,
      PlanCategory: '2',
      FBType: status,
      Description: description,
      EstimatedTimeOfCompletion: expectedEnd,
      RealStartTime: realStartTime,
      ResourceId,
    }),
    // SpecialPlanTab listens for this and asks again for the tasks of the chosen plan.
    saved: () => eventBus.emit('updateSPlanList'),
  };

  /**
   * A task that is already running late cannot be reported as expected to be late: the user is
   * told why and false is returned.
   */
  protected mayExpectDelay() {
    if (this.node.taskStatusLogo !== '延迟进行中') return true;
    this.toast('当前任务状态为延迟进行中不可在反馈为预计延期');
    return false;
  }
}
