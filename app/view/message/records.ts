import { Images } from '@app/components/images';
import { appConstants } from '@app/services/config';
import { dateText, MINUTES } from '@app/services/tools/days';
import { isRecord } from '@app/services/tools/isRecord';
import dayjs from 'dayjs';

/** One message as the server sends it. */
export interface MessageRecord {
  code?: string;
  /** The feature that produced the message. */
  moduleType?: string;
  /** One of `messageClasses`. */
  messageTypeCode?: number;
  messageTitleName?: string;
  /** 1: an invitation that the receiver can accept or refuse. */
  messageTitleCode?: number;
  messageContent?: string;
  /** JSON text of a `MessageContent`, or empty. */
  msgView?: string | null;
  /** Key of what the message points to: a meeting, a flow task, a report ... */
  meetingCode?: string | null;
  /** "YYYY-MM-DD HH:mm:ss", local time. */
  createTimeStr?: string;
  createTime?: string;
  /** Time as the summary rows show it. */
  createTimeFormat?: string;
  readTime?: string;
  /** 0: new. Of an invitation 2: no longer open. */
  messageStatusCode?: number | string;
  /** Answer to an invitation (2 accepted, 3 refused), or the kind of a health report's message. */
  receivePersonMeetingTypeCode?: string | number | null;
  creator?: string;
  creatorName?: string;
  title?: string;
  [field: string]: any;
}

/** What a message carries beside its text. Numbers may come as texts. */
export interface MessageContent {
  mt?: number | string;
  pt?: number | string;
  d?: string;
  img?: string;
  u?: string;
  mj?: number | string;
  ag?: number | string;
  id?: string;
  url?: string;
  msgurl?: string;
  listurl?: string;
  [field: string]: any;
}

export interface NoReadSummary {
  signinNoReadCount?: number;
  meetingNoReadCount?: number;
  systemNoReadCount?: number;
  conferenceNoReadCount?: number;
  planNoReadCount?: number;
  signinNew?: MessageRecord | null;
  meetingNew?: MessageRecord | null;
  systemNew?: MessageRecord | null;
  conferenceNew?: MessageRecord | null;
}

export const messageClasses = { signIn: 0, meeting: 1, system: 2, conference: 3, plan: 4 } as const;
export type MessageClass = (typeof messageClasses)[keyof typeof messageClasses];

type TitleKey = keyof typeof appConstants.MessageModuleType;

/** Icon of each module type. Its title has the same key, but for those in `titleKeys`. */
const icons = {
  ballotNew: 'kvz_m_tpwj',
  Vote: 'kvz_m_tpwj',
  Task: 'kvz_m_daiban',
  TaskManage: 'kvz_m_rwgl',
  ResearchData: 'kvz_m_citydata',
  Activity: 'kvz_m_hd',
  WorkReport: 'kvz_m_gzhb',
  EnterpriseMailbox: 'kvz_m_yx',
  ScheduleManage: 'kvz_m_rcgl',
  Signin: 'kvz_m_daka',
  SysMsgPush: 'kvz_m_xttx',
  Feedback: 'kvz_m_yjfk',
  DelvarineCircle: 'kvz_m_circle',
  capitalInfoChart: 'capital_msgicon',
  DayGoal: 'kvz_m_mrmb',
  EmployeeHealth: 'kvz_m_jkbs',
  SalesDaily: 'kvz_m_xsrb',
  delvarineParty: 'party_msgicon',
  thinkTank: 'thinkTank',
  TimeManage: 'kvz_m_sjgl',
  projectDaily: 'kvz_m_xmrb',
  MeetingRoomManager: 'kvz_m_hytx',
  ConferenceNotice: 'kvz_m_hwtx',
  questions: 'kvz_m_question',
  CapitalMainLine: 'capital_thread',
  MergeCapitalMainLine: 'capital_thread',
  CapitalProjectApproval: 'capital_thread',
  CapitalProjectAudit: 'capital_thread',
  CapitalProjectVote: 'capital_thread',
  CapitalProjectLoan: 'capital_thread',
  CapitalProjectQuit: 'capital_thread',
  CapitalProjectQuitVote: 'capital_thread',
  CapitalSignReport: 'capital_thread',
  CapitalContract: 'capital_thread',
} as const satisfies Record<string, keyof typeof Images>;

const titleKeys: Partial<Record<keyof typeof icons, TitleKey>> = {
  // The configured titles of these two are swapped.
  MeetingRoomManager: 'ConferenceNotice',
  ConferenceNotice: 'MeetingRoomManager',
  MergeCapitalMainLine: 'CapitalMainLine',
};

/** Title and icon under which the messages of a module type are listed. */
export function moduleTypeOf(moduleType: string | undefined) {
  if (!moduleType || !Object.hasOwn(icons, moduleType))
    return { title: '系统消息', icon: Images.kvz_m_xttx.source };
  const known = moduleType as keyof typeof icons;
  return {
    title: appConstants.MessageModuleType[titleKeys[known] ?? (known as TitleKey)],
    icon: Images[icons[known]].source,
  };
}

/** Titles of the web pages of the capital projects, by module type. */
export const capitalTitles: Readonly<Record<string, string>> = {
  CapitalProjectApproval: '立项会议表决',
  CapitalProjectAudit: '评审会议表决',
  CapitalProjectVote: '投决会议表决',
  CapitalProjectLoan: '项目放款',
  CapitalProjectQuit: '项目退出',
  CapitalProjectQuitVote: '退出会议表决',
  CapitalSignReport: '资本签报',
  CapitalContract: '合同订立',
};

export const isCapitalProject = (moduleType: string | undefined) =>
  moduleType !== undefined && Object.hasOwn(capitalTitles, moduleType);

/** The record inside a message; undefined when there is none or when it is no record. */
export function contentOf({ msgView }: MessageRecord): MessageContent | undefined {
  if (!msgView) return undefined;
  try {
    const content: unknown = JSON.parse(msgView);
    return isRecord(content) ? content : undefined;
  } catch {
    return undefined;
  }
}

const zeroDate = '0001-01-01T00:00:00';

/** Read mark of the message cards and summary rows. */
export const isNew = ({ messageStatusCode }: MessageRecord) => String(messageStatusCode) === '0';

/** The rows after the user has opened or answered one of them. */
export const withRead = (rows: readonly MessageRecord[], code: string) =>
  rows.map((row) => (row.code === code && isNew(row) ? { ...row, messageStatusCode: 1 } : row));

/** Read mark of the reminder lists. */
export const isUnread = ({ readTime }: MessageRecord) => String(readTime).includes(zeroDate);

/** A creation time as the lists that page by it send it, to the minute. */
export const pagingTime = (createTime: string | undefined) => dateText(createTime ?? new Date(), MINUTES);

const time = ({ createTimeStr }: MessageRecord) => dayjs(createTimeStr).valueOf() || 0;

export const newestFirst = (page: MessageRecord[]) => [...page].sort((a, b) => time(b) - time(a));

/** Week of a time-management message: from the Saturday before its Sunday to its Friday. */
export function reportWeekOf({ createTimeStr = '' }: MessageRecord) {
  const day = dayjs(createTimeStr.replaceAll('-', '/'));
  return {
    beginTime: day.subtract(day.day() + 1, 'day').format('YYYY-MM-DD'),
    endTime: day.add(5 - day.day(), 'day').format('YYYY-MM-DD'),
  };
}
