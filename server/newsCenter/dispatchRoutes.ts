/*
 * Serves the group's dispatches from the world's stored list: rows for the lists, one item with
 * its attachments, and the files behind those attachments. List calls go through `wanted` and a
 * filter on type, while detail calls find one dispatch and build an address for each of its files.
 * `fileAt` takes such an address apart again, so the form written by `addressOf` and the pattern
 * read there must change together. Both file routes end in `fileAt` but check the reader in
 * different ways first.
 */
import { findAccount } from '../company/accounts';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { webPage } from '../webApps/pages';
import { readerOf } from '../webApps/readers';
import { type Dispatch, type DispatchType, dispatchesOf } from './dispatches';
import { documentPage, paperPage } from './papers';
import { isFavourite } from './store';

const PAGE = 10;

const folderOf = ({ origin, root }: Call) =>
  `${origin}${root}/to/BrantelGroupWebApp/OmbrixWebApp/Dispatch/Files/`;

/** Files are found by both fields of their address. */
const addressOf = (call: Call, { id, listId }: Dispatch, file: string) =>
  `${folderOf(call)}${id}_${file}?web=group&list=${listId}`;

/** As lists show it. */
export const dispatchRow = ({ webId, listId, id, title, source, created }: Dispatch) => ({
  webId,
  listId,
  id,
  title,
  source,
  created,
});

/** What a question is narrowed to: words of the title, a company, or what is older than a time. */
export function wanted<T extends { title: string; company: string; created: string }>(
  items: readonly T[],
  { keyword, company, date }: Record<string, string>,
) {
  // A condition that is absent lets all items pass, and so does a keyword of blanks. Times compare
  // as text, which works because YYYY-MM-DD HH:mm:ss sorts like time. The date itself is excluded,
  // so asking with the last row's `created` does not bring that row again.
  const word = keyword?.trim().toLowerCase();
  return items.filter(
    (item) =>
      (!word || item.title.toLowerCase().includes(word)) &&
      (!company || item.company === company) &&
      (!date || item.created < date),
  );
}

/** The lists know only dispatches; a search in one of them is answered whole. */
const listOf =
  (...types: DispatchType[]) =>
  ({ world, query }: Call) => {
    const found = wanted(dispatchesOf(world), query).filter(({ type }) => types.includes(type));
    // The rows are already newest first, so the cut keeps the ten latest; with a `date` it keeps
    // the ten just before that time.
    return ok((query.keyword || query.company ? found : found.slice(0, PAGE)).map(dispatchRow));
  };

const noticeTypes: Record<string, DispatchType> = {
  FAWEN: 'Unit',
  NOTICE: 'Department',
  MEETING: 'Meeting',
};

/**
 * `webId` and `listId` narrow the search only when the query has them; the id alone is enough.
 */
const findDispatch = ({ world, query }: Call, id: string) =>
  dispatchesOf(world).find(
    (dispatch) =>
      dispatch.id === id &&
      (!query.webId || dispatch.webId === query.webId) &&
      (!query.listId || dispatch.listId === query.listId),
  );

const ending = /\.\w+$/;

/**
 * A file is addressed by its place among the papers, not by its name: the third paper "Plan.XLSX"
 * of F-224 becomes "F-224_2.xlsx". `fileAt` uses that number as an index, so the order of `papers`
 * must stay the same between the two calls.
 */
const attachmentsOf = (call: Call, dispatch: Dispatch) =>
  dispatch.papers.map(({ name }, at) => ({
    name,
    url: addressOf(call, dispatch, `${at}${ending.exec(name)?.[0].toLowerCase()}`),
  }));

const detail = (isParty: boolean) => (call: Call) => {
  const dispatch = findDispatch(call, call.query.listItemId);
  // Each of the two detail routes answers only for its own side: a PartyNotice asked for through
  // `detail(false)` is refused just like an unknown id.
  if (!dispatch || (dispatch.type === 'PartyNotice') !== isParty) return refuse('该发文已被撤回');
  const { title, source, created } = dispatch;
  return ok({
    title,
    organization: source,
    created,
    isFav: isFavourite(call.world, call.user!, dispatch),
    attachments: [
      { name: `[正文]${title}.docx`, url: addressOf(call, dispatch, 'text.docx') },
      ...attachmentsOf(call, dispatch),
    ],
  });
};

function dailyDetail(call: Call) {
  const dispatch = findDispatch(call, call.query.id);
  if (!dispatch) return refuse('该内容已被删除');
  const attachments = attachmentsOf(call, dispatch).map((file) => ({ ...file, originalUrl: file.url }));
  return ok({ ...dispatchRow(dispatch), attachments });
}

/** What lies at an address of a file; undefined when there is none. */
function fileAt(call: Call, address: string) {
  const url = new URL(address, call.origin);
  // "Z-313_0.pdf" gives the id "Z-313" and the file "0"; the ending is not used. An id must
  // therefore hold no underscore. Without a match the id is undefined, no dispatch is found and
  // the result is undefined.
  const [, id, file] = /\/Dispatch\/Files\/([^/_]+)_(\w+)\.\w+$/.exec(decodeURI(url.pathname)) ?? [];
  const dispatch = dispatchesOf(call.world).find((each) => each.id === id);
  if (!dispatch || url.searchParams.get('list') !== dispatch.listId) return undefined;
  if (file === 'text') return documentPage(dispatch);
  // A number past the last paper, or a word that turns into NaN, finds no paper and so also ends
  // as undefined.
  const paper = dispatch.papers[Number(file)];
  return paper && paperPage(paper);
}

/** The file of an address, for the account in the query. */
function fileStream(call: Call) {
  const { fileUrl = '', username = '', password } = call.query;
  const account = findAccount(call.world, username);
  // The account is checked before the address is read, so a wrong password gives 401 whether or
  // not the file exists.
  if (!account || account.password !== password) return new Reply(401, { message: '用户名或密码错误' });
  return fileAt(call, fileUrl) ?? new Reply(404);
}

export const dispatchRoutes: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET Notification/GetImportantNoticeList', listOf('Important'));
  on('TROfficeApi', 'GET Notification/GetLastNotifications', listOf('Important', 'Unit'));
  on('TROfficeApi', 'GET Notification/GetPartyNoticeList', listOf('PartyNotice'));
  on('TROfficeApi', 'GET Notification/GetNoticeList', (call) => {
    const type = noticeTypes[call.query.type];
    return type ? listOf(type)(call) : refuse('通知类型不存在');
  });
  on('TROfficeApi', 'GET Notification/GetNoticeDetail', detail(false));
  on('TROfficeApi', 'GET Notification/GetPartyNoticeDetail', detail(true));
  on('TROfficeApi', 'GET News/GetInformationList', listOf('Daily'));
  on('TROfficeApi', 'GET News/GetInformationDetail', dailyDetail);
  open('TROfficeApi', 'GET Notification/GetFileStream', fileStream);
  open('BrantelGroupWebApp', 'GET Dispatch/Files/*', (call) => {
    if (!readerOf(call))
      return webPage('note', { title: '岚峰集团', text: '登录已失效，请从移动办公重新打开。' });
    // The address is put together again from path and query because `fileAt` needs both: the path
    // for id and file, the query for `list`.
    const address = `/${call.path}?${new URLSearchParams(call.query)}`;
    return fileAt(call, address) ?? webPage('note', { title: '岚峰集团', text: '文件不存在' }, 404);
  });
};
