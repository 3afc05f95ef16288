import { setting } from '@app/services/config';
import { entriesOf } from '@app/services/request/values';
import type { BusinessCardRecord } from '../card/record';

/** A role in a project with the grades that it can have. */
interface ProjectRole {
  label: string;
  value: string;
  children: readonly { label: string; value: string }[];
}

interface ProjectTitleGroup {
  name: string;
  code: string;
  city: string;
  /** The company that runs the project. */
  managementEntityName: string;
  list: readonly ProjectRole[];
}

/** A user's part in a project, as the HR service tells it. */
export interface ProjectPost {
  projectName?: string;
  projectCode?: string;
  projectRoleInfoName?: string;
  projectRoleCodeInfoCode?: string;
}

export interface ProjectDetails {
  managementEntityName?: string;
  projectCityName?: string;
}

/** What a user may be called on the card. */
export interface TitleChoices {
  professionalTitles: readonly string[];
  appointTitles: readonly string[];
  projects: readonly ProjectTitleGroup[];
  projectGroupTitles: readonly string[];
}

/** The HR service names the title by the key, and another one, if there is one, by its value. */
export const professionalIn = (answer: Record<string, string> = {}): string[] =>
  entriesOf(answer)
    .slice(0, 1)
    .flat()
    .flatMap((title) => title || []);

const groupTitlePrefix = () => setting('groupTitlePrefix', '岚峰集团');
const titleRuleBusinessUnits = () =>
  setting(
    'titleRuleBusinessUnits',
    '总裁办公室,人力资源中心,财务管理中心,信息技术中心,营销管理中心,工程管理中心,成本招采中心',
  )
    .split(',')
    .filter(Boolean);

const segmentsOf = ({ owinBussiness }: BusinessCardRecord) => (owinBussiness ?? '').split('\\');

/** The part of the organisation that titles name. */
const unitOf = (card: BusinessCardRecord) => {
  const [first, second = first] = segmentsOf(card);
  return second;
};

/** Whether the professional title is one that the HR service knows; others are written freely. */
export function isUnderTitleRule(card: BusinessCardRecord) {
  const [first, second = ''] = segmentsOf(card);
  const isRuled =
    first === '职能中心' || second === '职能中心其他' || titleRuleBusinessUnits().includes(second);
  return isRuled && card.logoKey !== 'server' && card.logoKey !== 'capital';
}

export const professionNamed = (card: BusinessCardRecord, title: string): BusinessCardRecord => ({
  profession_Name: title,
  profession_OutName: groupTitlePrefix() + unitOf(card) + title,
});

export const appointmentNamed = (title: string): BusinessCardRecord => ({
  appoint_Name: title,
  appoint_OutName: groupTitlePrefix() + title,
});

const LEADER = '项目负责人';
const DECIDER = '项目决策人';

function gradesOf(role: string, code: string | undefined, city: string): string[] {
  if (role !== LEADER) return code === 'A' ? ['经理', '总监'] : ['副经理', '副总监'];
  if (code === "A'") return ['项目副总经理'];
  if (code !== 'A') return [];
  const ofCity = ['项目群副总经理', '公司副总经理', '项目群总经理助理', '公司总经理助理'];
  return [...ofCity.map((grade) => city + grade), '项目总经理'];
}

const placeIn = ({ managementEntityName = '', projectCityName = '' }: ProjectDetails = {}) => ({
  managementEntityName,
  city: projectCityName,
});

/** The user's projects with their roles. Details are asked for one after the other, and once if they are known. */
export async function groupProjects(
  posts: readonly ProjectPost[],
  detailsOf: (projectCode: string) => Promise<ProjectDetails | undefined>,
): Promise<ProjectTitleGroup[]> {
  const groups = new Map<string, ProjectTitleGroup>();
  for (const { projectName: name = '', projectCode: code = '', ...post } of posts) {
    const { projectRoleInfoName: role = '', projectRoleCodeInfoCode: roleCode } = post;
    if (role === DECIDER) continue;
    const known = groups.get(name);
    const place = known?.managementEntityName ? known : placeIn(await detailsOf(code));
    const children = gradesOf(role, roleCode, place.city).map((grade) => ({ label: grade, value: grade }));
    const list = [...(known?.list ?? []), { label: role, value: role, children }];
    const { city, managementEntityName } = known && !place.managementEntityName ? known : place;
    groups.set(name, { name, code: known?.code ?? code, city, managementEntityName, list });
  }
  return [...groups.values()];
}

export const projectOf = (projects: readonly ProjectTitleGroup[], { project_Name }: BusinessCardRecord) =>
  projects.find(({ name }) => name === project_Name);

export const roleOf = (project: ProjectTitleGroup | undefined, { project_Role }: BusinessCardRecord) =>
  project?.list.find(({ value }) => value === project_Role);

/** The first role and grade of a project. */
function postIn({ name, list: [role] }: ProjectTitleGroup) {
  return {
    project_Name: name,
    project_Role: role?.value ?? '',
    project_Rank: role?.children[0]?.value ?? '',
  };
}

/** What somebody is called outside for a role in a project. */
function projectWording(project: ProjectTitleGroup, { project_Role = '', project_Rank = '' }) {
  const { name, managementEntityName } = project;
  const before = groupTitlePrefix() + managementEntityName;
  if (project_Role !== LEADER) return before + name + project_Role + project_Rank;
  if (project_Rank !== '项目总经理' && project_Rank !== '项目副总经理') return before + project_Rank;
  return before + name + (name.includes('项目') ? project_Rank.replace('项目', '') : project_Rank);
}

type ProjectChoice = Pick<BusinessCardRecord, 'project_Name' | 'project_Role' | 'project_Rank'>;

/** The card after another project, role or grade was chosen: what stands below it begins anew. */
export function projectChosen(
  card: BusinessCardRecord,
  projects: readonly ProjectTitleGroup[],
  chosen: ProjectChoice,
): BusinessCardRecord {
  const project = projectOf(projects, { ...card, ...chosen });
  if (!project) return {};
  const { project_Name, project_Role, project_Rank } = card;
  const post = 'project_Name' in chosen ? postIn(project) : { project_Name, project_Role, project_Rank };
  const next = { ...post, ...chosen };
  if ('project_Role' in chosen) next.project_Rank = roleOf(project, next)?.children[0]?.value ?? '';
  return { ...next, project_OutName: projectWording(project, next) };
}

/** What the card lacks, from what the user may be called. */
export function proposedTitles(card: BusinessCardRecord, choices: TitleChoices): BusinessCardRecord {
  const [professional] = choices.professionalTitles;
  const [appointment] = choices.appointTitles;
  const [projectGroup] = choices.projectGroupTitles;
  return {
    ...(professional &&
      !card.profession_Name &&
      isUnderTitleRule(card) &&
      professionNamed(card, professional)),
    ...(appointment && !card.appoint_Name && appointmentNamed(appointment)),
    ...(projectGroup && !card.projectFlockName && { projectFlockName: projectGroup }),
    ...proposedProject(card, choices.projects),
  };
}

function proposedProject(card: BusinessCardRecord, projects: readonly ProjectTitleGroup[]) {
  const named = projectOf(projects, card);
  const project = named ?? projects[0];
  if (!project || (named && card.project_Role && card.project_Rank)) return {};
  const post = postIn(project);
  const { project_Name, project_Role, project_Rank } = post;
  const project_OutName = groupTitlePrefix() + unitOf(card) + project_Name + project_Role + project_Rank;
  return { ...post, project_OutName };
}

/** Which of the titles stand on the card. */
interface TitleSwitches {
  isOpenProfessionalTitles: boolean;
  isOpenAppointTitle: boolean;
  isOpenProjectTitle: boolean;
  isOpenProjectGroupTitle: boolean;
}

export type CardForm = BusinessCardRecord & TitleSwitches;

export const formOf = (card: BusinessCardRecord): CardForm => ({
  ...card,
  address: card.address?.filter(Boolean),
  phone: card.phone?.filter(Boolean),
  isOpenProfessionalTitles: !!card.profession_OutName,
  isOpenAppointTitle: !!card.appoint_OutName,
  isOpenProjectTitle: !!card.project_OutName,
  isOpenProjectGroupTitle: !!card.projectFlockName,
});

const none = {
  profession: { profession_Name: '', profession_OutName: '' },
  appointment: { appoint_Name: '', appoint_OutName: '' },
  project: { project_Name: '', project_Role: '', project_Rank: '', project_OutName: '' },
};

/** The card that a form sends, without the titles that are switched off. */
export function cardOf({
  isOpenProfessionalTitles,
  isOpenAppointTitle,
  isOpenProjectTitle,
  isOpenProjectGroupTitle,
  ...card
}: CardForm): BusinessCardRecord {
  return {
    ...card,
    ...(!isOpenProfessionalTitles && none.profession),
    ...(!isOpenAppointTitle && none.appointment),
    ...(!isOpenProjectTitle && none.project),
    ...(!isOpenProjectGroupTitle && { projectFlockName: '' }),
  };
}

/** What follows from another style or organisation of the card. */
export function titlesAfter(
  before: CardForm,
  card: CardForm,
  { professionalTitles }: Partial<TitleChoices>,
): Partial<CardForm> {
  const title = card.profession_Name || professionalTitles?.[0] || '';
  if (card.owinBussiness !== before.owinBussiness && isUnderTitleRule(before))
    // The user has to agree to the title with its new organisation.
    return { ...professionNamed(card, title), isOpenProfessionalTitles: false };
  if (card.logoKey === before.logoKey || !isUnderTitleRule(card)) return {};
  const named = professionNamed(card, title);
  const isNamed = isUnderTitleRule(before) || card.profession_OutName === named.profession_OutName;
  // Before they have come, nobody can say that there are none.
  if (!professionalTitles && isNamed) return {};
  return professionalTitles?.length ? named : { isOpenProfessionalTitles: false };
}
