import { type PlanNode, planStatusMark } from '@app/components/planNodes';

const DAY = 24 * 60 * 60 * 1000;

/** When the day began. Plans have a thousand nodes, and each tap on a filter looks at all of them. */
const dayOf = (date: string | number = '') => new Date(date).setHours(0, 0, 0, 0);

/** In progress, and its last day is over. */
export const isOverdue = ({ taskStatus, endTime }: PlanNode) =>
  taskStatus === 1 && dayOf(Date.now()) > dayOf(endTime);

/** The server leaves open how a node stands: its dates say so, by their days. */
export function markOf(node: PlanNode) {
  const [notStarted, working, done, late, doneLate, expectedLate] = planStatusMark;
  switch (node.taskStatus) {
    case 0:
      return notStarted;
    case 1:
      return isOverdue(node) ? late : working;
    case 2:
      return dayOf(node.realEndTime) > dayOf(node.endTime) ? doneLate : done;
    case 9:
      return expectedLate;
    default:
      return undefined;
  }
}

/** To the hour: what ended an hour late was a day late, whatever its mark says. */
export function delayText({ endTime = '', realEndTime = '' }: PlanNode) {
  const late = new Date(realEndTime).getTime() - new Date(endTime).getTime();
  return late > 0 ? `延期${Math.ceil(late / DAY)}天` : '已完成';
}

/** The buildings that a node covers, by their names. */
export function buildingRange({ externalData }: PlanNode, all: unknown): string {
  const text: string = externalData?.building?.text ?? '';
  return Array.isArray(all) && text.split(',').length === all.length ? '全部楼栋' : text;
}
