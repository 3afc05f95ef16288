import type { AppMenuItem } from '@app/services/appMenus';
import { installServices } from '@app/services/compose';
import { hostAddress } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { storageUtil } from '@app/services/storage';
import { installToast } from '@app/services/toast';
import { createAppStore } from '@app/store';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { _GoToWork, ButtonCom } from '.';

const keys =
  'webViewContainer staffService travelService OBInfoShare businessSchool applyHoliday holidayChange vacation crmHome ' +
  'useSealEdit projectRecordList supplyInvestList paymentOrder newPMIndex capitalInfoChart marketingReportChart ' +
  'marketingDailyReport homeList ResearchData1 scheduleView memorandum checkRoomList login signReport sealCheckOut ' +
  'marketingAlliance';
const scene = (key: string): SceneEntry => ({ key, component: async () => () => null });

const toasts: string[] = [];
const statuses: string[] = [];
const launched: unknown[][] = [];

const noAuthority = '对不起，您没有权限';
const pleaseUpdate = '当前版本不支持该功能，请更新后再试';
const failed = '权限请求失败';
const tryAgain = '权限验证请求失败，请稍候再试';
const outOfOrder = { code: 403, message: '系统繁忙' };

/** What the user has in front of them: the scene with what it was given. */
function opened() {
  const { currentScene, currentParams } = globals.myActions;
  const { name, vcData, moduleName, ...params } = currentParams;
  return [currentScene, params];
}

const { actions } = createSceneRouter([
  { key: 'EIPScene', type: 'reset', tabs: ['workPass', 'email', 'addressBookHome'].map(scene) },
  ...keys.split(' ').map(scene),
]);

/** Whoever signs in comes to tabs of their own. */
async function start(user: string, password: string) {
  installServices(actions, 800);
  actions.reset('EIPScene');
  Object.assign(globals, { store: createAppStore(), vcData: undefined });
  await signIn(user, password);
  globals.accountInfo = { userName: user, password };
}

const asChief = () => start('guchengyuan', 'lanfeng-ceo');
const asTrainer = () => start('bailu', 'lanfeng000');

const tap = (event: string, item: AppMenuItem = {}) =>
  _GoToWork({ type: 'click', name: '入口', event, ...item }, (status) => statuses.push(status));

beforeEach(async () => {
  installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });
  vi.spyOn(host.RNMpaas, 'LaunchMini').mockImplementation((...call) => void launched.push(call));
  await Promise.all([clearFaults(), clearServerLog()]);
  for (const list of [toasts, statuses, launched]) list.length = 0;
});
afterEach(() => vi.restoreAllMocks());

const asked = ['show', 'dismiss', 'resolve'];
const inWeb = (url: string, params: object = {}) => ({ url: expect.stringContaining(url), ...params });
const web = 'webViewContainer';

test('a record goes into an address whole, whatever its texts hold', async () => {
  await asChief();
  globals.userInfo!.access_token = 'a+b&c#';
  tap('Chengjian');
  const [, query] = globals.myActions.currentParams.url.split('?data=');
  expect(JSON.parse(new URLSearchParams(`data=${query}`).get('data')!).access_token).toBe('a+b&c#');
});

test.each<[key: string, scene: string, params: object, statuses?: string[]]>([
  ['activityHomeList', 'homeList', { title: '活动' }],
  ['ResearchData', 'ResearchData1', { title: '入口' }],
  ['MarketingAlliance', 'marketingAlliance', { title: '入口' }],
  ['scheduleViewNew1', 'scheduleView', {}],
  ['signReport', 'signReport', {}],
  ['sealCheckOut', 'sealCheckOut', { title: '印章外借' }],
  ['memorandum', 'memorandum', { title: '入口' }],
  ['applyForPublicOut', 'staffService', inWeb('EmpService/default.htm', { title: '入口' })],
  ['enterpriseEmailNew2', '_email', { emailType: null }],
  ['travelService', 'travelService', inWeb('OfficeSpace', { title: '入口' }), ['show', 'dismiss']],
  ['newPMIndex', 'newPMIndex', { data: expect.objectContaining({ engineeringPlan: true }) }, asked],
  ['checkRoomNew1', 'checkRoomList', {}, ['delay', 'resolve']],
  [
    'learn',
    web,
    inWeb('Learning', { title: '岚峰学院', fromScence: 'buttonCard' }),
    ['delay', 'dismiss', 'resolve'],
  ],
  [
    'Chengjian',
    web,
    inWeb('"logonName":"guchengyuan"', { title: '澄鉴', trackName: '澄鉴', isHideNormalBar: true }),
  ],
  ['invoice_bw', web, inWeb('displayName=guchengyuan', { title: '发票查验', trackName: '发票查验' })],
  ['products', web, inWeb('ProductLine', { title: '入口' })],
  ['BIManage', web, inWeb('BIReport', { title: '入口', trackName: 'BI管理系统' })],
  [
    'healthCare',
    web,
    inWeb('Examination', { title: '入口', trackName: '入口', nativeWebView: true, isHideNormalBar: true }),
    ['show', 'dismiss'],
  ],
  [
    'meituanIntegral1',
    web,
    inWeb('Welfare', { title: '入口', trackName: '入口', nativeWebView: true, isHideNormalBar: false }),
    asked,
  ],
  ['useSealEdit', 'useSealEdit', { title: '用章申请' }, asked],
  ['ProjectRecordList', 'projectRecordList', { title: '项目报备' }, asked],
  ['infoSharePlatform', 'OBInfoShare', inWeb('InfoShare', { title: '写字楼信息共享平台' }), asked],
  ['vacation', 'vacation', inWeb('LeaveChangeFrontPage', { title: '入口' }), asked],
  ['applyingLeaves', 'applyHoliday', inWeb('LeaveFrontPage', { title: '入口' }), asked],
  ['BusinessSchool', 'businessSchool', inWeb('BusinessSchool', { title: '商业学院' }), asked],
  ['supplyInvest', 'supplyInvestList', {}, asked],
  [
    'TravelVehicle',
    web,
    inWeb('TravelCar', { title: '差旅用车', trackName: '差旅用车', webView: true }),
    asked,
  ],
  ['capitalInfoChart', 'capitalInfoChart', { tabIndex: 0 }, ['show', 'resolve', 'dismiss']],
  ['marketingReportChart', 'marketingReportChart', {}, ['delay', ...asked]],
  ['marketingDailyReport', 'marketingDailyReport', {}, ['delay', ...asked]],
  ['paymentOrder', 'paymentOrder', { title: '扫描支付单', finance: true, infoMakeUp: true }, asked],
])('%s opens %s', async (key, sceneKey, params, expected = []) => {
  await asChief();
  tap(key);
  await expect.poll(opened).toEqual([sceneKey, params]);
  await expect.poll(() => statuses).toEqual(expected);
  expect(toasts).toEqual([]);
});

test.each([
  ['learn', ['delay', 'reject', 'dismiss', 'resolve']],
  ['newPMIndex', ['show', 'reject', 'dismiss', 'resolve']],
  ['capitalInfoChart', ['show', 'reject', 'resolve', 'dismiss']],
  ['paymentOrder', ['show', 'reject', 'dismiss', 'resolve']],
])('a second tap on %s while it is asked for opens no second page', async (key, expected) => {
  await asChief();
  tap(key);
  tap(key);
  await expect.poll(() => statuses).toEqual(expected);
  services.router.jumpPop();
  await expect.poll(() => globals.myActions.currentScene).toBe('_workPass');
});

test('an entry whose session ended while it was asked for opens after the next sign-in', async () => {
  await asChief();
  await failNext('PlanManageV2/DisplayStatusMobile/Get', { isHeld: true });
  tap('newPMIndex');
  await asChief();
  tap('newPMIndex');
  await expect.poll(() => globals.myActions.currentScene).toBe('newPMIndex');
});

test('every web page behind a key is there', async () => {
  const pages =
    'learn Chengjian invoice_bw projectManagement1 networkdisk products viewCreation BIManage ProcessList FineReport ' +
    'DavoZerovIvuvo FundManagement healthCare meituanIntegral1 TravelVehicle BusinessSchool infoSharePlatform';
  await asChief();
  const missing = [];
  for (const key of pages.split(' ')) {
    tap(key);
    await expect.poll(() => globals.myActions.currentScene).not.toBe('_workPass');
    if (!(await fetch(globals.myActions.currentParams.url)).ok) missing.push(key);
    services.router.jumpPop();
  }
  expect(missing).toEqual([]);
});

test.each([
  ['flowing', ['reject']],
  ['seniorWeekly', ['show', 'dismiss', 'reject']],
  ['housePreAcceptance', ['show', 'dismiss', 'reject']],
  ['logisticsIndex', ['show', 'dismiss', 'reject']],
  ['nothingKnown', ['reject']],
  ['constructor', ['reject']],
])('%s leads to no screen of this version', async (key, expected) => {
  await asChief();
  tap(key);
  await expect.poll(() => statuses).toEqual(expected);
  expect([toasts, globals.myActions.currentScene]).toEqual([[pleaseUpdate], '_workPass']);
});

test('the building inspection opens with its tables in place, and not when its code cannot be fetched', async () => {
  await asChief();
  const steps: string[] = [];
  const answer = (step: string) => (callback: (ok: boolean) => void) => {
    steps.push(step, globals.myActions.currentScene);
    callback(true);
  };
  const store = { openDatabase: answer('open'), createNoAcceptance_table: answer('create') };
  services.loadDeliveryCheckStore = vi.fn(async () => store).mockRejectedValueOnce(new Error('offline'));
  tap('checkRoomNew1');
  await expect.poll(() => toasts).toEqual(['页面加载失败，请检查网络后重试']);
  tap('checkRoomNew1');
  await expect.poll(() => globals.myActions.currentScene).toBe('checkRoomList');
  expect(steps).toEqual(['open', '_workPass', 'create', '_workPass']);
  services.loadDeliveryCheckStore = undefined;
});

test('who has no right is told so by the server once, and without a request from then on', async () => {
  await asTrainer();
  const refusals = ['show', 'dismiss', 'reject'];
  tap('crmHome');
  await expect.poll(() => statuses).toEqual(refusals);
  tap('crmHome');
  expect([statuses, toasts]).toEqual([
    [...refusals, 'reject'],
    [noAuthority, noAuthority],
  ]);
  expect(await serverLog('CustomerMgmt/CheckPermission')).toHaveLength(1);
  expect(globals.myActions.currentScene).toBe('_workPass');

  await asChief();
  tap('crmHome');
  await expect.poll(opened).toEqual(['crmHome', { title: '客户管理' }]);
  services.router.jumpPop();
  statuses.length = 0;
  tap('crmHome');
  expect([opened()[0], statuses]).toEqual(['crmHome', []]);
  expect(await serverLog('CustomerMgmt/CheckPermission')).toHaveLength(2);
});

test.each([
  [
    'useSealEdit',
    'SealNew/SealStampService/LogonValidate',
    { body: { state: false, message: '系统繁忙' } },
    tryAgain,
  ],
  ['crmHome', 'Capital/CustomerMgmt/CheckPermission', { body: { state: false } }, tryAgain],
  [
    'marketingReportChart',
    'SaleV2Reports/DailyMoblie/api/HasProviligesSalesBriefing',
    { body: { state: false, message: '系统繁忙' } },
    tryAgain,
  ],
  ['marketingDailyReport', 'SaleV2Reports/DailyMoblie/api/Permission', { kind: 'page' }, failed],
  ['marketingDailyReport', 'SaleV2Reports/DailyMoblie/api/Permission', { body: { code: 500 } }, tryAgain],
] as const)(
  '%s: a service out of order lets nobody in, and is asked again',
  async (key, path, fault, text) => {
    await asChief();
    for (const name of ['marketingReport', 'marketingDailyReport']) await storageUtil.removeKey(name);
    await failNext(path, fault);
    tap(key);
    await expect.poll(() => statuses.at(-1)).toBe('reject');
    expect([toasts, globals.myActions.currentScene]).toEqual([[text], '_workPass']);
    tap(key);
    await expect.poll(() => globals.myActions.currentScene).toBe(key);
  },
);

test('an empty reply about the sales daily is no refusal and is forgotten; a plain no stays', async () => {
  await asTrainer();
  await storageUtil.removeKey('marketingDailyReport');
  await failNext('SaleV2Reports/DailyMoblie/api/Permission', { kind: 'empty' });
  for (const requests of [1, 2, 2]) {
    statuses.length = 0;
    tap('marketingDailyReport');
    await expect.poll(() => statuses.at(-1)).toBe('reject');
    expect(await serverLog('DailyMoblie/api/Permission')).toHaveLength(requests);
  }
  expect(statuses).toEqual(['delay', 'reject']);
  expect(toasts).toEqual([failed, noAuthority, noAuthority]);
  await storageUtil.removeKey('marketingDailyReport');
});

test.each([
  ['useSealEdit', 'SealNew/SealStampService/LogonValidate', { body: { state: 5 } }, tryAgain, 'resolve'],
  ['useSealEdit', 'SealNew/SealStampService/LogonValidate', { kind: 'empty' }, failed, 'reject'],
  ['supplyInvest', 'SupplierV2/SupplierInspectForMobile/authority', { body: outOfOrder }, tryAgain, 'reject'],
  ['supplyInvest', 'SupplierV2/SupplierInspectForMobile/authority', { kind: 'empty' }, failed, 'reject'],
  [
    'supplyInvest',
    'SupplierV2/SupplierInspectForMobile/authority',
    { body: { state: 0, message: '没有权限' } },
    noAuthority,
    'reject',
  ],
  ['vacation', 'Attendence/OguUnit/GetLeaveRole', { status: 500 }, failed, 'reject'],
  [
    'staffHealth',
    'EmployeeHealth/GetPer',
    { body: { state: true, data: { isOpen: true } } },
    noAuthority,
    'reject',
  ],
  ['infoSharePlatform', '', { kind: 'page' }, failed, 'reject'],
  ['BusinessSchool', 'adminapi/getAccessToken', { body: { errcode: 80002 } }, '密钥错误', 'reject'],
  ['BusinessSchool', 'adminapi/getUser', { status: 500 }, '请求失败,请重试', 'reject'],
] as const)('%s: %s answers %o', async (key, path, fault, text, outcome) => {
  await asChief();
  await failNext(path, fault);
  tap(key);
  await expect.poll(() => statuses).toEqual(['show', 'dismiss', outcome]);
  expect([toasts, globals.myActions.currentScene]).toEqual([[text], '_workPass']);
});

test.each([
  ['crmHome', 'Capital/CustomerMgmt/CheckPermission', ['show', 'dismiss', 'reject']],
  ['newPMIndex', 'PlanManageV2/DisplayStatusMobile/Get', ['show', 'dismiss', 'reject']],
  ['healthCare', 'PhysicalExamination/GetFescoUrl', ['show', 'dismiss']],
  ['paymentOrder', 'Payment/MobileAuthorization/GetAuthorizationByUser', ['show', 'dismiss']],
  ['learn', 'account/login', ['delay', 'dismiss', 'reject']],
])('%s: an answer that comes after the user has gone opens nothing', async (key, path, expected) => {
  const goTo = (scene: string) => async () => services.router.jumpToPage(scene);
  for (const next of [asTrainer, goTo('login'), goTo('memorandum')]) {
    statuses.length = 0;
    await asChief();
    await failNext(path, { isHeld: true });
    tap(key);
    await next();
    const { currentScene } = globals.myActions;
    await letGo();
    await expect.poll(() => statuses).toEqual(expected);
    expect([globals.userInfo?.canVisitClientManageHome, globals.myActions.currentScene, toasts]).toEqual([
      undefined,
      currentScene,
      [],
    ]);
  }
});

test('the business school gets an account for a newcomer, and the missing department first', async () => {
  const calls = async () =>
    (await serverLog()).filter(({ hostKey }) => hostKey === 'BusinessShare').map(({ path }) => path);
  await start('fangweimin', 'lanfeng789');
  tap('BusinessSchool');
  await expect.poll(() => opened()[0]).toBe('businessSchool');
  const [token, user, link] = ['adminapi/getAccessToken', 'adminapi/getUser', 'openapi/getWebAppEnterUrl'];
  expect(await calls()).toEqual([
    token,
    user,
    'adminapi/checkDpt',
    'adminapi/addDpt',
    'adminapi/addUser',
    link,
  ]);
  await clearServerLog();
  await start('zhouyu', 'lanfeng123');
  tap('BusinessSchool');
  await expect.poll(() => opened()[0]).toBe('businessSchool');
  expect(await calls()).toEqual([token, user, 'adminapi/checkDpt', 'adminapi/addUser', link]);
});

test('a password with special characters reaches the pre-acceptance check whole', async () => {
  await asChief();
  const reply = vi.spyOn(services.requestUtils, 'get');
  globals.accountInfo = { userName: 'a b', password: 'p&q#+%41=' };
  tap('housePreAcceptance');
  await expect.poll(() => toasts).toEqual([noAuthority]);
  const query = new URL(reply.mock.lastCall![0].url).searchParams;
  expect([query.get('username'), query.get('userpwd')]).toEqual(['a b', 'p&q#+%41=']);
});

test('a mini program goes before the key of its item, once the phone lets it store', async () => {
  await asChief();
  const mayStore = vi.spyOn(host.Permissions, 'getPermissionStatusWithPop').mockResolvedValue('authorized');
  const program = { mpOptionsObject: { mpAppKey: 'app1' } };
  tap('crmHome', program);
  await expect.poll(() => launched.map(([id]) => id)).toEqual(['app1']);
  mayStore.mockResolvedValue('restricted');
  tap('crmHome', program);
  await expect.poll(() => toasts).toHaveLength(2);
  expect([toasts[1], launched.length, statuses]).toEqual(['请前往系统设置=>给app授权存储权限', 1, []]);
});

test('the leave program knows the user, but not by name while its check opens it', async () => {
  await asChief();
  const header = () => (launched.at(-1)![1] as any).query;
  tap('vacations');
  await expect.poll(() => launched).toHaveLength(1);
  expect(header()).toMatchObject({ username: 'guchengyuan', displayName: '' });
  tap('vacations');
  expect(header()).toMatchObject({ displayName: '顾承远', open_id: globals.userInfo?.open_id });
});

test('programs of others and modules of the phone get what they ask for', async () => {
  await asChief();
  const chatApp = vi.spyOn(host.ChatApp, 'launchMiniProgram').mockResolvedValue(undefined);
  const monitor = vi.spyOn(host.TRVideoMonitor, 'loginToVideo').mockReturnValue();
  tap('delvarineParty');
  await expect.poll(() => chatApp.mock.calls).toHaveLength(1);
  expect(chatApp.mock.lastCall).toEqual([
    { userName: 'lanfeng-party', miniProgramType: 0, path: 'pages/pfp/pfp' },
  ]);
  tap('videoMonitor');
  expect(monitor.mock.lastCall).toEqual([{ userId: globals.userInfo?.id, appKey: 'video-monitor' }]);
  tap('gravintEcology');
  const [id, { query }, hideTitle] = launched[0] as [string, any, boolean];
  expect([id, hideTitle]).toEqual(['ecology', false]);
  expect(query).toMatchObject({ username: 'guchengyuan', password: 'lanfeng-ceo', Authorization: '' });
});

test('what an item is decides before its key', async () => {
  await asChief();
  const other = vi.fn();
  for (const isOpen of [false, null, 0, '']) tap('memorandum', { isOpen });
  expect([toasts, globals.myActions.currentScene]).toEqual([Array(4).fill(pleaseUpdate), '_workPass']);

  const item = { type: 'view', name: '官网', event: `${hostAddress('TROfficeApi')}/a`, moduleUrl: '' };
  _GoToWork(item, undefined, other);
  expect(opened()).toEqual([
    web,
    { url: item.event, title: '官网', trackName: '官网', dataT: item, isPush: false },
  ]);
  expect(other).not.toHaveBeenCalled();
  _GoToWork({ name: '全部应用' }, undefined, other);
  expect(other).toHaveBeenCalledTimes(1);

  globals.vcData = { key: 'addressBookHome' };
  ButtonCom({ name: '备忘录', event: 'memorandum' });
  expect(opened()).toEqual(['_addressBookHome', { title: '通讯录' }]);
});

test('two links of the net disk differ, and each lets its user in', async () => {
  await asChief();
  const links = [];
  for (const name of ['网盘', '']) {
    tap('networkdisk', { name });
    await expect.poll(() => globals.myActions.currentScene).toBe(web);
    links.push(globals.myActions.currentParams);
    services.router.jumpPop();
    await expect.poll(() => globals.myActions.currentScene).toBe('_workPass');
  }
  expect(links.map(({ title }) => title)).toEqual(['网盘', '网盘']);
  expect(links[0].url).not.toBe(links[1].url);
  for (const { url } of links) expect(await (await fetch(url)).text()).toContain('顾承远，你好');
});
