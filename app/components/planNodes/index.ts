export { markOfTitle, type NodeFilter, statusFilter } from './board/filters';
export { PlanBoard } from './board/PlanBoard';
export { planNodes } from './board/planNodes';
export { type NodeRow, TimelineRow } from './board/TimelineRow';
export { NodeDetailPage } from './detail/NodeDetailPage';
export { FeedbackPage } from './feedback/FeedbackPage';
export { type Feedback, momentOf } from './feedback/feedback';
export { planStatusMark } from './planStatusMark';
export type { PlanDetail, PlanEntry, PlanNode } from './types';
