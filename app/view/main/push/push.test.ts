import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, installHost } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { installToast } from '@app/services/toast';
import { createAppStore } from '@app/store';
import { businessControls } from '@phone/business/controls';
import panel from '@phone/business/panel';
import { phoneControls } from '@phone/controls';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { onBusinessEvent } from '../host/imEvents';
import { followPush, pushMessageHandler } from '.';
import type { PushKeyValue } from './record';
import { reportWeek } from './routes';

const { showMessageWhenBackstage } = pushMessageHandler;
const scene = (key: string): SceneEntry => ({ key, component: async () => () => null });
const keys =
  'gestureLogin login flowDetail newsDetail importDispatchDetails capitalInfoChart webViewContainer messageDetailWeb ' +
  'htmlViewContainer messagePage customerDetail feedBackIndex myAttendance signIn marketingAlliance crmInformation ' +
  'fillingQuestionnaire voterCheckQuestionnaire myGoal eMeetingDetail newMeetingDetail reportDetail otherSchedule ' +
  'scheduleDetail marketingDailyReport';
const toasts: string[] = [];

beforeAll(async () => {
  const router = createSceneRouter([
    { key: 'EIPScene', type: 'reset', tabs: ['workPass', 'mainMessage', 'email'].map(scene) },
    ...keys.split(' ').map(scene),
  ]);
  installServices(router.actions, 800);
  installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });
  Object.assign(globals, { store: createAppStore() });
});
beforeEach(async () => {
  await signIn();
  await clearServerLog();
  globals.myActions.reset('EIPScene');
  toasts.length = 0;
  phoneControls.systemCalls.length = 0;
});
afterEach(async () => {
  businessControls.reset();
  phoneControls.reset();
  await clearFaults();
});

const tap = (keyValue: PushKeyValue) =>
  showMessageWhenBackstage({ actionName: 'imMsgToRn', data: { keyValue } });
const reports = () => serverLog('pushmessage/UpdateCheckStatus');
const current = () => globals.myActions.currentScene;
const settled = () => new Promise((done) => setTimeout(done, 250));
const json = JSON.stringify;
const system = (parameter: object, more: object = {}) => ({
  action: 'systemMessageReminder',
  msgType: 'SysMsgPush',
  parameter: json(parameter),
  ...more,
});
const push = { moduleType: 'SysMsgPush', typeData: 'PUSH' };
const oneFlow = { state: true, data: [{ taskID: 't1', url: '/a' }] };
const questionnaires = 'Questionnaire/ReleaseManage/GetUserQuestionnaireState';
const future = dayjs().add(1, 'hour').format('YYYY-MM-DDTHH:mm:ss');

test.each<[record: PushKeyValue, scene: string, params: object, answer?: [path: string, body: object]]>([
  [{ action: 'meetingInfo', bags: '{"id":1}' }, 'capitalInfoChart', { data: { id: 1 }, from: 'push' }],
  [
    { action: 'flowDetail', item: { resourceID: 'r1' } },
    'flowDetail',
    { taskID: 't1', url: '/a', flowType: 0, waitListData: oneFlow.data },
    ['UserTask/GetUserTaskByResourceid', oneFlow],
  ],
  [
    { action: 'flowDetail', item: { taskID: 'own' }, url: '/own', flowType: 1 },
    'flowDetail',
    { taskID: 'own', url: '/own', flowType: 1, data: { taskID: 'own' } },
  ],
  [
    { action: 'flowDetail', item: { taskID: 'own' }, url: '/own', flowType: 1 },
    'flowDetail',
    { taskID: 'own', url: '/own' },
    ['UserTask/GetUserTaskByResourceid', { code: 500 }],
  ],
  [
    { action: 'flowPushNotification', flowNoticeType: '2', bags: { taskId: 't2', url: '%2Fform%3Fid%3D2' } },
    'flowDetail',
    { taskID: 't2', flowType: 1, url: expect.stringMatching(/[^/]\/form\?id=2$/) },
  ],
  [
    { action: 'newsDetail', title: '要闻', created: '2026-03-05', guid: 'g' },
    'newsDetail',
    { newtitle: '要闻', newtime: '2026-03-05', guid: 'g' },
  ],
  [
    { action: 'newsDetailsPage', bags: 'guid-N-300' },
    'newsDetail',
    { listItemId: 'N-300', source: '信息技术中心' },
  ],
  [system({ pt: '1' }), '_mainMessage', push],
  [system({ pt: '2' }, { bags: 'c1' }), 'htmlViewContainer', { ...push, code: 'c1' }],
  [system({ pt: '3', url: 'https://a/b' }), 'messageDetailWeb', { ...push, data: { u: 'https://a/b' } }],
  [{ action: 'systemMessageReminder' }, 'messagePage', { title: '系统提醒' }],
  [
    { action: 'systemMessageReminder', msgType: 'customerManage', bags: '{"code":"k"}' },
    'customerDetail',
    { person: { customerCode: 'k' }, isPush: true },
  ],
  [{ action: 'conferenceMessageReminder' }, '_mainMessage', { title: '会务提醒' }],
  [{ action: 'pelvaromail', bags: '{"mailId":"m1"}' }, '_email', { emailId: 'm1', fromPush: true }],
  [
    { action: 'ballotNew', bags: 'q' },
    'voterCheckQuestionnaire',
    { data: { serialNumber: 's', code: 'q' }, status: 0, isPush: true },
    [questionnaires, { releaseStatus: 2, commitTimes: 1, serialNumber: 's' }],
  ],
  [
    { action: 'meetingReminder', msgType: 'specialMeeting', bags: 'm' },
    'eMeetingDetail',
    { info: { id: 'm' } },
  ],
  [{ action: 'meetingReminder', bags: 'm' }, 'newMeetingDetail', { info: { id: 'm' }, fromPush: true }],
  [
    { action: 'workreport', bags: 'w' },
    'reportDetail',
    { code: 'w' },
    ['WorkReport/GetWorkReportDetails', { state: true, data: {} }],
  ],
  [{ action: 'schedulemanage', bags: encodeURIComponent('{"isJump":false}') }, '_mainMessage', push],
  [
    { action: 'schedulemanage', bags: encodeURIComponent('{"isJump":true,"shareUserCode":"u"}') },
    'otherSchedule',
    { user: { shareUserCode: 'u' } },
  ],
  [{ action: 'schedulemanage', bags: 's%201' }, 'scheduleDetail', { code: 's 1' }],
  [
    { action: 'delvarineCollege', bags: 'https://c/?a=1' },
    'webViewContainer',
    { title: '岚峰学院', url: expect.stringMatching(/&returnurl=https%3A%2F%2Fc%2F%3Fa%3D1$/) },
  ],
  [
    {
      action: 'CapitalContract',
      msgType: 'X',
      bags: json({ id: 7, p: 1, msgurl: 'https://m', listurl: 'l' }),
    },
    'webViewContainer',
    { url: 'https://m', dataT: { appKey: 'X', code: 7, title: '合同订立', params: { id: 7, p: 1 } } },
  ],
])('%o opens its screen, and is reported as read once', async (record, key, params, answer) => {
  if (answer) await failNext(answer[0], { body: answer[1] });
  else if (record.action === 'flowDetail')
    await failNext('UserTask/GetUserTaskByResourceid', { status: 500 });
  tap({ messageId: 'm-1', ...record });
  await expect.poll(current).toBe(key);
  expect(globals.myActions.currentParams).toMatchObject(params);
  await expect.poll(reports).toHaveLength(1);
  expect((await reports())[0].body).toEqual({
    MessageId: 'm-1',
    UserId: globals.userInfo?.open_id,
    isChecked: true,
    CheckTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
  });
});

test.each<[record: PushKeyValue, text: string, path: string, body: object]>([
  [
    { action: 'flowDetail', item: {} },
    '您有多条待办，请在流程中心处理！',
    'UserTask/GetUserTaskByResourceid',
    { state: true, data: [{}, {}] },
  ],
  [
    { action: 'workreport', bags: 'w' },
    '您的汇报不存在',
    'WorkReport/GetWorkReportDetails',
    { state: false },
  ],
  [
    { action: 'workreport', bags: 'w' },
    '系统繁忙',
    'WorkReport/GetWorkReportDetails',
    { code: 500, msg: '系统繁忙' },
  ],
  [
    { action: 'taskManageMini', code: 't' },
    '您没有权限',
    'TaskManage/GetTaskDetails',
    { state: true, data: null },
  ],
  [{ action: 'delvarineCollege' }, '对不起，您没有权限', 'account/login', { isSuccess: false }],
  [
    { action: 'ballotNew', bags: 'q' },
    '问卷还未开始',
    questionnaires,
    { isStartTime: true, startTime: future, releaseStatus: 2 },
  ],
])('%o opens nothing and says why', async (record, text, path, body) => {
  await failNext(path, { body });
  tap(record);
  await expect.poll(() => toasts).toEqual([text]);
  expect(current()).toBe('_workPass');
});

test.each<[record: PushKeyValue, appId: string, options: object, hideTitle: boolean]>([
  [
    { action: 'employeeHealth', msgType: 'EventReport', bags: 'e1' },
    'employee-health',
    { page: '/apps/empleyeHealth/pages/eventSendDetail?code=e1', query: { username: 'zhouyu' } },
    true,
  ],
  [{ action: 'projectDaily' }, 'project-daily', { query: { isProd: 'prod' } }, false],
  [{ action: 'ResearchData', cityName: '杭州' }, 'research-data', { query: { cityName: '杭州' } }, true],
  [
    system({ pt: '3', url: 'x?type=mini&id=app-9&v=1&page=pages/a' }),
    'app-9',
    { page: 'pages/a', query: { username: 'zhouyu' } },
    true,
  ],
  [
    { action: 'taskManageMini', code: 't1' },
    'task-manage',
    { page: '/apps/taskManagement/pages/taskDetail?code=t1' },
    true,
  ],
])('%o runs its mini program', async (record, appId, params, hideTitle) => {
  await failNext('TaskManage/GetTaskDetails', { body: { state: true, data: { code: 't1' } } });
  tap(record);
  await expect.poll(() => businessControls.miniProgram.running).toMatchObject({ appId, params, hideTitle });
  const { query } = businessControls.miniProgram.running!.params;
  if (record.action === 'projectDaily') expect(query).not.toHaveProperty('open_id');
});

test('what cannot be read, and a page that exists nowhere, opens nothing and tells nothing', async () => {
  const broken = [
    { action: 'thinkTank', bags: '{' },
    { action: 'ballot', bags: 'v' },
    { action: 'TimeManage' },
    { action: 'constructor' },
    system({ pt: '3', url: 'x?type=mini&id=&v=1' }),
    { messageId: 'without action' },
  ];
  for (const record of broken) tap(record);
  // Text in place of a record, and one without `keyValue`, which is not reported.
  showMessageWhenBackstage({ actionName: 'serviceNoToRn', data: '{' });
  await expect.poll(reports).toHaveLength(broken.length);
  await settled();
  expect([current(), toasts, businessControls.miniProgram.running]).toEqual(['_workPass', [], undefined]);

  showMessageWhenBackstage({ actionName: 'serviceNoToRn', data: json({ action: 'DayGoal' }) });
  await expect.poll(current).toBe('myGoal');
  expect(await reports()).toHaveLength(broken.length);
});

test('each notification of the panel leads somewhere, and one of the college to the course that it names', async () => {
  const listener = host.IMNativeEventEmitter.addListener('IMToRNBusiness', onBusinessEvent);
  services.pushManager.register('token', 'id');
  const { fields, buttons } = panel.find(({ title }) => title === '其他通知')!;
  for (const action of Object.values(fields!.find(({ choices }) => choices)!.choices!)) {
    globals.myActions.reset('EIPScene');
    await buttons.发送({ title: '通知', content: '内容', action });
    document.querySelector<HTMLElement>('.banner:not(.banner-leaving)')!.click();
    await expect.poll(current).not.toBe('_workPass');
  }
  listener.remove();

  globals.myActions.reset('EIPScene');
  tap({ action: 'delvarineCollege', bags: 'https://college.example/course/1' });
  await expect.poll(current).toBe('webViewContainer');
  const page = await fetch(globals.myActions.currentParams.url);
  expect(await page.text()).toContain('新版差旅制度解读');
});

test('a message of the customer service opens its window and is not reported', async () => {
  for (const key of ['qiyuUserInfo', 'qiyuCustomInfo', 'qiyuWindowInfo'])
    await globals.storageUtil.setKeyValue(key, { sessionTitle: '在线客服' });
  tap({ nim: '1', action: 'DayGoal' });
  const made = () => phoneControls.systemCalls.map(({ operation }) => operation);
  await expect.poll(made).toContain('customerService.setCustomUIConfig');
  expect([current(), await reports()]).toEqual(['_workPass', []]);
});

test('what is tapped on the lock or the sign-in opens when the user is in, and for the same one only', async () => {
  const openGroupChat = vi.fn();
  installHost({ IMNativeModule: { ...host.IMNativeModule, openGroupChat } });
  for (const locked of ['gestureLogin', 'login']) {
    globals.myActions.reset(locked);
    await clearServerLog();
    tap({ action: 'DayGoal' });
    onBusinessEvent({ actionName: 'chatAlert', data: { id: 'chat1' } });
    await settled();
    eventBus.emit('RefreshRouterTabbar');
    await settled();
    expect([current(), await reports(), openGroupChat.mock.calls]).toEqual([locked, [], []]);
    globals.myActions.reset('EIPScene');
    eventBus.emit('RefreshRouterTabbar');
    await expect.poll(current).toBe('myGoal');
    expect(openGroupChat.mock.calls).toEqual([['chat1']]);
    openGroupChat.mockClear();
  }

  // The way back to the app still decides about the lock.
  globals.myActions.reset('EIPScene');
  globals.routeDecision = new Promise((done) => setTimeout(done, 100)).then(() =>
    globals.myActions.reset('gestureLogin'),
  );
  tap({ action: 'DayGoal' });
  await settled();
  expect(current()).toBe('gestureLogin');
  await signIn('linshuyao', 'lanfeng456');
  globals.myActions.reset('EIPScene');
  eventBus.emit('RefreshRouterTabbar');
  await settled();
  expect(current()).toBe('_workPass');
  expect(await reports()).toHaveLength(1);
});

test.each([
  ['2026-03-04T10:00:00', '2026-03-02', '2026-03-06'],
  ['2026-03-08 10:00', '2026-03-09', '2026-03-13'],
  ['2026-03-07', '2026-03-02', '2026-03-06'],
])('a report of %s is due for the week from %s', (CreateTime, beginTime, endTime) => {
  expect(reportWeek({ CreateTime })).toEqual({ beginTime, endTime });
});

test('what a notification opens is not covered by the side menu', () => {
  const menu = { type: 'showModal', name: 'WorkbenchSideMenu' };
  globals.store.dispatch({ ...menu, modal: () => null, isShow: true });
  tap({ action: 'DayGoal' });
  return vi.waitFor(() => {
    expect(current()).toBe('myGoal');
    expect(globals.store.getState().rootModal.WorkbenchSideMenu.isShow).toBe(false);
  });
});

test('push messages refresh the cards, clicks play the sound of a flow, and a new password signs out', async () => {
  const heard: string[] = [];
  for (const name of ['Global_VodOrorMessage', 'Refresh_pelvaromail'] as const)
    eventBus.addListener(name, () => heard.push(name));
  services.pushManager.register('token', 'id');
  const end = followPush();
  businessControls.message({ title: '', keyValue: { action: 'DayGoal' } });
  expect([heard, current()]).toEqual([['Global_VodOrorMessage'], '_workPass']);

  const click = async (keyValue: PushKeyValue) => {
    await businessControls.notify({ title: '通知', keyValue });
    document.querySelector<HTMLElement>('.banner:not(.banner-leaving)')!.click();
  };
  await click({ action: 'pelvaromail' });
  expect(heard).toEqual(['Global_VodOrorMessage', 'Refresh_pelvaromail']);
  await click({ action: 'flowPushNotification', flowNoticeType: 1 });
  const sounds = () => phoneControls.systemCalls.filter(({ operation }) => operation === 'playSound');
  await expect
    .poll(sounds)
    .toEqual([expect.objectContaining({ value: expect.stringContaining('remind_sound') })]);

  businessControls.message({ title: '', keyValue: { action: 'updatePassMessage' } });
  expect([toasts, current()]).toEqual([['密码被修改,请重新登录'], 'login']);
  end();
  businessControls.message({ title: '', keyValue: {} });
  expect(heard).toHaveLength(3);
});

test.each([
  ['a page that closes by itself', () => services.router.jumpPop(), 'flowDetail'],
  ['tabs that are made anew', () => services.router.jumpToDefaultPage(), 'flowDetail'],
  ['a page that the user opens', () => services.router.jumpToPage('myGoal'), 'myGoal'],
])('%s while a notification asks: %s', async (_, move, expected) => {
  services.router.jumpToPage('signIn');
  await failNext('UserTask/GetUserTaskByResourceid', { body: oneFlow, isHeld: true });
  tap({ action: 'flowDetail', item: { resourceID: 'r1' } });
  await expect.poll(() => serverLog('GetUserTaskByResourceid')).toHaveLength(1);
  move();
  await letGo();
  await expect.poll(current).toBe(expected);
});
