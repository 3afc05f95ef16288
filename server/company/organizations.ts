export interface Organization {
  id: string;
  name: string;
  parentId: string;
}

/** Indented by parent; the number is the id. */
const tree = `
1 岚峰集团
  10 集团总部
    101 总裁办公室
    102 人力资源中心
    103 财务管理中心
    104 信息技术中心
      1041 移动应用组
      1042 基础架构组
    105 营销管理中心
    106 工程管理中心
    107 成本招采中心
    108 法务审计部
  20 华东区域公司
    201 杭州公司
      2011 望潮府项目部
    202 苏州公司
  30 华南区域公司
    301 广州公司
  40 岚峰物业服务公司
    401 客户服务部
    402 工程维保部
    403 设备运行班
    404 秩序维护部
    405 环境绿化部
  50 岚峰商业管理公司`;

export const organizations: Organization[] = [];
const open: Organization[] = [];
for (const line of tree.split('\n').slice(1)) {
  const [, indent, id, name] = /^( *)(\d+) (.+)$/.exec(line)!;
  const depth = indent.length / 2;
  const organization = { id, name, parentId: open[depth - 1]?.id ?? '' };
  open[depth] = organization;
  organizations.push(organization);
}

const byId = new Map(organizations.map((organization) => [organization.id, organization]));

export const organizationById = (id: string) => byId.get(id);

/** From the group down to the organisation itself. */
export function pathOf(id: string): Organization[] {
  const organization = byId.get(id);
  return organization ? [...pathOf(organization.parentId), organization] : [];
}

/** The company an organisation belongs to: the level below the group. */
export const companyOf = (id: string) => pathOf(id)[1] ?? pathOf(id)[0];

export const childrenOf = (id: string) => organizations.filter((each) => each.parentId === id);
