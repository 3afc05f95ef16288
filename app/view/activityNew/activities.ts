import { ActivityNewApi } from '@app/services/api/ActivityNewApi';
import { CommonApi } from '@app/services/api/CommonApi';
import { ask, type Change, Refusal } from '@app/services/request/ask';
import dayjs from 'dayjs';

/** An activity as a row of a list. */
export interface ActivitySummary {
  code: string;
  title?: string;
  /** Stored name of the picture. */
  cover?: string;
  state?: string;
  startTimeSort?: string;
  endTimeSort?: string;
  isOffline?: boolean;
  offlineAddress?: string;
  applyCount?: number;
  isFollow?: boolean;
  createTimeStr?: string;
  /** Telephone number of the organiser. */
  contact?: string;
}

export interface Enrolment {
  /** By which it is cancelled. */
  code?: string;
  userCode?: string;
  userName?: string;
}

/** One for whom or for which organisation an activity is open. */
export interface ScopeEntry {
  Code: string;
  Type: string;
}

export interface ActivityDetail extends ActivitySummary {
  /** HTML. */
  description?: string;
  creatorCode?: string;
  creatorName?: string;
  viewCount?: number;
  isApply?: boolean;
  isApplyEnd?: boolean;
  applyUserList?: readonly Enrolment[];
  categoryList?: readonly { code: string; name: string }[];
  /** Nobody named: open to everyone. */
  applySetList?: ScopeEntry[];
}

/** An activity as it is published or changed. */
export interface SentActivity {
  /** Empty for a new one. */
  Code: string;
  Title: string;
  Cover: string;
  StartTime: string;
  EndTime: string;
  IsOffline: boolean;
  OfflineAddress: string;
  Description: string;
  Contact: string;
  ApplyEndTime: string;
  CategoryCodeList: readonly string[];
  IsApplyAll: boolean;
  ApplySetList: readonly ScopeEntry[];
}

/** Stands for a description that was never written, also on the server. */
export const noDescription = '请输入活动详情描述';

export const coverOf = (cover?: string) => (cover ? { uri: CommonApi.fileDownloadURL + cover } : undefined);

export const placeOf = ({ isOffline, offlineAddress }: ActivitySummary) =>
  isOffline ? offlineAddress : '线上活动';

/** A text that is no time is never later, and nothing is later than it. */
export const isLater = (time: string, than: string | Date) => dayjs(time).isAfter(dayjs(than));

/** Changes what an activity is to the user. After a lost answer the activity itself says whether it is so. */
export const changing =
  (code: string, isDone: (activity: ActivityDetail) => boolean) =>
  async (question: Change): Promise<unknown> => {
    try {
      return await ask(question);
    } catch (problem) {
      if (!(problem instanceof Refusal) || problem.isNo) throw problem;
      const url = ActivityNewApi.urlForActiveInfo + code;
      const activity = await ask<ActivityDetail>({ url }).catch(() => undefined);
      if (!activity || !isDone(activity)) throw problem;
    }
  };

/** How activities come page by page: the server says how many there are. */
export const activityPages = {
  pageSize: 10,
  keyOf: ({ code }: ActivitySummary) => code,
  isLast: (
    { dataCount = 0 }: { dataCount?: number },
    _: unknown,
    { pageIndex, pageSize }: { pageIndex: number; pageSize: number },
  ) => dataCount <= pageIndex * pageSize,
};
