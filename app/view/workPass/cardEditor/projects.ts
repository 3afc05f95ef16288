import { words } from '@app/services/tools/words';
/** An organisation's project, or several that count as one. */
export interface DataCardProject {
  oguCode: string;
  oguName: string;
  /** "all": the whole organisation. */
  mergeProjectCode: string;
  mergeProjectName?: string;
  minLevel?: number;
}

export interface OguGroup {
  oguCode: string;
  oguName: string;
  /** The organisation as a whole, then its projects. */
  children: DataCardProject[];
}

export const ALL = 'all';

export function groupProjects(list: DataCardProject[]): OguGroup[] {
  const groups = new Map<string, OguGroup>();
  for (const project of list) {
    const { oguCode, oguName } = project;
    if (!groups.has(oguCode)) {
      const whole = { oguCode, oguName, mergeProjectCode: ALL, mergeProjectName: words`${oguName}汇总` };
      groups.set(oguCode, { oguCode, oguName, children: [whole] });
    }
    groups.get(oguCode)!.children.push(project);
  }
  return [...groups.values()];
}

/** The server's first project stands for its organisation when it lies high in the tree. */
export const projectLabel = (project: DataCardProject | undefined, isDefault: boolean) =>
  isDefault && (project?.minLevel === 0 || project?.minLevel === 1)
    ? project.oguName
    : (project?.mergeProjectName ?? '');

/** What the picker lists: all that bear the text, or else what belongs to the organisation. */
export function findProjects(groups: OguGroup[], text: string, oguCode: string): DataCardProject[] {
  if (!text) return groups.find((group) => group.oguCode === oguCode)?.children ?? [];
  return groups
    .flatMap(({ children }) => children)
    .filter(
      ({ mergeProjectCode, mergeProjectName }) =>
        mergeProjectCode && mergeProjectCode !== ALL && mergeProjectName?.includes(text),
    );
}

export const isCurrent = (item: DataCardProject, project: DataCardProject) =>
  item.mergeProjectCode === project.mergeProjectCode &&
  ((item.mergeProjectName !== '全部' && item.mergeProjectCode !== ALL) || item.oguCode === project.oguCode);
