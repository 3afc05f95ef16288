/*
 * Lists projects and functions with their plans, shows one plan with its tasks, and takes progress
 * reports on single tasks. The handlers reach plans through projectsOf, whose starting data is
 * built inside a slice of the world. Reading maps a node to the field names of the answer in
 * record, with markOf wording its state; reporting passes the node to report, whose returned text
 * decides between refusal and success.
 */
import dayjs from 'dayjs';
import { floors, NO_DATE, type Node, newPlan, receiptOf, report, site } from '../planManage/plans';
import { type Call, type Feature, ok, refuse, type World } from '../types';

/**
 * Spaces separate the works, so the name of a work cannot contain one.
 */
const opening =
  '营销中心选址确认 示范区方案评审 样板房硬装施工 样板房软装进场 示范区园林施工 销售物料定稿 预售许可证申领 开盘价格审批 首次开盘'.split(
    ' ',
  );
const tender = '总包招标文件审批 总包定标 桩基单位进场 幕墙深化设计 精装单位招标 电梯采购合同签订'.split(' ');
const safety = '春季复工安全检查 高支模专项排查 塔吊防碰撞检测 消防演练 汛期防汛准备 年终安全评优'.split(' ');

/** Projects and functions with their plans. */
const projectsOf = (world: World) =>
  world.slice('specificPlans', () => [
    {
      specialCityName: '杭州-望潮府',
      projectCode: 'PJ0571-01',
      plans: [
        newPlan(world, { code: 'SP-1001', name: '望潮府二期开盘专项计划', works: opening, done: 0.3 }),
        newPlan(world, {
          code: 'SP-1002',
          name: '望潮府二期工程建设及竣工交付专项计划（含示范区、地下车库与配套幼儿园）',
          works: site,
          done: 0.5,
        }),
        newPlan(world, { code: 'SP-1003', name: '望潮府楼层施工计划', works: floors, done: 0.4, step: 1 }),
      ],
    },
    {
      specialCityName: '苏州-云栖里',
      projectCode: 'PJ0512-02',
      plans: [newPlan(world, { code: 'SP-1011', name: '云栖里招采专项计划', works: tender, done: 0.2 })],
    },
    {
      specialCityName: '集团工程管理中心',
      projectCode: 'FN-106',
      plans: [newPlan(world, { code: 'SP-1021', name: '年度安全管理专项计划', works: safety, done: 0.2 })],
    },
    { specialCityName: '广州-岚汇中心', projectCode: 'PJ0020-01', plans: [] },
  ]);

/**
 * Searches across all projects, so a plan code has to be unique among them; the first match wins.
 */
const planOf = (world: World, planCode: unknown) =>
  projectsOf(world)
    .flatMap(({ plans }) => plans)
    .find(({ code }) => code === planCode);

/**
 * Statuses 0 and 9 are settled before a date is looked at; the others depend on whether the
 * planned end has passed.
 */
function markOf(world: World, { status, end, realEnd }: Node) {
  if (status === 0) return '未开始';
  if (status === 9) return '预计延期';
  // Compares whole days: with an end of 10 March, finishing late that evening is still 按时完成, and
  // 11 March is 延迟完成. A finished node is measured by its real end, a running one by the world's
  // clock.
  const isLate = dayjs(status === 2 ? realEnd : world.now()).isAfter(end, 'day');
  if (status === 2) return isLate ? '延迟完成' : '按时完成';
  return isLate ? '延迟进行中' : '正常进行中';
}

/**
 * Status 9 goes out as 1, so the expected delay shows in taskStatusLogo alone. The delay is
 * counted in days and held at zero or above: three days late gives 3, two days early gives 0.
 * Absent dates become NO_DATE, not null. A node that is awaiting takes no further feedback.
 */
const record = (world: World, node: Node) => ({
  taskID: node.id,
  taskName: node.name,
  executorName: node.owner,
  taskStatus: node.status === 9 ? 1 : node.status,
  taskStatusLogo: markOf(world, node),
  taskDelayTime: Math.max(0, dayjs(node.realEnd ?? world.now()).diff(node.end, 'day')),
  startTime: node.start,
  endTime: node.end,
  realStartTime: node.realStart ?? NO_DATE,
  realEndTime: node.realEnd ?? NO_DATE,
  dynamicEndTime: node.expected ?? NO_DATE,
  receiptKey: receiptOf(node),
  allowFeedback: (node.status === 1 || node.status === 9) && !node.isAwaiting,
  taskRemarkNow: node.words ?? null,
  feedBackTime: node.reportedAt ?? NO_DATE,
  resKey: node.files ?? '',
});

function planDetail({ world, body }: Call) {
  const plan = planOf(world, body?.planCode);
  if (!plan) return refuse('计划不存在');
  const { code, version, name, nodes } = plan;
  return ok({
    planCode: code,
    planVerstionStartTime: version,
    planName: name,
    allTasks: nodes.map((node) => record(world, node)),
  });
}

/**
 * An unknown plan or task code leaves node undefined, and it is still passed on, so the answer to
 * that case is up to report.
 */
function takeReport({ world, body }: Call) {
  const { PlanCode, TaskCode, FBType: type, Description: words, ResourceId: files } = body ?? {};
  const node = planOf(world, PlanCode)?.nodes.find(({ id }) => id === TaskCode);
  const { RealStartTime: realStart, EstimatedTimeOfCompletion: expected } = body ?? {};
  const problem = report(world, node, { type, words, files, realStart, expected });
  return problem ? refuse(problem) : ok();
}

const specificPlanManage: Feature = ({ on }) => {
  const host = 'BrantelGroupWebApi';
  // Taking plans out keeps the list to the name and code of a project.
  on(host, 'GET PlanManage/PrePage/ILoadCity', ({ world }) =>
    ok(projectsOf(world).map(({ plans, ...project }) => project)),
  );
  on(host, 'POST PlanManage/myPlan/IGetMyPlan', ({ world, body }) => {
    const project = projectsOf(world).find(({ projectCode }) => projectCode === body?.projectCode);
    // A project without plans, such as PJ0020-01, gives an empty list, while an unknown code gives
    // a success without data.
    return ok(
      project?.plans.map(({ code, name, version }) => ({ code, cnName: name, versionStartTime: version })),
    );
  });
  on(host, 'POST PlanManage/planDetail/GetSpecialPlanDetail', planDetail);
  on(host, 'POST PlanManage/startCommonTask/ISpecialFeedBackInformation', takeReport);
};
export default specificPlanManage;
