/*
 * Serves the media contacts: choices for the form, a filtered list, details, changes to contacts,
 * and the festivals for which they were kept up. Handlers work directly on the library that
 * libraryOf returns for the world, so a change shows in the next call. Flags are set one by one
 * through Maintain or for many contacts through batch, which also writes a line of history. Lists
 * go out through pageOf, and a contact that cannot be found leads to a refusal before anything is
 * changed.
 */
import dayjs from 'dayjs';
import { type Call, type Feature, ok, refuse } from '../types';
import {
  type Contact,
  categories,
  festivals,
  isMaintained,
  levels,
  libraryOf,
  maintain,
  mediaTypes,
  stations,
  works,
  yearOf,
  yearsOf,
} from './contacts';

const timeOf = ({ world }: Call) => dayjs(world.now()).format('YYYY-MM-DDTHH:mm:ss');
const entries = (names: readonly string[]) => names.map((categoryValue) => ({ categoryValue }));
/**
 * Pages count from 0 and hold ten rows by default: index 2 takes rows 20 to 29. The answer is the
 * bare rows, without a total.
 */
const pageOf = <T>(rows: readonly T[], index: unknown, size: unknown) => {
  const length = Number(size) || 10;
  const from = (Number(index) || 0) * length;
  return ok(rows.slice(from, from + length));
};
/**
 * Returns the stored object and not a copy; Update writes into it and Delete finds it by identity.
 */
const contactOf = ({ world }: Call, code: unknown) =>
  libraryOf(world).contacts.find((contact) => contact.code === code);

function list(call: Call) {
  const { world, body } = call;
  const { PageIndex, PageSize, Categorys, MediaTypes, Stations, CompareYear, Holiday, SerchKey = '' } = body;
  // A missing or empty choice lets any value through.
  const isOneOf = (chosen: string[] | undefined, value: string) => !chosen?.length || chosen.includes(value);
  const year = String(CompareYear);
  const isDone = ({ code }: Contact) => isMaintained(world, code, year, Holiday);
  const found = libraryOf(world).contacts.filter(
    ({ category, mediaType, station, name, mediaName }) =>
      isOneOf(Categorys, category) &&
      isOneOf(MediaTypes, mediaType) &&
      isOneOf(Stations, station) &&
      `${name} ${mediaName}`.includes(SerchKey.trim()),
  );
  // Contacts already kept up for the festival come first. The sort is stable, so both halves keep
  // the library's order, and toSorted leaves its input as it was.
  const sorted = Holiday ? found.toSorted((a, b) => Number(isDone(b)) - Number(isDone(a))) : found;
  const rows = sorted.map((contact) => {
    const { code, name, position, superWork, mediaName } = contact;
    // Without a festival there is nothing to compare, so compareInfo is null and the year shown is
    // the current one.
    return {
      basicDate: { code, name, position, superWork, mediaName },
      compareInfo: Holiday ? { status: isDone(contact), year, holiday: Holiday } : null,
      yearHolidayMaintainInfo: yearOf(world, code, Holiday ? year : yearsOf(world)[0]),
    };
  });
  return pageOf(rows, PageIndex, PageSize);
}

/** A contact as the form sends it. */
function sentContact({ body }: Call) {
  // Lowers the first letter of each name, MediaName becoming mediaName. IDCard needs its own case,
  // as it would turn into iDCard. The fields are not checked against Contact; the cast just
  // asserts the type.
  const fields = Object.entries(body ?? {}).map(([name, value]) => [
    name === 'IDCard' ? 'idCard' : name[0].toLowerCase() + name.slice(1),
    value,
  ]);
  return Object.fromEntries(fields) as Contact;
}

function batch(call: Call) {
  const { world, body } = call;
  const { MaintainYear, Holidays = [], SuperWorks = [], PositionLevels = [], ValidStatus } = body;
  // A contact must match both lists. An empty list matches nobody here, unlike in the contact
  // list, and leads to the refusal.
  const meant = libraryOf(world).contacts.filter(
    ({ superWork, positionLevel }) =>
      SuperWorks.includes(superWork) && PositionLevels.includes(positionLevel),
  );
  if (!meant.length) return refuse('没有符合条件的联系人');
  // Three contacts and two festivals set or clear six flags, and the answer is 3, the number of
  // contacts. Just the number 1 sets them; any other status clears.
  for (const { code } of meant)
    for (const holiday of Holidays) maintain(world, code, MaintainYear, holiday, ValidStatus === 1);
  // Put at the front because the history is read newest first.
  libraryOf(world).batches.unshift({
    code: crypto.randomUUID(),
    maintainYear: MaintainYear,
    holiday: Holidays.join('、'),
    validStatus: ValidStatus === 1,
    positionLevel: PositionLevels.join('、'),
    superWork: SuperWorks.join('、'),
    createTime: timeOf(call),
  });
  return ok(meant.length);
}

/** The group's contacts at newspapers, stations and sites, and which of them were greeted at which festival. */
const mediaRelations: Feature = ({ on }) => {
  // replace touches the first space alone: "POST Add" becomes "POST MediaRelations/Add".
  const route = (path: string, handler: (call: Call) => unknown) =>
    on('TROfficeApi', path.replace(' ', ' MediaRelations/'), handler);

  route('GET GetMediaBasicData', ({ world }) =>
    ok({
      data: {
        classification: entries(categories),
        mediaType: entries(mediaTypes),
        station: entries(stations),
        competent: entries(works),
        rank: levels.map((categoryValue, at) => ({ categoryValue, year: at + 1 })),
        holidayInfo: yearsOf(world).map((key) => ({ key, holidays: entries(festivals) })),
      },
    }),
  );
  route('POST GetMediaRelationList', list);
  route('GET GetMediaRelationDetail', (call) => {
    const contact = contactOf(call, call.query.code);
    return contact ? ok(contact) : refuse('联系人不存在或已删除');
  });
  // Three years fit on the default page of ten. A code that no contact has gives years with no
  // festival kept up.
  route('GET GetMediaRelationMaintainDetail', ({ world, query }) =>
    pageOf(
      yearsOf(world).map((year) => yearOf(world, query.code, year)),
      query.pageIndex,
      query.pageSize,
    ),
  );
  route('GET GetMediaNames', ({ world, query }) => {
    const names = new Set(libraryOf(world).contacts.map(({ mediaName }) => mediaName));
    return ok([...names].filter((name) => name.includes(query.name?.trim() ?? '')));
  });
  route('POST Add', (call) => {
    const code = crypto.randomUUID();
    // Leaves positionLevelDesc out of the spread and gives it a default, so a form without it
    // stores an empty string.
    const { positionLevelDesc = '', ...contact } = sentContact(call);
    if (!contact.name || !contact.mediaName) return refuse('姓名和媒体名称不能为空');
    const times = { createTime: timeOf(call), modifyTime: null };
    // The times and the code come after the sent fields and therefore win over any of the same
    // name.
    libraryOf(call.world).contacts.unshift({ ...contact, ...times, positionLevelDesc, code });
    return ok();
  });
  route('POST Update', (call) => {
    const contact = contactOf(call, call.query.code);
    if (!contact) return refuse('联系人不存在或已删除');
    // Order matters: the empty positionLevelDesc comes first, so it is cleared unless the form
    // sends one, and modifyTime comes last, so a sent one is overridden. Fields that the form
    // omits otherwise keep their values.
    Object.assign(contact, { positionLevelDesc: '' }, sentContact(call), { modifyTime: timeOf(call) });
    return ok();
  });
  route('POST Delete', (call) => {
    const { contacts } = libraryOf(call.world);
    const contact = contactOf(call, call.query.code);
    if (!contact) return refuse('联系人不存在或已删除');
    contacts.splice(contacts.indexOf(contact), 1);
    return ok();
  });
  route('POST Maintain', (call) => {
    const { Code, MaintainYear, Holiday, ValidStatus } = call.body ?? {};
    if (!contactOf(call, Code)) return refuse('联系人不存在或已删除');
    // ValidStatus is judged by truthiness here, whereas batch compares it with 1.
    maintain(call.world, Code, String(MaintainYear), Holiday, ValidStatus);
    return ok(true);
  });
  route('POST BatchMaintain', batch);
  route('GET GetMaintainHistoryInfo', ({ world, query }) =>
    pageOf(libraryOf(world).batches, query.pageIndex, query.pageSize),
  );
  // Tests the shape alone: something on both sides of an @ and no blanks. A missing address is
  // tested as the text "undefined", which has no @, and is refused.
  route('POST ExportAndSendEmail', ({ body }) =>
    /^\S+@\S+$/.test(body?.Email) ? ok() : refuse('请填写正确的邮箱地址'),
  );
};
export default mediaRelations;
