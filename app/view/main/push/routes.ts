import { CommonApi } from '@app/services/api/CommonApi';
import { MessageApi } from '@app/services/api/MessageApi';
import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { appConstants, baseUrls, setting } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { textOfGone } from '@app/services/request/businessReply';
import { rememberPages } from '@app/services/router/rememberPage';
import { _loginLanfengLearn } from '@app/services/session/learning';
import { permissionStrings, trackEventNames } from '@app/services/strings';
import { capitalTitles } from '@app/view/message';
import { questionnaireTarget, voteScene } from '@app/view/questionnaire';
import dayjs from 'dayjs';
import { flowTarget, openNotifiedFlow } from './flows';
import type { PushKeyValue } from './record';
import { feedback, salesReminder, systemReminder } from './reminders';
import { headerWith, openTarget, scene, shortHeader, type Target, toast } from './target';

/** The server is asked first. */
export interface AskedRoute {
  ask: (record: PushKeyValue) => { url: string; body?: Record<string, unknown> };
  /** The service answers without an envelope. */
  isBare?: boolean;
  accepted: (data: any, record: PushKeyValue, body: any) => Target;
  /** The answer was no, with the server's own text if it gave one. */
  refused?: (text?: string, body?: object) => Target;
  /** There was no answer. */
  failed?: (record: PushKeyValue) => Target;
}

/** An operation that opens something by itself gives no target. */
type Route = AskedRoute | ((record: PushKeyValue) => Target);

/** Without a session this fails, and nothing opens. */
const userId = () => globals.userInfo!.id;

const gone = (words: string) => (text?: string, body?: object) => toast(textOfGone(words, text, body));

/** Monday and Friday of the week that a report is due for; on a Sunday that of the next one. */
export function reportWeek(bags: PushKeyValue['bags']) {
  const day = dayjs(bags?.CreateTime).startOf('day');
  const weekday = (n: number) => day.add(n - day.day(), 'day').format('YYYY-MM-DD');
  return { beginTime: weekday(1), endTime: weekday(5) };
}

const capitalChart = ({ bags }: PushKeyValue) =>
  scene('capitalInfoChart', { data: JSON.parse(bags), from: 'push' });

function capitalPage({ action = '', bags, msgType }: PushKeyValue) {
  const { msgurl, listurl, ...params } = JSON.parse(bags);
  const dataT = { appKey: msgType, code: params.id, title: capitalTitles[action], params };
  return scene('webViewContainer', { dataT, url: msgurl ?? '' });
}

const { miniProgramID, researchData } = appConstants;

const healthPages = (code: string): Record<string, string> => ({
  1: 'manageTemplete?customTemplate=true',
  2: 'customizeTempleteManage',
  NoCastMsg: 'questionaireList?fromMessage=true',
  EventReport: `eventSendDetail?code=${code}`,
});

function employeeHealth({ msgType = '', bags }: PushKeyValue): Target {
  const pages = healthPages(bags);
  const page = Object.hasOwn(pages, msgType) ? `/apps/empleyeHealth/pages/${pages[msgType]}` : undefined;
  const track = trackEventNames.Track_CovidQuestionnaire;
  return { mini: { appId: miniProgramID.employeeHealth, header: headerWith(page), track } };
}

function schedule({ bags }: PushKeyValue) {
  const code = decodeURIComponent(bags);
  if (!code.startsWith('{')) {
    const item = { isOutlook: true, outlookId: code, messageOrPush: true };
    return scene('scheduleDetail', { title: '日程管理', code, typeSchedule: true, item });
  }
  const { isJump, shareUserCode, shareUserName } = JSON.parse(code);
  return isJump
    ? scene('otherSchedule', { otherSchedule: true, user: { shareUserCode, shareUserName } })
    : scene('mainMessage', { moduleType: 'SysMsgPush', typeData: 'PUSH' });
}

function openMail({ bags }: PushKeyValue): undefined {
  const { mailId: emailId } = JSON.parse(bags);
  openTarget(scene('EIPScene'));
  openTarget(scene('email', { title: '邮箱', emailId, emailType: '', promise: true, fromPush: true }));
  eventBus.emit('RefreshRouterTabbar');
}

function openCollege({ bags = '' }: PushKeyValue): undefined {
  const isFree = rememberPages();
  _loginLanfengLearn((link) => {
    if (!isFree()) return;
    if (!link) return openTarget(toast(permissionStrings.noAuthority));
    const url = `${link}&returnurl=${encodeURIComponent(bags)}`;
    const title = trackEventNames.Track_LanfengSchool;
    openTarget(scene('webViewContainer', { title, url, fromScence: 'buttonCard' }));
  });
}

const vote: AskedRoute = {
  ask: ({ bags: voteCode }) => ({ url: MessageApi.getVoteDetails, body: { voteCode } }),
  accepted: (data) => {
    const { scene: key, ...status } = voteScene(data ?? {});
    return scene(key, { data, ...status, isPush: true });
  },
};

const questionnaire: AskedRoute = {
  isBare: true,
  ask: ({ bags }) => ({ url: MessageApi.getQuestionnaireState, body: { publishInstanceCode: bags } }),
  refused: (text) => toast(text),
  accepted: (_data, { bags }, state) => {
    const target = questionnaireTarget(state, bags);
    if ('text' in target) return toast(target.text);
    const isFilled = target.scene === 'voterCheckQuestionnaire';
    const { data } = target.params;
    return scene(target.scene, { data, ...(isFilled && { status: 0 }), isPush: true });
  },
};

const taskPage = (code: string) => `/apps/taskManagement/pages/taskDetail?code=${code}`;

/** What each action of a notification opens. */
export const routes: Record<string, Route> = {
  meetingInfo: capitalChart,
  loanInfo: capitalChart,
  investRatioInfo: capitalChart,
  manageScal: capitalChart,
  capitalInfoChart: capitalChart,

  flowDetail: {
    ask: ({ item }) => ({
      url: CommonApi.GetUserTaskByResourceid,
      body: { userCode: userId(), resourceId: item?.resourceID },
    }),
    accepted: (tasks, record) => flowTarget(record, tasks ?? []),
    refused: (text) => toast(text),
    failed: (record) => flowTarget(record),
  },
  flowPushNotification: openNotifiedFlow,

  newsDetail: ({ className, title, webId, listId, listItemId, created, data, guid, source }) =>
    scene('newsDetail', {
      className,
      title,
      webId,
      listId,
      listItemId,
      newtitle: title,
      newtime: created,
      data,
      guid,
      source,
    }),
  newsDetailsPage: {
    ask: ({ bags: guid }) => ({
      url: baseUrls.TROfficeApi + (setting('newsLookup') || 'News/GetNewsByGuid'),
      body: { guid },
    }),
    accepted: (data) => scene('newsDetail', data),
  },
  ImportDispatchDetails: ({ title, detailData }) => scene('importDispatchDetails', { title, detailData }),

  systemMessageReminder: systemReminder,
  salesOutstanding: salesReminder,
  feedback,
  conferenceMessageReminder: () => scene('mainMessage', { title: '会务提醒' }),
  abnormalPunchCard: () => scene('myAttendance', { title: '', jumpType: 'abnormalPunchCard' }),
  signReminder: () => scene('signIn', { title: '打卡提醒' }),
  pelvaromail: openMail,

  MarketingShare: ({ bags: Code }) => scene('marketingAlliance', { Code }),
  crmInformation: () => scene('crmInformation', { tabDefault: 1 }),
  SalesDaily: () => scene('marketingDailyReport', { title: '销售日报', isPush: true }),
  DayGoal: () => scene('myGoal'),

  TimeManage: {
    ask: ({ bags }) => {
      const { beginTime: StartTime, endTime: EndTime } = reportWeek(bags);
      return { url: MessageApi.IsPutReport, body: { UserCode: userId(), StartTime, EndTime } };
    },
    accepted: (exists, { bags }) => scene(exists ? 'timeManagementReport' : 'TimeManage', reportWeek(bags)),
    refused: (text) => toast(text),
  },
  ballotNew: questionnaire,
  ballot: vote,
  Vote: vote,

  meetingReminder: ({ bags: id, msgType }) =>
    msgType === 'specialMeeting'
      ? scene('eMeetingDetail', { title: '会议提醒', info: { id }, promise: true })
      : scene('newMeetingDetail', { title: '会议提醒', info: { id }, promise: true, fromPush: true }),
  workreport: {
    ask: ({ bags: code }) => ({ url: MessageApi.reportDetail, body: { code } }),
    accepted: (_data, { bags: code }) => scene('reportDetail', { title: '汇报详情', code }),
    refused: gone('您的汇报不存在'),
  },
  schedulemanage: schedule,

  employeeHealth,
  EmployeeHealth: employeeHealth,
  usageStatistics: () => ({
    mini: {
      appId: miniProgramID.useweekly,
      header: headerWith(undefined, { activeKey: true }),
      track: trackEventNames.Track_UseWeekly,
    },
  }),
  ResearchData: ({ cityName }) => ({
    mini: { appId: researchData.miniID, header: headerWith(undefined, { cityName }) },
  }),
  projectDaily: () => ({
    mini: {
      appId: miniProgramID.projectDaily,
      header: shortHeader(),
      track: trackEventNames.Track_ProjectDaily,
      showsTitle: true,
      atOnce: true,
    },
  }),
  taskManageMini: {
    ask: ({ code }) => ({ url: TaskManageApi.getDetail, body: { code } }),
    accepted: (task, { code }) => {
      if (!task) return toast('您没有权限');
      const page = taskPage(code);
      const header = headerWith(page, { taskManageMini: { page } });
      return { mini: { appId: miniProgramID.taskManage, header, track: trackEventNames.Track_TaskManage } };
    },
    refused: gone('您没有权限'),
    failed: () => toast('请稍后再试'),
  },
  policyInfo: ({ bags }) => {
    const item = JSON.parse(bags);
    setTimeout(() => services.router.jumpMpaasMiniprogramm(item), 500);
  },
  delvarineParty: () => {
    const userName = setting('partyProgram', 'lanfeng-party');
    services.router.jumpToMiniprogramm({ userName, miniProgramType: 0, path: 'pages/pfp/pfp' });
  },

  delvarineCollege: openCollege,
  thinkTank: ({ bags }) => {
    const { id, url } = JSON.parse(bags);
    return scene('webViewContainer', { dataT: { appKey: 'thinkTank', code: id, title: '智库' }, url });
  },
  questions: ({ bags }) => scene('webViewContainer', { title: '我有话说', url: JSON.parse(bags).url }),
  ...Object.fromEntries(Object.keys(capitalTitles).map((action) => [action, capitalPage])),
};
