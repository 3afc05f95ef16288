import { NodeDetailPage, type PlanDetail, type PlanNode } from '@app/components/planNodes';
import { dateText } from '@app/services/tools/days';
import { buildingRange } from './nodes';

interface Params {
  title?: string;
  propsData?: PlanNode;
  planOtherData?: PlanDetail;
}

const day = (date?: string) => dateText(date, 'YYYY.MM.DD');

/** A node of a plan, with the newest report on it. */
export class PMNodeDetailPage extends NodeDetailPage<'planManage', Params> {
  private node = this.props.propsData ?? {};
  protected about = {
    title: this.props.title,
    rows: [
      ['节点名称', this.node.taskName],
      ['资源范围', buildingRange(this.node, this.props.planOtherData?.buildings)],
      ['计划开始时间', day(this.node.startTime)],
      ['计划结束时间', day(this.node.endTime)],
      ['预计完成时间', day(this.node.estimatedTimeOfCompletion)],
      ['实际完成时间', day(this.node.realEndTime)],
      ['主责人', this.node.draft?.displayName],
    ] as const,
    detail: this.node.feedBackState,
    resourceId: this.node.resKey,
  };
  protected files = { url: this.apis.getImagesForDetail, failText: '获取附件出现问题' };
  protected summary = { hasBox: true };
}
