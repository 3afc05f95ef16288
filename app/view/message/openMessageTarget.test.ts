import { installServices } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { installToast } from '@app/services/toast';
import { createAppStore } from '@app/store';
import { questionnaireTarget } from '@app/view/questionnaire';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { openMessageTarget } from './openMessageTarget';
import { contentOf, type MessageRecord, reportWeekOf } from './records';
import { openClockIn, openMeeting, openPlan } from './reminder/targets';

const scene = (key: string): SceneEntry => ({ key, component: async () => () => null });
const keys =
  'messages webViewContainer messageDetailWeb myAttendance signIn flowDetail eMeetingDetail newMeetingDetail ' +
  'ResearchData1 activeDetail scheduleDetail tMDetailPage newPMIndex reportDetail htmlViewContainer customerDetail ' +
  'fillingQuestionnaire capitalInfoChart staffHealth covidReportDetail topicDetails circleDetails messagePage ' +
  'conferenceMessageReminder feedBackIndex marketingDailyReport myGoal';
const toasts: string[] = [];

beforeAll(async () => {
  const router = createSceneRouter([
    { key: 'EIPScene', type: 'reset', tabs: ['mainMessage', 'email'].map(scene) },
    ...keys.split(' ').map(scene),
  ]);
  installServices(router.actions, 800);
  installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });
  Object.assign(globals, { store: createAppStore() });
  await signIn();
});
beforeEach(async () => {
  globals.myActions.reset('EIPScene');
  globals.myActions.jump('messages');
  toasts.length = 0;
  await clearServerLog();
});

function opened() {
  const { currentScene, currentParams } = globals.myActions;
  const { name, moduleName, ...params } = currentParams;
  return [currentScene, params];
}

const system = (moduleType: string, more: MessageRecord = {}): MessageRecord => ({
  messageTypeCode: 2,
  moduleType,
  meetingCode: 'k1',
  ...more,
});
const view = (content: object) => ({ msgView: JSON.stringify(content) });
const capital = view({ id: 7, project: 'P1', msgurl: 'https://a/page', listurl: 'https://a/list' });
const dataT = { appKey: 'CapitalContract', code: 7, title: '合同订立', params: { id: 7, project: 'P1' } };
const web = 'webViewContainer';
const plain = { data: { code: 'k1' }, FeedBackType: 'logined' };

test.each<[what: string, message: MessageRecord, scene: string, params: object, opening?: object]>([
  [
    'abnormal clock-in',
    { messageTypeCode: 0, moduleType: 'SigninException' },
    'myAttendance',
    { jumpType: 'abnormalPunchCard' },
  ],
  ['clock-in', { messageTypeCode: 0, moduleType: 'Signin', meetingCode: 'k1' }, 'signIn', plain],
  [
    'urged task',
    system('Task', { meetingCode: '10014-task-1' }),
    'flowDetail',
    expect.objectContaining({ taskID: '10014-task-1', flowType: 0, isMessage: true }),
  ],
  [
    'meeting',
    { messageTypeCode: 1, meetingCode: 'weekly' },
    'newMeetingDetail',
    { info: expect.objectContaining({ id: 'weekly', meetingRoom: '1203 会议室', formMessageScence: true }) },
  ],
  [
    'room',
    { messageTypeCode: 1, moduleType: 'MeetingRoomManager', msgView: '1', meetingCode: 'r1' },
    'eMeetingDetail',
    { info: { id: 'r1' }, promise: true },
  ],
  ['conference', { messageTypeCode: 3, meetingCode: 'k1' }, 'conferenceMessageReminder', plain],
  ['plan', { messageTypeCode: 4, messageTitleName: '计划提醒' }, 'newPMIndex', {}],
  [
    'birthday of a customer',
    { messageTypeCode: 4, messageTitleName: '生日提醒', meetingCode: 'c1' },
    'customerDetail',
    expect.objectContaining({ person: { code: 'c1' }, hideEditBtn: true }),
  ],
  [
    'city data',
    system('ResearchData', { messageContent: '杭州市八月数据' }),
    'ResearchData1',
    { city: '杭州', title: '城市数据' },
  ],
  ['mail', system('EnterpriseMailbox'), '_email', expect.objectContaining({ emailId: 'k1', fromPush: true })],
  [
    'activity',
    system('Activity', { meetingCode: 'hiking' }),
    'activeDetail',
    { title: '活动详情', code: 'hiking' },
  ],
  ['task', system('TaskManage', { meetingCode: 'T-1001' }), 'tMDetailPage', { data: { code: 'T-1001' } }],
  [
    'work report',
    system('WorkReport', { meetingCode: 'report-1' }),
    'reportDetail',
    { title: '汇报详情', code: 'report-1' },
  ],
  [
    'questionnaire',
    system('ballotNew', { meetingCode: 'canteen' }),
    'fillingQuestionnaire',
    expect.objectContaining({ data: { serialNumber: 'Q-canteen', code: 'canteen' } }),
  ],
  [
    'health event',
    system('EmployeeHealth', { receivePersonMeetingTypeCode: 'EventReport' }),
    'covidReportDetail',
    { code: 'k1' },
  ],
  ['capital page', system('CapitalContract', capital), web, { dataT, url: 'https://a/page' }],
  [
    'capital projects',
    system('CapitalContract', capital),
    web,
    { dataT, url: 'https://a/list' },
    { showsProjects: true },
  ],
  [
    'think tank',
    system('thinkTank', view({ id: 3, url: 'https://a/t' })),
    web,
    { dataT: { appKey: 'thinkTank', code: 3, title: '智库' }, url: 'https://a/t' },
  ],
  [
    'question',
    system('questions', { messageTitleName: '解答', ...view({ url: 'https://a/q' }) }),
    web,
    { title: '解答', url: 'https://a/q' },
  ],
  [
    'web message',
    system('SysMsgPush', { title: '通知' }),
    'messageDetailWeb',
    { data: { pt: '3', u: 'https://a' }, title: '通知' },
    { content: { pt: '3', u: 'https://a' } },
  ],
  ['platform message', system('SysMsgPush'), 'htmlViewContainer', { code: 'k1', moduleType: 'SysMsgPush' }],
  [
    'topic',
    system('DelvarineCircle', { meetingCode: 'lunch' }),
    'topicDetails',
    expect.objectContaining({ data: { id: 'lunch' } }),
    { content: { mj: 2 } },
  ],
  [
    'circle',
    system('DelvarineCircle', { meetingCode: 'badminton' }),
    'circleDetails',
    expect.objectContaining({ circle_id: 'badminton' }),
    { content: { mj: '3' } },
  ],
  ['unlisted type', system('constructor'), 'messagePage', plain],
  [
    'reminded schedule',
    system('ScheduleManage', { meetingCode: 'S-2001' }),
    'scheduleDetail',
    { typeSchedule: true, code: 'S-2001' },
    { from: 'reminders' },
  ],
  [
    'reminded feedback',
    system('Feedback'),
    'feedBackIndex',
    { code: 'k1', moduleType: 'Feedback', FeedBackType: 'logined' },
    { from: 'reminders' },
  ],
])('%s', async (_, message, sceneKey, params, opening) => {
  openMessageTarget(message, { from: 'messages', ...opening });
  await expect.poll(opened).toEqual([sceneKey, params]);
  expect(toasts).toEqual([]);
});

test.each<[open: (reminder: MessageRecord) => void, reminder: MessageRecord, scene: string, params: object]>([
  [openClockIn, { moduleType: 'SigninException' }, 'myAttendance', { jumpType: 'abnormalPunchCard' }],
  [openClockIn, { moduleType: 'Signin' }, 'signIn', {}],
  [openPlan, { messageTitleName: '计划提醒', meetingCode: 'p1' }, 'newPMIndex', {}],
  [
    openPlan,
    { messageTitleName: '生日提醒', meetingCode: 'c1' },
    'customerDetail',
    { title: '客户详情', person: { code: 'c1' }, hideEditBtn: true },
  ],
  [
    openMeeting,
    { moduleType: 'MeetingRoomManager', meetingCode: 'r1' },
    'eMeetingDetail',
    { info: { id: 'r1' }, promise: true },
  ],
  [
    openMeeting,
    { meetingCode: 'weekly' },
    'newMeetingDetail',
    { info: expect.objectContaining({ id: 'weekly', meetingRoom: '1203 会议室' }) },
  ],
])('%o: reminder %o', async (open, reminder, sceneKey, params) => {
  open(reminder);
  await expect.poll(opened).toEqual([sceneKey, params]);
});

test.each<[what: string, message: MessageRecord, opening?: object]>([
  ['a type that the reminders do not list', system('SigninException'), { from: 'reminders' }],
  ['content that is no JSON', system('capitalInfoChart', { msgView: '{' })],
  ['a circle message of another kind', system('DelvarineCircle'), { content: { mj: 1 } }],
  ['an unknown class', { messageTypeCode: 9, messageTitleName: '其他' }],
])('%s leads nowhere', async (_, message, opening) => {
  openMessageTarget(message, { from: 'messages', ...opening });
  expect(opened()[0]).toBe('messages');
  expect(await serverLog()).toEqual([]);
});

test('a target that cannot be opened is explained, and its late answer does not disturb', async () => {
  const loading = { show: vi.fn(), hide: vi.fn() };
  openMessageTarget(system('TaskManage', { meetingCode: null }), { from: 'messages', loading });
  expect(toasts.splice(0)).toEqual(['信息不存在']);
  await failNext('TaskManage/GetTaskDetails', { status: 503 });
  openMessageTarget(system('TaskManage'), { from: 'messages', loading });
  await expect.poll(() => toasts.splice(0)).toEqual(['请求失败，请稍后重试']);
  openMessageTarget({ messageTypeCode: 1, meetingCode: 'gone' }, { from: 'messages', loading });
  await expect.poll(() => toasts.splice(0)).toEqual(['会议不存在或已取消']);

  await failNext('UserTask/GetDetail', { isHeld: true });
  openMessageTarget(system('Task'), { from: 'messages', loading });
  globals.myActions.pop();
  await letGo();
  await expect.poll(() => loading.hide.mock.calls.length).toBe(3);
  expect(opened()[0]).toBe('_mainMessage');
});

test.each([
  ['messages', 'WorkReport', 'WorkReport/GetWorkReportDetails', '您的汇报不存在'],
  ['reminders', 'ScheduleManage', 'ScheduleManage/GetScheduleByCode', '您的日程消息不存在'],
] as const)(
  '%s of %s: gone only when the server says no, not when it is out of order',
  async (from, type, path, gone) => {
    const answers = [
      [{ code: 500, msg: '系统繁忙' }, '系统繁忙'],
      [{ state: false, message: '' }, gone],
    ] as const;
    for (const [body, told] of answers) {
      await failNext(path, { body });
      openMessageTarget(system(type), { from });
      await expect.poll(() => toasts.splice(0)).toEqual([told]);
    }
  },
);

test.each(['messages', 'reminders'] as const)(
  '%s to pages that exist nowhere open and tell nothing',
  async (from) => {
    const hide = vi.fn();
    for (const [moduleType, path] of [
      ['Vote', 'Vote/GetVoteDetails'],
      ['TimeManage', 'IsPutReport'],
    ]) {
      await failNext(path, { body: { state: true, data: {} } });
      openMessageTarget(system(moduleType), { from, loading: { show() {}, hide } });
      await expect.poll(async () => (await serverLog(path)).length).toBe(1);
    }
    await new Promise((done) => setTimeout(done, 100));
    expect([opened()[0], toasts]).toEqual(['messages', []]);
  },
);

test('the daily report of the projects runs as a mini program with its title bar', () => {
  const launch = vi.spyOn(host.RNMpaas, 'LaunchMini').mockImplementation(() => {});
  openMessageTarget(system('projectDaily'), { from: 'messages' });
  expect(launch.mock.calls[0].slice(0, 3)).toEqual([
    'project-daily',
    { query: expect.objectContaining({ username: 'zhouyu', userid: globals.userInfo?.id }) },
    false,
  ]);
});

const minutes = (from: number) => dayjs().add(from, 'minute').format('YYYY-MM-DDTHH:mm:ss');
test.each([
  [null, '请求不到问卷信息'],
  [{ code: 500, msg: '系统繁忙' }, '系统繁忙'],
  [{ isStartTime: true, startTime: minutes(1), releaseStatus: 2 }, '问卷还未开始'],
  [{ isEndTime: true, endTime: minutes(-1), releaseStatus: 2 }, '问卷已结束'],
  [{ isStartTime: true, startTime: minutes(-1), releaseStatus: 1 }, '问卷未在运行状态'],
  [{ releaseStatus: 2, commitTimes: 1 }, 'voterCheckQuestionnaire'],
])('questionnaire %j: %s', (state, expected) => {
  const target = questionnaireTarget(state as {}, 'q');
  expect('text' in target ? target.text : target.scene).toBe(expected);
});

test.each([
  ['2020-05-06 10:00:00', '2020-05-02', '2020-05-08'],
  ['2020-05-09 10:00:00', '2020-05-02', '2020-05-08'],
  ['2020-05-10 10:00:00', '2020-05-09', '2020-05-15'],
])('time report of %s: week from %s to %s', (createTimeStr, beginTime, endTime) => {
  expect(reportWeekOf({ createTimeStr })).toEqual({ beginTime, endTime });
});

test.each([
  ['', undefined],
  ['{', undefined],
  ['1', undefined],
  ['{"mt":1}', { mt: 1 }],
])('content %s', (msgView, content) => {
  expect(contentOf({ msgView })).toEqual(content);
});
