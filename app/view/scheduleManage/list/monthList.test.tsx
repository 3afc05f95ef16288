import { ScheduleManageApi } from '@app/services/api/ScheduleManageApi';
import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { taskManageScenes } from '../../taskManage/scenes';
import { scheduleManageScenes } from '../scenes';
import type { ScheduleItem } from '../schedules';
import { actionsOf, dayDistance, isPast, rowTime } from './rows';

const me = '10001';

test.each<[Partial<ScheduleItem>, boolean, string | undefined]>([
  [{}, true, '取消日程'],
  [{ type: 'bookMeeting' }, true, '取消日程'],
  [{ type: 'sign' }, true, undefined],
  [{ type: 'leave' }, true, undefined],
  [{ type: 'task', creator: me }, true, '取消任务'],
  [{ type: 'task', creator: '10002' }, false, '移除任务'],
  [{ type: 'task', creator: '10002', isFromMe: true }, true, '移除任务'],
  [{ type: 'conference' }, false, undefined],
  [{ type: 'task', creator: me, isOther: true, powerType: 1 }, false, undefined],
])('%o can be changed: %s, and ended by "%s"', (item, canChange, label) => {
  globals.userInfo = { id: me } as typeof globals.userInfo;
  const actions = actionsOf(item);
  expect([actions.canChange, actions.ending?.label]).toEqual([canChange, label]);
});

test('days near today have names; an entry is over a minute after its end', () => {
  const now = dayjs('2025-01-01 00:00:30');
  const days = ['2024-12-30', '2024-12-31', '2025-01-01', '2025-01-02', '2025-01-03'];
  expect(days.map((date) => dayDistance(date, now).label)).toEqual(['', '昨天 ', '今天', '明天', '']);
  const ends = ['2024-12-31 23:59', '2025-01-01 00:00'];
  expect(ends.map((endTime) => isPast({ endTime }, now))).toEqual([true, false]);
  const time = '2025-01-01 09:00';
  expect([{}, { isOver: true }, { type: 'conference' as const }].map((item) => rowTime(item, time))).toEqual([
    '09:00',
    time,
    '01-01 09:00',
  ]);
});

const text = (words: string) => page.getByText(words, { exact: true }).last();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const gone = (words: string) =>
  expect.element(page.getByText(words, { exact: true })).not.toBeInTheDocument();
const scene = () => expect.poll(() => globals.myActions.currentScene);
const months = async () => (await serverLog('GetScheduleListNew')).map(({ query }) => query.time);

const first = { key: 'start', component: async () => () => null };
const start = () => showScenes([first, ...scheduleManageScenes, ...taskManageScenes]);

/** Opens an entry's row, presses one of its buttons and agrees. */
async function end(title: string, action: string, question: string) {
  await sees(title);
  await finger.drag(text(title).element(), { dx: -110 });
  await button(action).click();
  await sees(question);
  await button('确定').click();
  await gone(question);
}

test('an entry is changed or cancelled from its row; a refusal leaves it there', async () => {
  await start();
  const known = {
    title: '接口评审',
    place: '1205 会议室',
    content: '带上日志',
    reminderTime: 3,
    startTime: '2024-03-05 14:00',
    endTime: '2024-03-05 15:00',
    participants: [{ personnelCode: '10015', name: '林书瑶', department: '移动应用组' }],
  };
  await ask({ url: ScheduleManageApi.updateSchedule, by: 'post', body: known });
  globals.myActions.jump('calendarView', { year: '2024', month: '3' });
  await expect.element(button('14:00 接口评审 15:00 1205 会议室')).toBeVisible();
  await finger.drag(text('接口评审').element(), { dx: -110 });
  await button('修改').click();
  await expect.element(page.getByPlaceholder('请输入日程主题')).toHaveValue('接口评审');
  await page.getByPlaceholder('请输入日程主题').fill('接口复审');
  await text('完成').click();
  await gone('修改日程');
  const code = expect.stringMatching(/./);
  const changed = { ...known, title: '接口复审', code, outlookId: code };
  expect((await serverLog('ScheduleManage/UpdateSchedule')).at(-1)?.body).toEqual(changed);

  await failNext('ScheduleManage/DelSchedule', { body: { state: false } });
  await end('接口复审', '取消日程', '确定取消此日程吗?');
  await sees('取消失败');
  await failNext('ScheduleManage/DelSchedule', { kind: 'lost' });
  await end('接口复审', '取消日程', '确定取消此日程吗?');
  await sees('3月暂无日程');
});

test("a colleague's task goes from the list, one's own for everybody", async () => {
  await start();
  const taskFor = (Executor: string, TitleContent: string) => {
    const body = {
      code: '',
      TitleContent,
      Executor,
      Deadline: '2024-03-05 18:00',
      Priority: 0,
      copyPersons: [],
    };
    return ask({ url: TaskManageApi.createTask, by: 'post', body });
  };
  const { id } = globals.userInfo!;
  await taskFor(id!, '整理测试机');
  await signIn('linshuyao', 'lanfeng456');
  await taskFor(id!, '核对图标');
  await signIn();
  globals.myActions.jump('calendarView_task', { year: 2024, month: 3 });
  await end('核对图标', '移除任务', '确定移除此任务吗?');
  await gone('核对图标');
  // A task that comes when somebody has gone on opens no form there.
  await failNext('TaskManage/GetTaskDetails', { isHeld: true });
  const change = async () => {
    await sees('整理测试机');
    await finger.drag(text('整理测试机').element(), { dx: -110 });
    await button('修改').click();
  };
  await change();
  globals.myActions.jump('scheduleSetting');
  await sees('共享人管理');
  await letGo();
  await expect.poll(async () => (await serverLog('TaskManage/GetTaskDetails')).at(-1)?.status).toBe(200);
  await new Promise((answered) => setTimeout(answered, 100));
  expect(globals.myActions.currentScene).toBe('scheduleSetting');
  globals.myActions.pop();
  await change();
  await expect.element(page.getByPlaceholder('标题/内容')).toHaveValue('整理测试机');
  await page.getByPlaceholder('标题/内容').fill('整理测试手机');
  await text('完成').click();
  await gone('修改任务');
  await failNext('TaskManage/TaskCancel', { kind: 'lost' });
  await end('整理测试手机', '取消任务', '确定取消此任务吗?');
  await sees('3月暂无日程');
  expect([(await serverLog('RemoveTask')).length, (await serverLog('TaskCancel')).length]).toEqual([1, 1]);
});

test('months turn; today is looked for; a month that could not be read is asked for again', async () => {
  await start();
  await clearServerLog();
  globals.myActions.jump('calendarView_task', { year: '2020', month: '1' });
  await sees('1月暂无日程');
  await failNext('ScheduleManage/GetScheduleListNew', { status: 500 });
  await text('上个月').click();
  await sees('数据请求失败');
  await button('刷新').click();
  await sees('12月暂无日程');
  await failNext('ScheduleManage/GetScheduleListNew', { body: { state: true, data: [] } });
  await button('回到今天').click();
  await sees('今天没有日程，请新建');
  await button('回到今天').click();
  await sees('今天');
  const now = dayjs().format('YYYYMM');
  expect(await months()).toEqual(['202001', '201912', '201912', now, now]);
  await button('新建').click();
  await button('新建日程').click();
  await sees(dayjs().format('YYYY年MM月DD日'));
});

test('the calendar opens on the month of the list; tasks lie beside it', async () => {
  await start();
  globals.myActions.jump('calendarView_task', { year: 2024, month: 12 });
  await text('下个月').click();
  await text('日历视图').click();
  await scene().toBe('scheduleView_Task');
  await sees('日程视图');
  await expect.poll(async () => (await serverLog('GetScheduleNew')).at(-1)?.query.time).toBe('202501');
  await text('任务').click();
  await sees('整理本周版本的上线清单');
  await button('搜索').click();
  await scene().toBe('tMSearch');
});
