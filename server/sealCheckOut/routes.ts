/*
 * Handles lending a seal out: shows its keeper and bookings, proposes approvers, and records a
 * request before starting its approval flow. sealInfo and borrow share the list behind lendingsOf,
 * so a new request shows up at once in the seal's bookings and blocks overlapping ones. Seals are
 * looked up in the tree of the seal application.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { startFlow } from '../process/startFlow';
import { seals } from '../sealApplication/tree';
import { type Call, type Feature, ok, refuse, type World } from '../types';

interface Lending {
  sealCode: string;
  userName: string;
  /**
   * Both times are text with seconds, YYYY-MM-DD HH:mm:ss, and are compared as text.
   */
  planBorrowTime: string;
  planReturnTime: string;
  status: string;
}

const lendingsOf = (world: World) =>
  world.slice('sealLendings', (): Lending[] => {
    // The sample booking lies on the day after the world's current one, so it is still ahead when
    // the list is made.
    const day = dayjs(world.now()).add(1, 'day').format('YYYY-MM-DD');
    return [
      {
        sealCode: '1000-2',
        userName: '许文静',
        planBorrowTime: `${day} 09:00:00`,
        planReturnTime: `${day} 16:30:00`,
        status: '已预约',
      },
    ];
  });

/**
 * Keyed by company code; sealInfo falls back to luoyiming for companies not listed.
 */
const custodians: Record<string, string> = { 1000: 'luoyiming', 2010: 'zhangjianping' };

const rules = [
  '1. 印章外借须提前一个工作日申请，借出与归还时间为 08:30 至 17:00。',
  '2. 外借期间须有监印人全程在场，印章不得交由他人保管。',
  '3. 短期外借须在 24 小时内归还；每周五 17:00 前，所有外借印章须归还保管人。',
].join('<br/>');

function sealInfo({ world, body }: Call) {
  const seal = seals.find(({ id }) => id === body?.sealCode);
  if (!seal) return refuse('未找到该印章');
  const keeper = findEmployee(world, custodians[seal.corporationCode] ?? 'luoyiming');
  return ok({
    sealInfo: {
      code: seal.id,
      cnName: seal.name,
      categoryName: seal.sealCategoryName,
      custodianUser: { ID: keeper?.id, DisplayName: keeper?.displayName },
    },
    sealBorrowInfos: lendingsOf(world).filter(({ sealCode }) => sealCode === seal.id),
  });
}

/** The nodes that are proposed: some with one person, and one with several who sign side by side. */
function approvers({ world, body }: Call) {
  // The seal only has to be named; which one it is does not change the proposal.
  if (!body?.sealCode) return refuse('请选择印章名称');
  // The fields in more come last and so override the defaults. approvalID is cut from the logon
  // name: handongsheng gives HAN. An unknown person leaves name and id null.
  const record = (approvalCnName: string, logonName: string, more: object = {}) => {
    const person = findEmployee(world, logonName);
    return {
      approvalCnName,
      approvalID: logonName.slice(0, 3).toUpperCase(),
      approvalUserName: person?.displayName ?? null,
      approvalUserID: person?.id ?? null,
      isCountersign: false,
      allowAdd: true,
      allowAlter: false,
      sort: 0,
      nameCanEdit: false,
      ...more,
    };
  };
  const side = { isCountersign: true, allowAlter: true };
  // A nested array is one node whose people sign side by side. useTime "2" puts 总裁审批 before the
  // keeper; otherwise the spread adds nothing.
  return ok([
    record('部门负责人', 'handongsheng', { allowAlter: true }),
    [record('法务会签', 'jiangruolan', side), record('法务会签', 'zhengguodong', side)],
    ...(body.useTime === '2' ? [record('总裁审批', 'guchengyuan')] : []),
    record('印章保管人', 'luoyiming'),
  ]);
}

function borrow(call: Call) {
  const { world, user, body } = call;
  const { sealCode, sealName, planBorrowTime, planReturnTime, sealApprovalCollection = [] } = body ?? {};
  // Two periods clash when each begins before the other ends. Against a booking from 09:00 to
  // 16:30, a request for 16:00 to 17:00 that day is turned down, while 16:30 to 17:30 passes, as
  // touching ends do not count. Requests come without seconds, so ":00" is added to match the
  // stored form. The status plays no part: a request still under approval blocks the time, too.
  const taken = lendingsOf(world).find(
    (each) =>
      each.sealCode === sealCode &&
      each.planBorrowTime < `${planReturnTime}:00` &&
      each.planReturnTime > `${planBorrowTime}:00`,
  );
  if (taken) return { isSuccess: false, execptionInfo: `该时段印章已由${taken.userName}预约` };
  const times = { planBorrowTime: `${planBorrowTime}:00`, planReturnTime: `${planReturnTime}:00` };
  // Recorded only after the clash check, or the request would find itself and be turned down.
  lendingsOf(world).push({ sealCode, userName: user!.displayName, ...times, status: '审批中' });
  // One entry may hold several ids joined by semicolons, as for people signing side by side: "a;b"
  // followed by "c" gives the approvers a, b, c.
  startFlow(call, {
    programName: '印章外借申请',
    subject: sealName,
    fields: {
      印章名称: sealName,
      所属业务组织: body.userOrgName,
      借出时间: `${planBorrowTime} 至 ${planReturnTime}`,
      借出原因: body.reason,
      主送单位: body.mainOrg,
      ...(body.projectName && { 所属项目: body.projectName }),
    },
    approvers: sealApprovalCollection.flatMap(({ approvalUserID }: any) => approvalUserID.split(';')),
  });
  return { isSuccess: true, execptionInfo: '' };
}

/** Seals that leave their keeper for a while. */
const sealCheckOut: Feature = ({ on }) => {
  const path = 'SealNew/SealBorrowMobile';
  on('BrantelGroupWebApi', `POST ${path}/LoadTipInfo`, () => ok(rules));
  on('BrantelGroupWebApi', `POST ${path}/LoadUseTimeList`, () =>
    ok([{ cnName: '短期(24小时内,每周五17:00前归还)' }, { cnName: '长期(超过24小时)' }]),
  );
  // The number depends on the unit alone: 6 for 201, 10 for others or when none is given.
  on('BrantelGroupWebApi', `POST ${path}/LoadApproverCount`, ({ body }) =>
    ok(body?.userOrgId === '201' ? 6 : 10),
  );
  on('BrantelGroupWebApi', `POST ${path}/LoadSealInfo`, sealInfo);
  on('BrantelGroupWebApi', `POST ${path}/LoadSealBorrowApprovers`, approvers);
  on('BrantelGroupWebApi', `POST ${path}/StartUpSealBorrowProcess`, borrow);
};
export default sealCheckOut;
