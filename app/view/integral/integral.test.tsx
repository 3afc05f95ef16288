import { getIntegralData } from '@app/components/base/points';
import { globals } from '@app/services/globals';
import { today } from '@app/services/tools/days';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { calRows, recordOf } from './calendar/months';
import { formOf } from './goals/GoalFormPage';
import { appUseProgress } from './points/appUse';
import { dealWithDatAndIntegral } from './points/levels';
import { integralScenes } from './scenes';

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const back = () => button('返回').click();
const scene = () => globals.myActions.currentScene;
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);

const meeting = { key: 'meeting', component: async () => () => null };
const start = async (key: string) => {
  await showScenes([{ key: 'start', component: async () => () => null }, meeting, ...integralScenes]);
  globals.myActions.jump(key);
};

beforeEach(clearServerLog);

test.each([
  [-50, 'today_qingtong', 0, 1000, -15],
  [0, 'today_qingtong', 0, 1000, 0],
  [1000, 'today_qingtong', 0, 1000, 292],
  [1001, 'today_baiying', 1001, 2500, 0.2],
  [4500, 'today_huangjin', 2501, 4500, 292],
  [7000, 'today_buojin', 4501, 7000, 292],
  [7001, 'today_zhaunshi', 7001, '', 7.503],
  [900_000, 'today_zhaunshi', 7001, '', 292],
  ['?', '', 0, 1000, 0],
])('%s points: %s', (total, image, first, last, left) => {
  const level = dealWithDatAndIntegral(total as number, 300);
  expect(level).toEqual({ total, image, jifen_start: first, jifen_end: last, left: expect.closeTo(left) });
});

test.each([
  [0, 0, 0, undefined],
  [10.5, 0, 0, undefined],
  [11, 1, 10, 4],
  [20.05, 1, 100.5, 4],
  [25, 2, 150, 10],
  [30, 3, 200, 20],
])('%s minutes of use: %s marks', (minutes, tiers, fill, points) => {
  expect(appUseProgress(minutes, 200)).toEqual({
    tiers,
    fill: expect.closeTo(fill),
    ...(points && { points }),
  });
});

test('a day of the calendar finds its record, a month its weeks, a reminder its time', () => {
  const records = ['2024-5-15', '2024-05-25', '2024-05-05'].map((dayGoalDate) => ({ dayGoalDate }) as any);
  expect(recordOf(records, 5)).toBe(records[2]);
  expect(recordOf(records, 15)).toBe(records[0]);
  expect(recordOf(records, 2)).toBeUndefined();
  const rows = (nWeek: number, length: number) => calRows({ days: Array(length).fill({ nWeek }) });
  expect([rows(0, 30), rows(6, 31), rows(0, 28)]).toEqual([5, 6, 4]);
  expect(formOf({ isReminder: true, reminderTime: '9:5' })).toMatchObject({ reminder: '09:05' });
  expect(formOf({ isReminder: true, reminderTime: '08:30:00' })).toMatchObject({ reminder: '08:30' });
  expect(formOf({ isReminder: false, reminderTime: '08:30' }).isReminder).toBe(false);
});

test('the sign-in brings the next badge; a task is done elsewhere, and its points are claimed', async () => {
  await start('integralManagement');
  await sees('我的积分: 999');
  await failNext('Integral/PickIntegral', { body: { state: false, message: '系统繁忙' } });
  await press('今日签到');
  await sees('请求失败，请重试');
  // The server has it, but its answer is lost.
  await failNext('Integral/PickIntegral', { kind: 'lost' });
  await press('今日签到');
  await sees('恭喜你获得白银徽章');
  const moves = document.getAnimations().map(({ effect }) => effect?.getTiming().duration);
  expect(moves).toContain(3000);
  await button('关闭').click();
  await sees('我的积分: 1002');
  await press('已签到');
  await sees('您已签到');

  await button('会议预订 去完成').click();
  await expect.poll(scene).toBe('meeting');
  globals.myActions.pop();
  await button('会议预订 领取').click();
  await sees('我的积分: 1004');
  await button('会议预订 完成').click();
  await sees('您已领取');
  expect((await queries('PickIntegral')).slice(1)).toEqual([
    { type: '1', module: '0', useTime: '0' },
    { type: '0', module: 'meeting', useTime: '0' },
    { type: '1', module: 'meeting', useTime: '0' },
  ]);
});

test('points claimed elsewhere show their badge once; minutes of use count on their own day', async () => {
  const { storageUtil } = globals;
  await storageUtil.setKeyValue('integralIncreasedzhouyu', 5);
  await storageUtil.setKeyValue('appUsezhouyu', JSON.stringify({ time: '2020-01-01', time_length: 1.5e6 }));
  await start('integralManagement');
  await sees('恭喜你获得白银徽章');
  await button('关闭').click();
  await button('使用app 未完成').click();
  await sees('您尚未用满十分钟');
  await expect.poll(() => storageUtil.getValue('integralIncreasedzhouyu')).toBe(0);

  await back();
  await storageUtil.setKeyValue('appUsezhouyu', JSON.stringify({ time: today(), time_length: 1.5e6 }));
  const { total } = getIntegralData()!;
  // The page's own question is answered before the claim.
  await failNext('Integral/GetMyIntegralInfo', { delay: 500 });
  await failNext('Integral/PickIntegral', { delay: 1000 });
  globals.myActions.jump('integralManagement');
  await button('使用app 领取').click();
  await sees(`我的积分: ${total + 10}`);
  expect(page.getByText(/恭喜你获得|请求失败/).query()).toBeNull();
  expect(await queries('PickIntegral')).toEqual([{ type: '1', module: 'appUse', useTime: '1500' }]);
});

test('the ranking grows at its end, and a like shows what the server counts', async () => {
  await failNext('Integral/getRanking', { body: { state: false, message: '排行统计中' } });
  await start('integralRanking');
  await sees('排行统计中');
  await press('刷新');
  const rows = page.getByText(/积分$/);
  await expect.poll(() => rows.elements().length).toBeGreaterThan(9);
  const likes = page.getByRole('button', { name: /^赞/ });
  const count = Number(likes.first().element().textContent);
  await failNext('Integral/likeRanking', { status: 500 });
  await likes.first().click();
  await sees('请求失败，请重试');
  await likes.first().click();
  await expect.element(likes.first()).toHaveTextContent(`${count + 1}`);
  await likes.first().click();
  await expect.element(likes.first()).toHaveTextContent(`${count}`);
  expect((await queries('likeRanking')).map(({ like }) => like)).toEqual(['1', '1', '0']);

  const seen = new Set<unknown>();
  const readOn = () => {
    for (const row of rows.elements()) seen.add(row.textContent);
    rows.elements().at(-1)?.scrollIntoView();
    return seen.size;
  };
  expect(readOn()).toBeLessThan(17);
  await expect.poll(readOn).toBeGreaterThan(30);
});

test('a goal is set, ticked off, seen in the calendar, changed and deleted', async () => {
  await start('myGoal');
  await sees('暂无内容');
  await press('编辑');
  await sees('请先创建目标');
  await button('新建目标').click();
  await press('保存');
  await sees('请输入目标内容');
  await press('选择');
  await press('读书');
  await page.getByRole('switch').click();
  await failNext('MyGoal/SaveMyGoal', { body: { state: false, message: '目标已满' } });
  await press('保存');
  await sees('请求失败');
  // The server has it, but its answer is lost: the goal is there once all the same.
  await failNext('MyGoal/SaveMyGoal', { kind: 'lost' });
  await press('保存');
  await expect.poll(() => serverLog('SaveMyGoal')).toHaveLength(2);
  await press('保存');
  await failNext('MyGoal/CompleteGoal', { body: { state: false } });
  await button('读书 打卡').click();
  await sees('请求失败');
  await button('读书 打卡').click();
  await expect.element(button('读书 完成')).toBeVisible();

  await press('统计');
  const now = new Date();
  const day = `${now.getMonth() + 1}月${now.getDate()}日`;
  await expect.element(button(`${day} 全部完成`)).toBeVisible();
  await button('读书 完成').click();
  await expect.element(button(day)).toBeVisible();
  for (let month = 0; month < 5; month += 1) await button('上个月').click();
  const then = new Date(now.getFullYear(), now.getMonth() - 5);
  await sees(`${then.getFullYear()}-${then.getMonth() + 1}`);
  await press('今天');
  await expect.element(button(day)).toHaveAttribute('aria-pressed', 'true');
  await back();

  await press('编辑');
  await press('删除');
  await sees('请选择要删除的目标');
  await button('读书 编辑').click();
  await page.getByLabelText('目标名称').fill('夜读');
  await page.getByRole('switch').click();
  await press('保存');
  await page.getByLabelText('选择夜读').click();
  await press('完成');
  await press('编辑');
  await expect.element(page.getByLabelText('选择夜读')).toHaveAttribute('aria-checked', 'false');
  await page.getByLabelText('选择夜读').click();
  await press('删除');
  await failNext('MyGoal/DelGoals', { status: 500 });
  await press('确定');
  await sees('删除失败');
  await press('确定');
  await sees('暂无内容');
  const saved = (await serverLog('SaveMyGoal')).map(({ body }) => body);
  expect(saved.slice(1)).toEqual([
    { title: '读书', reminder: '09:00' },
    { title: '读书', reminder: '09:00', id: expect.any(String) },
    { title: '夜读', reminder: null, id: saved[2].id },
  ]);
  expect((await serverLog('DelGoals'))[1].body).toEqual([saved[2].id]);
});

test('a goal that is renamed after its answer was lost is there once', async () => {
  await start('myGoal');
  await press('编辑');
  await button('新建目标').click();
  const title = page.getByLabelText('目标名称');
  await title.fill('晨跑');
  await failNext('MyGoal/SaveMyGoal', { kind: 'lost' });
  await press('保存');
  await expect.poll(() => serverLog('SaveMyGoal')).toHaveLength(1);
  await title.fill('夜跑');
  await press('保存');
  await expect.element(button('夜跑 打卡')).toBeVisible();
  await expect.element(button('晨跑 打卡')).not.toBeInTheDocument();

  // Left after a lost answer: the list below shows it all the same.
  await button('新建目标').click();
  await title.fill('早睡');
  await failNext('MyGoal/SaveMyGoal', { kind: 'lost' });
  await press('保存');
  await expect.poll(() => serverLog('SaveMyGoal')).toHaveLength(3);
  await back();
  await expect.element(button('早睡 打卡')).toBeVisible();

  // It has not arrived, and an older one of the same name has another reminder.
  await button('新建目标').click();
  await title.fill('夜跑');
  await page.getByRole('switch').click();
  await failNext('MyGoal/SaveMyGoal', { kind: 'cut' });
  await press('保存');
  await expect.poll(() => serverLog('SaveMyGoal')).toHaveLength(4);
  await press('保存');
  await expect.poll(() => page.getByRole('button', { name: '夜跑 打卡' }).elements()).toHaveLength(2);
});
