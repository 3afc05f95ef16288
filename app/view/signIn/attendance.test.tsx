import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { SignInModal } from '@app/view/main/SignInModal';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, setServer } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { Text } from 'react-native';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { AbnormalReasonPopup } from './calendar/AbnormalReasonPopup';
import { type AttendanceDay, detailOf, isOpenFor, type PunchEntry, statusOf } from './calendar/days';
import { calendarScenes } from './calendar/scenes';
import { isComing, longTime } from './punch/clock';
import { punchScenes } from './punch/scenes';
import { punchLocationService } from './quickPunch';

const ok: PunchEntry = { isPunch: true, standardAddress: '岚峰大厦' };
const late: PunchEntry = { ...ok, isRegular: true };
const out: PunchEntry = { isPunch: true, isUnusual: true, unusualType: '公出' };

test.each<[string, PunchEntry, PunchEntry, unknown]>([
  ['nothing', {}, {}, ['未打卡', 'red', undefined]],
  ['in only', ok, {}, ['未签退', 'red', undefined]],
  ['in late only', late, {}, ['迟到', 'amber', 'red']],
  ['out only, elsewhere', {}, out, ['未签到', 'red', 'blue']],
  ['both in time', ok, ok, undefined],
  ['both wrong', out, late, ['公出', 'blue', 'amber']],
  ['early', ok, late, ['早退', 'amber', undefined]],
  ['elsewhere without a reason', { ...out, unusualType: '' }, ok, undefined],
])('a day with %s', (_, am, pm, expected) => {
  const day = { day: '2024-03-04', am, pm, isWorkDay: true } as AttendanceDay;
  const status = statusOf(day, '2024-03-05');
  expect(status && [status.text, status.tone, status.dot]).toEqual(expected);
  expect(statusOf(day, '2024-03-04')).toBeUndefined();
});

test('an explanation can be written in its month and on the first day of the next one', () => {
  const open = (day: string, today: string) => isOpenFor(day, today);
  expect([open('2024-02-29', '2024-03-01'), open('2024-02-29', '2024-03-02')]).toEqual([true, false]);
  expect([open('2023-12-29', '2024-01-01'), open('2024-01-02', '2024-01-30')]).toEqual([true, true]);
});

const ask = '请填写原因说明';

test.each<[string, PunchEntry, boolean, unknown[]]>([
  ['that is missing', {}, true, ['未签退', undefined, '未签退', ask, true]],
  ['that is missing, in a month that is over', {}, false, ['未签退', undefined, '未签退', '', false]],
  ['in time', { ...ok, punchTime: '18:02' }, true, ['岚峰大厦', '18:02', undefined, ask, true]],
  ['too early', { ...late, punchTime: '17:30' }, true, ['岚峰大厦', '17:30', '早退', ask, true]],
  [
    'elsewhere, with a reason that can be changed',
    { ...out, isValid: true, punchTime: '18:02', unusualDesc: '在杭州', descStatus: '2' },
    false,
    ['不在打卡范围内', '18:02', '公出', '在杭州', true],
  ],
  [
    'with a reason that stands',
    { ...late, unusualDesc: '接孩子', descStatus: '1' },
    true,
    ['岚峰大厦', undefined, '早退', '接孩子', false],
  ],
])('of clocking out %s the day tells', (_, half, isOpen, told) => {
  const { place, time, mark, explanation, canExplain } = detailOf(half, true, isOpen);
  expect([place, time, mark, explanation, canExplain]).toEqual(told);
});

test('people come from four in the morning to noon', () => {
  const at = (hour: number, minute: number) => new Date(2024, 2, 5, hour, minute);
  expect([at(3, 59), at(4, 0), at(11, 59), at(12, 0)].map(isComing)).toEqual([false, true, true, false]);
  expect(longTime(at(8, 5))).toBe('2024年03月5日 08:05');
});

/** Sets the server's clock to an hour of this day. */
const atHour = (hour: number) => {
  const now = dayjs();
  return setServer({ tokenLife: 200_000, clockOffset: now.hour(hour).minute(30).diff(now) });
};
const punches = async () => (await serverLog('Sign/Punch')).map(({ body }) => body.IsQuickPunch);

const home = { key: 'start', component: async () => () => <Text>首页</Text> };

beforeEach(() => {
  phoneControls.reset();
  // At the head office.
  phoneControls.position.answer({ latitude: 39.9087, longitude: 116.4605 });
});

test('clocking in by hand, then by itself on the way home', async () => {
  await atHour(8);
  await showScenes([home, ...punchScenes, ...calendarScenes]);
  globals.userInfo!.isBaidu = true;
  const answered = vi.fn();
  await punchLocationService.getLocation('punch', answered);
  expect([await punches(), answered.mock.calls]).toEqual([[], []]);

  globals.myActions.jump('signIn');
  await sees(/^北京市朝阳区/);
  const tip = page.getByRole('button', { name: '知道了' });
  await tip.click();
  await expect.element(tip).not.toBeInTheDocument();
  const button = page.getByRole('button', { name: '打卡', exact: true });
  await failNext('Sign/Punch', { status: 500 });
  await button.click();
  await sees('打卡失败，请稍后重试');
  await button.click();
  await sees('打卡成功');
  await sees('考勤统计');
  const [, { body }] = await serverLog('Sign/Punch');
  expect(body).toEqual({
    Address: expect.stringMatching(/^北京市朝阳区/),
    Lat: 39.9087,
    Lng: 116.4605,
    IsUnusual: false,
    UnusualType: '',
    UnusualDesc: '',
    IsQuickPunch: false,
    MapType: 0,
  });
  await atHour(18);
  await punchLocationService.getLocation('punch', answered);
  expect(answered.mock.calls[0][0]).toMatchObject({ isRedirect: true, punchType: 1 });
  expect(await punches()).toEqual([false, false, true]);

  await failNext('Sign/IsInRangeNew', {
    body: { state: true, data: { isHaveUnit: false, isInRange: false } },
  });
  await showScenes(punchScenes);
  await sees('未加入打卡管理单元');
  expect(page.getByText('不在打卡范围内').query()).toBeNull();
  expect(tip.query()).toBeNull();
});

test('another city is reported, once', async () => {
  await showScenes([home]);
  await clearServerLog();
  const { storageUtil } = globals;
  await storageUtil.setKeyValue('locationPermission', false);
  const reported = async () => (await serverLog('UrbanChange')).map(({ query }) => query.cityName);
  for (const [city, latitude, longitude] of [
    ['北京', 39.9087, 116.4605],
    ['上海', 31.2304, 121.4737],
    ['上海', 31.2304, 121.4737],
  ] as const) {
    phoneControls.position.answer({ latitude, longitude });
    globals.userInfo!.isBaidu = true;
    const answered = vi.fn();
    await punchLocationService.getLocation('requestData', answered);
    expect(answered.mock.calls).toEqual([[city]]);
    await expect.poll(() => storageUtil.getValue('Global_City')).toBe(city);
  }
  await expect.poll(reported).toEqual(['上海']);
});

test('a spoken command clocks in once, as soon as the address is known', async () => {
  await showScenes([home, ...punchScenes]);
  await clearServerLog();
  await failNext('Sign/Punch', {
    body: { state: true, data: { isRedirect: false, msg: '您今天已打上班卡' } },
  });
  globals.vcData = { key: 'signIn', assistantParam: { data: { signIn: true } } };
  jumpToPage('signIn');
  await sees('您今天已打上班卡');
  await press('确定');
  await expect.element(page.getByText('您今天已打上班卡')).not.toBeInTheDocument();
  const [{ body }, ...others] = await serverLog('Sign/Punch');
  expect(others).toEqual([]);
  expect(body).toMatchObject({ Address: expect.stringMatching(/^北京市/), IsQuickPunch: false });
});

test('a punch elsewhere asks why, and the calendar shows it', async () => {
  await atHour(18);
  await clearServerLog();
  phoneControls.position.answer({ latitude: 39.95, longitude: 116.4605 });
  await showScenes([...punchScenes, ...calendarScenes]);
  globals.userInfo!.isBaidu = true;
  await sees('不在打卡范围内');
  await page.getByRole('button', { name: '打卡', exact: true }).click();
  await press('出差');
  await page.getByPlaceholder('请输入详细说明').fill('项目验收');
  await failNext('Sign/Punch', { body: { state: true, data: { isRedirect: false, msg: '打卡系统结算中' } } });
  await press('确定');
  await sees('打卡系统结算中');
  await press('确定');
  await expect.element(page.getByText('打卡系统结算中')).not.toBeInTheDocument();
  await press('确定');
  await expect.poll(() => globals.myActions.currentScene).toBe('myAttendance');
  const [, , { body }] = await serverLog('Sign/Punch');
  expect(body).toEqual({
    Address: expect.stringMatching(/^北京市/),
    Lat: 39.95,
    Lng: 116.4605,
    IsUnusual: true,
    UnusualType: '出差',
    UnusualDesc: '项目验收',
    MapType: 0,
  });
  globals.myActions.pop();
  expect(globals.myActions.currentScene).toBe('signIn');

  // Whoever has gone on to the calendar sees a late one there, too.
  const data = { address: '北京市', latitude: 39.95, longitude: 116.4605 };
  globals.myActions.jump('abnormalSign', { data });
  await failNext('Sign/Punch', { isHeld: true, body: { state: true, data: { isRedirect: true } } });
  await press('确定');
  globals.myActions.pop();
  await clearServerLog();
  await press('我的考勤');
  const months = async () => (await serverLog('Sign/GetResultByMonth')).length;
  await expect.poll(months).toBe(1);
  await letGo();
  await expect.poll(months).toBe(2);
});

const endings = [
  ['a refusal', { state: false, message: '[NotInRange]当前位置不在打卡范围内' }, '当前位置不在打卡范围内'],
  ['one not recorded', { state: true, data: { isRedirect: false, msg: '打卡系统结算中' } }, '打卡系统结算中'],
  ['one recorded', { state: true, data: { isRedirect: true } }, '打卡成功'],
] as const;

test.each(endings)(
  'who leaves while the punch is on its way hears how it ended, and stays there: %s',
  async (_, body, text) => {
    await showScenes([home, ...punchScenes]);
    globals.myActions.jump('signIn');
    await sees(/^北京市朝阳区/);
    await clearServerLog();
    await failNext('Sign/Punch', { isHeld: true, body });
    await page.getByRole('button', { name: '打卡', exact: true }).click();
    await expect.poll(punches).toHaveLength(1);
    globals.myActions.pop();
    await expect.element(page.getByText('打卡设置')).not.toBeInTheDocument();
    await letGo();
    await sees(text);
    expect(globals.myActions.currentScene).toBe('start');
  },
);

test.each(endings)('so does who goes on to another page: %s', async (_, body, text) => {
  await showScenes([...punchScenes, ...calendarScenes]);
  globals.myActions.replace('signIn');
  await sees(/^北京市朝阳区/);
  await failNext('Sign/Punch', { isHeld: true, body });
  await page.getByRole('button', { name: '打卡', exact: true }).click();
  await clearServerLog();
  await page.getByText('我的考勤').click();
  const months = async () => (await serverLog('Sign/GetResultByMonth')).length;
  await expect.poll(months).toBe(1);
  await letGo();
  await sees(text);
  expect(globals.myActions.currentScene).toBe('myAttendance');
  // With the new punch.
  await expect.poll(months).toBe(text === '打卡成功' ? 2 : 1);
});

test('an address that was found stays when the next one is not', async () => {
  await showScenes([...punchScenes, ...calendarScenes]);
  await clearServerLog();
  globals.userInfo!.isBaidu = false;
  globals.myActions.replace('signIn');
  await sees(/^北京市朝阳区/);
  await failNext('mapservice/geocoder', { body: { success: false } });
  phoneControls.position.answer({ latitude: 39.9088, longitude: 116.4606 });
  await expect.poll(async () => (await serverLog('mapservice/geocoder')).at(-1)?.query.lat).toBe('39.9088');
  await page.getByRole('button', { name: '打卡', exact: true }).click();
  await expect
    .poll(async () => (await serverLog('Sign/Punch')).at(-1)?.body)
    .toMatchObject({ Address: expect.stringMatching(/^北京市朝阳区/), Lat: 39.9088, MapType: 1 });
});

test('who has not let the phone be located hears that, and nothing is sent', async () => {
  phoneControls.permissions.location.answer('denied');
  await showScenes([...punchScenes, ...calendarScenes]);
  await clearServerLog();
  await page.getByRole('button', { name: '打卡', exact: true }).click();
  await sees('请开启定位权限');
  expect(await punches()).toEqual([]);
});

test('a morning’s punch that is replaced elsewhere goes with its reason', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 5, 9, 30) });
  onTestFinished(() => void vi.useRealTimers());
  phoneControls.position.answer({ latitude: 39.95123456789012, longitude: 116.4605 });
  await showScenes([...punchScenes, ...calendarScenes]);
  globals.userInfo!.isBaidu = false;
  await clearServerLog();
  const answer = (punchTime: string) => {
    const data = [{ day: '2024-03-05', am: { ...ok, code: 'A1', punchTime } }];
    return failNext('Sign/GetResultByMonth', { body: { state: true, data } });
  };
  await answer('08:52');
  globals.myActions.jump('myAttendance', {});
  await sees('08:52');
  await press('更新打卡');
  await sees(/^当前地址不在打卡范围内/);
  await press('其他');
  await page.getByPlaceholder('请输入详细说明').fill('早会改在工地');
  await failNext('Sign/UpdatePunch', { body: { state: true } });
  await answer('09:30');
  await press('确定');
  await sees('更新成功');
  await sees('09:30');
  const [{ body }] = await serverLog('Sign/UpdatePunch');
  expect(body).toEqual({
    Address: expect.stringMatching(/^北京市/),
    Lat: 39.951234567,
    Lng: 116.4605,
    IsUnusual: true,
    UnusualType: '其他',
    UnusualDesc: '早会改在工地',
    IsQuickPunch: false,
    MapType: 1,
    code: 'A1',
  });
});

test('a month that cannot be loaded shows its plain days, and no other month’s', async () => {
  await showScenes([...punchScenes, ...calendarScenes]);
  globals.myActions.jump('myAttendance', { jumpType: 'abnormalPunchCard' });
  await expect
    .element(page.getByRole('button', { name: /未签到|未签退|迟到|早退|公出/ }).first())
    .toBeVisible();
  await failNext('Sign/GetResultByMonth', { body: { state: false, message: '考勤系统维护中' } });
  await page.getByRole('button', { name: '上个月' }).last().click();
  await sees('考勤系统维护中');
  await expect.element(page.getByRole('button', { name: /^\d+月1日$/ }).last()).toBeVisible();
  expect(page.getByText(/未签到|未签退|迟到|早退|公出/).query()).toBeNull();
  await press('刷新');
  await expect.element(page.getByText(/未签到|未签退|迟到|早退|公出/).first()).toBeVisible();
});

test('a reason that did not reach the server is there for the next try', async () => {
  const popup = createRef<AbnormalReasonPopup>();
  const refresh = vi.fn();
  const component = async () => () => <AbnormalReasonPopup ref={popup} refresh={refresh} />;
  await showScenes([{ key: 'start', component }]);
  await expect.poll(() => popup.current).toBeTruthy();
  const explain = (day: string) => popup.current!.open(day, {}, false);
  const text = page.getByPlaceholder('请输入详细说明');

  explain('2024-03-04');
  await press('出差');
  await text.fill('在杭州验收');
  await failNext('Sign/UpdateUnusual', { status: 500 });
  await press('确定');
  await sees('请求失败，请稍后重试');
  explain('2024-03-05');
  await expect.element(text).toHaveValue('');
  explain('2024-03-04');
  await expect.element(text).toHaveValue('在杭州验收');
  await failNext('Sign/UpdateUnusual', { body: { state: true } });
  await press('确定');
  await expect.poll(() => refresh.mock.calls.length).toBe(1);
  explain('2024-03-04');
  await expect.element(text).toHaveValue('');
});

test('a day is explained: with a reason, though without words, and the day shows it', async () => {
  // In the middle of a month, whenever this runs.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 20, 10) });
  onTestFinished(() => void vi.useRealTimers());
  await showScenes([...punchScenes, ...calendarScenes]);
  const am = { ...late, code: 'A1', punchAddress: '望湖街' };
  const answer = (changed: PunchEntry) =>
    failNext('Sign/GetResultByMonth', {
      body: { state: true, data: [{ day: '2024-03-05', am: { ...am, ...changed }, pm: ok }] },
    });
  await answer({});
  globals.myActions.jump('myAttendance', {});
  await page
    .getByRole('button', { name: /^3月5日.*迟到/ })
    .first()
    .click();
  await press('请填写原因说明');
  await press('确定');
  await sees('请选择异常原因!');
  await press('公出');
  await answer({ unusualType: '公出', unusualDesc: '无' });
  await press('确定');
  await expect.element(page.getByRole('button', { name: /^3月5日.*公出/ }).first()).toBeVisible();
  const [{ body }] = (await serverLog('Sign/UpdateUnusual')).slice(-1);
  expect(body).toEqual({
    Code: 'A1',
    PunchDate: '2024-03-05',
    PunchType: 0,
    UnusualType: '公出',
    UnusualDesc: '无',
  });
});

test('who comes back to the calendar on another day sees that one', async () => {
  await clearServerLog();
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 1, 29, 9) });
  onTestFinished(() => void vi.useRealTimers());
  await showScenes([...punchScenes, ...calendarScenes]);
  const data = [{ day: '2024-02-29', am: { ...ok, code: 'A1', punchTime: '08:52' } }];
  await failNext('Sign/GetResultByMonth', { body: { state: true, data } });
  globals.myActions.jump('myAttendance', {});
  await sees('更新打卡');
  phoneControls.setAppState('background');
  vi.setSystemTime(new Date(2024, 2, 1, 9));
  phoneControls.setAppState('active');
  await expect.element(page.getByText('2024 年 3 月')).toBeVisible();
  await expect.element(page.getByText('更新打卡')).not.toBeInTheDocument();
  await expect.poll(async () => (await serverLog('Sign/GetResultByMonth')).length).toBe(2);
  phoneControls.setAppState();
});

test('an explanation goes back with the date as the server wrote it', async () => {
  await showScenes([...punchScenes, ...calendarScenes]);
  const pm = { ...late, unusualType: '其他', unusualDesc: '堵车', descStatus: '2', code: 'P1' };
  const day = '2024/3/5 0:00:00';
  await failNext('Sign/GetResultByMonth', { body: { state: true, data: [{ day, am: ok, pm }] } });
  globals.myActions.jump('myAttendance', { pdate: '2024-03-05' });
  await press('堵车');
  await press('公出');
  await press('确定');
  await expect
    .poll(async () => (await serverLog('Sign/UpdateUnusual')).at(-1)?.body)
    .toEqual({ Code: 'P1', PunchDate: day, PunchType: 1, UnusualType: '公出', UnusualDesc: '堵车' });
});

test('the banner says which punch it was, and when', async () => {
  const onCallback = vi.fn();
  await showScenes([
    {
      key: 'start',
      component: async () => () => (
        <>
          <Text>首页</Text>
          <SignInModal isShow punchTime="2024-03-05 08:52:10" punchType={0} onCallback={onCallback} />
        </>
      ),
    },
  ]);
  await sees('上班极速打卡成功');
  await sees('08:52');
  await press('我知道了');
  expect(onCallback).toHaveBeenCalled();
  eventBus.removeAllListeners('punchCard');
});
