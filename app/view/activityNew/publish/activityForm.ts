import type { Problem } from '@app/components/form/problems';
import { dateText, MINUTES } from '@app/services/tools/days';
import {
  type ActivityDetail,
  isLater,
  noDescription,
  type ScopeEntry,
  type SentActivity,
} from '../activities';

/** Who may enrol, until when, and whom one may ask. */
export interface EnrolmentRules {
  contact: string;
  applySetList: readonly ScopeEntry[];
  isApplyAll: boolean;
  /** As long as the activity lasts; otherwise until `applyEndTime`. */
  hasEndTime: boolean;
  applyEndTime: string;
  /** What the form says of them. */
  enrollSet: string;
}

export interface ActivityForm extends EnrolmentRules {
  title: string;
  /** Stored name. */
  cover: string;
  /** Path of the picture that takes its place. */
  picture: string;
  startTime: string;
  endTime: string;
  isOffline: boolean;
  place: string;
  description: string;
  categoryCodeList: readonly string[];
  activityType: string;
}

/** As long as nobody has said where. */
export const noPlace = '请输入活动地点';

export const newActivity: ActivityForm = {
  title: '',
  cover: '',
  picture: '',
  startTime: '',
  endTime: '',
  isOffline: false,
  place: noPlace,
  description: noDescription,
  categoryCodeList: [],
  activityType: '',
  contact: '',
  applySetList: [],
  isApplyAll: true,
  hasEndTime: true,
  applyEndTime: '',
  enrollSet: '',
};

export const ONLINE = '线上活动';
export const IS_SET = '已设置';

/** An activity to be changed. Its deadline is its end again. */
export function formOf(activity: ActivityDetail): ActivityForm {
  const { categoryList = [], applySetList = [], isOffline = false, offlineAddress = '' } = activity;
  return {
    ...newActivity,
    title: activity.title ?? '',
    cover: activity.cover ?? '',
    startTime: activity.startTimeSort ?? '',
    endTime: activity.endTimeSort ?? '',
    isOffline,
    place: isOffline ? offlineAddress : ONLINE,
    description: activity.description ?? '',
    categoryCodeList: categoryList.map(({ code }) => code),
    activityType: categoryList.map(({ name }) => name).join('、'),
    contact: activity.contact ?? '',
    applySetList,
    isApplyAll: !applySetList.length,
    enrollSet: applySetList.length ? IS_SET : '',
  };
}

const INCOMPLETE = '活动信息不完整，请完善必填信息后发布';

/** Why it can't be published. */
export function problemIn(activity: ActivityForm, now = new Date()): Problem | undefined {
  const { title, cover, picture, startTime, endTime, isOffline, place } = activity;
  const { isApplyAll, applySetList, hasEndTime, applyEndTime } = activity;
  const rules: [isRight: unknown, at: keyof ActivityForm, text: string][] = [
    [picture || cover, 'title', INCOMPLETE],
    [title.trim(), 'title', INCOMPLETE],
    [isLater(startTime, now), 'startTime', '活动开始时间必须大于当前时间'],
    [isLater(endTime, startTime), 'endTime', '结束时间必须大于开始时间'],
    [!isOffline || place.trim(), 'place', INCOMPLETE],
    [isApplyAll || applySetList.length, 'enrollSet', INCOMPLETE],
    [hasEndTime || applyEndTime, 'enrollSet', '活动截止时间未设置'],
  ];
  const broken = rules.find(([isRight]) => !isRight);
  return broken && { at: broken[1], text: broken[2] };
}

/** `cover` is the stored name of the picture. */
export function sentOf(activity: ActivityForm, cover: string, code = ''): SentActivity {
  const { title, startTime, endTime, isOffline, place, picture } = activity;
  return {
    Code: code,
    Title: title,
    Cover: cover,
    StartTime: startTime,
    EndTime: endTime,
    IsOffline: isOffline,
    // Of an activity without a place the server keeps a text that nobody reads.
    OfflineAddress: isOffline || !picture ? place : '活动地点',
    Description: activity.description,
    Contact: activity.contact,
    ApplyEndTime: activity.hasEndTime ? endTime : activity.applyEndTime,
    CategoryCodeList: activity.categoryCodeList,
    IsApplyAll: activity.isApplyAll,
    ApplySetList: activity.applySetList,
  };
}

const minuteOf = (time?: string) => dateText(time, MINUTES);

/** Whether the server has the activity as it was sent. Each picture has a name of its own there. */
export const isMadeOf = (sent: SentActivity, activity: ActivityDetail) =>
  activity.cover === sent.Cover &&
  minuteOf(activity.startTimeSort) === minuteOf(sent.StartTime) &&
  minuteOf(activity.endTimeSort) === minuteOf(sent.EndTime) &&
  !!activity.isOffline === sent.IsOffline &&
  (!sent.IsOffline || activity.offlineAddress === sent.OfflineAddress);
