/**
 * A node of a plan: one of its tasks. The kinds of plans fill in different fields. Dates come without a zone, and
 * "0001-01-01T00:00:00" is none.
 */
export interface PlanNode {
  taskID?: string;
  taskName?: string;
  executorName?: string;
  /** 0 not started, 1 in progress, 2 finished, 9 expected to be late. */
  taskStatus?: number;
  /** Title of its mark; key points send a number. */
  taskStatusLogo?: string | number;
  taskDelayTime?: number;
  startTime?: string;
  endTime?: string;
  realStartTime?: string;
  realEndTime?: string;
  /** When it is expected to end; the kinds of plans differ in the name. */
  dynamicEndTime?: string;
  estimatedTimeOfCompletion?: string;
  /** There while the report on the node waits for an approval. */
  receiptKey?: string;
  allowFeedback?: boolean;
  /** Under which the files of the newest report are kept. */
  resKey?: string;
  [field: string]: any;
}

/** A plan, or a project that has some. */
export interface PlanEntry {
  code?: string;
  cnName?: string;
  [field: string]: any;
}

/** A plan with its nodes; the rest goes along to the pages of a node. */
export interface PlanDetail {
  allTasks?: PlanNode[];
  [field: string]: any;
}
