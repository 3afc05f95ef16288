import { ActivityNewApi } from '@app/services/api/ActivityNewApi';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { MessageApi } from '@app/services/api/MessageApi';
import { appConstants, setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { businessReply, textOfGone } from '@app/services/request/businessReply';
import type { TransportEnvelope } from '@app/services/request/types';
import { jumpToPage as open } from '@app/services/router/jumpToPage';
import { trackEventNames } from '@app/services/strings';
import { questionnaireTarget, voteScene } from '@app/view/questionnaire';
import {
  contentOf,
  isCapitalProject,
  type MessageContent,
  type MessageRecord,
  reportWeekOf,
} from './records';
import { type MessageTarget, reminderTargetOf, targetOf } from './targetKeys';

interface MessageOpening {
  /** Messages and reminders of the same type lead to the same screens, but not always in the same way. */
  from: 'messages' | 'reminders';
  /** Indicator of the page, shown while the server is asked about the target. */
  loading?: { show(): void; hide(): void };
  /** What the message carries, for the lists that read it. */
  content?: MessageContent;
  /** "查看项目" of a capital message: its list of projects in place of its own page. */
  showsProjects?: boolean;
  /** Callbacks of the list that targets may call after a change. */
  messageRefresh?: () => void;
  fetchData?: () => void;
}

interface Jump extends MessageOpening, MessageTarget {
  message: MessageRecord;
  /** Key of what the message points to. */
  code: string;
}

const toast = (text: string | undefined) => {
  if (text) services.utils.showMessage(text);
};

interface Question {
  url: string;
  body?: Record<string, unknown>;
  loading?: MessageOpening['loading'];
  success: (envelope: TransportEnvelope) => void;
  failed?: () => void;
}

/** Asks the server about a target. An answer that finds the user on another screen comes too late. */
export function askAbout({ url, body, loading, success, failed }: Question) {
  const asking = globals.myActions.currentScene;
  const answered =
    <T>(handler?: (answer: T) => void) =>
    (answer: T) => {
      loading?.hide();
      if (globals.myActions.currentScene === asking) handler?.(answer);
    };
  loading?.show();
  services.requestUtils.get({ url, body, success: answered(success), error: answered(failed) });
}

export const reply = <T = any>(
  accepted: (data: T | undefined) => void,
  refused: (text?: string, body?: any) => void = toast,
) => businessReply<T>({ accepted, refused });

const gone = (words: string) => (text?: string, body?: object) => toast(textOfGone(words, text, body));

function openVote({ code, from, loading, messageRefresh }: Jump) {
  const isReminder = from === 'reminders';
  const vote = reply((data) => {
    const { scene, ...status } = voteScene(data ?? {});
    if (isReminder) return open(scene, { data, ...(data?.isCast ? status : { messageMark: true }) }, null);
    const mark = scene === 'checkQuestionnaireSuccess' ? { mark: 1, messageMark: true } : status;
    open(scene, { data, ...mark, messageRefresh: () => messageRefresh?.() }, null);
  });
  const url = MessageApi.getVoteDetails;
  askAbout({ url, body: { voteCode: code }, loading: isReminder ? loading : undefined, success: vote });
}

function openMeeting({ message, code, loading }: Jump) {
  if (message.moduleType === 'MeetingRoomManager' && message.msgView === '1') {
    return open('eMeetingDetail', { info: { id: code }, promise: true });
  }
  const success = reply((data) => {
    const { startTime, endTime, subject, meetingRoomName: meetingRoom } = data ?? {};
    const id = data?.meetingCode || data?.code;
    const info = { endTime, id, meetingRoom, startTime, subject, formMessageScence: true };
    open('newMeetingDetail', { info });
  });
  askAbout({ url: MessageApi.getMeetingDetail, body: { Code: code }, loading, success });
}

function openTask({ code, loading }: Jump) {
  if (!code) return toast('信息不存在');
  askAbout({
    url: MessageApi.getTaskDetail,
    body: { code },
    loading,
    success: reply((data) =>
      open(data?.isMainTask ? 'tMDetailPage' : 'tMChildTaskDetail', { data: { code } }),
    ),
    failed: () => toast('请求失败，请稍后重试'),
  });
}

function openTimeReport({ message, loading }: Jump) {
  const week = reportWeekOf(message);
  const body = { UserCode: globals.userInfo?.id, StartTime: week.beginTime, EndTime: week.endTime };
  const success = reply((exists) => open(exists ? 'timeManagementReport' : 'TimeManage', week, null));
  askAbout({ url: MessageApi.IsPutReport, body, loading, success });
}

function openQuestionnaire({ code, loading, messageRefresh }: Jump) {
  const success = ({ message: state }: TransportEnvelope) => {
    const target = questionnaireTarget(state, code);
    if ('text' in target) return toast(target.text);
    open(target.scene, { ...target.params, messageRefresh: () => messageRefresh?.() });
  };
  askAbout({ url: MessageApi.getQuestionnaireState, body: { publishInstanceCode: code }, loading, success });
}

function openWebPage({ message, title, showsProjects }: Jump) {
  const content = contentOf(message);
  if (!content) return;
  const appKey = message.moduleType;
  if (appKey === 'questions') return open('webViewContainer', { url: content.url, title });
  const { msgurl, listurl, ...params } = content;
  const dataT = { appKey, code: content.id, title };
  if (isCapitalProject(appKey)) {
    open('webViewContainer', { dataT: { ...dataT, params }, url: showsProjects ? listurl : msgurl });
  } else {
    open('webViewContainer', { dataT, url: content.url });
  }
}

function openHealth({ message, code }: Jump) {
  switch (String(message.receivePersonMeetingTypeCode)) {
    case '1':
      return open('questionnaireTemplate', { customTemplate: true });
    case '2':
      return open('customTemplatesManagement');
    case 'NoCastMsg':
      return open('covidQuestionnaireList');
    case 'EventReport':
      return open('covidReportDetail', { code });
    default:
      return open('staffHealth');
  }
}

function openMail({ code }: Jump) {
  open('EIPScene');
  open('email', { title: '邮箱', emailId: code, emailType: '', promise: true, fromPush: true });
}

const jumps: Record<string, (jump: Jump) => unknown> = {
  myAttendance: () => open('myAttendance', { jumpType: 'abnormalPunchCard' }),
  flowDetail: ({ code, loading }) => {
    const success = reply((data) => {
      const { url, taskID } = data ?? {};
      open('flowDetail', { title: '流程详情', data, url, taskID, flowType: 0, isMessage: true });
    });
    askAbout({ url: MessageApi.getUrgeDetail, body: { taskId: code }, loading, success });
  },
  conferenceDetail: openMeeting,
  ResearchData: ({ message: { messageContent = '' } }) =>
    open('ResearchData1', { city: messageContent.split('市')[0], title: '城市数据' }),
  activeDetail: ({ code }) => {
    const success = reply(
      (data) => data && open('activeDetail', { title: '活动详情', code }),
      () => {},
    );
    askAbout({ url: ActivityNewApi.urlForActiveInfo + code, success });
  },
  EnterpriseMailbox: openMail,
  scheduleDetail: ({ code }) =>
    open('scheduleDetail', {
      title: '日程管理',
      code,
      typeSchedule: true,
      item: { isOutlook: true, outlookId: code, messageOrPush: true },
    }),
  tMDetailPage: openTask,
  timeManage: openTimeReport,
  ballot: openVote,
  pMPlanFeedback: () => open('newPMIndex'),
  workReport: ({ code }) => {
    const success = reply(() => open('reportDetail', { title: '汇报详情', code }), gone('您的汇报不存在'));
    askAbout({ url: MessageApi.reportDetail, body: { code }, success });
  },
  htmlViewContainer: ({ code, message: { moduleType } }) => open('htmlViewContainer', { code, moduleType }),
  customerDetail: ({ code, fetchData }) =>
    open('customerDetail', {
      title: '客户详情',
      person: { code },
      hideEditBtn: true,
      messageRefresh: () => fetchData?.(),
    }),
  ballotNew: openQuestionnaire,
  capitalInfoChart: ({ message }) => {
    const data = contentOf(message);
    if (data) open('capitalInfoChart', { data });
  },
  webViewContainer: openWebPage,
  projectDaily: () => {
    const header = services.miniProgramAuth.getMiniprogramHeader();
    launchMini(appConstants.miniProgramID.projectDaily, header, trackEventNames.Track_ProjectDaily, false);
  },
  delvarineParty: () =>
    services.router.jumpToMiniprogramm({
      userName: setting('partyProgram', 'lanfeng-party'),
      miniProgramType: 0,
      path: 'pages/pfp/pfp',
    }),
  staffHealth: openHealth,

  remindedSchedule: ({ code }) => {
    const success = reply(
      () => open('scheduleDetail', { typeSchedule: true, code }),
      gone('您的日程消息不存在'),
    );
    askAbout({ url: MessageApi.scheduleDetail, body: { code }, success });
  },
  remindedFeedback: ({ code, message: { moduleType } }) =>
    open('feedBackIndex', { code, moduleType, FeedBackType: 'logined' }),
  salesDaily: () => open('marketingDailyReport'),
};

/** A topic or a circle that a message of the circles is about, if it still exists. */
function openCircleObject(isTopic: boolean, id: string, loading: MessageOpening['loading']) {
  const refreshCallback = () => {};
  const success = reply(() => {
    if (isTopic) open('topicDetails', { data: { id }, typeStr: '', refreshCallback });
    else open('circleDetails', { circle_id: id, refreshCallback });
  });
  askAbout({
    url: EnterpriseCircleApi.objectIsExist,
    body: { flag: isTopic ? 'h' : 'q', id },
    loading,
    success,
  });
}

/** Opens the screen, web page or mini program that a message points to. Marks nothing as read. */
export function openMessageTarget(message: MessageRecord, opening: MessageOpening): void {
  const { from, content, loading } = opening;
  const code = message.meetingCode ?? '';
  if (from === 'messages' && content) {
    if (String(content.pt) === '3') {
      open('messageDetailWeb', { data: content, title: message.title });
      return;
    }
    if (message.moduleType === 'DelvarineCircle') {
      const kind = String(content.mj);
      if (kind === '2' || kind === '3') openCircleObject(kind === '2', code, loading);
      return;
    }
  }
  const target = from === 'messages' ? targetOf(message) : reminderTargetOf(message);
  if (!target) return;
  if (Object.hasOwn(jumps, target.jump)) jumps[target.jump]({ ...opening, ...target, message, code });
  else open(target.jump, { data: { code }, FeedBackType: 'logined' });
}
