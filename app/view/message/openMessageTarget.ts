import { ActivityNewApi } from '@app/services/api/ActivityNewApi';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { MessageApi } from '@app/services/api/MessageApi';
import { appConstants, setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { ask, Refusal, type Question as Wanted } from '@app/services/request/ask';
import { textOfGone } from '@app/services/request/businessReply';
import { jumpToPage as open } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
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

type Refused = (text: string | undefined, body?: any) => void;

interface Question extends Pick<Wanted, 'url' | 'body' | 'isBare'> {
  loading?: MessageOpening['loading'];
  /** What the user reads when there is no answer; nothing unless stated. */
  failText?: string;
}

/** Asks the server about a target. */
export async function askAbout<T = any>(
  { loading, failText, ...question }: Question,
  found: (data: T | undefined) => void,
  refused: Refused = toast,
) {
  const isHere = rememberPage();
  loading?.show();
  try {
    const data = await ask<T>(question).finally(() => loading?.hide());
    if (isHere()) found(data);
  } catch (problem) {
    if (!(problem instanceof Refusal)) services.utils.log(problem);
    else if (!isHere()) return;
    else if (problem.failure !== undefined) toast(failText);
    else refused(problem.isTold ? problem.message : undefined, problem.body);
  }
}

const gone =
  (words: string): Refused =>
  (text, body) =>
    toast(textOfGone(words, text, body));

function openVote({ code, from, loading, messageRefresh }: Jump) {
  const isReminder = from === 'reminders';
  const question = { url: MessageApi.getVoteDetails, body: { voteCode: code } };
  void askAbout({ ...question, loading: isReminder ? loading : undefined }, (data) => {
    const { scene, ...status } = voteScene(data ?? {});
    if (isReminder) return open(scene, { data, ...(data?.isCast ? status : { messageMark: true }) }, null);
    const mark = scene === 'checkQuestionnaireSuccess' ? { mark: 1, messageMark: true } : status;
    open(scene, { data, ...mark, messageRefresh: () => messageRefresh?.() }, null);
  });
}

function openMeeting({ message, code, loading }: Jump) {
  if (message.moduleType === 'MeetingRoomManager' && message.msgView === '1') {
    return open('eMeetingDetail', { info: { id: code }, promise: true });
  }
  void askAbout({ url: MessageApi.getMeetingDetail, body: { Code: code }, loading }, (data) => {
    const { startTime, endTime, subject, meetingRoomName: meetingRoom } = data ?? {};
    const id = data?.meetingCode || data?.code;
    const info = { endTime, id, meetingRoom, startTime, subject, formMessageScence: true };
    open('newMeetingDetail', { info });
  });
}

function openTask({ code, loading }: Jump) {
  if (!code) return toast('信息不存在');
  const question = { url: MessageApi.getTaskDetail, body: { code }, failText: '请求失败，请稍后重试' };
  void askAbout({ ...question, loading }, (data) =>
    open(data?.isMainTask ? 'tMDetailPage' : 'tMChildTaskDetail', { data: { code } }),
  );
}

function openTimeReport({ message, loading }: Jump) {
  const week = reportWeekOf(message);
  const body = { UserCode: globals.userInfo?.id, StartTime: week.beginTime, EndTime: week.endTime };
  void askAbout({ url: MessageApi.IsPutReport, body, loading }, (exists) =>
    open(exists ? 'timeManagementReport' : 'TimeManage', week, null),
  );
}

function openQuestionnaire({ code, loading, messageRefresh }: Jump) {
  const follow = (state: any = null) => {
    const target = questionnaireTarget(state, code);
    if ('text' in target) return toast(target.text);
    open(target.scene, { ...target.params, messageRefresh: () => messageRefresh?.() });
  };
  const question = { url: MessageApi.getQuestionnaireState, body: { publishInstanceCode: code } };
  // A refusal says as well how it stands with the questionnaire.
  void askAbout({ ...question, isBare: true, loading }, follow, (_, body) => follow(body));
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
    void askAbout({ url: MessageApi.getUrgeDetail, body: { taskId: code }, loading }, (data) => {
      const { url, taskID } = data ?? {};
      open('flowDetail', { title: '流程详情', data, url, taskID, flowType: 0, isMessage: true });
    });
  },
  conferenceDetail: openMeeting,
  ResearchData: ({ message: { messageContent = '' } }) =>
    open('ResearchData1', { city: messageContent.split('市')[0], title: '城市数据' }),
  activeDetail: ({ code }) => {
    void askAbout(
      { url: ActivityNewApi.urlForActiveInfo + code },
      (data) => data && open('activeDetail', { title: '活动详情', code }),
      () => {},
    );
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
    const found = () => open('reportDetail', { title: '汇报详情', code });
    void askAbout({ url: MessageApi.reportDetail, body: { code } }, found, gone('您的汇报不存在'));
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
    const found = () => open('scheduleDetail', { typeSchedule: true, code });
    void askAbout({ url: MessageApi.scheduleDetail, body: { code } }, found, gone('您的日程消息不存在'));
  },
  remindedFeedback: ({ code, message: { moduleType } }) =>
    open('feedBackIndex', { code, moduleType, FeedBackType: 'logined' }),
  salesDaily: () => open('marketingDailyReport'),
};

/** A topic or a circle that a message of the circles is about, if it still exists. */
function openCircleObject(isTopic: boolean, id: string, loading: MessageOpening['loading']) {
  const refreshCallback = () => {};
  const body = { flag: isTopic ? 'h' : 'q', id };
  void askAbout({ url: EnterpriseCircleApi.objectIsExist, body, loading }, () => {
    if (isTopic) open('topicDetails', { data: { id }, typeStr: '', refreshCallback });
    else open('circleDetails', { circle_id: id, refreshCallback });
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
