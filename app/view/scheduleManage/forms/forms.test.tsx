/*
 * Runs the schedule pages in a browser against a test server and checks both what the user sees
 * and what was sent. Before each test the scenes are set up anew and the server's log is emptied,
 * so `saved` returns the bodies of that test alone, in the order sent. Failures and held answers
 * are arranged just before the step that meets them. Time is moved by hand where a test depends on
 * it.
 */
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { formsScenes } from './scenes';

const theme = () => page.getByPlaceholder('请输入日程主题');
/**
 * Polled, because a page is left some time after the press that causes it.
 */
const scene = () => expect.poll(() => globals.myActions.currentScene);
const saved = async () => (await serverLog('ScheduleManage/UpdateSchedule')).map(({ body }) => body);

/**
 * Milliseconds added to the real clock. It is not reset between tests, so the mocked clock never
 * jumps backwards.
 */
let later = 0;
beforeEach(async () => {
  // Bound before the spy is set; calling `performance.now` inside the mock would call the mock
  // itself.
  const now = performance.now.bind(performance);
  vi.spyOn(performance, 'now').mockImplementation(() => now() + later);
  await showScenes([{ key: 'start', component: async () => () => null }, ...formsScenes]);
  await clearServerLog();
});
afterEach(() => vi.restoreAllMocks());

test('a new schedule: people, reminder, a refusal, and the presses that are not heard', async () => {
  const day = { startTime: '2025-03-04', endTime: '2025-03-04' };
  globals.myActions.jump('buildSchedule', { ...day, dayView: true, hour: 14 });
  // Stands in for the page that picks users: it keeps the current selection and adds two people,
  // one for each `objectType`.
  vi.spyOn(services.utils, 'selectUsers').mockImplementation(({ currentSelection = [] }, callback) =>
    callback([
      ...(currentSelection as any[]),
      { id: '10015', displayName: '林书瑶', objectType: 'Convert', departmentName: '移动应用组' },
      { id: '10017', displayName: '贺兰', objectType: 'Users' },
    ]),
  );
  await page.getByText('选择参与日程人员').click();
  // Pressing 贺兰 takes that person off the list, while pressing 周宇, the user, changes nothing. Of
  // three people two remain, as the body below confirms.
  await press('贺兰');
  await press('周宇');
  await sees('2人');
  await press('提醒');
  await press('提前1天');
  await page.getByRole('button', { name: '确定' }).click();
  await theme().fill('接口评审');
  await page.getByPlaceholder('添加日程地点').fill('1205 会议室');
  await page.getByPlaceholder('添加日程内容').fill('带上日志');

  await failNext('ScheduleManage/UpdateSchedule', { body: { state: false, message: '维护中' } });
  await press('完成');
  await sees('数据请求失败');
  // Too soon after the press before, so it is not heard. Moving the clock on by 5000 lets the next
  // one through, and the log then holds two requests, not three.
  await press('完成');
  later += 5000;
  // The request reaches the server but its answer is lost, so the page cannot know that the
  // schedule now exists.
  await failNext('ScheduleManage/UpdateSchedule', { kind: 'lost' });
  await press('完成');
  await expect.poll(async () => (await saved()).length).toBe(2);
  later += 5000;
  await press('完成');
  await scene().toBe('start');
  const body = {
    title: '接口评审',
    place: '1205 会议室',
    content: '带上日志',
    reminderTime: 5,
    startTime: '2025-03-04 14:00',
    endTime: '2025-03-04 15:00',
    participants: [
      { personnelCode: globals.userInfo?.id, name: '周宇', department: '移动应用组' },
      { personnelCode: '10015', name: '林书瑶', department: '移动应用组' },
    ],
  };
  // What has arrived although nobody heard so is changed.
  const code = expect.stringMatching(/./);
  // The refused and the lost request carry no code. The third has one, the same in both fields, so
  // it changes the schedule the second has made instead of adding another.
  expect(await saved()).toEqual([body, body, { ...body, code, outlookId: code }]);
});

test('a new schedule that is left open overnight is for today, unless its day was chosen', async () => {
  // Faking `Date` alone leaves the timers real, which polling and the pages' own waits depend on.
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const day of ['2025-03-04', '2025-03-08']) {
    vi.setSystemTime(new Date(2025, 2, 4, 20));
    globals.myActions.jump('buildSchedule', { startTime: day, endTime: day });
    await theme().fill('接口评审');
    // Months count from 0, so this is 5 March at 08:00, twelve hours after the form was opened.
    vi.setSystemTime(new Date(2025, 2, 5, 8));
    // Going to the background and back is what lets the open form notice the new day.
    phoneControls.setAppState('background');
    phoneControls.setAppState('active');
    await press('完成');
    await scene().toBe('start');
  }
  const times = (await saved()).map(({ startTime, endTime }: any) => [startTime, endTime]);
  // The first form was opened for the current day and moves to the next full hour of the new one,
  // 09:00. The second was given 8 March and keeps it, with 21:00 from the evening it was opened.
  expect(times).toEqual([
    ['2025-03-05 09:00', '2025-03-05 10:00'],
    ['2025-03-08 21:00', '2025-03-08 22:00'],
  ]);
  vi.useRealTimers();
  phoneControls.setAppState();
});

test('a schedule is read, changed and cancelled', async () => {
  globals.myActions.jump('scheduleDetail', { code: 'S-2001' });
  await sees('提前30分钟');
  // `\s` also matches the no-break spaces that the page puts around the dash.
  expect(document.body.textContent).toMatch(
    / 10:00\s-\s\S+ 11:00滨江中心 12 层参与人员周宇林书瑶唐子昂提醒提前30分钟日程内容核对登录/,
  );
  await press('修改');
  await expect.element(theme()).toHaveValue('与供应商沟通接口联调');
  // The press that follows must send nothing; the single entry in `saved` at the end shows that it
  // did not.
  await theme().fill('');
  await press('完成');
  await sees('请输入日程主题');
  await theme().fill('联调改为线上');
  // Holds back the reload that the save sets off, so the detail page can be looked at while its
  // answer is still missing.
  await failNext('ScheduleManage/GetScheduleByCode', { isHeld: true });
  await press('完成');
  // The page below shows what was saved, and never what stood there, so that the next change begins from it.
  await scene().toBe('scheduleDetail');
  // Checked before `letGo`; afterwards the new title would have replaced the old one anyway, and
  // the test would prove nothing.
  await expect.element(page.getByText('与供应商沟通接口联调')).not.toBeInTheDocument();
  await letGo();
  await sees('联调改为线上');
  expect(await saved()).toEqual([
    {
      code: 'S-2001',
      outlookId: 'S-2001',
      title: '联调改为线上',
      place: '滨江中心 12 层',
      content: expect.stringMatching(/^核对登录/),
      reminderTime: 3,
      startTime: expect.stringMatching(/ 10:00$/),
      endTime: expect.stringMatching(/ 11:00$/),
      participants: ['周宇', '林书瑶', '唐子昂'].map((name) => expect.objectContaining({ name })),
    },
  ]);

  await press('取消日程');
  await press('确定');
  await scene().toBe('start');
  globals.myActions.jump('scheduleDetail', { code: 'S-2001' });
  await sees('日程不存在或已取消');
});

test('what could not be read is not cancelled, and can be read again', async () => {
  await failNext('ScheduleManage/GetScheduleByCode', { status: 500 });
  globals.myActions.jump('scheduleDetail', {
    item: { isOutlook: true, outlookId: 'S-2007' },
    code: 'S-2007',
  });
  await sees('日程加载失败');
  await press('取消日程');
  await press('确定');
  await sees('取消失败');
  // The opener had passed an `outlookId`, so an id was at hand; the missing record alone keeps the
  // cancellation from being sent.
  expect(await serverLog('ScheduleManage/DelSchedule')).toEqual([]);
  await press('刷新');
  await sees('提前1天2小时30分钟');
  const asked = (await serverLog('ScheduleManage/GetScheduleByCode')).map(({ body }) => body);
  // One question from opening the page and one from pressing 刷新, both with the same body.
  expect(asked).toEqual(Array(2).fill({ id: 'S-2007', isOutlook: true }));
});

test('one of the mail calendar that a message opens is read again when it is changed', async () => {
  globals.myActions.jump('scheduleDetail', { code: 'S-2007', typeSchedule: true });
  await press('修改');
  await expect.element(theme()).toHaveValue('季度目标对齐');
  const asked = (await serverLog('ScheduleManage/GetScheduleByCode')).map(({ body }) => body);
  // The message knows just the code, so the first question lacks `isOutlook`. The form's question
  // has it, taken from the detail's answer.
  expect(asked).toEqual([{ id: 'S-2007' }, { id: 'S-2007', isOutlook: true }]);
});

test('one of the mail calendar is changed and cancelled by its id there, the only one it may have', async () => {
  const [startValue, endValue] = ['2025-03-04 09:00', '2025-03-04 10:00'];
  // There is no `key` here, so the id can come from nowhere but the opener's item or code.
  const data = { themeTitle: '季度目标', isFromMe: true, isOutlook: true, startValue, endValue };
  // As the detail shows it, and as the form reads it.
  await failNext('ScheduleManage/GetScheduleByCode', { body: { state: true, data }, times: 2 });
  const item = { isOutlook: true, outlookId: 'S-2010' };
  globals.myActions.jump('scheduleDetail', { item, code: 'S-2010' });
  await press('修改');
  await theme().fill('体检改期');
  await press('完成');
  await scene().toBe('scheduleDetail');
  await sees('体检改期');
  // For an entry of the mail calendar `code` is sent empty and the id goes into `outlookId`.
  expect(await saved()).toMatchObject([{ code: '', outlookId: 'S-2010' }]);

  globals.myActions.pop();
  // The override for two answers is used up by now, so the record without a key has to be arranged
  // again for the cancellation.
  await failNext('ScheduleManage/GetScheduleByCode', { body: { state: true, data } });
  globals.myActions.jump('scheduleDetail', { item, code: 'S-2010' });
  await sees('季度目标');
  await press('取消日程');
  await press('确定');
  await scene().toBe('start');
  const [{ body }] = await serverLog('ScheduleManage/DelSchedule');
  expect(body).toEqual({ id: 'S-2010', isOutlook: true });
});

test('a colleague who comes alone stays the only one', async () => {
  // The user is not in this list and must not be added to it; `ownAttendee` is meant for an empty
  // one.
  const selectPeopleArr = [{ name: '林书瑶', code: '10015' }];
  // Ten past the hour checks that such minutes come through the form unrounded.
  const [startValue, endValue] = ['2025-03-04 09:10', '2025-03-04 10:10'];
  const data = { key: 'S-2008', themeTitle: '走查', selectPeopleArr, startValue, endValue };
  globals.myActions.jump('modifySchedule', { data });
  await sees('林书瑶');
  await press('完成');
  await scene().toBe('start');
  expect(await saved()).toMatchObject([
    { startTime: startValue, endTime: endValue, participants: [{ personnelCode: '10015' }] },
  ]);
});

test('a schedule that comes as nothing is not written over: it is asked for again', async () => {
  await failNext('ScheduleManage/GetScheduleByCode', { body: { state: true, data: null } });
  globals.myActions.jump('modifySchedule', { data: { key: 'S-2007', themeTitle: '季度目标对齐' } });
  await sees('暂无内容');
  // With no record loaded, this press asks for it again instead of saving. The theme then shows in
  // the form, and the empty log proves that nothing was overwritten.
  await press('完成');
  await expect.element(theme()).toHaveValue('季度目标对齐');
  expect(await saved()).toEqual([]);
});
