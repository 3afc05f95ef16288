/*
 * Answers the calendar and calendar-sharing calls of TROfficeApi. Month views go through monthOf,
 * single entries through findSchedule, and changes through keepSchedule and cancelSchedule, whose
 * message or false becomes a refusal here. The sharing calls read and change the one list that
 * grantsOf returns, in which a grant names its giver as shareUserCode and its receiver as
 * sharedUserCode. Handlers read user! unchecked, so they count on a signed-in user.
 */
import { type Call, type Feature, ok, refuse } from '../types';
import { monthOf, ownItems, sharedItems } from './month';
import { grant, grantsOf, powerNames } from './shares';
import { calendarOf, cancelSchedule, keepSchedule, type Schedule } from './store';

const missing = '日程不存在或已取消';

/** One that the user takes part in, or that a colleague shows whole. */
function findSchedule({ world, user }: Call, code: string): Schedule | undefined {
  // Grants of powerType 0 or 2 are left out, so the code of an entry shown only as busy or by
  // title does not open its details here.
  const open = grantsOf(world).filter((each) => each.sharedUserCode === user!.id && each.powerType === 1);
  // The user's own calendar comes first, so an entry that both take part in is found there before
  // the colleague's is searched.
  return [user!.id, ...open.map(({ shareUserCode }) => shareUserCode)]
    .flatMap((id) => calendarOf(world, id))
    .find((schedule) => schedule.code === code);
}

function detail(call: Call, code: string) {
  const schedule = findSchedule(call, code);
  if (!schedule) return refuse(missing);
  return ok({
    key: schedule.code,
    scheduleCode: schedule.code,
    themeTitle: schedule.title,
    startValue: schedule.start,
    endValue: schedule.end,
    address: schedule.place,
    selectPeopleArr: schedule.people,
    typeIndex: schedule.reminderTime,
    reminderDueByStr: schedule.reminderDueByStr,
    themeContent: schedule.content,
    isFromMe: schedule.creator === call.user!.id,
    isOutlook: schedule.isOutlook,
  });
}

function update({ world, user, body }: Call) {
  const { code, outlookId, title = '', place = '', content = '', reminderTime, participants } = body ?? {};
  // Only the own calendar is searched, so an entry that a colleague merely shares cannot be
  // changed here.
  const known = calendarOf(world, user!.id).find((each) => each.code === (code || outlookId));
  // A code that finds nothing is refused instead of making a new entry; only a call with neither
  // code nor outlookId gets a fresh S- code below.
  if ((code || outlookId) && !known) return refuse(missing);
  // Code, type, isOutlook and creator come from the known entry, so the request cannot alter them.
  // Missing times become empty text, which keepSchedule refuses.
  const problem = keepSchedule(world, user!.id, {
    code: known?.code ?? `S-${crypto.randomUUID()}`,
    type: known?.type ?? 'schedule',
    isOutlook: known?.isOutlook ?? false,
    creator: known?.creator ?? user!.id,
    title,
    place,
    content,
    reminderTime,
    start: body?.startTime ?? '',
    end: body?.endTime ?? '',
    people: (participants ?? []).map(({ personnelCode, name, department }: Record<string, string>) => ({
      code: personnelCode,
      name,
      department,
    })),
  });
  return problem ? refuse(problem) : ok();
}

/** An appointment as the mail calendar gives it. */
function appointment(call: Call) {
  const { shareUserCode, outLookCode } = call.body ?? {};
  const schedule = findSchedule(call, outLookCode);
  // findSchedule searches the user's own calendar as well, so the entry must also involve the
  // named colleague, as creator or participant.
  if (schedule?.creator !== shareUserCode && !schedule?.people.some(({ code }) => code === shareUserCode))
    return refuse(missing);
  // Stored times carry no zone and are taken as UTC+8: a time part of " 09:00" becomes
  // "T09:00+08:00".
  const time = (text: string) => `${text.replace(' ', 'T')}+08:00`;
  return ok({
    id: schedule!.code,
    subject: schedule!.title,
    start: time(schedule!.start),
    end: time(schedule!.end),
    location: schedule!.place,
    body: { text: `<html>\r\n<head></head>\r\n<body><p>${schedule!.content}</p></body>\r\n</html>` },
    requiredAttendeesName: schedule!.people.map(({ name }) => name),
    organizer: { name: schedule!.people.find(({ code }) => code === schedule!.creator)?.name },
  });
}

const schedules: Feature = ({ on }) => {
  const own = ({ world, user, query }: Call) => ok(monthOf(ownItems(world, user!, query.time), query.time));
  on('TROfficeApi', 'GET ScheduleManage/GetScheduleNew', own);
  on('TROfficeApi', 'GET ScheduleManage/GetScheduleListNew', own);

  /** The colleague's grant to the user. */
  const shareFrom = ({ world, user, query }: Call) =>
    grantsOf(world).find(
      ({ shareUserCode, sharedUserCode }) =>
        shareUserCode === query.shareUserCode && sharedUserCode === user!.id,
    );
  on('TROfficeApi', 'GET ScheduleManage/GetScheduleOfSharer', (call) => {
    const share = shareFrom(call);
    return share ? ok(monthOf(sharedItems(call.world, share), call.query.time)) : refuse('对方已取消共享');
  });

  // The message centre only wants to know whether it is still there.
  on('TROfficeApi', 'GET ScheduleManage/GetScheduleByCode', (call) => detail(call, call.query.code));
  on('TROfficeApi', 'POST ScheduleManage/GetScheduleByCode', (call) => detail(call, call.body?.id));
  on('TROfficeApi', 'POST ScheduleManage/GetOutLookDetailScheduleOfSharer', appointment);
  on('TROfficeApi', 'POST ScheduleManage/UpdateSchedule', update);
  on('TROfficeApi', 'POST ScheduleManage/DelSchedule', ({ world, user, body }) =>
    cancelSchedule(world, user!.id, body?.code || body?.id) ? ok() : refuse(missing),
  );

  // The position in powerNames is the powerType, sent as text: key "1" stands for 允许查看详情.
  // Reordering the names would change what existing grants mean.
  on('TROfficeApi', 'POST ScheduleSharing/GetEnums', () =>
    ok(powerNames.map((value, key) => ({ key: String(key), value }))),
  );
  on('TROfficeApi', 'GET ScheduleSharing/GetShareUsers', ({ world, user }) =>
    ok(grantsOf(world).filter(({ shareUserCode }) => shareUserCode === user!.id)),
  );
  on('TROfficeApi', 'POST ScheduleSharing/UpdateShare', ({ world, user, body }) => {
    // The body is the complete new list. An empty array passes and withdraws everything the user
    // has granted.
    if (!Array.isArray(body)) return refuse('共享信息有误');
    grant(world, user!.id, body);
    return ok();
  });
  on('TROfficeApi', 'GET ScheduleSharing/GetSharedInfo', ({ world, user }) =>
    ok(
      grantsOf(world)
        .filter(({ sharedUserCode }) => sharedUserCode === user!.id)
        .map(({ shareUserCode, shareUserName, isShow }) => ({
          code: `share-${shareUserCode}`,
          shareUserCode,
          shareUserName,
          isShow,
        })),
    ),
  );
  on('TROfficeApi', 'GET ScheduleSharing/UpdateSharedShow', (call) => {
    const share = shareFrom(call);
    if (!share) return refuse('对方已取消共享');
    // share is the object inside the list, so setting the flag is enough to keep it. Any value but
    // the text "true" switches it off.
    share.isShow = call.query.isShow === 'true';
    return ok();
  });
  on('TROfficeApi', 'GET ScheduleSharing/UnsubscribeShare', (call) => {
    const share = shareFrom(call);
    if (!share) return refuse('对方已取消共享');
    const all = grantsOf(call.world);
    // The list is cut in place, since grantsOf hands out the stored array; a filtered copy would
    // leave the grant standing.
    all.splice(all.indexOf(share), 1);
    return ok();
  });
};
export default schedules;
