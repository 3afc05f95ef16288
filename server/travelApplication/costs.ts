import { companyOf, organizations, pathOf } from '../company/organizations';

interface Project {
  code: string;
  name: string;
  cityName: string;
  businessModelName: string;
  /** Company that runs it. */
  organizationId: string;
}

const projectLines = `PJ0571-01 望潮府一期 杭州 住宅 201
PJ0571-02 望潮府二期 杭州 住宅 201
PJ0571-03 滨江云麓二期 杭州 住宅 201
PJ0571-04 岚汇中心（钱江） 杭州 商业 50
PJ0571-05 钱江数智产业园 杭州 产业园 201
PJ0512-01 云栖里 苏州 住宅 202
PJ0512-02 金鸡湖畔花园 苏州 住宅 202
PJ0512-03 岚汇天地 苏州 商业 50
PJ0020-01 岚汇中心 广州 商业 301
PJ0020-02 珠江云麓 广州 住宅 301
PJ0755-01 前海岚峰大厦 深圳 写字楼 301
PJ0574-01 东钱湖康养社区 宁波 康养 201`;

export const projects: Project[] = projectLines.split('\n').map((line) => {
  const [code, name, cityName, businessModelName, organizationId] = line.split(' ');
  return { code, name, cityName, businessModelName, organizationId };
});

const corporations: Record<string, [code: string, name: string]> = {
  10: ['1000', '岚峰集团股份有限公司'],
  20: ['2000', '杭州岚峰置业有限公司'],
  30: ['3000', '广州岚峰置业有限公司'],
  40: ['4000', '岚峰物业服务有限公司'],
  50: ['5000', '岚峰商业管理有限公司'],
};

function costCenter(organizationId: string, code: string, name: string, project?: Project) {
  const [corporationCode, corporationName] = corporations[companyOf(organizationId).id];
  const node = pathOf(organizationId).slice(1);
  return {
    name,
    code,
    corporationCode,
    corporationName,
    organizationNodeCode: organizationId,
    organizationNodeName: node.map((organization) => organization.name).join('/'),
    // Missing where no project belongs to it.
    ...(project && { costCenter_ProjectName: project.name, costCenter_ProjectCode: project.code }),
  };
}

type CostCenter = ReturnType<typeof costCenter>;

export const costCenters: CostCenter[] = [
  ...organizations
    .filter(({ parentId }) => parentId)
    .flatMap(({ id, name }) => [
      costCenter(id, `CC${id.padEnd(4, '0')}01`, `${name}管理费用`),
      costCenter(id, `CC${id.padEnd(4, '0')}02`, `${name}专项费用`),
    ]),
  ...projects.map((project) =>
    costCenter(
      project.organizationId,
      `CC${project.code.slice(2).replace('-', '')}`,
      `${project.name}开发费用`,
      project,
    ),
  ),
  // Left over from before the last reorganisation: nobody manages it any more.
  {
    ...costCenter('10', 'CC100099', '集团总部历史备用费用'),
    organizationNodeCode: '',
    organizationNodeName: '',
  },
];

/** Those of the company that an organisation belongs to. */
export const costCentersOf = (organizationId: string) => {
  const corporation = corporations[companyOf(organizationId)?.id]?.[0];
  return costCenters.filter(({ corporationCode }) => corporationCode === corporation);
};

/** The one that somebody's travels are usually charged to; a project's staff has the project's. */
export const defaultCostCenter = (organizationId: string) =>
  costCenters.find(
    ({ organizationNodeCode, costCenter_ProjectName }) =>
      organizationNodeCode === organizationId && !costCenter_ProjectName,
  );

const roleNames = ['项目管理', '设计管理', '工程管理', '成本管理', '营销管理'];

/** What somebody does in a project: in some one thing, in some several, in commercial ones nothing. */
export function rolesIn(projectCode: string) {
  const at = projects.findIndex(({ code }) => code === projectCode);
  if (at < 0 || projects[at].businessModelName === '商业') return [];
  const count = at % 2 ? 1 : 3;
  return roleNames.slice(at % 3, (at % 3) + count).map((professionalLineRoleName, n) => ({
    code: `${projectCode}-R${n + 1}`,
    professionalLineRoleName,
    projectCode,
  }));
}
