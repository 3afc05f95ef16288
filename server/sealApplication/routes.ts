/*
 * Serves the application for using a seal, from choosing seal, organization and project to
 * starting the approval flow. approvalChain proposes the approvers, and applyForUse takes the
 * chain back as sealApprovalCollection, with the second entry filled in by the applicant. The two
 * are tied by position, so the order of the chain matters. Seals come from the tree module and
 * projects from the travel costs.
 */
import { findEmployee } from '../company/employees';
import { companyOf, organizations, pathOf } from '../company/organizations';
import { startFlow } from '../process/startFlow';
import { projects } from '../travelApplication/costs';
import { type Call, type Feature, ok, refuse } from '../types';
import { childrenOfSealNode, companiesWithSeals, sealsNamed } from './tree';

/** The user's company, and for some a second one where they help out. */
function organizationsOfUser({ world, user }: Call) {
  const own = findEmployee(world, user!.id)!;
  const company = companyOf(own.organizationId);
  const entry = (id: string, name: string, sideline: string) => ({
    id,
    orgnizationName: name,
    sideline,
    fullPath: pathOf(id)
      .map((each) => each.name)
      .join('/'),
  });
  // Organization 201 is added for whoever asks, and sideline "1" tells it from the own company
  // with "0". The find must succeed, as second is used without a check.
  const second = organizations.find(({ id }) => id === '201')!;
  return [entry(company.id, company.name, '0'), entry(second.id, second.name, '1')];
}

/**
 * Without a logon name, or with one that finds nobody, the approver's name and id are empty text,
 * which marks the step as still open.
 */
const step = (call: Call, approvalID: string, approvalCnName: string, logonName?: string) => {
  const person = logonName ? findEmployee(call.world, logonName) : undefined;
  return {
    approvalID,
    approvalCnName,
    approvalUserName: person?.displayName ?? '',
    approvalUserID: person?.id ?? '',
  };
};

/** Who approves, by what is asked for: the second one is the applicant's to choose. */
function approvalChain(call: Call) {
  const { sealCategoryCode, userOrgId, isHaveProject, projectRoleCode } = call.query;
  // The unit has to be known first, because the last of the fixed steps depends on it.
  if (!userOrgId) return refuse('请选择申请人单位');
  // SPR must stay at index 1, where applyForUse looks for the applicant's choice. With category
  // "3" and unit "201", FK goes to zhengguodong while SPR and SQRYWZZFZR stay open.
  const chain = [
    step(call, 'FK', '风控负责人', sealCategoryCode === '3' ? 'zhengguodong' : 'jiangruolan'),
    step(call, 'SPR', '部门负责人'),
    step(call, 'DJR', '登记人员', 'luoyiming'),
    // The company where people only help out has nobody for this.
    step(call, 'SQRYWZZFZR', '申请人业务组织负责人', userOrgId === '201' ? undefined : 'guchengyuan'),
  ];
  // Query values are text, hence the comparison with "true". The step goes to the end, so the
  // positions before it do not shift.
  if (isHaveProject === 'true' && projectRoleCode)
    chain.push(step(call, 'XM', '项目负责人', 'zhangjianping'));
  return ok(chain);
}

/**
 * A missing or blank name lists every project, since each name includes the empty text.
 */
const projectsNamed = ({ query }: Call) =>
  ok({
    projectInfoCollection: projects
      .filter(({ name }) => name.includes((query.projectName ?? '').trim()))
      .map(({ cityName, name, code }) => ({ cityName, projectName: name, projectCode: code })),
  });

const lines = [
  {
    code: 'CB',
    name: '成本',
    roleCode: 'CB01',
    roleName: '成本经理',
    aroleCode: 'A1',
    aroleName: '（主责）',
  },
  {
    code: 'GC',
    name: '工程',
    roleCode: 'GC01',
    roleName: '土建工程师',
    aroleCode: 'A2',
    aroleName: '（协助）',
  },
].map((line) => ({ ...line, projectPeriod: 2, projectPeriodName: '施工阶段' }));

function linesOfProject({ query }: Call) {
  const project = projects.find(({ code }) => code === query.ProjectCode);
  if (!project) return refuse('项目不存在');
  // Projects of the model 住宅 get both lines and others just the first, 成本, so the order of lines
  // matters.
  return ok(project.businessModelName === '住宅' ? lines : lines.slice(0, 1));
}

function applyForUse(call: Call) {
  const { body } = call;
  const chain: Array<{ approvalUserID: string }> = body?.sealApprovalCollection ?? [];
  const documents: any[] = body?.requestMaterialList ?? [];
  // Failures here are plain objects with isSuccess and execptionInfo, not refusals, and success
  // has the same shape. The spelling is part of the answer.
  const fails = (execptionInfo: string) => ({ isSuccess: false, execptionInfo });
  // Only the second step must be filled. Others may be empty, as SQRYWZZFZR is for unit 201.
  if (!body?.sealCode || !chain[1]?.approvalUserID) return fails('审批人不能为空');
  // Each document needs a file path on its first attachment; a single one without it stops the
  // whole application.
  if (!documents.length || documents.some(({ attachmentsMobile: [file] }) => !file?.filePath))
    return fails('附件不能为空');
  // The chosen approver goes first and keeps the place in the chain as well, while open steps drop
  // out: a, b, c and an empty one, with b chosen, give b, a, b, c.
  startFlow(call, {
    programName: '用章申请',
    subject: body.sealTitleParam,
    fields: {
      申请人单位: body.userOrg.orgnizationName,
      印章名称: body.sealName,
      申请事由: body.requestReason,
      主送单位: body.principalReceiverUnit,
      ...(body.projectName && { 所属项目: body.projectName }),
      用印文件: documents.map(({ fileName, stampNumber }) => `${fileName}（${stampNumber}份）`).join('、'),
    },
    approvers: [
      chain[1].approvalUserID,
      ...chain.map(({ approvalUserID }) => approvalUserID).filter(Boolean),
    ],
  });
  return { isSuccess: true, execptionInfo: '' };
}

/** The group's seals: who keeps which, and who may use them. */
const seals: Feature = ({ on }) => {
  const service = 'SealNew/SealStampService';
  on('BrantelGroupWebApi', `POST ${service}/GetSealTree`, ({ body }) => ok(childrenOfSealNode(body?.id)));
  on('BrantelGroupWebApi', `GET ${service}/GetSealList`, ({ query }) =>
    ok(sealsNamed(query.name ?? '', query.sealCategoryCode)),
  );
  on('BrantelGroupWebApi', 'GET JobApplication/SealStampMoreHelper/LoadChildren', ({ query }) =>
    ok(companiesWithSeals(query.sealCategoryCode, query.parentId)),
  );
  on('BrantelGroupWebApi', `GET ${service}/GetOrgByUserID`, (call) => ok(organizationsOfUser(call)));
  on('BrantelGroupWebApi', `GET ${service}/GetSealApprovalCollection`, approvalChain);
  on('BrantelGroupWebApi', `GET ${service}/GetProjectList`, projectsNamed);
  on('BrantelGroupWebApi', `GET ${service}/GetProjectStageByUser`, linesOfProject);
  // Answers false for projects whose code begins with PJ0574 and true for the rest. The code is
  // required, as startsWith is called on it directly.
  on('BrantelGroupWebApi', `GET ${service}/GetProjectHavePerson`, ({ query }) =>
    ok(!query.ProjectCode.startsWith('PJ0574')),
  );
  on('BrantelGroupWebApi', `POST ${service}/StartStampMobile`, applyForUse);
};
export default seals;
