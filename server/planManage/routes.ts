import { type Call, type Feature, ok, refuse, type World } from '../types';
import { listFiles, takeFile } from './files';
import { floors, NO_DATE, type Node, newPlan, type Plan, receiptOf, report, site } from './plans';

const plansOf = (world: World) =>
  world.slice('projectPlans', () => [
    newPlan(world, {
      code: 'NR-2031',
      name: '滨江中心商业综合体开发计划',
      works: site,
      done: 0.4,
      buildings: ['1#商业楼', '2#办公楼', '3#酒店'],
    }),
    newPlan(world, { code: 'NR-2032', name: '嘉兴产业园二期厂房建设计划', works: site.slice(4), done: 0.7 }),
    newPlan(world, {
      code: 'NR-2040',
      name: '钱江新城双子塔楼层施工总控计划',
      works: floors,
      done: 0.3,
      step: 1,
      buildings: Array.from({ length: 10 }, (_, at) => `${at + 1}#楼`),
    }),
    newPlan(world, { code: 'NR-2044', name: '岚溪酒店改造计划', works: [], done: 0 }),
  ]);

const record = (node: Node) => ({
  taskID: node.id,
  taskName: node.name,
  draft: { displayName: node.owner },
  taskStatus: node.status,
  startTime: node.start,
  endTime: node.end,
  realStartTime: node.realStart ?? NO_DATE,
  realEndTime: node.realEnd ?? NO_DATE,
  estimatedTimeOfCompletion: node.expected ?? '0001/1/1 0:00:00',
  keyPointLevel: node.level,
  receiptKey: receiptOf(node),
  allowFeedback: node.status === 1 || node.status === 9,
  feedBackState: node.words ?? null,
  resKey: node.files ?? '',
  externalData: { building: { text: node.buildings.join(',') } },
});

const detail = ({ code, version, buildings, nodes, name }: Plan) => ({
  planCode: code,
  planVerstionStartTime: version,
  planName: name,
  buildings: buildings.map((building) => ({ name: building })),
  allTasks: nodes.map(record),
});

function planDetail({ world, body }: Call) {
  const plan = plansOf(world).find(({ code }) => code === body?.planCode);
  return plan ? detail(plan) : refuse('计划不存在');
}

function takeReport({ world, body }: Call) {
  const { planCode, taskCode, fBType: type, description: words, ResourceId: files } = body ?? {};
  const plan = plansOf(world).find(({ code }) => code === planCode);
  const node = plan?.nodes.find(({ id }) => id === taskCode);
  const { realStartTime: realStart, estimatedTimeOfCompletion: expected } = body ?? {};
  const problem = report(world, node, { type, words, files, realStart, expected });
  return problem ? refuse(problem) : ok();
}

const planManage: Feature = ({ on }) => {
  const host = 'BrantelGroupWebApi';
  on(host, 'POST PlanManage/myPlan/GetMyPlan', ({ world }) => ({
    list: plansOf(world).map(({ code, name, version }) => ({
      code,
      cnName: name,
      versionStartTime: version,
    })),
  }));
  on(host, 'POST PlanManage/planDetail/GetProjectPlanDetail', planDetail);
  on(host, 'POST PlanManage/startCommonTask/ISubmissionFeedBackInformation', takeReport);
  on(host, 'POST PlanManage/startCommonTask/SaveHttpPostedFile', takeFile);
  on(host, 'POST PlanManage/startCommonTask/GetFILEFileInformation', listFiles);
};
export default planManage;
