import dayjs from 'dayjs';
import { pageOf } from '../lists';
import { startFlow } from '../process/startFlow';
import { responsible } from '../travelApplication/approval';
import { type Call, type Feature, ok, refuse } from '../types';
import { daysIn, halfName, halves, holidayTable, kindOf, type Span } from './kinds';
import { type Leave, type LeaveItem, leavesOf, modelOf, problemWith, recordOf, unitOf } from './leaves';

const ownLeaves = ({ world, user }: Call) => leavesOf(world, user!);
const dateOf = ({ world }: Call, offset = 0) => dayjs(world.now()).add(offset, 'day').format('YYYY-MM-DD');
const firstDay = ({ items }: Leave) => items[0].startDate;
const lastDay = ({ items }: Leave) => items.at(-1)!.endDate;

const page = (call: Call, leaves: Leave[]) => {
  const sorted = leaves.toSorted((a, b) => (firstDay(a) < firstDay(b) ? 1 : -1));
  return ok({
    count: sorted.length,
    list: pageOf(sorted, call.query).map((leave) => recordOf(call.world, leave)),
  });
};

const each = (items: LeaveItem[], text: (item: LeaveItem) => string) => items.map(text).join('、');

/** Takes a leave, and gives it to whom the user reports to; or says why it can't be had. */
export function enter(call: Call, items: LeaveItem[], files: string[] = [], notifyPerson: string[] = []) {
  const code = `L-${crypto.randomUUID()}`;
  const { world, user } = call;
  const problem = problemWith(world, user!, { code, items });
  if (problem) return problem;
  ownLeaves(call).unshift({ code, items: withCodes(code, items), files, notifyPerson });
  startFlow(call, {
    programName: '请假申请',
    subject: each(items, ({ attendenceItemName, daysCount }) => `${attendenceItemName}${daysCount}天`),
    fields: {
      开始时间: each(items, ({ startDate, startTypeCode }) => `${startDate} ${halfName(startTypeCode)}`),
      结束时间: each(items, ({ endDate, endTypeCode }) => `${endDate} ${halfName(endTypeCode)}`),
      事由: each(items, ({ remark }) => remark),
    },
    approvers: [responsible(world, user!.organizationId, user!.id)!.id],
    told: notifyPerson,
  });
}

/** With reasons, as the flow engine gives them. */
const refuseFor = (message: string, title = 'leave_check') => refuse('', [{ title, message }]);

const withCodes = (code: string, items: LeaveItem[]) =>
  items.map((item, at) => ({ ...item, masterCode: item.masterCode || `${code}-${at + 1}` }));

function apply(call: Call) {
  const { leaves = [], files, notifyPerson } = call.body ?? {};
  if (!leaves.length) return refuse('请填写休假信息');
  const problem = enter(call, leaves, files || [], notifyPerson);
  return problem ? refuseFor(problem) : ok();
}

function change(call: Call) {
  const { leaveCode, leaves = [], files = [], notifyPerson = [] } = call.body ?? {};
  const leave = ownLeaves(call).find(({ code }) => code === leaveCode);
  if (!leave || !leaves.length) return refuseFor('休假记录不存在');
  if (!recordOf(call.world, leave).canChange) return refuseFor('休假已结束，不能变更');
  const problem = problemWith(call.world, call.user!, { code: leaveCode, items: leaves });
  if (problem) return refuseFor(problem);
  Object.assign(leave, {
    items: withCodes(leaveCode, leaves),
    files: [...leave.files, ...files],
    notifyPerson,
  });
  return ok();
}

function remove(call: Call, leaveCode: string) {
  const leaves = ownLeaves(call);
  leaves.splice(
    leaves.findIndex(({ code }) => code === leaveCode),
    1,
  );
  return ok();
}

const leave: Feature = ({ on }) => {
  const answer = (route: string, handler: (call: Call) => unknown) => {
    const [method, name] = route.split(' ');
    on('BrantelGroupWebApi', `${method} Attendence/CommonInterface/${name}`, handler);
  };
  const model = ({ world, user }: Call) => ({ ...modelOf(world, user!), attendenceFrequencyDetails: halves });
  const modelWithLeave = (call: Call) => {
    const known = ownLeaves(call).find(({ code }) => code === call.query.leaveDetailCode);
    if (!known) return refuse('休假记录不存在');
    const leaves = known.items.map(({ startTypeCode, endTypeCode, ...item }) => ({
      ...item,
      startTypeName: halfName(startTypeCode),
      endTypeName: halfName(endTypeCode),
    }));
    return ok({ ...model(call), leaves });
  };

  answer('GET GetLeaveApplyModel', (call) => ok(model(call)));
  answer('GET GetLeaveChangeModel', modelWithLeave);
  answer('GET GetLeaveCancelModel', modelWithLeave);
  answer('GET CalcEmployeeLeaveDays', ({ query, user }) => {
    const kind = kindOf(query.attendenceItemCode);
    if (!kind || query.unitCode !== unitOf(user!)) return refuse('休假信息有误');
    return ok(daysIn(query as unknown as Span, kind.countsEveryDay));
  });
  answer('POST StartAndMoveToLeaveApply', apply);
  answer('POST StartAndMoveToLeaveChange', change);
  answer('POST StartAndMoveToLeaveCancel', (call) => {
    const { leaveCode, reason } = call.body ?? {};
    if (!ownLeaves(call).some(({ code }) => code === leaveCode)) return refuse('休假记录不存在');
    return reason ? remove(call, leaveCode) : refuse('请填写取消原因');
  });

  // What has ended can still be taken back for a month: somebody may have worked after all.
  answer('GET GetEmployeeChangeableRecords', (call) =>
    page(
      call,
      ownLeaves(call).filter((each) => lastDay(each) >= dateOf(call, -30)),
    ),
  );
  answer('GET GetEmployeeLeaveRecords', (call) => {
    const { attendenceItemCode = '0', startDate = '', endDate = '9999' } = call.query;
    const isWanted = (each: Leave) =>
      lastDay(each) >= startDate &&
      firstDay(each) <= endDate &&
      (attendenceItemCode === '0' ||
        each.items.some((item) => item.attendenceItemCode === attendenceItemCode));
    return page(call, ownLeaves(call).filter(isWanted));
  });
  answer('GET CancelAttendenceLeaveDetail', (call) => {
    const { leaveCode } = call.query;
    const known = ownLeaves(call).find(({ code }) => code === leaveCode);
    if (!known) return refuseFor('休假记录不存在');
    const days = known.items.reduce((sum, { daysCount }) => sum + daysCount, 0);
    // A long leave, and one that has begun, need somebody's consent.
    if (days > 3 || firstDay(known) <= dateOf(call))
      return refuseFor('请提交取消申请', 'cancel_needRedirctCancelUrl');
    return remove(call, leaveCode);
  });

  on('TROfficeApi', 'GET CommonServices/GetStatutoryHoliday', ({ world }) =>
    ok(holidayTable(world.now().getFullYear())),
  );
};
export default leave;
