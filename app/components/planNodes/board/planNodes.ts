import type { LoadedOptions } from '@app/components/records/Loaded';
import type { PlanDetail, PlanNode } from '../types';

/** What stands on the timeline of a plan, and the plan itself, which goes along to the pages of a node. */
interface PlanNodes {
  nodes: readonly PlanNode[];
  plan: Omit<PlanDetail, 'allTasks'>;
  hasFailed?: boolean;
}

type Question = Omit<LoadedOptions<PlanNodes, PlanDetail>, 'read'>;

/** For `this.loaded`: the nodes of the plan that is chosen. Whoever could not load them pulls the list down. */
export const planNodes = (question: Question): LoadedOptions<PlanNodes, PlanDetail> => ({
  by: 'post',
  loading: false,
  ...question,
  read: (detail) => {
    const { allTasks, ...plan } = detail ?? {};
    return { nodes: Array.isArray(allTasks) ? allTasks : [], plan };
  },
  failed: (refusal) => question.failed?.(refusal) ?? { nodes: [], plan: {}, hasFailed: true },
});
