import { capitalTitles, isCapitalProject, type MessageRecord, messageClasses } from './records';

export interface MessageTarget {
  title?: string;
  /** What `openMessageTarget` does. */
  jump: string;
}

const systemTargets: Record<string, [title: string, jump: string]> = {
  Vote: ['投票', 'ballot'],
  ballotNew: ['投票', 'ballotNew'],
  DayGoal: ['每日目标', 'myGoal'],
  EmployeeHealth: ['健康报送', 'staffHealth'],
  Task: ['催办', 'flowDetail'],
  TaskManage: ['任务', 'tMDetailPage'],
  ResearchData: ['客研', 'ResearchData'],
  Activity: ['活动', 'activeDetail'],
  TimeManage: ['时间管理', 'timeManage'],
  WorkReport: ['工作汇报', 'workReport'],
  SysMsgPush: ['系统消息', 'htmlViewContainer'],
  Feedback: ['意见反馈', 'feedBackIndex'],
  ScheduleManage: ['日程管理', 'scheduleDetail'],
  SalesDaily: ['销售日报', 'marketingDailyReport'],
  EnterpriseMailbox: ['邮箱', 'EnterpriseMailbox'],
  capitalInfoChart: ['资本信息报表', 'capitalInfoChart'],
  thinkTank: ['智库', 'webViewContainer'],
};

function systemTarget({ moduleType = '', messageTitleName }: MessageRecord): MessageTarget {
  if (moduleType === 'projectDaily') return { title: messageTitleName, jump: 'projectDaily' };
  if (moduleType === 'questions') return { title: messageTitleName, jump: 'webViewContainer' };
  if (isCapitalProject(moduleType)) return { title: capitalTitles[moduleType], jump: 'webViewContainer' };
  const [title, jump] = Object.hasOwn(systemTargets, moduleType)
    ? systemTargets[moduleType]
    : ['系统', 'messagePage'];
  return { title, jump };
}

/** Where a message leads, by its class and module type; nowhere for an unknown class. */
export function targetOf(message: MessageRecord): MessageTarget | undefined {
  const { messageTypeCode, moduleType, messageTitleName } = message;
  switch (messageTypeCode) {
    case messageClasses.signIn:
      return moduleType === 'SigninException'
        ? { title: '打卡补写提醒', jump: 'myAttendance' }
        : { title: '签到', jump: 'signIn' };
    case messageClasses.meeting:
      return { title: '会议', jump: 'conferenceDetail' };
    case messageClasses.system:
      return systemTarget(message);
    case messageClasses.conference:
      return { title: '会务', jump: 'conferenceMessageReminder' };
    case messageClasses.plan:
      return {
        title: '计划管理',
        jump: messageTitleName === '生日提醒' ? 'customerDetail' : 'pMPlanFeedback',
      };
    default:
      return messageTitleName === '岚峰党建' ? { title: '岚峰党建', jump: 'delvarineParty' } : undefined;
  }
}

const reminderJumps: Record<string, string> = {
  Vote: 'ballot',
  Task: 'flowDetail',
  TaskManage: 'tMDetailPage',
  TimeManage: 'timeManage',
  ResearchData: 'ResearchData',
  Activity: 'activeDetail',
  WorkReport: 'workReport',
  ScheduleManage: 'remindedSchedule',
  SysMsgPush: 'htmlViewContainer',
  Feedback: 'remindedFeedback',
  SalesDaily: 'salesDaily',
};

/** The same for a row of the system reminders; an unlisted type leads nowhere. */
export const reminderTargetOf = ({ moduleType = '' }: MessageRecord): MessageTarget | undefined =>
  Object.hasOwn(reminderJumps, moduleType) ? { jump: reminderJumps[moduleType] } : undefined;
