/*
 * Serves engineering plans to the phone: first the list of plans, then the begun tasks of the one
 * whose code is sent back. Both calls read the plans through plansOf, and record turns a node into
 * a task with its delay worked out against the world's clock.
 */
import dayjs from 'dayjs';
import { type Node, newPlan, site } from '../planManage/plans';
import { type Feature, ok, refuse, type World } from '../types';

/** In no order: the phone sorts them. */
const plansOf = (world: World) =>
  world.slice('keyPoints', () => [
    {
      sort: 2,
      parentCode: 'EP-2',
      ...newPlan(world, { code: 'EP-21', name: '云栖里一期工程节点', works: site.slice(0, 14), done: 0.8 }),
    },
    {
      sort: 1,
      parentCode: 'EP-1',
      ...newPlan(world, { code: 'EP-11', name: '望潮府二期工程节点', works: site, done: 0.5 }),
    },
  ]);

/**
 * The check matters because dayjs(undefined) is the present, which would show an open task as
 * finished today.
 */
const day = (date?: string) => (date ? dayjs(date).format('YYYY-MM-DD') : '');

function record(world: World, node: Node) {
  const isDone = node.status === 2;
  // An unfinished node is measured up to now, a finished one up to its real end; being early
  // counts as 0.
  const late = Math.max(0, dayjs(node.realEnd ?? world.now()).diff(node.end, 'day'));
  // The logo joins two facts: 1 open, 2 done, 3 open and late, 4 done and late.
  return {
    taskID: node.id,
    taskName: node.name,
    executorName: node.owner,
    taskStatusLogo: (isDone ? 2 : 1) + (late ? 2 : 0),
    status: node.status,
    taskDelayTime: late,
    endTime: day(node.end),
    realEndTime: day(node.realEnd),
    allowFeedback: node.status === 1,
  };
}

const projectKeyPoints: Feature = ({ on }) => {
  on('BrantelGroupWebApi', 'POST PlanManageV2/MyPlanMobile/GetEngineeringPlanMobile', ({ world }) =>
    ok(plansOf(world).map(({ code, parentCode, name, sort }) => ({ code, parentCode, cnName: name, sort }))),
  );
  on('BrantelGroupWebApi', 'POST PlanManageV2/MyPlanMobile/GetMobileEngineeringPlanTask', (call) => {
    const plan = plansOf(call.world).find(({ code }) => code === call.body?.planCode);
    if (!plan) return refuse('计划不存在');
    const begun = plan.nodes.filter(({ status }) => status !== 0);
    return ok({ planCode: plan.code, allTasks: begun.map((node) => record(call.world, node)) });
  });
};
export default projectKeyPoints;
