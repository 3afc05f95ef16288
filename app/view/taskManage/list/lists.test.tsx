import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { taskManageScenes } from '../scenes';
import type { TaskTab } from '../tasks';
import { markOf } from './marks';

test.each<[TaskTab, 0 | 1, 0 | 1, string, string | undefined]>([
  [0, 0, 0, 'task_unDoneStatu', 'finish'],
  [0, 0, 1, 'task_loseEfficacy', undefined],
  [1, 1, 0, 'task_compelet', 'reopen'],
  [1, 1, 1, 'task_compelet_over', 'explain'],
  [2, 1, 1, 'task_compelet', undefined],
  [2, 0, 1, 'task_loseEfficacy', undefined],
  [3, 1, 0, 'task_compelet', 'askToReopen'],
  [3, 0, 0, 'task_unDoneStatu', 'finish'],
  [4, 0, 0, 'task_rectangle', undefined],
  ['', 1, 0, 'task_unDoneStatu', 'finish'],
])('in list "%s", done %i, parent done %i: %s, a tap: %s', (tab, completionState, parent, picture, tap) => {
  expect(markOf(tab, { completionState, parentCompletionState: parent })).toEqual({ picture, tap });
});

const text = (words: string) => page.getByText(words, { exact: true });
const sees = (words: string) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const mark = (title: string) => page.getByRole('checkbox', { name: title, exact: true });
const asked = async (path: string) => (await serverLog(path)).map(({ query }) => query);

/** Begins on the lists, as the launcher opens them. */
const scenes = [...taskManageScenes].sort(
  (a, b) => Number(b.key === 'taskManage') - Number(a.key === 'taskManage'),
);

beforeEach(clearServerLog);

test('a mark finishes a task, after a question when others still work on it; what was paged in stays', async () => {
  await showScenes(scenes);
  await press('点击加载更多');
  await sees('更换到期的推送证书');
  await expect.element(text('点击加载更多')).not.toBeInTheDocument();

  await failNext('TaskManage/ChangeTaskState', { body: { state: false, message: '任务正在修改' } });
  await mark('核对培训名单').click();
  await sees('任务正在修改');
  await expect.element(mark('核对培训名单')).not.toBeChecked();

  await mark('整理本周版本的上线清单').click();
  await sees('还有执行人未完成任务，仍要将任务关闭吗？');
  await press('取消');
  await mark('整理本周版本的上线清单').click();
  await clearServerLog();
  await press('完成并关闭');
  await expect.element(mark('整理本周版本的上线清单')).not.toBeInTheDocument();
  await sees('更换到期的推送证书');
  expect(await asked('ChangeTaskState')).toEqual([{ code: 'T-1001', state: '1' }]);
  expect(await asked('GetTaskList')).toMatchObject([{ type: '0', pageIndex: '1', pageSize: '12' }]);
});

test('a failed load gives way to an error view that loads again; an event reloads one list or all', async () => {
  const askedLists = async () => (await asked('GetTaskList')).map(({ type }) => type).sort();
  const allLists = ['0', '1', '2', '3', '4'];
  await clearServerLog();
  await showScenes(scenes);
  await expect.poll(askedLists).toEqual(allLists);
  await sees('续订测试机的远程调试服务');
  await clearServerLog();
  await failNext('TaskManage/GetTaskList', { status: 500 });
  eventBus.emit('refreshTask', { tabIndex: 0 });
  await sees('请求失败，请稍后重试');
  expect(await askedLists()).toEqual(['0']);
  await text('刷新').first().click();
  await sees('续订测试机的远程调试服务');
  await clearServerLog();
  eventBus.emit('refreshTask');
  await expect.poll(askedLists).toEqual(allLists);
});

test('a search finds by name, keeps its rows after a refusal, and encodes what was typed', async () => {
  await showScenes(scenes);
  globals.myActions.jump('tMSearch');
  const field = page.getByPlaceholder('请输入任务名或参与人');
  await field.fill(' ');
  await press('搜索');
  await sees('请输入搜索内容');
  await field.fill('贺兰');
  await press('搜索');
  await sees('列出需要覆盖的机型');
  await field.fill('a&b=c');
  await failNext('TaskManage/TsakSearch', { body: { state: false, message: '搜索太频繁' } });
  await press('搜索');
  await sees('搜索太频繁');
  await sees('列出需要覆盖的机型');
  await press('搜索');
  await sees('暂无内容');
  expect((await asked('TsakSearch')).at(-1)).toEqual({ pageIndex: '1', pageSize: '10', searchText: 'a&b=c' });
});

test('who has no task is offered some, which are made in order; a refused one does not stop the next', async () => {
  await showScenes(scenes);
  await signIn('bailu', 'lanfeng000');
  globals.myActions.jump('taskManage');
  await sees('你还没有任务');
  await press('项目沟通跟进');
  await failNext('TaskManage/Save', { body: { state: false, message: '请稍候' } });
  await press('确定');
  await expect
    .poll(async () => (await serverLog('TaskManage/Save')).map(({ body }) => body.TitleContent))
    .toEqual(['填写今日日报', '处理今日待办', '项目沟通跟进']);
  await expect.element(mark('项目沟通跟进')).toBeVisible();
  await expect.element(mark('填写今日日报')).not.toBeInTheDocument();
  await expect.element(text('你还没有任务')).not.toBeInTheDocument();
});
