/*
 * Answers the lookups that a sign report needs and turns a sent one into a flow. Projects, stages
 * and specialities come from tables built once when the module loads, while approvers are stored
 * as logon names and turned into people per call through peopleOf. Both approval lookups go
 * through mattersOf, so what a user may list and what can be opened by code stay the same. A sent
 * report passes its checks before startFlow is called.
 */
import { organizationById } from '../company/organizations';
import { startFlow } from '../process/startFlow';
import { projects } from '../travelApplication/costs';
import { peopleOf } from '../travelApplication/grades';
import { type Call, type Feature, ok, refuse } from '../types';

/**
 * The index gives the code: at 0 becomes JD01 and at 4 becomes JD05. The zero is literal, so a
 * tenth stage would read JD010.
 */
const stages = ['投资拓展', '方案设计', '施工图设计', '工程施工', '竣工交付'].map((stageName, at) => ({
  stageName,
  code: `JD0${at + 1}`,
}));

const specialities = [
  '建筑设计专业',
  '结构设计专业',
  '工程管理专业',
  '成本招采专业',
  '财务预算专业',
  '营销专业',
];

/**
 * A Set keeps insertion order, so managers[0], the default in projectsOf, is the organisation of
 * the first project. An id that organizationById does not know would throw while the module loads.
 */
const managers = [...new Set(projects.map(({ organizationId }) => organizationId))].map(
  (id) => organizationById(id)!.name,
);

/** One organisation's projects, all of a name or all in a city. */
function projectsOf({ query }: Call) {
  // The defaults stand in for missing parameters. Empty project and city names match everything,
  // because includes('') is true, while orgName must be equal in full.
  const { orgName = managers[0], projectName = '', cityName = '' } = query;
  return ok({
    orgList: managers.map((name) => ({ name })),
    projectList: projects
      .map(({ code, name, cityName: city, organizationId, businessModelName }) => ({
        devProjectName: name,
        invProjectName: `${city}${businessModelName}地块（${code.slice(-2)}）`,
        cityName: city,
        orgName: organizationById(organizationId)!.name,
        projectCode: code,
      }))
      .filter(
        (project) =>
          project.orgName === orgName &&
          project.devProjectName.includes(projectName) &&
          project.cityName.includes(cityName),
      ),
  });
}

/**
 * People are given by logon name; the third element is absent where a step has no secondary
 * approvers.
 */
type Step = [activityName: string, approvers: string[], secondary?: string[]];

const matters: Array<{ matterName: string; matterCode: string; steps: Step[] }> = [
  {
    matterName: '预算外费用支出',
    matterCode: 'SX01',
    steps: [
      ['部门负责人审批', ['handongsheng']],
      ['财务审核', ['fengyaqin', 'shilei'], ['yezhiqiu']],
      ['总裁审批', ['guchengyuan']],
    ],
  },
  {
    matterName: '信息系统采购与上线',
    matterCode: 'SX02',
    steps: [
      ['架构评审', ['shaozhiqiang'], ['ouyangchen']],
      ['招采审核', ['jiangruolan']],
      ['信息技术总监审批', ['handongsheng']],
    ],
  },
  {
    matterName: 'VI 规范与品牌物料变更',
    matterCode: 'SX03',
    steps: [
      ['品牌审核', ['xiatianyu']],
      ['营销总监审批', ['liangsimin']],
    ],
  },
];

const stepsOf = ({ world }: Call, steps: Step[]) => {
  const persons = (logonNames: string[] = []) =>
    peopleOf(world, logonNames).map(({ id, displayName }) => ({ id, displayName, name: displayName }));
  // Spreading undefined adds no key, so 财务审核 carries secondaryApproverUser and 总裁审批 has no such
  // property at all.
  return steps.map(([activityName, approvers, secondary]) => ({
    activityName,
    approvalUser: persons(approvers),
    // The server leaves out what is empty.
    ...(secondary && { secondaryApproverUser: persons(secondary) }),
  }));
};

/** New staff have arranged none yet. */
const mattersOf = ({ user }: Call) => (user!.logonName === 'bailu' ? [] : matters);

/**
 * Joins the first approvers of all steps in step order and leaves the secondary ones out. Nothing
 * removes duplicates, so a person who approves two steps would be named twice.
 */
function commonApprovals(call: Call) {
  return ok(
    mattersOf(call).map(({ matterName, matterCode, steps }) => ({
      matterName,
      matterCode,
      approvalUserName: stepsOf(call, steps)
        .flatMap(({ approvalUser }) => approvalUser.map(({ displayName }) => displayName))
        .join('、'),
    })),
  );
}

function stepsOfMatter(call: Call) {
  const matter = mattersOf(call).find(({ matterCode }) => matterCode === call.query.matterCode);
  return matter ? ok(stepsOf(call, matter.steps)) : refuse('常用审批不存在');
}

function start(call: Call) {
  const { title, abstract, explain, sealInfo, isSeal, files = [], ...report } = call.body ?? {};
  const steps: Array<{ name: string; approver: string[] }> = report.segmentList ?? [];
  if (!title || !abstract || !explain) return refuse('签报内容不完整');
  // One step without approvers refuses the whole report. Otherwise flatMap below would drop that
  // step silently while its name still stood in 审批环节.
  if (!steps.length || steps.some(({ approver }) => !approver?.length)) return refuse('审批人员不能为空');
  if (isSeal && !(sealInfo && files.length)) return refuse('发起印章时，附件不能为空');
  // A path counts as uploaded when it contains ?filename=, and one file without it refuses the
  // report.
  if (files.some(({ filePath }: { filePath: string }) => !filePath.includes('?filename=')))
    return refuse('附件未上传');
  // A falsy condition spreads nothing, so optional fields are left out instead of being sent
  // empty. The approvers are flattened in step order, which leaves the step names in 审批环节 as the
  // trace of the steps.
  startFlow(call, {
    programName: '签报',
    subject: title,
    fields: {
      所属业务组织: organizationById(report.orgCode)?.name ?? '',
      主要内容: abstract,
      决策事项: explain,
      ...(report.Description && { 备注: report.Description }),
      ...(isSeal && { 印章名称: `${sealInfo.displayName}（${sealInfo.stampNumber}份）` }),
      ...(report.isProject && { 所属项目: report.projectName }),
      审批环节: steps.map(({ name }) => name).join('、'),
    },
    approvers: steps.flatMap(({ approver }) => approver),
    told: report.circulator,
  });
  return ok();
}

/** Sign reports: the projects that they are about, who usually approves what, and their start. */
const signReport: Feature = ({ on }) => {
  const service = 'JobApplication/MobileAppService';
  on('BrantelGroupWebApi', 'GET SealNew/MobileAppJobService/GetProjectInfo', projectsOf);
  on('BrantelGroupWebApi', `GET ${service}/GetProjectMeetingTypeList`, () => ok(stages));
  on('BrantelGroupWebApi', `GET ${service}/GetProjectProfessionalLine`, () =>
    ok(specialities.map((name, at) => ({ name, code: `ZY0${at + 1}` }))),
  );
  on('BrantelGroupWebApi', `GET ${service}/GetSignQuoteOftenApprovaList`, commonApprovals);
  on('BrantelGroupWebApi', `GET ${service}/GetSignQuoteOftenApprovaData`, stepsOfMatter);
  on('BrantelGroupWebApi', `POST ${service}/StarteSignQuote`, start);
};
export default signReport;
