import { problemOf } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { login } from '@app/services/strings/login';
import { weekdayName } from '@app/services/tools/days';
import { phoneControls } from '@phone/controls';
import { rooms } from '@server/bookMeeting/rooms';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { _returnTimeRange, bookedTime, fullTime } from './meeting/booking';
import { bookingRows } from './meeting/bookingRows';
import {
  type ReceptionBooking,
  receptionBody,
  receptionValues,
  type SupplyItem,
} from './reception/reception';
import { formsScenes } from './scenes';

const person = { name: '周宇', code: '10014' };
const whole = {
  meetingName: '例会',
  meetingEmcee: person,
  meetingService: person,
  attendee: [person],
  meetingContent: '进度',
  iskeepSecret: false,
};

test.each([
  [{}, undefined],
  [{ meetingName: '  ' }, '请将会议名称填写完整'],
  [{ meetingEmcee: { name: '周', code: '' } }, '请检查主持人是否校验或选择正确'],
  [{ attendee: [] }, '请选择参会人员'],
  [{ iskeepSecret: undefined }, '请选择是否涉密'],
])('a booking with %o: %s', (changed, problem) =>
  expect(problemOf(bookingRows('', '', vi.fn()), { ...whole, ...changed })).toBe(problem),
);

test('times within a day and over several', () => {
  expect(_returnTimeRange('2020-05-12 09:00', '2020-05-12 10:00')).toEqual({
    weekday: '周二 ',
    text: '5月12日 09:00~10:00',
  });
  expect(_returnTimeRange('2020-05-12 09:00', '2020-05-13 10:00').text).toBe('5月12日 09:00~5月13日 10:00');
  expect(bookedTime('周二 ', '2024-3-5', '09:00', '10:30')).toBe('周二  2024-3-5 09:00~10:30');
  expect(bookedTime('', '2024-3-5', '2024-03-05 09:00', '2024-03-06 10:00')).toBe(
    '3月5日 09:00~3月6日 10:00',
  );
  expect([fullTime('2024-3-5', '09:00'), fullTime('x', '2024-03-05 09:00')]).toEqual([
    '2024-3-5 09:00:00',
    '2024-03-05 09:00:00',
  ]);
});

test('equipment is sent in the order of the list, and as it was while the list is not there', () => {
  const booking = { meetingSupplySpecialCodes: '7,3' } as ReceptionBooking;
  const supply = [
    { typeCode: '2', value: '7' },
    { typeCode: '1', value: '3' },
  ] as SupplyItem[];
  const sent = (list: SupplyItem[]) =>
    receptionBody(receptionValues(booking), {} as never, list).meetingSupplySpecialCodes;
  expect([sent(supply), sent([])]).toEqual(['3,7', '7,3']);
});

const setDateLate = vi.fn();
// Of the next week, so that no sample booking stands in the way.
const dateNow = dayjs().add(9, 'day').toDate();
const slot = {
  meetingRoomCode: rooms[0].code,
  meetRoomName: rooms[0].name,
  startTime: '12:00',
  endTime: '12:30',
  orgCode: '10',
  dateNow,
  setDateLate,
};

const scenes = [{ key: 'meeting', component: async () => () => <Text>会议室列表</Text> }, ...formsScenes];

beforeEach(async () => {
  await clearServerLog();
  await showScenes(scenes);
});

test('a room is booked, the second one for the same hour is told, and the booking is cancelled', async () => {
  const start = async (times = {}) => {
    await showScenes(scenes);
    vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) =>
      callback([
        { id: '10015', displayName: '林书瑶' },
        { id: '10017', displayName: '贺兰' },
      ] as never),
    );
    globals.myActions.jump('newMeetingEdit', { ...slot, ...times });
  };
  const fill = async () => {
    await page.getByPlaceholder('请填写会议名称').last().fill('版本评审');
    await page.getByLabelText('主持人', { exact: true }).last().fill('梁思');
    await press('预订');
    await sees('请检查主持人是否校验或选择正确');
    await page.getByLabelText('主持人', { exact: true }).last().click();
    await press('梁思敏');
    await press(/选择参会人员/);
    await page.getByPlaceholder('请输入会议内容').last().fill('需求');
    await press('不涉密');
  };
  const lose = async () => {
    await failNext('Sealnew/Meeting/GetMeetingService', { kind: 'lost' });
    await press('预订');
    await sees('提交失败,请重试');
  };
  await start({ startTime: '15:00', endTime: '15:30' });
  await fill();
  await lose();
  // The phone ends the app meanwhile: the next booking is another one.
  await start();
  await expect
    .poll(() => globals.storageUtil.getPersonalValue('roomBookingForm').catch(() => 'gone'))
    .toBe('gone');
  await expect.element(page.getByPlaceholder('请输入会议内容').last()).toHaveValue('');
  await clearServerLog();
  const calendar = vi.fn();
  const { remove } = eventBus.addListener('_onFetchMySchedule', calendar);
  await fill();
  await lose();
  await press('预订');
  await sees('取消会议');
  // When it was booked, and when the form was left whose answer was lost.
  await expect.poll(() => calendar.mock.calls.length).toBe(2);
  expect(setDateLate).toHaveBeenCalledWith(dateNow);
  const [{ body }, again] = await serverLog('Sealnew/Meeting/GetMeetingService');
  expect(again.body).toEqual({ ...body, id: expect.stringMatching(/^M-/) });
  const day = dayjs(dateNow).format('YYYY-M-D');
  expect(body).toEqual({
    subject: '版本评审',
    startTime: `${day} 12:00:00`,
    endTime: `${day} 12:30:00`,
    meetingRoomLocationCode: rooms[0].code,
    meetingRoomLocation: rooms[0].name,
    moderatorID: '10020',
    serverCode: '10014',
    meetingMenCodeList: '10015;10017',
    meetingTopic: '需求',
    iskeepSecret: false,
    contactPersonID: '10014',
    contactPersonPhoneCode: '19900001014',
    meetingSupplyTypesList: '',
    supplyRemark: '',
    meetingsRemindWayList: '1;2',
    meetingCompanyCode: '10',
    nCCompanyCode: '1',
    costCenterCode: '1',
  });
  for (const known of [`${day} 12:00~12:30`, '版本评审', '梁思敏', '林书瑶', '贺兰', '需求', '19900001014'])
    await sees(known);

  await press('编辑会议');
  await page.getByPlaceholder('请填写会议名称').last().fill('版本终审');
  await press('修改');
  await sees('版本终审');
  // Now as the server tells it.
  await sees(`${weekdayName(day)} ${dayjs(dateNow).format('M月D日')} 12:00~12:30`);
  for (const known of ['梁思敏', '林书瑶', '贺兰', '需求', '19900001014']) await sees(known);
  const changed = (await serverLog('Sealnew/Meeting/GetMeetingService')).at(-1)!.body;
  expect(changed).toEqual({ ...again.body, subject: '版本终审', meetingCompanyCode: undefined });
  calendar.mockClear();

  globals.myActions.jump('newMeetingEdit', slot);
  await expect.element(page.getByPlaceholder('请填写会议名称').last()).toHaveValue('');
  await fill();
  const roomsChange = vi.fn();
  const heard = eventBus.addListener('refreshMeetingData', roomsChange);
  await press('预订');
  await sees(/已被他人预订/);
  // The room's day shows who was faster, and the form for another time begins with what was entered.
  expect(roomsChange).toHaveBeenCalledOnce();
  heard.remove();
  globals.myActions.pop();
  await expect.element(page.getByPlaceholder('请填写会议名称')).not.toBeInTheDocument();
  globals.myActions.jump('newMeetingEdit', { ...slot, startTime: '13:00', endTime: '13:30' });
  await expect.element(page.getByPlaceholder('请填写会议名称')).toHaveValue('版本评审');
  globals.myActions.pop();
  await expect.element(page.getByPlaceholder('请填写会议名称')).not.toBeInTheDocument();
  phoneControls.setOnline(false);
  await press('取消会议');
  await press('确定');
  await sees(login.noNetwork);
  phoneControls.setOnline(true);
  await failNext('Sealnew/Meeting/DeleteMeetingService', { body: { code: 500, msg: '系统繁忙' } });
  await press('取消会议');
  await press('确定');
  await sees('系统繁忙');
  await press('取消会议');
  await press('确定');
  await sees('会议室列表');
  const cancelled = await serverLog('Sealnew/Meeting/DeleteMeetingService');
  expect(cancelled.at(-1)!.query).toEqual({ code: again.body.id, isAppUse: 'true' });
  // For each answer: it may be cancelled although the server says no.
  expect(calendar).toHaveBeenCalledTimes(2);
  remove();
});

test('all who take part', async () => {
  const data = Array.from({ length: 12 }, (_, at) => ({ code: `${at}`, name: `员工${at}` }));
  globals.myActions.jump('displayAllParticipant', { data });
  await sees('员工11');
});

test('a reception keeps its equipment when only the reason changes', async () => {
  globals.myActions.jump('newMeetingEditPro', slot);
  await press('预订');
  await sees('请填写来访单位！');
  for (const [hint, text] of [
    ['请填写来访单位', '市规划院'],
    ['请填写参会领导', '顾承远'],
    ['请填写来访事由', '参观'],
    ['请填写大致安排', '座谈'],
    ['请填写参会人数', '8'],
    ['请填写特殊要求', '手语翻译'],
  ])
    await page.getByPlaceholder(hint).fill(text);
  await press('茶水');
  await press('鲜花');
  await page.getByRole('switch', { name: '用餐' }).click();
  await press('预订');
  await sees('请填写用餐人数！');
  const diners = page.getByLabelText('用餐人数');
  await diners.fill('6');
  await diners.fill('6a');
  await expect.element(diners).toHaveValue('6');
  await press('圆桌');
  // Without a meal nothing of it is kept.
  await page.getByRole('switch', { name: '用餐' }).click();
  await press('预订');
  await sees('茶水 | 鲜花');
  await press('编辑会议');
  await failNext('SealNew/OrdinaryMeetingService/GetMeetingSupply', { status: 500 });
  await page.getByPlaceholder('请填写来访事由').last().fill('签约');
  await press('修改');
  await sees('签约');
  const sent = (await serverLog('SealNew/OrdinaryMeetingService/ReserveMeetingSpecial')).map(
    ({ body }) => body,
  );
  expect(sent[0]).toEqual({
    creatorCode: '10014',
    meetingRoomCode: rooms[0].code,
    meetingRoomName: rooms[0].name,
    meetingDate: dayjs(dateNow).format('YYYY-MM-DD'),
    startTime: '12:00',
    endTime: '12:30',
    visitingUnit: '市规划院',
    leaders: '顾承远',
    visitingReason: '参观',
    arrange: '座谈',
    meetingNumber: '8',
    specialRequire: '手语翻译',
    contact: '10014',
    dinerNumber: '',
    meetingSupplySpecialCodes: '1,3',
    bookPeople: '周宇',
    bookPeoplePhone: '+8619900001014',
    isDiner: false,
    isEnterTainment: false,
  });
  expect(sent[1]).toEqual({ ...sent[0], visitingReason: '签约', meetingCode: expect.any(String) });

  await press('返回会议室列表');
  await expect.poll(() => globals.myActions.currentScene).toBe('meeting');
  // A message leads to it from elsewhere.
  globals.myActions.jump('eMeetingDetail', { info: { id: sent[1].meetingCode }, promise: true });
  await sees('编辑会议');
  await expect.element(page.getByText('返回会议室列表')).not.toBeInTheDocument();
});

test.each([
  ['newMeetingDetail', 'Sealnew/Meeting/LoadMeetingsInfoM'],
  ['eMeetingDetail', 'SealNew/OrdinaryMeetingService/GetMeetingSupply'],
])('%s that did not come can be asked for again', async (key, route) => {
  await failNext(route, { status: 500 });
  globals.myActions.jump(key, { info: { id: 'none' } });
  await press('刷新');
  await expect.poll(async () => (await serverLog(route)).length).toBe(2);
});
