import type { Employee } from '../company/employees';
import { organizationById } from '../company/organizations';
import type { World } from '../types';
import { costCenters, projects } from './costs';
import { headOf } from './grades';

export interface ApprovalNode {
  link: string;
  user: { id: string; displayName: string }[];
}

const node = (link: string, ...people: (Employee | undefined)[]): ApprovalNode => ({
  link,
  user: people.flatMap((person) => (person ? { id: person.id, displayName: person.displayName } : [])),
});

/** Nobody approves what they apply for: then it goes to who leads the level above, and at last to finance. */
export function responsible(world: World, organizationId: string, creatorId: string): Employee | undefined {
  const head = headOf(world, organizationId);
  if (head && head.id !== creatorId) return head;
  const above = organizationById(organizationId)?.parentId;
  return above ? responsible(world, above, creatorId) : headOf(world, creatorId === '10001' ? '103' : '101');
}

const costCenterHead = (world: World, code: string, creatorId: string) => {
  const costCenter = costCenters.find((each) => each.code === code);
  return costCenter?.organizationNodeCode && responsible(world, costCenter.organizationNodeCode, creatorId);
};

interface Application {
  creatorID: string;
  costCenterCode: string;
  /** A chosen role, or only its project's code. */
  projectRole?: { projectCode?: string } | string | null;
}

/** Who approves a trip at home. */
export function domesticApproval(world: World, { creatorID, costCenterCode, projectRole }: Application) {
  const head = costCenterHead(world, costCenterCode, creatorID);
  if (!head) return [];
  const projectCode = typeof projectRole === 'string' ? projectRole : projectRole?.projectCode;
  const project = projects.find(({ code }) => code === projectCode);
  // A commercial project's line A is chosen by the applicant.
  const leader =
    project && project.businessModelName !== '商业'
      ? headOf(world, project.code.startsWith('PJ0571') ? '2011' : project.organizationId)
      : undefined;
  return [node('成本中心负责人', head), ...(project ? [node('项目专业A', leader)] : [])];
}

export function overseasApproval(world: World, { creatorID, costCenterCode }: Application) {
  const head = costCenterHead(world, costCenterCode, creatorID);
  if (!head) return [];
  const president = headOf(world, '101');
  return [
    node('成本中心负责人', head),
    node('人力资源中心', headOf(world, '102')),
    ...(president && ![creatorID, head.id].includes(president.id) ? [node('集团总裁', president)] : []),
  ];
}
