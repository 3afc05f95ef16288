import { findEmployee } from '../company/employees';
import { startFlow } from '../process/startFlow';
import { type Call, ok, refuse } from '../types';
import { type ApprovalNode, domesticApproval, overseasApproval } from './approval';

const nameOf = (city: any) => city?.cnName || city?.displayName || '';
const joined = (people: any) => (people ?? []).map(({ name }: any) => name).join('、');

/** What the application's form tells those who approve it. */
function fieldsOf(body: any): Record<string, string> {
  const trips = body.businessTripItineraryTransCollection.map((trip: any, at: number) => [
    `行程${at + 1}`,
    [
      trip.startTime,
      `${nameOf(trip.startCity)}至${nameOf(trip.endCity)}`,
      [trip.transportation?.name, trip.shippingSpace?.name].filter(Boolean).join(' '),
      joined([...(trip.employees ?? []), ...(trip.peerPeoples ?? [])]),
    ].join('，'),
  ]);
  const costs = ['transportCosts', 'accommodationCosts', 'cateringCharges', 'otherCosts']
    .map((name) => Number(body[name]) || 0)
    .reduce((sum, cost) => sum + cost, 0);
  return {
    出差日期: `${body.businessTripStartTime} 至 ${body.businessTripEndTime}`,
    成本中心: body.costCenter.name,
    ...(body.projectUnitCodeCnName && { 所属项目: body.projectUnitCodeCnName }),
    ...Object.fromEntries(trips),
    ...(costs && { 外部人员费用: `${costs.toFixed(2)} 元` }),
    ...(body.businessTripReasonType?.name && { 事由类别: body.businessTripReasonType.name }),
    出差事由: body.businessTripReason,
  };
}

function problemOf(body: any) {
  const trips = body?.businessTripItineraryTransCollection;
  if (!body?.businessTripStartTime || !body.businessTripEndTime) return '出差日期不能为空';
  if (!body.employees?.length) return '内部出差人员不能为空';
  if (!body.costCenter?.code) return '成本中心不能为空';
  if (!trips?.length || trips.some((trip: any) => !trip.employees?.length)) return '行程信息不完整';
  if (!body.businessTripReason) return '出差事由不能为空';
  return undefined;
}

function start(call: Call, programName: string, nodes: ApprovalNode[]) {
  const { body } = call;
  const cities = body.businessTripItineraryTransCollection.map((trip: any) => nameOf(trip.endCity));
  startFlow(call, {
    programName,
    subject: [...new Set(cities)].join('、'),
    fields: fieldsOf(body),
    approvers: nodes.flatMap(({ user: people }) => people.map(({ id }) => id)),
    told: (body.circulateUser ?? []).map(({ id }: { id: string }) => id),
  });
}

export function applyAtHome(call: Call) {
  const { world, user, body } = call;
  const problem = problemOf(body);
  if (problem) return refuse(problem);
  const nodes = domesticApproval(world, {
    creatorID: user!.id,
    costCenterCode: body.costCenter.code,
    projectRole: body.projectUnitCode,
  });
  const chosen = findEmployee(world, body.ProjectApproverCode);
  if (chosen) nodes.push({ link: '项目专业A', user: [{ id: chosen.id, displayName: chosen.displayName }] });
  if (!nodes.length) return refuse('没有可用的审批人，请联系客服配置');
  start(call, '境内和港澳出差申请', nodes);
  return ok();
}

export function applyAbroad(call: Call) {
  const { world, user, body } = call;
  const problem = problemOf(body);
  if (problem) return refuse(problem);
  if (body.isInvited && !body.files?.length) return refuse('请上传邀请函');
  const nodes = overseasApproval(world, { creatorID: user!.id, costCenterCode: body.costCenter.code });
  if (!nodes.length) return refuse('没有可用的审批人，请联系客服配置');
  start(call, '境外和台湾地区出差申请', nodes);
  return ok();
}
