import { ScheduleManageApi } from '@app/services/api/ScheduleManageApi';
import { globals } from '@app/services/globals';
import type { PickedPerson } from '@app/services/native/types/account';

/** Who takes part. */
export interface Attendee {
  name: string;
  /** User code; some entries have it as `id`. */
  code?: string;
  id?: string;
  department?: string;
}

/** 0 not, 1 at the start, 2 to 5 so long before, 6 after `reminderDueByStr`. */
export type ReminderCode = 0 | 1 | 2 | 3 | 4 | 5 | 6;

/** What a colleague may see: 0 busy or free, 1 everything, 2 the title. It also travels as a text. */
export type SharePowerType = number | string;

type ScheduleType = 'sign' | 'task' | 'leave' | 'conference' | 'bookMeeting' | 'schedule' | '';

/** One entry of a day, of whatever kind. */
export interface ScheduleItem {
  /** Code in the system that the entry comes from. */
  key: string;
  /** Code by which a schedule is cancelled. */
  scheduleCode?: string;
  type?: ScheduleType;
  title?: string;
  /** Texts to show: date, blank, time. */
  startTime: string;
  endTime: string;
  /** Texts to count with. */
  rstartTime?: string;
  rendTime?: string;
  /** Reaches over several days: its times are shown with their dates. */
  isOver?: boolean;
  address?: string;
  /** Stands for a missing address. */
  city?: string;
  people?: Attendee[] | null;
  introduction?: string;
  reminderTime?: ReminderCode;
  /** Lives in the mail calendar, under `outlookId`. */
  isOutlook?: boolean;
  outlookId?: string;
  /** Opened from a message or a notification. */
  messageOrPush?: boolean;
  /** From a colleague's calendar. */
  isOther?: boolean;
  powerType?: SharePowerType;
  /** Names the colleague. */
  fromContent?: string | null;
  /** The user made it. */
  isFromMe?: boolean;
  creator?: string;
}

export interface ScheduleDay {
  /** YYYY-MM-DD */
  date: string;
  /** The month list's spelling, and that of the calendars. */
  weekday?: string;
  weekDay?: string;
  data?: ScheduleItem[];
}

export interface ScheduleDetailRecord {
  themeTitle?: string;
  startValue?: string | null;
  endValue?: string | null;
  address?: string;
  selectPeopleArr?: Attendee[] | null;
  typeIndex?: ReminderCode | null;
  reminderDueByStr?: string;
  themeContent?: string;
  isFromMe?: boolean;
  scheduleCode?: string;
  isOutlook?: boolean;
  key?: string;
}

export interface ScheduleUpdateRequest {
  title: string;
  place: string;
  reminderTime: ReminderCode;
  content: string;
  /** YYYY-MM-DD HH:mm */
  startTime: string;
  endTime: string;
  participants: Array<{ personnelCode: string; name: string; department: string }>;
  /** Only of a schedule that is changed; empty when it lives in the mail calendar. */
  code?: string;
  outlookId?: string;
}

/** An appointment in a colleague's mail calendar. */
export interface OutlookEventDetail {
  id?: string;
  subject?: string;
  start?: string;
  end?: string;
  location?: string;
  /** HTML */
  body?: { text?: string };
  requiredAttendeesName?: string[];
  organizer?: { name?: string };
}

/** A colleague who may see the user's calendar. */
export interface ScheduleShareEntry {
  shareUserCode?: string;
  shareUserName?: string;
  sharedUserCode: string;
  sharedUserName: string;
  isShow: boolean;
  powerType?: SharePowerType;
}

/** A colleague's calendar that the user may see. */
export interface SharedCalendarEntry {
  code: string;
  shareUserCode: string;
  shareUserName: string;
  /** Its entries appear in the user's own calendar, too. */
  isShow: boolean;
}

/** Reminders to choose from, in the order of their codes. */
export const reminderTitles = [
  '不提醒',
  '事件开始时',
  '提前15分钟',
  '提前30分钟',
  '提前1小时',
  '提前1天',
] as const;

/** A span such as "1.02:30:00" in words. */
function handleOther(span = '') {
  const [, days, hours, minutes] = /^(?:(\d+)\.)?(\d+):(\d+)/.exec(span)?.map(Number) ?? [];
  const parts = [days && `${days}天`, hours && `${hours}小时`, minutes && `${minutes}分钟`].filter(Boolean);
  return `提前${parts.join('') || '0分钟'}`;
}

export const reminderText = (code?: ReminderCode | null, dueBy?: string) =>
  code === 6 ? handleOther(dueBy) : (reminderTitles[code as number] ?? '');

/** A colleague's entry opens only with the right to see everything. */
export const mayOpen = ({ isOther, powerType }: Pick<ScheduleItem, 'isOther' | 'powerType'>) =>
  !isOther || Number(powerType) === 1;

export function shownTitle({ title, isOther, powerType, fromContent }: Partial<ScheduleItem>) {
  const own = title || 'Event';
  return isOther ? `${Number(powerType) === 0 ? '忙' : own}  ${fromContent ?? ''}` : own;
}

export const shownPlace = (item: Partial<ScheduleItem>) =>
  mayOpen(item) ? item.address || item.city || '' : '';

/** A picked person as one who may see the user's calendar. */
export function transformUser({ code, id, displayName, name }: Partial<PickedPerson>): ScheduleShareEntry {
  const { userInfo } = globals;
  return {
    shareUserCode: userInfo?.id || userInfo?.open_id,
    sharedUserCode: code || id || '',
    isShow: true,
    shareUserName: userInfo?.displayName,
    sharedUserName: displayName || name || '',
  };
}

const timeText = (time = '') => time.replace('T', ' ').replace(/\+.*/, '');

/** Reads the text only: what stands in the HTML is never part of a page. */
function textOf(html = '') {
  const [, body] = /<body>(.*)<\/body>/.exec(html.replace(/[\r\n]/g, '')) ?? [];
  if (!body) return undefined;
  const lines = body.replace(/<br\s*\/?>|<\/(p|div|li|tr|h\d)>/gi, '$&\n');
  return new DOMParser().parseFromString(lines, 'text/html').body.textContent?.trim();
}

export function detailOfAppointment(event: OutlookEventDetail): ScheduleDetailRecord {
  const { id, subject, start, end, location, body, requiredAttendeesName: names, organizer } = event;
  return {
    themeTitle: subject,
    startValue: timeText(start),
    endValue: timeText(end),
    address: location,
    selectPeopleArr: (names?.length ? names : [organizer?.name ?? ''])
      .filter(Boolean)
      .map((name) => ({ name })),
    themeContent: textOf(body?.text),
    key: id,
  };
}

/** Question that reads a schedule, from its own calendar or from the mail calendar. */
export const detailQuestion = (
  { isOutlook, outlookId }: Pick<ScheduleItem, 'isOutlook' | 'outlookId'>,
  code: string | undefined,
) => ({
  url: ScheduleManageApi.getScheduleDetail,
  by: 'post' as const,
  changes: false,
  body: { id: isOutlook ? outlookId : code, isOutlook },
});

/** Question that cancels a schedule. */
export const cancelQuestion = ({
  scheduleCode,
  outlookId,
  isOutlook,
}: Pick<ScheduleItem, 'scheduleCode' | 'outlookId' | 'isOutlook'>) => ({
  url: ScheduleManageApi.delSchedule,
  by: 'post' as const,
  body: { code: scheduleCode, id: outlookId, isOutlook },
});
