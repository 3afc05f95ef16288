import { MainApi } from '@app/services/api/MainApi';

export interface ChannelRecord {
  code: string;
  /** Kind of the channel. */
  keys: string;
  name: string;
  sort?: number;
}

/** A row of any channel. */
export interface ChannelItem {
  webId: string;
  listId: string;
  id: string;
  title?: string;
  /** Who published it. */
  source?: string;
  created?: string;
  /** In place of `created`, of a report. */
  dateFull?: string;
  /** Of some news. */
  imageUrl?: string;
  guid?: string;
}

interface ChannelKind {
  url: string;
  /** Of the notices, which share an address. */
  type?: string;
  /** As what a row opens: a dispatch of this type, or else a report. */
  dispatch?: string;
  /** Field that tells the time of a row, and from where the next page follows. */
  time: 'created' | 'dateFull';
}

const notice = (url: string, dispatch: string, type?: string): ChannelKind => ({
  url,
  type,
  dispatch,
  time: 'created',
});

export const channelKinds: Record<string, ChannelKind | undefined> = {
  importantNotice: notice(MainApi.getImportantNoticeList, 'Important'),
  newNotice: notice(MainApi.lastNotifications, 'Important'),
  daliyNews: notice(MainApi.lastNotifications, 'Important'),
  unitNotice: notice(MainApi.getNoticeList, 'Unit', 'FAWEN'),
  departmentNotice: notice(MainApi.getNoticeList, 'Department', 'NOTICE'),
  meetingRecord: notice(MainApi.getNoticeList, 'Meeting', 'MEETING'),
  partyNotice: notice(MainApi.GetPartyNoticeList, 'PartyNotice'),
  managementReport: { url: MainApi.getList, time: 'dateFull' },
};

export const CIRCLE = 'enterpriseCircleHome';
export const isNews = (kind: string) => kind === 'news' || kind === 'partyNews';

/** What a row is known by, also as its read mark. */
export const markOf = ({ webId, listId, id }: ChannelItem) => `${webId}${listId}${id}`;

/** Some servers send addresses with blanks in them, or with parts that are encoded already. */
export function pictureAddress(address = ''): string {
  const whole = address.replace(/\s/g, '');
  try {
    return encodeURI(decodeURIComponent(whole));
  } catch {
    return whole;
  }
}
