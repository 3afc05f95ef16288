/*
 * Ties each search category to the list it is asked from and to the page that a found item opens.
 * The two functions at the top bring a server answer into a regular shape, so that sections and
 * items can be walked through without checks. Two factories make the openers: one fills the
 * parameters of the dispatch page, the other those of the news page, and the table at the end
 * hands them their fixed texts.
 */
import { MainApi } from '@app/services/api/MainApi';
import { NewsCenterApi } from '@app/services/api/NewsCenterApi';
import { appConstants } from '@app/services/config';
import { jumpToPage } from '@app/services/router/jumpToPage';

export interface FoundItem {
  webId: string;
  listId: string;
  id: string;
  title?: string;
  /** Who published it. */
  source?: string;
  created?: string;
  /** Of party news: when their page says that they appeared. */
  releaseTime?: string;
}

/** What was found in one category. */
export interface FoundSection {
  name: string;
  data: FoundItem[];
}

/** Of an answer, which may lack any part. */
export const sectionsOf = (answer?: Array<Partial<FoundSection>>): FoundSection[] =>
  Array.isArray(answer) ? answer.map(({ name = '', data }) => ({ name, data: itemsOf(data) })) : [];

/**
 * Whatever is not an array, null included, becomes an empty list. The items themselves are passed
 * on unchecked.
 */
export const itemsOf = (answer?: FoundItem[]) => (Array.isArray(answer) ? answer : []);

interface Category {
  /** Where all of it comes from. */
  list: string;
  /** Further fields of that question. */
  fields?: Record<string, unknown>;
  /** Absent for the daily picks, which open their attachment. */
  open?: (item: FoundItem) => void;
}

const { importantNotice, unitNotice, departmentNotice, meetingRecord, newsDetail, partyNew } =
  appConstants.Information;

const opensDispatch =
  (title: string, type: string) =>
  ({ webId, listId, id }: FoundItem) =>
    jumpToPage('importDispatchDetails', { title, detailData: { webId, listId, id, type } });

/**
 * `time` names the field that becomes `newtime`: `created` for company news, `releaseTime` for
 * party news.
 */
const opensNews =
  (className: string, title: string, time: 'created' | 'releaseTime') => (item: FoundItem) => {
    const { webId, listId, id, title: newtitle, source } = item;
    // `title` is the heading of the page here, so the item's own title travels as `newtitle`. The
    // item's id goes along twice, as `listItemId` and as `id`.
    const known = { className, title, webId, listId, listItemId: id, id, data: item, newtitle, source };
    jumpToPage('newsDetail', { ...known, newtime: item[time] });
  };

const { urlGetNoticeList, urlGetImpNoticeList, urlNewsCenterList } = NewsCenterApi;

/**
 * A name that is not a key gives undefined, which the type makes callers reckon with. Three
 * categories share one address and differ by `type` alone: 会议纪要 sends MEETING, for example.
 */
export const categories: Record<string, Category | undefined> = {
  新闻中心: { list: urlNewsCenterList, open: opensNews('new', newsDetail, 'created') },
  重要发文: { list: urlGetImpNoticeList, open: opensDispatch(importantNotice, 'Important') },
  单位通知: { list: urlGetNoticeList, fields: { type: 'FAWEN' }, open: opensDispatch(unitNotice, 'Unit') },
  部门通知: {
    list: urlGetNoticeList,
    fields: { type: 'NOTICE' },
    open: opensDispatch(departmentNotice, 'Department'),
  },
  会议纪要: {
    list: urlGetNoticeList,
    fields: { type: 'MEETING' },
    open: opensDispatch(meetingRecord, 'Meeting'),
  },
  党建发文: { list: MainApi.GetPartyNoticeList, open: opensDispatch('党建发文', 'PartyNotice') },
  党建新闻: {
    list: urlNewsCenterList,
    fields: { isParty: true },
    open: opensNews('PartyNew', partyNew, 'releaseTime'),
  },
  每日精选: { list: MainApi.GetInformationList },
};
