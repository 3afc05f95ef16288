import { BookMeetingApi } from '@app/services/api/BookMeetingApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { roomsScenes } from './scenes';

const pressButton = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);

const form = async () => () => null;
const forms = ['newMeetingEdit', 'newMeetingEditPro', 'newMeetingDetail', 'eMeetingDetail'].map((key) => ({
  key,
  title: '',
  moduleName: 'bookMeeting',
  component: form,
}));

/** Nobody else has booked a room on a Saturday. */
const saturday = dayjs().add(1, 'day').day(6);
const on = (time: string) => `${saturday.format('YYYY-MM-DD')} ${time}:00`;
const book = (from: string, to: string, subject = '版本复盘') =>
  ask<string>({
    by: 'post',
    url: BookMeetingApi.submitData,
    body: { subject, startTime: on(from), endTime: on(to), meetingRoomLocationCode: 'R1203' },
  });

beforeEach(async () => {
  await showScenes([...roomsScenes, ...forms]);
  await sees('1203 会议室');
});

test('a room is found, its free time chosen, and the form opened with it', async () => {
  await press('后一天');
  await sees('12人 | 滨江中心 12层东侧');
  await sees('无线投屏 | 电话会议');
  await page.getByText('位置图').first().click();
  await expect.poll(() => queries('Sealnew/RoomPlan')).toEqual([{ code: expect.stringMatching(/^R/) }]);
  phoneControls.pressBack();
  await press('1203 会议室');
  await pressButton(saturday.format('M月D日'));
  await press('创建（开始时间~结束时间）');
  await sees('请选择时间');
  await pressButton(/^09:00 空闲/);
  await pressButton(/^10:30 空闲/);
  await press('创建（09:00~11:00）');
  await expect.poll(() => globals.myActions.currentScene).toBe('newMeetingEdit');
  const { dateNow, ...params } = globals.myActions.currentParams;
  expect(dayjs(dateNow).isSame(saturday, 'day')).toBe(true);
  expect(params).toMatchObject({
    meetingRoomCode: 'R1203',
    meetRoomName: '1203 会议室',
    startTime: '09:00',
    endTime: '11:00',
    orgCode: '10',
    weekday: '周六 ',
  });

  // The form books it, and shows the day again.
  await book('09:00', '11:00');
  await expect(book('10:30', '12:00')).rejects.toThrow('该时段已被他人预订，请重新选择');
  globals.myActions.pop();
  params.setDateLate(dateNow);
  await expect.element(page.getByLabelText('09:00 我的预订 版本复盘')).toBeVisible();
  // What is taken by now is no longer offered.
  await press('创建（开始时间~结束时间）');
  await sees('请选择时间');
  expect(globals.myActions.currentScene).toBe('bookMeetingDetail');
  await pressButton(/^08:30 空闲/);
  await pressButton(/^11:00 空闲/);
  await sees('选择连续时间段');
  await sees('创建（08:30~09:00）');
});

test('rooms of one day never stand under another; a failed load is tried again', async () => {
  await failNext('Sealnew/OrdinaryMeetingService/GetMeetingRoomList', { status: 500 });
  await press('后一天');
  await sees('网络开小差了，请稍后重试');
  await expect.element(page.getByText('1203 会议室')).not.toBeInTheDocument();
  await press('刷新');
  await sees('1203 会议室');
});

test('without the reception rooms there are still the others', async () => {
  const path = 'Sealnew/OrdinaryMeetingService/GetMeetingRoomListSpecial';
  await failNext(path, { status: 500 });
  await press('后一天');
  await sees('请求数据失败');
  await sees('1203 会议室');
  await failNext(path, { body: { state: false, message: '无权限' } });
  await press('后一天');
  await sees('1203 会议室');
  await press('后一天');
  await sees('1208 贵宾接待室');
  const asked = (await serverLog(path)).at(-1)!;
  const day = dayjs().add(3, 'day');
  expect({ ...asked.query, ...asked.body }.AapplyDate).toBe(day.format('YYYY-MM-DD'));
  // They have a form of their own.
  await press('1208 贵宾接待室');
  await pressButton(/^17:30 空闲/);
  await press('创建（17:30~18:00）');
  expect(globals.myActions.currentScene).toBe('newMeetingEditPro');
  expect(globals.myActions.currentParams).toMatchObject({
    meetRoomName: '1208 贵宾接待室',
    startTime: '17:30',
    endTime: '18:00',
    dateNow: day.startOf('day').toDate(),
  });
});

test('another unit shows its rooms and is remembered', async () => {
  await pressButton('单位：职能中心');
  await press('华东区域公司');
  await press('苏州公司');
  await sees('金鸡湖会议室');
  await press('筛选');
  await expect.element(page.getByRole('button', { name: '苏州公司', pressed: true })).toBeVisible();
});

test('as long as there are no units, whatever asks for rooms asks for them again', async () => {
  await globals.storageUtil.removeKey('meetingOrgData');
  await failNext('Sealnew/OrdinaryMeetingService/GetMeetingOrgList', {
    body: { state: true, data: { dataColl: null } },
  });
  await showScenes(roomsScenes);
  await pressButton(/^单位：$/);
  await sees('请等待组织加载完毕再进行选择!');
  // It would hand back a filter without a unit.
  await press('筛选');
  expect(globals.myActions.currentScene).toBe('meeting');
  await press('后一天');
  await sees('1203 会议室');
  await pressButton('单位：职能中心');
  await sees('华东区域公司');
});

test('a filter asks for fitting rooms, is kept as a combination and restored', async () => {
  await press('筛选');
  await pressButton('开始时间 08:00');
  await press('9时');
  await press('下一步');
  await press('12时');
  await press('确定');
  for (const choice of ['1小时', '10-30人', '投影仪', '添加为常用组合']) await press(choice);
  await press('确定');
  await sees('请输入组合名称');
  await page.getByPlaceholder('请输入组合名称').fill('周会');
  // Ends the input: the buttons had given way to the keyboard.
  await userEvent.keyboard('{Enter}');
  await clearServerLog();
  await press('确定');
  await expect.poll(() => globals.myActions.currentScene).toBe('meeting');
  await expect.element(page.getByText('1203 会议室')).not.toBeInTheDocument();
  await sees('1201 会议室');
  const today = dayjs().format('YYYY-MM-DD');
  expect(await queries('GetMeetingRoomList')).toEqual([
    {
      orgcode: '10',
      startTime: `${today} 09:00`,
      endTime: `${today} 12:00`,
      timelength: '1',
      userNumber: '10-30',
      equipment: '1',
    },
  ]);

  await press('筛选');
  const combination = page.getByRole('checkbox', { name: '周会' });
  const isPressed = (name: string) =>
    page.getByRole('button', { name, exact: true, pressed: true }).query() !== null;
  await expect.element(combination).toBeChecked();
  expect(['1小时', '2小时', '10-30人', '投影仪', '白板'].map(isPressed)).toEqual([
    true,
    false,
    true,
    true,
    false,
  ]);
  await combination.click();
  await expect.poll(() => ['1小时', '10-30人', '投影仪'].map(isPressed)).toEqual([false, false, false]);
});

test('rooms and own bookings follow what is booked and cancelled, and say why there are none', async () => {
  for (let day = dayjs(); !day.isSame(saturday, 'day'); day = day.add(1, 'day')) await press('后一天');
  const taken = page.getByRole('img', { name: /至14:00，15:00至18:00$/ });
  const free = page.getByRole('img', { name: /至18:00$/ });
  await expect.element(free.first()).toBeVisible();
  const code = await book('14:00', '15:00', '临时讨论');
  eventBus.emit('refreshMeetingData');
  await expect.element(taken).toBeVisible();
  await press('我的预订');
  await sees('接口联调沟通会');
  await sees(`${saturday.format('M月D日')} 星期六 14:00～15:00`);
  await press('临时讨论');
  expect(globals.myActions.currentScene).toBe('newMeetingDetail');
  expect(globals.myActions.currentParams).toMatchObject({ title: '预定详情', info: { id: code } });
  globals.myActions.pop();
  await press('移动办公项目交流');
  expect(globals.myActions.currentScene).toBe('eMeetingDetail');
  globals.myActions.pop();

  await ask({ url: BookMeetingApi.cancelMeeting, body: { code, isAppUse: 'true' } });
  eventBus.emit('refreshMeetingData');
  await expect.element(page.getByText('临时讨论')).not.toBeInTheDocument();
  await sees('已加载全部数据');
  await failNext('Sealnew/OrdinaryMeetingService/GetMyMeetingList', { body: { state: false } });
  eventBus.emit('refreshMeetingData');
  await sees('请求失败,请重试');
  await press('刷新');
  await sees('接口联调沟通会');
  globals.myActions.pop();
  await expect.element(free.first()).toBeVisible();
  await expect.element(taken).not.toBeInTheDocument();
});
