import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { taskManageScenes } from '../scenes';
import type { TaskRecord, TaskTab } from '../tasks';
import { markOf } from './marks';
import { pageAsked, withPage } from './pages';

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

test('pages go on where the rows end, also when a new task has pushed one of them to the next page', () => {
  const tasks = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, at) => ({ code: `${from + at}` }) as TaskRecord);
  const first = withPage([], tasks(1, 10), pageAsked());
  const second = withPage(first.rows, tasks(10, 19), pageAsked(first.nextPage));
  expect(second).toMatchObject({ rows: tasks(1, 19), nextPage: 3 });
  expect(withPage([], tasks(1, 19), pageAsked(1, 19)).nextPage).toBe(2);
  expect(withPage([], '暂无数据', pageAsked()).rows).toEqual([]);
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

test('rows say who gave the task, until when, how much is done and what it belongs to; done ones stand below', async () => {
  await showScenes(scenes);
  await expect.element(mark('核对培训名单')).toBeVisible();
  const day = (from: number) => dayjs().add(from, 'day').format('YYYY年MM月DD日');
  const rowOf = (title: string) => mark(title).first().element().parentElement?.textContent;
  expect(
    ['整理本周版本的上线清单', '核对培训名单', '收集同事对新版工作台的意见', '挑选部门图书角的新书'].map(
      rowOf,
    ),
  ).toEqual([
    `高整理本周版本的上线清单韩东升指派${day(0)} 18:00 截止|2/5`,
    `中核对培训名单林书瑶指派${day(3)} 12:00 截止属于任务：组织新员工移动办公培训`,
    '低收集同事对新版工作台的意见给自己的',
    '挑选部门图书角的新书我指派的',
  ]);
  await press('我发出的');
  const order = () =>
    page
      .getByRole('checkbox')
      .or(page.getByRole('heading'))
      .elements()
      .map((element) => element.ariaLabel ?? element.textContent);
  await expect.poll(() => order().join()).toContain('整理崩溃日志的分类规则,已完成,更新部门通讯录');
});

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

test('of several marks none waits for the others', async () => {
  await showScenes(scenes);
  await expect.element(mark('核对培训名单')).toBeVisible();
  await failNext('TaskManage/ChangeTaskState', { isHeld: true, times: 2, body: { state: true } });
  for (const title of ['核对培训名单', '挑选部门图书角的新书']) await mark(title).click();
  await expect.poll(() => asked('ChangeTaskState')).toHaveLength(2);
  await letGo();
});

test('a failed load gives way to an error view that loads again; an event reloads one list or all', async () => {
  const askedLists = async () => (await asked('GetTaskList')).map(({ type }) => type).sort();
  const allLists = ['0', '1', '2', '3', '4'];
  await clearServerLog();
  await showScenes(scenes);
  await expect.poll(askedLists).toEqual(allLists);
  await sees('续订测试机的远程调试服务');
  await clearServerLog();
  await failNext('TaskManage/GetTaskList', { body: { code: 500, message: '系统繁忙' } });
  eventBus.emit('refreshTask', { tabIndex: 0 });
  await sees('系统繁忙');
  expect(await askedLists()).toEqual(['0']);
  await text('刷新').first().click();
  await sees('续订测试机的远程调试服务');
  await clearServerLog();
  eventBus.emit('refreshTask');
  await expect.poll(askedLists).toEqual(allLists);
  await clearServerLog();
  await press('我发出的');
  await expect.poll(askedLists).toEqual(['2']);
  eventBus.emit('refreshTask', { tabIndex: 0 });
  await expect.poll(askedLists).toEqual(['0', '2', '2']);
});

test('a search finds by name, keeps its rows after a refusal, and the lists follow what is done in it', async () => {
  await showScenes(scenes);
  await expect.element(mark('挑选部门图书角的新书')).toBeVisible();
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

  await field.fill('图书角');
  await press('搜索');
  await sees('挑选部门图书角的新书');
  await field.fill('还没有搜索');
  await clearServerLog();
  await mark('挑选部门图书角的新书').last().click();
  await expect.poll(() => asked('TsakSearch')).toMatchObject([{ searchText: '图书角' }]);
  globals.myActions.pop();
  await expect.element(mark('收集同事对新版工作台的意见')).toBeVisible();
  const open = page.getByRole('checkbox', { name: '挑选部门图书角的新书', checked: false });
  await expect.element(open).not.toBeInTheDocument();
});

test('who has no task is offered some, which are made in order and once; a refused one does not stop the next', async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...scenes]);
  await signIn('bailu', 'lanfeng000');
  globals.myActions.jump('taskManage');
  await sees('你还没有任务');
  await failNext('TaskManage/Save', { kind: 'lost' });
  await press('确定');
  await sees('请求失败，请稍后重试');
  // The list that would show the first one is slow.
  await failNext('TaskManage/GetTaskList', { delay: 1 });
  await failNext('TaskManage/GetTaskList', { isHeld: true });
  eventBus.emit('refreshTask', { tabIndex: 4 });
  await sees('你还没有任务');
  await press('项目沟通跟进');
  await failNext('TaskManage/Save', { body: { state: false, message: '请稍候' } });
  await press('确定');
  await expect
    .poll(async () => (await serverLog('TaskManage/Save')).map(({ body }) => body.TitleContent))
    .toEqual(['填写今日日报', '处理今日待办', '项目沟通跟进']);
  await letGo();
  await expect.element(mark('项目沟通跟进')).toBeVisible();
  await expect.element(mark('填写今日日报')).toBeVisible();
  await expect.element(mark('处理今日待办')).not.toBeInTheDocument();
  await expect.element(text('你还没有任务')).not.toBeInTheDocument();
});
