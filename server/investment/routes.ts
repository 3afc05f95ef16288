import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { type Call, type Feature, hasRight, type World } from '../types';

interface Project {
  projectCode: string;
  projectName: string;
  createTime: string;
  reports: Array<Record<string, any>>;
}

const NODES = ['内部预立项', '立项决策会', '投决预备会', '投资决策会', '已获取', '已终止'];
const nodes = NODES.map((value, at) => ({ key: String(at + 1), value }));

const names: Array<[code: string, name: string, days: number]> = [
  ['P-2031', '滨江云麓二期', 96],
  ['P-2034', '城西科创园 C 地块', 61],
  ['P-2040', '江南里旧改项目', 33],
  ['P-2046', '临港物流园一期', 12],
];

const situations = [
  '土地条件已与地方确认，周边两宗地块的成交价低于预期，测算利润率仍在目标之上。',
  '已完成第二轮尽调，发现一处地下管线需要迁改，费用约三百万元。',
  '与合作方就股权比例达成一致，框架协议正在法务审核。',
];
const plans = [
  '规划限高尚未批复，影响两栋楼的层数；下周三前取得书面意见，并准备两套方案上会。',
  '与管线单位确认迁改周期，更新开发节奏与现金流测算。',
  '推动合作方完成内部审批，同步准备立项材料。',
];

const person = (world: World, logonName: string) => {
  const { id = '', displayName = '' } = findEmployee(world, logonName) ?? {};
  return { userCode: id, userName: displayName };
};

const projectsOf = (world: World) =>
  world.slice('investment', () => {
    const author = person(world, 'zhangjianping');
    const heads = ['guchengyuan', 'fangweimin'].map((name) => person(world, name));
    return names.map(([projectCode, projectName, days], place): Project => {
      const now = dayjs(world.now());
      const reports = situations.slice(place).map((currentSituationJudge, at) => {
        const filled = now.subtract(at * 7 + 1, 'day');
        const monday = filled.subtract((filled.day() + 6) % 7, 'day');
        return {
          code: place || at ? `I-${projectCode}-${at}` : 'I-77',
          projectCode,
          projectName,
          creator: author.userCode,
          creatorName: author.userName,
          createTime: filled.format('YYYY-MM-DDT15:20:00'),
          dataStageCode: String(4 - at),
          dataStageName: NODES[3 - at],
          weekStartDate: monday.format('YYYY-MM-DD'),
          weekEndDate: monday.add(6, 'day').format('YYYY-MM-DD'),
          currentSituationJudge,
          coreProblemAndPlan: plans[place + at],
          defaultAcceptUserList: heads,
          optionAcceptUserList: [],
        };
      });
      return {
        projectCode,
        projectName,
        createTime: now.subtract(days, 'day').format('YYYY-MM-DDT09:00:00'),
        reports,
      };
    });
  });

/** Only those who follow investments have projects here. */
const search = ({ world, user, query }: Call) => {
  const word = query.projectKeyWord ?? '';
  const found = projectsOf(world)
    .filter(({ projectName }) => projectName.includes(word))
    .map(({ projectCode, projectName }) => ({ projectCode, projectName }));
  const follows = hasRight(user, 'investment') ? found : [];
  return {
    isSucceed: true,
    investmentFollowProjectList: follows,
    authProjectList: follows,
    commonProjectList: word ? [] : follows.slice(0, 2),
  };
};

const details = ({ world, query }: Call) => {
  const project = projectsOf(world).find(({ projectCode }) => projectCode === query.projectCode);
  return {
    weeklyReoportList: project?.reports ?? [],
    currentPointList: nodes,
    projectCreateTime: project?.createTime,
  };
};

/** A report with a code takes the place of the one that has it. */
const save = ({ world, body }: Call) => {
  const project = projectsOf(world).find(({ projectCode }) => projectCode === body?.projectCode);
  if (!project) return { code: '' };
  const at = project.reports.findIndex(({ code }) => body.code && code === body.code);
  const report = { ...body, code: at < 0 ? `I-${crypto.randomUUID().slice(0, 8)}` : body.code };
  if (at < 0) project.reports.unshift(report);
  else project.reports[at] = report;
  return { code: report.code };
};

/** Investment projects, each with the reports that follow it week by week. */
const investment: Feature = ({ on }) => {
  const path = 'LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro';
  on('BrantelGroupWebApi', `GET ${path}/GetInvestmentProjectInfoByUserCode`, search);
  on('BrantelGroupWebApi', `GET ${path}/GetInvestmentProjectInfoByProjectCode`, details);
  on('BrantelGroupWebApi', `POST ${path}/UpdateProjectWeeklyReport`, save);
};
export default investment;
