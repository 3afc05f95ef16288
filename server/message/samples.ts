/*
 * Builds the messages that a user starts with. Rows shared by all users, rows for a certain logon
 * name and the health messages are joined and turned into NewMessage objects. Rows say how many
 * days ago and at what time, so the dates follow the world's clock. The store calls firstMessages
 * when a user's list is first needed, then fills in the remaining fields and sorts.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { healthMessages } from '../covidManagement/messages';
import { filesOf } from '../fileStore/store';
import type { World } from '../types';
import type { NewMessage } from './store';

/**
 * The position is the class code that ends up in messageTypeCode, and the message routes count and
 * filter by these numbers, so the order must not change.
 */
const [signIn, meeting, system, conference, plan] = [0, 1, 2, 3, 4];

/** Stands for the address of the group's web apps in what a message carries. */
export const webApps = '{webApps}';
/**
 * Serves as the id of the stored file and as `img` in the congress message; both have to be the
 * same for the picture to be found.
 */
const bannerFile = 'message-banner.svg';

/**
 * The two addresses keep the placeholder here; it is replaced only when the message is sent to a
 * client.
 */
const project = (id: string) => ({
  id,
  projectCode: 'P-2031',
  msgurl: `${webApps}/Capital/project.htm`,
  listurl: `${webApps}/Capital/projects.htm`,
});

/**
 * Drawn in a space of 310 by 150 and shown at three times that size. It is kept as text and turned
 * into bytes when it is stored.
 */
const banner = `<svg xmlns="http://www.w3.org/2000/svg" width="930" height="450" viewBox="0 0 310 150">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#2F7BEA"/><stop offset="1" stop-color="#123E86"/></linearGradient></defs>
<rect width="310" height="150" fill="url(#g)"/><circle cx="268" cy="18" r="70" fill="#fff" opacity=".1"/><path d="M0 150L70 92l50 30 62-58 56 44 72-50v92z" fill="#fff" opacity=".12"/>
<g fill="#fff" font-family="Noto Sans CJK SC, PingFang SC, sans-serif"><text x="24" y="70" font-size="24" font-weight="700">年度经营大会</text><text x="24" y="96" font-size="13" opacity=".9">同心致远 · 共赴新程</text></g></svg>`;

/**
 * The last element is spread over the fields made from the others, so it can add to them or
 * override them. An `ago` of 0 days is today.
 */
export type Sample = [
  ago: [days: number, time: string],
  messageTypeCode: number,
  moduleType: string,
  title: string,
  text: string,
  more?: Partial<NewMessage>,
];

/**
 * Makes the store set status 1 and a time of reading five minutes after sending. A status given in
 * the row wins: the ended training stays at 2 and yet counts as read.
 */
const read = { isRead: true };

/**
 * Grouped by class, not by time, as the store sorts them later. The position still matters,
 * because it goes into the message code and the seconds: a row put in between shifts the codes of
 * all that follow. The generated rows fill several pages of system messages: n = 0 is one day old,
 * at 15:20, with key flow-302 and batch 13; n = 12 is thirteen days old, at 15:22, with flow-314
 * and batch 1.
 */
const samples: Sample[] = [
  [[0, '08:31'], signIn, 'Signin', '上班打卡提醒', '您今天还没有打上班卡，请在 9:00 前完成打卡。'],
  [
    [1, '18:40'],
    signIn,
    'SigninException',
    '打卡异常提醒',
    '您昨天的下班打卡缺失，请在三个工作日内提交补写申请。',
  ],
  [[3, '08:30'], signIn, 'Signin', '上班打卡提醒', '您今天还没有打上班卡，请在 9:00 前完成打卡。', read],

  [
    [0, '08:20'],
    meeting,
    'ConferenceNotice',
    '会议邀请',
    '蒋晓雯邀请您参加今天 14:00 的“移动办公版本评审会”，地点：滨江中心 12 层 1201 会议室。',
    { meetingCode: 'review', messageTitleCode: 1 },
  ],
  [
    [0, '07:55'],
    meeting,
    'MeetingRoomManager',
    '会议室预订成功',
    '您预订的 1208 贵宾接待室已确认，时间为今天 15:00 至 16:30，请提前五分钟到场。',
    { meetingCode: 'room-1208', view: '1' },
  ],
  [
    [1, '16:10'],
    meeting,
    'ConferenceNotice',
    '会议提醒',
    '部门周例会将于明天 9:30 开始，请准备本周工作进展。',
    { meetingCode: 'weekly' },
  ],
  [
    [2, '11:00'],
    meeting,
    'ConferenceNotice',
    '会议邀请',
    '韩东升邀请您参加“信息安全培训”，该会议已结束。',
    { meetingCode: 'security', messageTitleCode: 1, messageStatusCode: 2, ...read },
  ],

  [
    [0, '08:50'],
    system,
    'Task',
    '流程催办',
    '“费用报销单：差旅费用 2,680 元”还在等您审批，请尽快处理。',
    { meetingCode: '{user}-task-1' },
  ],
  ...Array.from(
    { length: 13 },
    (_, n): Sample => [
      [n + 1, `15:2${n % 10}`],
      system,
      'Task',
      '流程催办',
      `${['彭海涛', '冯雅琴', '高远', '史大鹏'][n % 4]}催您审批“${['办公用品采购', '差旅费用报销', '品牌推广合同', '设备维修申请'][n % 4]}（第 ${13 - n} 批）”。`,
      { meetingCode: `flow-${302 + n}`, ...read },
    ],
  ),
  [
    [0, '08:42'],
    system,
    'CapitalProjectVote',
    '投决会议表决',
    '“苏州湖畔商业综合体”项目投决会议开始表决，请在今天 18:00 前完成。',
    { view: project('vote-77') },
  ],
  [
    [1, '10:05'],
    system,
    'CapitalContract',
    '合同订立',
    '“杭州云栖产业园”投资合同已进入订立阶段，请查阅。',
    { view: project('contract-12') },
  ],
  [
    [4, '10:05'],
    system,
    'CapitalProjectApproval',
    '立项会议表决',
    '“广州琶洲办公楼”立项会议已结束，表决通过。',
    { view: project('approval-5'), ...read },
  ],
  [[2, '10:05'], system, 'CapitalMainLine', '资本主线', '资本主线有三个项目更新。', read],
  [
    [0, '07:30'],
    system,
    'SysMsgPush',
    '系统升级通知',
    '移动办公将于本周六 22:00 至次日 2:00 升级。',
    {
      meetingCode: 'upgrade',
      view: { mt: 3, pt: 2, d: '移动办公将于本周六 22:00 至次日 2:00 升级，期间审批与邮件暂停使用。' },
    },
  ],
  [
    [1, '09:00'],
    system,
    'SysMsgPush',
    '年度经营大会',
    '年度经营大会明天开幕。',
    {
      meetingCode: 'congress',
      view: {
        mt: 1,
        pt: 3,
        d: '年度经营大会明天在杭州开幕，点击查看议程、交通与住宿安排。',
        img: bannerFile,
        u: `${webApps}/News/congress.htm`,
      },
    },
  ],
  [
    [5, '09:00'],
    system,
    'SysMsgPush',
    '节日问候',
    '祝大家假期愉快。',
    { meetingCode: 'greeting', view: { mt: 3, pt: 1, d: '祝大家假期愉快，出行平安。' }, ...read },
  ],
  [
    [1, '17:30'],
    system,
    'WorkReport',
    '工作汇报',
    '唐子昂向您提交了本周工作汇报，请查阅。',
    { meetingCode: 'report-1' },
  ],
  [
    [2, '09:20'],
    system,
    'ballotNew',
    '问卷',
    '食堂满意度调查开始了，邀请您填写，大约需要三分钟。',
    { meetingCode: 'canteen' },
  ],
  [
    [3, '10:00'],
    system,
    'Activity',
    '活动报名',
    '周末徒步活动开放报名，名额 60 人，先到先得。',
    { meetingCode: 'hiking', ...read },
  ],
  [[3, '08:50'], system, 'ResearchData', '城市数据', '杭州市上月城市数据已更新，请查阅。', read],
  [[4, '08:00'], system, 'DayGoal', '每日目标', '今天的目标还没有填写。', read],
  [[4, '07:50'], system, 'Feedback', '意见反馈', '您反馈的“日历显示不全”已经修复，感谢您的建议。', read],
  [[5, '20:00'], system, 'SalesDaily', '销售日报', '昨日销售日报已生成。', read],
  [[5, '19:00'], system, 'projectDaily', '项目日报', '滨江中心项目日报已提交。', read],
  [[6, '09:30'], system, 'EmployeeHealth', '健康报送', '请完成本周的健康报送。', read],
  // Its type is unknown to the app: from here the user gets to the reminders by class.
  [[0, '07:20'], system, 'Notice', '行政通知', '本周五 12 层空调检修，届时请移步 11 层共享工位办公。'],

  [
    [1, '10:30'],
    conference,
    'ConferenceNotice',
    '会务提醒',
    '年度经营大会签到地点为杭州国际会议中心一层大厅，签到时间 8:00 至 8:50。',
  ],
  [
    [6, '10:30'],
    conference,
    'ConferenceNotice',
    '会务提醒',
    '您的住宿安排已确认：国际会议酒店 806 房间。',
    read,
  ],
  [
    [1, '08:10'],
    plan,
    'PlanManage',
    '计划提醒',
    '“滨江中心竣工备案”节点将于七天后到期，请及时反馈。',
    { meetingCode: 'plan-1' },
  ],
  [
    [2, '08:00'],
    plan,
    'PlanManage',
    '生日提醒',
    '您的客户白景山明天生日，记得送上祝福。',
    { meetingCode: 'C10002' },
  ],
];

/** About tasks, schedules and circles that only they have a part in. */
const personal: Record<string, Sample[]> = {
  zhouyu: [
    [
      [0, '08:05'],
      system,
      'DelvarineCircle',
      '入圈申请',
      '林书瑶申请加入您的圈子“午间羽毛球”。',
      { meetingCode: 'badminton', creator: '10015', creatorName: '林书瑶', view: { mt: 2, mj: 3 } },
    ],
    [
      [2, '12:30'],
      system,
      'DelvarineCircle',
      '入圈申请',
      '唐子昂申请加入您的圈子“周末骑行”。',
      { meetingCode: 'cycling', creatorName: '唐子昂', view: { mt: 3, ag: 1, mj: 3 }, ...read },
    ],
    [
      [0, '08:15'],
      system,
      'TaskManage',
      '任务提醒',
      '“整理本周版本的上线清单”将于今天 18:00 到期，请及时更新进度。',
      { meetingCode: 'T-1001' },
    ],
    [
      [1, '14:00'],
      system,
      'ScheduleManage',
      '日程提醒',
      '“与供应商沟通接口联调”将于后天 10:00 开始。',
      { meetingCode: 'S-2001', view: { mt: 3, pt: 2 } },
    ],
  ],
};

/** What lies in the user's message centre on the first day. */
export function firstMessages(world: World, userId: string): NewMessage[] {
  // Taken once, so that all rows are dated from the same moment.
  const now = dayjs(world.now());
  // The key is fixed, so the first messages of a further user set the same entry again instead of
  // adding a file.
  filesOf(world).set(bannerFile, {
    id: bannerFile,
    name: bannerFile,
    type: 'image/svg+xml',
    content: new TextEncoder().encode(banner),
  });
  // The extra rows are filed by logon name while the caller has an id, hence the lookup. An
  // unknown employee, or one without extras, gets none.
  const own = personal[findEmployee(world, userId)?.logonName ?? ''] ?? [];
  // Shared rows come first, so their numbers are the same for every user; the extras count on from
  // there.
  return [...samples, ...own, ...healthMessages(world, userId)].map(
    ([[days, time], messageTypeCode, moduleType, title, text, more], n) => {
      const [hour, minute] = time.split(':').map(Number);
      // The position supplies the seconds, which keeps neighbouring rows of the same minute apart
      // and in a fixed order. The review invitation, at position 3, becomes today 08:20:03.
      const at = now
        .subtract(days, 'day')
        .hour(hour)
        .minute(minute)
        .second(n % 60);
      // meetingCode has to follow the spread, or the raw text with `{user}` would win: for user
      // 10015 `{user}-task-1` becomes `10015-task-1`. A time still to come is replaced by one just
      // past: at 07:00 the invitation at position 3 is dated 06:56.
      return {
        code: `${userId}-${n + 1}`,
        messageTypeCode,
        moduleType,
        messageTitleName: title,
        messageContent: text,
        ...more,
        meetingCode: more?.meetingCode?.replace('{user}', userId) ?? '',
        // Early in the morning, this morning's messages are a few minutes old.
        at: (at.isAfter(now) ? now.subtract(n + 1, 'minute') : at).toDate(),
      };
    },
  );
}
