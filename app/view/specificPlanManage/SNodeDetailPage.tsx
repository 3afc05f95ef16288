/*
 * Fills the common node detail page with one task that the opener passes in as `data`; nothing is
 * asked for here.
 */
import { NodeDetailPage, type PlanNode } from '@app/components/planNodes';
import { dateText } from '@app/services/tools/days';

/** A task of a specific plan, with the newest report on it. */
export class SNodeDetailPage extends NodeDetailPage<'specificPlanManage', { data?: PlanNode }> {
  /**
   * Has to come before `about`, which reads it while the fields are being set. Without data the
   * rows read from an empty object instead of throwing.
   */
  private node = this.props.data ?? {};
  protected about = {
    title: '任务详情',
    heading: '任务基本信息',
    rows: [
      ['任务名称', this.node.taskName],
      ['计划开始时间', dateText(this.node.startTime)],
      ['计划完成时间', dateText(this.node.endTime)],
      ['预计完成时间', dateText(this.node.dynamicEndTime)],
      ['实际完成时间', dateText(this.node.realEndTime)],
      ['主责人', this.node.executorName],
    ] as const,
    detail: this.node.taskRemarkNow,
    time: dateText(this.node.feedBackTime),
    resourceId: this.node.resKey,
  };
  protected files = { url: this.apis.getFile, failText: '获取附件失败', mayBeNone: true };
  protected summary = { ground: '#000000' };
}
