import type { LoadedOptions } from '@app/components/records/Loaded';
import { isRecord } from '@app/services/tools/isRecord';
import type { PlanDetail, PlanNode } from '../types';

/** What stands on the timeline of a plan, and the plan itself, which goes along to the pages of a node. */
interface PlanNodes {
  nodes: readonly PlanNode[];
  plan: Omit<PlanDetail, 'allTasks'>;
  hasFailed?: boolean;
}

const failed: PlanNodes = { nodes: [], plan: {}, hasFailed: true };

type Question = Omit<LoadedOptions<PlanNodes, PlanDetail>, 'read'>;

/** For `this.loaded`: the nodes of the plan that is chosen. Whoever could not load them pulls the list down. */
export const planNodes = (question: Question): LoadedOptions<PlanNodes, PlanDetail> => ({
  by: 'post',
  loading: false,
  ...question,
  read: (detail) => {
    if (!isRecord(detail)) return failed;
    const { allTasks, ...plan } = detail;
    return { nodes: Array.isArray(allTasks) ? allTasks : [], plan };
  },
  failed: (refusal) => question.failed?.(refusal) ?? failed,
});
