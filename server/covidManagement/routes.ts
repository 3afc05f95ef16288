/*
 * Answers the employee health calls: daily reports, the group and custom templates, roles,
 * reminders and reported events. The handlers share the state behind healthOf(world) and change it
 * in place or replace its lists. Those who fill in a template reach it through filedAs, those who
 * run one through managed; both combine the lookup with the check of who may have it. byAdmin and
 * forTemplate put such checks in front of a handler, and tell sends the messages that follow from
 * a change.
 */
import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { type NewMessage, sendMessage } from '../message/store';
import { diskOf } from '../netDisk/disk';
import { type Call, type Feature, hasRight, ok, type RouteHandler, refuse, type World } from '../types';
import { webPage } from '../webApps/pages';
import {
  dayOf,
  fillersOf,
  type HealthEvent,
  hasFiled,
  hasRole,
  healthOf,
  isNamed,
  type Question,
  reportsOf,
  type Template,
  templatesFor,
} from './store';

/**
 * These three numbers are positions in healthOf(world).roles and also arrive as the flag of a
 * query, so they have to keep the order of that list.
 */
const GROUP = 0;
const CUSTOM = 1;
const EVENTS = 2;

const noRight = () => refuse('您没有权限查看');

const tell = (
  world: World,
  ids: Iterable<string>,
  kind: string,
  text: string,
  more: Partial<NewMessage> = {},
) => {
  // The Set sends one message to somebody listed twice, such as an event's receiver who also holds
  // the EVENTS role. Because more is spread last, it can replace the default title.
  for (const id of new Set(ids))
    sendMessage(world, id, {
      moduleType: 'EmployeeHealth',
      messageTypeCode: 2,
      messageTitleName: '健康报送',
      messageContent: text,
      receivePersonMeetingTypeCode: kind,
      ...more,
    });
};

/**
 * Leaves out the questions and the reminder, so lists of templates stay short.
 */
const entryOf = ({ templteID, creator, creatorName, endTime, person }: Template) => ({
  templteID,
  creator,
  creatorName,
  endTime,
  person,
});

/**
 * isDataAdmin needs no role: being named with flag 1 in one custom template is enough.
 */
function permissions({ world, user }: Call) {
  const { custom } = healthOf(world);
  return ok({
    isOpen: !hasRight(user, 'workReport'),
    isAdmin: hasRole(world, user!, GROUP),
    isCustonAdmin: hasRole(world, user!, CUSTOM),
    isDataAdmin: custom.some((template) => isNamed(template, user!, 1)),
  });
}

/** What the user may file. */
const filedAs = ({ world, user }: Call, id: unknown) =>
  id === '1' ? healthOf(world).group : templatesFor(world, user!).find(({ templteID }) => templteID === id);

function castTemplate(call: Call) {
  // A custom template that has ended is not found here, just like one that does not name the user,
  // so both get the same refusal. The group's template, id 1, is open to any user.
  const template = filedAs(call, call.query.tid);
  if (!template) return refuse('您不在该模板的填报范围内');
  const { templteID, question } = template;
  return ok({ templteID, templteData: question, isCast: hasFiled(call.world, call.user!.id, templteID) });
}

function history({ world, user, query, origin, root }: Call) {
  // file appends new reports at the end, so the last match is the latest one. Without a match the
  // answer is an empty list.
  const last = reportsOf(world, user!.id, query.tempid).at(-1);
  const address = `${origin}${root}/to/TRPlatApi/FileDownService/down/file?filename=`;
  // Stored answers hold {file} instead of an address, because the address depends on the call's
  // origin and root. For example, {file}health-thermometer.svg becomes the download address ending
  // in filename=health-thermometer.svg.
  return ok(
    last?.answers.flatMap(({ code, castOption }) =>
      castOption.map(({ optionCode, fillContent }) => ({
        questionCode: code,
        optionCode,
        fillContent: fillContent.replace('{file}', address),
      })),
    ) ?? [],
  );
}

function file(call: Call) {
  const { world, user, body } = call;
  const template = filedAs(call, body?.VoteCode);
  if (!template) return refuse('您不在该模板的填报范围内');
  // Every question needs an entry with its code, though the entry's content is not looked at. If
  // the template gained a question after the user opened it, its new code is missing from the
  // answers and the report is refused.
  const isWhole = template.question.every(({ code }) =>
    body.castQuestion?.some((answer: { code?: string }) => answer.code === code),
  );
  if (!isWhole) return refuse('模板已更新，请重新填写');
  const health = healthOf(world);
  const { templteID } = template;
  const day = dayOf(world);
  // Filing again on the same day replaces the earlier report, so this leaves one per user,
  // template and day, while earlier days stay. The filter makes a new array, which is why the push
  // below goes through health.reports.
  health.reports = health.reports.filter(
    (report) => report.userId !== user!.id || report.templteID !== templteID || report.day !== day,
  );
  health.reports.push({ userId: user!.id, templteID, day, answers: body.castQuestion });
  return ok();
}

/**
 * Flag 0 lists what the user has to fill in; any other value lists the templates whose data they
 * may have, including ended ones.
 */
const castTemplates = ({ world, user, query }: Call) =>
  ok(
    Number(query.flag) === 0
      ? templatesFor(world, user!).map(entryOf)
      : healthOf(world)
          .custom.filter((template) => isNamed(template, user!, 1))
          .map(entryOf),
  );

/**
 * The template that an administrator's call is about, when they may: the group's own, their own, or that of a creator,
 * which those may read, too, who were given its data.
 */
function managed({ world, user, query, body }: Call, forReaders: boolean): Template | undefined {
  const { group, custom } = healthOf(world);
  const isAdmin = hasRole(world, user!, GROUP);
  // The group's template goes to its administrators alone; forReaders makes no difference to it.
  if (Number(query.flag) === GROUP) return isAdmin ? group : undefined;
  // Custom templates are found by their creator, not by id, which works because saveCustom keeps
  // one for each creator. A creator in the query wins over one in the body, and the user is the
  // fallback.
  const creator = query.creator || body?.creator || user!.id;
  const template = custom.find((each) => each.creator === creator);
  if (!template) return undefined;
  // Having created a template is not enough: somebody taken off the CUSTOM list no longer passes
  // as its owner.
  const isOwn = creator === user!.id && hasRole(world, user!, CUSTOM);
  return isAdmin || isOwn || (forReaders && isNamed(template, user!, 1)) ? template : undefined;
}

function definition(call: Call) {
  const { world, user, query } = call;
  const template = managed(call, true);
  if (template) return ok(template);
  // Somebody who may make a custom template but has none gets an empty form to start from. Once a
  // creator is named in the query, a missing template is answered as a lack of rights.
  const isFirst = Number(query.flag) === CUSTOM && !query.creator && hasRole(world, user!, CUSTOM);
  return isFirst ? ok({ question: [], person: [], templteID: '', endTime: '' }) : noRight();
}

/** Whatever is new gets its code here. */
const withCodes = (questions: Question[]): Question[] =>
  questions.map((question) => ({
    ...question,
    code: question.code ?? randomUUID(),
    option: question.option?.map((option) => ({ ...option, code: option.code ?? randomUUID() })),
  }));

function saveGroup({ world, user, body }: Call) {
  if (!hasRole(world, user!, GROUP)) return refuse('您没有权限修改集团模板');
  if (!Array.isArray(body) || !body.length) return refuse('模板不能没有题目');
  // The questions are replaced but the template object stays, since fillersOf recognises the
  // group's template by reference. Codes that come back from the editor are kept, so earlier
  // answers still match their questions.
  healthOf(world).group.question = withCodes(body);
  return ok();
}

function saveCustom(call: Call) {
  const { world, user, body } = call;
  const { custom, roles } = healthOf(world);
  // Flag 1 overrides what the client sent, so the search stays among custom templates, and
  // body.creator can pick another person's. Passing false keeps those who may just have the data
  // from saving.
  const known = managed({ ...call, query: { flag: '1' } }, false);
  if (!known && !hasRole(world, user!, CUSTOM)) return refuse('您没有权限修改自定义模板');
  // An administrator who edits somebody else's template does not become its creator.
  const creator = known?.creator ?? user!.id;
  // The id is carried over so that filed reports still belong to the template, and the reminder
  // because setReminder sets it, not this form.
  const template: Template = {
    templteID: known?.templteID ?? randomUUID(),
    creator,
    creatorName: findEmployee(world, creator)?.displayName ?? '',
    question: withCodes(body.question ?? []),
    endTime: dayjs(body.endTime).format('YYYY-MM-DDTHH:mm:ssZ'),
    person: (body.person ?? []).map(({ userCode, userName, schemaType, flag }: Template['person'][0]) => ({
      userCode,
      userName,
      schemaType,
      flag: String(flag),
    })),
    reminder: known?.reminder ?? '',
  };
  if (known) custom[custom.indexOf(known)] = template;
  else custom.push(template);
  tell(world, roles[GROUP], '2', `${template.creatorName}更新了自定义健康模板，请查阅。`);
  return ok();
}

/** Role lists are kept by the group template's administrators. */
const byAdmin =
  (handler: RouteHandler): RouteHandler =>
  (call) =>
    hasRole(call.world, call.user!, GROUP) ? handler(call) : noRight();

/**
 * An unknown flag gives an empty list, and a code that no employee has keeps its place with an
 * empty name.
 */
const managers = ({ world, query }: Call) =>
  ok({
    data: (healthOf(world).roles[Number(query.flag)] ?? []).map((code) => ({
      code,
      name: findEmployee(world, code)?.displayName ?? '',
    })),
  });

function addManagers({ world, query, body }: Call) {
  const flag = Number(query.flag);
  const list = healthOf(world).roles[flag];
  // Leaving out codes that are already listed means that just the newcomers are added and, for the
  // CUSTOM role, told.
  const added = (body as string[]).filter((code) => !list.includes(code));
  list.push(...added);
  if (flag === CUSTOM) tell(world, added, '1', '您可以为团队设置自定义健康模板了，点击开始编辑。');
  return ok();
}

function removeManagers({ world, query, body }: Call) {
  const { roles } = healthOf(world);
  const flag = Number(query.flag);
  roles[flag] = roles[flag].filter((code) => !body.includes(code));
  return ok();
}

/** A tool of a template that its administrator uses; `forReaders`: whoever may have the data, too. */
const forTemplate =
  (use: (template: Template, call: Call) => unknown, forReaders = false): RouteHandler =>
  (call) => {
    // managed returns the stored object and not a copy, so a tool such as setReminder can change
    // it directly.
    const template = managed(call, forReaders);
    return template ? use(template, call) : refuse('您没有权限管理该模板');
  };

const setReminder = (template: Template, { query }: Call) => {
  // Any value of on other than the text true clears the reminder.
  template.reminder = query.on === 'true' ? query.time : '';
  return ok();
};

const remind = (template: Template, { world }: Call) => {
  // A report counts for its own day, so yesterday's does not spare anybody. For the group's
  // template, fillersOf leaves out people who have a custom one to fill in.
  const late = fillersOf(world, template).filter(({ id }) => !hasFiled(world, id, template.templteID));
  tell(
    world,
    late.map(({ id }) => id),
    'NoCastMsg',
    '您今天还没有填写健康报送，请及时填写。',
  );
  return ok();
};

const mail = ({ templteID }: Template, { world, user, query }: Call) => {
  // Asks for exactly one @ with text free of spaces on both sides; a passing address is recorded
  // in the outbox.
  if (!/^[^@\s]+@[^@\s]+$/.test(query.email)) return refuse('邮箱地址有误');
  healthOf(world).outbox.push({ to: query.email, types: query.types, templteID, by: user!.id });
  return ok();
};

/**
 * The creator is not covered here, which is why eventDetail checks for them separately.
 */
const hearsOf = ({ world, user }: Call, { receivePerson }: HealthEvent) =>
  hasRole(world, user!, EVENTS) || receivePerson.some(({ id }) => id === user!.id);

function submitEvent({ world, user, body }: Call) {
  const { events, roles } = healthOf(world);
  const receivers: { id: string; displayName: string }[] = body.receivePerson ?? [];
  // The body is spread first, so the code, creator, time and receivers set here win over fields of
  // the same name sent by the client.
  const event: HealthEvent = {
    ...body,
    code: randomUUID(),
    creator: user!.displayName,
    creatorId: user!.id,
    createTime: dayjs(world.now()).format('YYYY-MM-DDTHH:mm:ss'),
    receivePerson: receivers.map(({ id, displayName }) => ({ id, name: displayName })),
  };
  // New events go to the front, so eventList pages from the newest on.
  events.unshift(event);
  tell(
    world,
    [...receivers.map(({ id }) => id), ...roles[EVENTS]],
    'EventReport',
    `${user!.displayName}报送了一起${body.eventType}事件，请查阅。`,
    { messageTitleName: '事件报送', meetingCode: event.code },
  );
  return ok();
}

function eventDetail(call: Call) {
  const event = healthOf(call.world).events.find(({ code }) => code === call.query.code);
  if (!event) return refuse('事件不存在');
  return event.creatorId === call.user!.id || hearsOf(call, event) ? ok(event) : noRight();
}

function eventList(call: Call) {
  const { world, user, query } = call;
  const own = healthOf(world).events.filter((event) =>
    Number(query.type) === 0 ? hearsOf(call, event) : event.creatorId === user!.id,
  );
  const size = Number(query.size) || 10;
  // Pages count from zero: index 2 with size 10 starts at 20 and ends before 30.
  const from = Number(query.index) * size;
  return ok(own.slice(from, from + size));
}

/** The address of a picture that was brought to the net disk; its two ids are known to nobody else. */
function pictureAddress({ world, body, origin, root }: Call) {
  const ids = new URLSearchParams(body?.ImgParam);
  // Both ids have to belong to the same file; a match of one alone is not enough.
  const found = diskOf(world).files.some(
    ({ neid, nsid }) => neid === ids.get('neid') && nsid === ids.get('nsid'),
  );
  if (!found) return refuse('图片不存在');
  return ok(`${origin}${root}/to/OnlineDisk/yunpan/api/file/content?${ids}`);
}

const covidManagement: Feature = ({ on, open }) => {
  const get = (path: string, handler: RouteHandler) =>
    on('TROfficeApi', `GET EmployeeHealth/${path}`, handler);
  const post = (path: string, handler: RouteHandler) =>
    on('TROfficeApi', `POST EmployeeHealth/${path}`, handler);
  get('GetPer', permissions);
  get('GetCastTemplte', castTemplate);
  get('GetHistoryRecord', history);
  post('CastHealthReport', file);
  get('GetCastTemplteList', castTemplates);
  get(
    'GetCustomTempList',
    byAdmin(({ world }) => ok(healthOf(world).custom.map(entryOf))),
  );
  get('GetNewTemplte', definition);
  post('CreateAllTemplte', saveGroup);
  post('CreateCustomTemplte', saveCustom);
  get('GetMagUsers', byAdmin(managers));
  post('UpdateMagUser', byAdmin(addManagers));
  post('DelMagUser', byAdmin(removeManagers));
  get(
    'GetNtConfig',
    forTemplate(({ reminder }) => ok(reminder)),
  );
  get('NotifyTask', forTemplate(setReminder));
  get('SendNoCastNotify', forTemplate(remind));
  // The true lets in those who are named to have the data; the reminder tools above keep the
  // default and refuse them.
  get('ExportData', forTemplate(mail, true));
  post('SubmitEvent', submitEvent);
  get('GetEventDetail', eventDetail);
  get('GetMyEventResult', eventList);
  post('GetImgUrl', pictureAddress);

  // A news site of others, which knows nobody of the group.
  open('PublicNews', 'GET policies', () =>
    webPage('note', {
      title: '各地防疫政策',
      text: '出行前请查询目的地的最新政策，并提前联系当地社区或酒店。',
    }),
  );
  open('PublicNews', 'GET areas', () =>
    webPage('note', { title: '风险等级查询', text: '目前全国没有中高风险地区。' }),
  );
};
export default covidManagement;
