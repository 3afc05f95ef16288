import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { pathOf } from '../company/organizations';
import { pageOf } from '../lists';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { categories, categoryIcon } from './categories';
import { type Activity, activitiesOf, type Enrolment, enrolmentOf, MINUTE } from './store';

const nowOf = ({ world }: Call) => dayjs(world.now()).format(MINUTE);
const activityOf = ({ world }: Call, code: unknown) =>
  activitiesOf(world).find((activity) => activity.code === code);
const isOf =
  ({ user }: Call) =>
  ({ userCode }: Enrolment) =>
    userCode === user!.id;

function stateOf(call: Call, { startTime, endTime }: Activity) {
  const now = nowOf(call);
  if (now < startTime) return '未开始';
  return now < endTime ? '进行中' : '已结束';
}

const summaryOf = (call: Call, activity: Activity) => ({
  code: activity.code,
  title: activity.title,
  cover: activity.cover,
  state: stateOf(call, activity),
  startTimeSort: activity.startTime,
  endTimeSort: activity.endTime,
  isOffline: activity.isOffline,
  offlineAddress: activity.offlineAddress,
  contact: activity.contact,
  createTimeStr: activity.created,
  applyCount: activity.enrolments.length,
  isFollow: activity.followers.has(call.user!.id),
});

function page(
  call: Call,
  activities: Activity[],
  rowOf: (call: Call, activity: Activity) => object = summaryOf,
) {
  const pageData = pageOf(activities, call.query).map((activity) => rowOf(call, activity));
  return ok({ pageData, dataCount: activities.length });
}

/** The organiser's own list tells little of each. */
function ownRowOf(call: Call, activity: Activity) {
  const { code, title, state, createTimeStr } = summaryOf(call, activity);
  return { code, title, state, createTimeStr };
}

function detail(call: Call) {
  const activity = activityOf(call, call.query.activityCode);
  if (!activity) return refuse('活动不存在，或已被删除');
  activity.viewers.add(call.user!.id);
  const now = nowOf(call);
  return ok({
    ...summaryOf(call, activity),
    description: activity.description,
    creatorCode: activity.creator,
    creatorName: findEmployee(call.world, activity.creator)?.displayName,
    viewCount: activity.viewers.size,
    isApply: activity.enrolments.some(isOf(call)),
    isApplyEnd: now >= activity.applyEndTime || now >= activity.endTime,
    applyUserList: activity.enrolments.map(({ userCode, userName }) => ({ userCode, userName })),
    categoryList: categories.filter(({ code }) => activity.categoryCodeList.includes(code)),
    applySetList: activity.applySetList,
  });
}

/** How many, and who: for the organiser alone. */
function statistics(call: Call) {
  const activity = activityOf(call, call.query.activityCode);
  if (activity?.creator !== call.user!.id) return refuse('您不是该活动的发布人');
  return ok({
    applyCount: activity.enrolments.length,
    viewCount: activity.viewers.size,
    followCount: activity.followers.size,
    applyUserList: activity.enrolments.map(({ code, userCode, userName }) => ({ code, userCode, userName })),
  });
}

const scopeEntry = ({ Code, Type, code = Code, type = Type }: Record<string, string>) => ({ code, type });

function save(call: Call) {
  const { body, user, world } = call;
  const { Title, Cover, StartTime, EndTime, IsOffline } = body ?? {};
  if (!Title?.trim() || !Cover || !StartTime || !EndTime) return refuse('活动信息不完整');
  if (EndTime <= StartTime) return refuse('结束时间必须大于开始时间');
  const known = body.Code ? activityOf(call, body.Code) : undefined;
  if (body.Code && known?.creator !== user!.id) return refuse('您不是该活动的发布人');
  const sent = {
    title: Title.trim(),
    cover: Cover,
    startTime: StartTime,
    endTime: EndTime,
    isOffline: !!IsOffline,
    offlineAddress: IsOffline ? body.OfflineAddress : '',
    description: body.Description ?? '',
    contact: body.Contact || user!.mobile,
    applyEndTime: body.ApplyEndTime || EndTime,
    categoryCodeList: body.CategoryCodeList ?? [],
    applySetList: body.IsApplyAll ? [] : (body.ApplySetList ?? []).map(scopeEntry),
  };
  if (known) Object.assign(known, sent);
  else
    activitiesOf(world).unshift({
      ...sent,
      code: crypto.randomUUID(),
      creator: user!.id,
      created: nowOf(call),
      viewers: new Set(),
      followers: new Set(),
      enrolments: [],
    });
  return ok(null, '保存成功');
}

function mayEnrol({ user }: Call, { applySetList }: Activity) {
  const own = [user!.id, ...pathOf(user!.organizationId).map(({ id }) => id)];
  return !applySetList.length || applySetList.some(({ code }) => own.includes(code));
}

/** The first of the list is the user; whoever takes part already is not enrolled again. */
function enrol(call: Call) {
  const { body, world, user } = call;
  const activity = activityOf(call, body?.ActivityCode);
  if (!activity) return refuse('活动不存在，或已被删除');
  if (nowOf(call) >= activity.applyEndTime) return refuse('报名已截止');
  if (!mayEnrol(call, activity)) return refuse('您不在本次活动的报名范围内');
  const [, ...companions] = body.UserList ?? [];
  const wanted = [
    enrolmentOf(world, user!.id),
    ...companions.map((each: any) => enrolmentOf(world, each.UserName, each.PhoneNumber)),
  ];
  const success: Enrolment[] = [];
  for (const person of wanted) {
    const isSame = ({ userCode, userName, phone }: Enrolment) =>
      person.userCode ? userCode === person.userCode : userName === person.userName && phone === person.phone;
    if (activity.enrolments.some(isSame)) continue;
    activity.enrolments.push(person);
    success.push(person);
  }
  return ok({ success: success.map(({ code, userCode, userName }) => ({ code, userCode, userName })) });
}

function withdraw(call: Call) {
  const enrolments = activityOf(call, call.body?.ActivityCode)?.enrolments;
  const at = enrolments?.findIndex(isOf(call)) ?? -1;
  if (at < 0) return refuse('您没有报名该活动');
  enrolments!.splice(at, 1);
  return ok();
}

function remove(call: Call) {
  const { world, user, body } = call;
  const isMeant = ({ code }: Enrolment) => code === body?.ApplyCode;
  const activity = activitiesOf(world).find(({ enrolments }) => enrolments.some(isMeant));
  if (!activity) return refuse('报名记录不存在');
  if (activity.creator !== user!.id) return refuse('您不是该活动的发布人');
  activity.enrolments = activity.enrolments.filter((each) => !isMeant(each));
  return ok();
}

function follow(call: Call) {
  const followers = activityOf(call, call.body?.ActivityCode)?.followers;
  if (!followers) return refuse('活动不存在，或已被删除');
  if (!followers.delete(call.user!.id)) followers.add(call.user!.id);
  return ok();
}

const activityNew: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET ActivityInfo/GetListForAll', (call) => page(call, activitiesOf(call.world)));
  on('TROfficeApi', 'GET ActivityInfo/GetListForApply', (call) => {
    const numberIn = ({ enrolments }: Activity) => enrolments.find(isOf(call))?.number ?? 0;
    const own = activitiesOf(call.world).filter(numberIn);
    return page(
      call,
      own.sort((a, b) => numberIn(a) - numberIn(b)),
    );
  });
  on('TROfficeApi', 'GET ActivityInfo/GetListForMy', (call) =>
    page(
      call,
      activitiesOf(call.world).filter(({ creator }) => creator === call.user!.id),
      ownRowOf,
    ),
  );
  on('TROfficeApi', 'GET ActivityInfo/GetDetail', detail);
  on('TROfficeApi', 'GET ActivityInfo/GetDetailStatistics', statistics);
  on('TROfficeApi', 'POST ActivityInfo/Save', save);
  on('TROfficeApi', 'POST ActivityApplyInfo/Apply', enrol);
  on('TROfficeApi', 'POST ActivityApplyInfo/CancelByUser', withdraw);
  on('TROfficeApi', 'POST ActivityApplyInfo/CancelByActivityCreator', remove);
  on('TROfficeApi', 'POST ActivityRecord/Follow', follow);

  on('TROfficeApi', 'GET ActivityCategory/GetListForApp', ({ origin, root }) =>
    ok(
      categories.map((category) => ({
        ...category,
        icon: `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/ActivityCategory/Icon?code=${category.code}`,
      })),
    ),
  );
  open('TROfficeApi', 'GET ActivityCategory/Icon', ({ query }) => {
    const icon = categoryIcon(query.code);
    return icon ? new Reply(200, icon, { 'content-type': 'image/svg+xml' }) : new Reply(404);
  });
};
export default activityNew;
