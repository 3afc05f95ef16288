import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { appStyles } from '@app/services/theme';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog, setServer } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { taskManageScenes } from '../scenes';
import { dateFormat, dateFormatColor } from './taskDateFormat';

const text = (words: string | RegExp) => page.getByText(words, { exact: true });
const sees = (words: string | RegExp) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const mark = (title: string) => page.getByRole('checkbox', { name: title, exact: true }).last();
const more = () => page.getByRole('button', { name: '更多' }).last();
const asked = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const stack = () => globals.myActions.state.routes.map(({ routeName }) => routeName).join(' ');

/** Begins on the lists, as the launcher opens them. */
const scenes = [...taskManageScenes].sort(
  (a, b) => Number(b.key === 'taskManage') - Number(a.key === 'taskManage'),
);
const open = async (key: string, code: string, params = {}) => {
  globals.myActions.jump(key, { data: { code }, ...params });
  await sees('抄送人');
};

beforeEach(async () => {
  await showScenes(scenes);
  await clearServerLog();
});

test('times show their year, deadlines of the next week a colour', () => {
  const { textSecondary, addressBookText1, meetingStatusOrdered, primary } = appStyles.color;
  const now = dayjs('2026-03-09 10:00');
  expect(['2026/3/9 8:05:00', '2026-03-09 20:05', ''].map(dateFormat)).toEqual([
    '2026年03月09日 08:05',
    '2026年03月09日 20:05',
    '',
  ]);
  const cases: Array<[string, string]> = [
    ['', textSecondary],
    ['2026-03-09 09:59', addressBookText1],
    ['2026-03-10 09:00', meetingStatusOrdered],
    ['2026-03-12 10:00', primary],
    ['2026-03-16 10:00', textSecondary],
  ];
  for (const [deadline, color] of cases)
    expect([deadline, dateFormatColor(deadline, now)]).toEqual([deadline, color]);
});

test('an open child is asked about before its task is done; then nothing of it can be changed', async () => {
  await open('tMDetailPage', 'T-1001', { tabIndex: 0 });
  const day = dayjs().format('YYYY年MM月DD日');
  for (const known of [
    /^韩东升指派 \| /,
    '周宇',
    `${day} 18:00`,
    '林书瑶、邵志强',
    '唐子昂执行',
    `${day} 15:00截止`,
  ])
    await sees(known);
  await failNext('TaskManage/ChangeTaskState', { body: { state: false } });
  await mark('完成回归测试').click();
  await sees('改变状态时出现问题请重试');
  await mark('完成回归测试').click();
  await sees('整理本周版本的上线清单（3/5）');
  await mark('确认新功能说明').click();
  await sees('此子任务已完成，确定将其标记为未完成么？');
  await press('标记未完成');
  await sees('整理本周版本的上线清单（2/5）');

  await press('点击完成任务');
  await sees('还有执行人未完成任务，仍将任务关闭么？');
  await press('完成并关闭');
  await sees('已完成');
  await clearServerLog();
  await mark('申请停机窗口').click({ force: true });
  await press('申请停机窗口');
  await sees('未完成');
  await press('未完成');
  // Of the two rights the first one that is missing is named.
  await sees('您不能对本任务进行操作');
  expect(await asked('ChangeTaskState')).toEqual([]);
  await press('属于任务：整理本周版本的上线清单');
  await press('已完成');
  await press('标记未完成');
  await sees('点击完成任务');
  expect(await asked('ChangeTaskState')).toEqual([{ code: 'T-1001', state: '0' }]);
});

test('a task that is marked as done shows what others have changed meanwhile', async () => {
  await open('tMDetailPage', 'T-0987');
  const data = { code: 'T-0987', titleContent: '由他人改过', completionState: 1 };
  await failNext('TaskManage/GetTaskDetails', { body: { state: true, data } });
  await press('点击完成任务');
  await sees('由他人改过');
});

test('who only reads a task may take it off the own lists, and no more', async () => {
  await open('tMDetailPage', 'T-0988', { canJumpToList: true });
  await press('点击完成任务');
  await sees('您不能对本任务进行操作');
  await expect.element(text('添加子任务')).not.toBeInTheDocument();
  await more().click();
  await sees('移除');
  await expect.element(text('修改任务')).not.toBeInTheDocument();
  await press('取消');
  await open('tMChildTaskDetail', 'T-0984');
  await press('未完成');
  await sees('主任务已完成不能变更子任务状态！');
  expect(await asked('ChangeTaskState')).toEqual([]);

  globals.myActions.pop();
  await more().click();
  await press('移除');
  await expect.poll(stack).toBe('taskManage');
  expect(await asked('RemoveTask')).toEqual([{ code: 'T-0988' }]);
});

test.each([
  ['the list', 'T-1003', { canJumpToList: true }, 'taskManage'],
  ['the page around the list', 'T-1005', { canJumpToList: true, hideNav: true }, 'taskManage tMSearch'],
  ['where it was opened', 'T-1007', {}, 'taskManage tMSearch'],
])('a cancelled task leads back to %s, and calendars hear of it', async (_, code, params, left) => {
  const heard: unknown[] = [];
  const listeners = [
    eventBus.addListener('refreshTask', (change) => heard.push(change)),
    eventBus.addListener('_onFetchMySchedule', () => heard.push('calendar')),
    eventBus.addListener('onRefreshTaskList', () => heard.push('card')),
  ];
  globals.myActions.jump('tMSearch');
  await open('tMDetailPage', code, { tabIndex: 2, ...params });
  await more().click();
  await press('取消任务');
  await sees('取消任务后该任务将无法恢复');
  await failNext('TaskManage/TaskCancel', { status: 500 });
  await press('确定');
  await sees('取消任务出现问题，请稍后再试');
  // It may be cancelled all the same.
  const toldOfIt = [{ tabIndex: 2, fromPage: 'mainDetail' }, 'calendar'];
  expect(heard.splice(0)).toEqual(toldOfIt);
  await more().click();
  await press('取消任务');
  await press('确定');
  await expect.poll(stack).toBe(left);
  await expect.poll(() => heard).toEqual([...toldOfIt, 'card']);
  for (const { remove } of listeners) remove();
});

test('a comment stays until the server has it, also when the task can not be loaded meanwhile', async () => {
  await open('tMDetailPage', 'T-1009');
  const field = page.getByRole('textbox', { name: '评论' });
  await page.getByRole('tab', { name: '评论0' }).click();
  await page.getByRole('tab', { name: '全部1' }).click();
  await field.fill(' \n ');
  await expect.element(page.getByRole('button', { name: '发表' })).toBeDisabled();
  await field.fill('  第一行\n第二行 ');
  await failNext('TaskManage/TaskAddMessage', { body: { state: false } });
  await press('发表');
  await sees('评论失败，请重试！');

  await failNext('TaskManage/GetTaskDetails', { status: 500 });
  eventBus.emit('refreshTask');
  await expect.element(text('执行人')).not.toBeInTheDocument();
  eventBus.emit('refreshTask');
  await sees('执行人');
  await expect.element(field).toHaveValue('  第一行\n第二行 ');
  await press('发表');
  await sees('添加评论成功');
  await expect.element(field).toHaveValue('');
  // The other tab has the new one, too.
  await page.getByRole('tab', { name: '评论1' }).click();
  await expect.element(page.getByText('第一行').last()).toBeVisible();
  expect((await serverLog('TaskAddMessage')).at(-1)?.body).toEqual({
    taskCode: 'T-1009',
    content: '第一行\n第二行',
  });

  await failNext('TaskManage/TaskAddMessage', { kind: 'lost' });
  await field.fill('收到');
  await press('发表');
  await expect.element(text('添加评论成功')).not.toBeInTheDocument();
  await sees('评论失败，请重试！');
  // The phone ends the app meanwhile.
  await showScenes(scenes);
  await open('tMDetailPage', 'T-1009');
  await expect.element(field).toHaveValue('收到');
  await press('发表');
  await expect.element(field).toHaveValue('');
  await expect.element(page.getByRole('tab', { name: '评论2' })).toBeVisible();
});

test('a comment that never arrived is not taken for an older one with the same words', async () => {
  await setServer({ clockOffset: -3_600_000 });
  const comment = { taskCode: 'T-1009', content: '已阅' };
  await ask({ url: TaskManageApi.taskAddMessage, by: 'post', body: comment });
  await setServer({ clockOffset: 0 });
  await failNext('TaskManage/TaskMessageList', { status: 500, times: 9 });
  await open('tMDetailPage', 'T-1009');
  await page.getByRole('textbox', { name: '评论' }).fill('已阅');
  await failNext('TaskManage/TaskAddMessage', { kind: 'cut' });
  await press('发表');
  await sees('评论失败，请重试！');
  await clearFaults();
  await press('发表');
  await sees('添加评论成功');
  expect(await serverLog('TaskAddMessage')).toHaveLength(3);
});

test('persons who get a copy: a failed load can be tried again, nobody is said', async () => {
  await failNext('TaskManage/GetCopyPersonList', { status: 500 });
  globals.myActions.jump('tMCopyList', { taskCode: 'T-1001' });
  await sees('系统正在开小差，请稍候再试');
  await press('刷新');
  await sees('林书瑶');
  globals.myActions.jump('tMCopyList', { taskCode: 'T-1008' });
  await sees('暂无数据');
  globals.myActions.jump('tMDPersonPage', {
    personData: [{ code: '10017', name: '林书瑶', position: '产品经理' }],
  });
  await sees('执行人 / 抄送人');
  await sees('产品经理');
});

test('a task that did not come says why, and can be asked for again', async () => {
  await failNext('TaskManage/GetTaskDetails', { body: { state: false, message: '任务已被取消' } });
  globals.myActions.jump('tMDetailPage', { data: { code: 'T-1001' } });
  await sees('任务已被取消');
  await press('刷新');
  await sees('执行人');
});
