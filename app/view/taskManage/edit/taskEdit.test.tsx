import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { taskManageScenes } from '../scenes';

const text = () => page.getByRole('textbox', { name: '标题/内容' });
const kept = () => globals.storageUtil.getPersonalValue('taskForm:/').catch(() => undefined);
const scenes = taskManageScenes.toSorted(
  (a, b) => Number(b.key === 'taskManage') - Number(a.key === 'taskManage'),
);
const open = async (params = {}) => {
  await showScenes(scenes);
  globals.myActions.jump('tMEditPage', params);
  await expect.element(text()).toBeVisible();
};

test('what was typed is there again after the app has ended, in the same form only, until the server has it', async () => {
  await open();
  await text().fill('整理会议纪要');
  await expect.poll(kept).toMatchObject({ entries: { taskContent: '整理会议纪要' } });
  const stored = await kept();
  // Leaving it gives it up.
  globals.myActions.pop();
  await expect.poll(kept).toBeUndefined();

  await globals.storageUtil.setPersonalValue('taskForm', stored);
  await open({ data: { mainTaskCode: 'T-1001', creator: 'a', creatorName: '甲' } });
  await expect.element(text()).toHaveValue('');
  await open();
  await expect.element(text()).toHaveValue('整理会议纪要');

  // Left while it is sent: the answer decides.
  await failNext('TaskManage/Save', { status: 500, delay: 800 });
  await page.getByText('完成', { exact: true }).last().click();
  globals.myActions.replace('tMEditPage');
  await expect.element(text()).toHaveValue('');
  await expect.element(page.getByText('请求失败，请稍后重试')).toBeVisible();
  globals.myActions.pop();
  expect(await kept()).toMatchObject(stored);
  globals.myActions.jump('tMEditPage');
  await expect.element(text()).toHaveValue('整理会议纪要');
  await page.getByText('完成', { exact: true }).last().click();
  await expect.poll(kept).toBeUndefined();
  expect((await serverLog('TaskManage/Save')).at(-1)?.body).toMatchObject({ TitleContent: '整理会议纪要' });
});

test('the dates that are offered first can be taken, and whom the picker of the app hands back', async () => {
  await open();
  await text().fill('核对报价');
  const choose = async (fromInputName: string, id: string, displayName: string) => {
    globals.myActions.refresh({ selectChoose: { fromInputName, choosenData: [{ id, displayName }] } });
    await expect.element(page.getByText(displayName).last()).toBeVisible();
  };
  await choose('selectExecutive', '10017', '贺兰');
  await choose('selectCopyData', '10015', '林书瑶');
  for (const label of ['起始', '截止']) {
    await page.getByText(label, { exact: true }).last().click();
    await page.getByRole('button', { name: '确定' }).last().click();
  }
  await page.getByText('完成', { exact: true }).last().click();
  await expect.poll(() => globals.myActions.currentScene).not.toBe('tMEditPage');
  const { startTime, Deadline, Executor, copyPersons } = (await serverLog('TaskManage/Save')).at(-1)!.body;
  expect(startTime < Deadline).toBe(true);
  expect([Executor, copyPersons]).toMatchObject(['10017', [{ userCode: '10015' }]]);
});

const finish = () => page.getByText('完成', { exact: true }).last().click();
const listed = (task: string) => expect.element(page.getByText(task, { exact: true }).first()).toBeVisible();

/** The server has it, and the phone does not hear so. */
async function lose(task: string) {
  await text().fill(task);
  await failNext('TaskManage/Save', { kind: 'lost' });
  await finish();
  await expect.poll(kept).toMatchObject({ tried: { sent: { TitleContent: task } } });
}

test('a task whose answer was lost is in the list, and there once with what was corrected in the same form', async () => {
  await open();
  await lose('预订活动场地');
  await text().fill('预订活动场地和茶歇');
  await finish();
  await listed('预订活动场地和茶歇');
  await expect.element(page.getByText('预订活动场地', { exact: true })).not.toBeInTheDocument();

  await expect.element(text()).not.toBeInTheDocument();
  globals.myActions.jump('tMEditPage');
  await lose('打印手册');
  globals.myActions.pop();
  await listed('打印手册');
});

test('a form that opens after a lost answer begins anew, and without a network never changes what was sent', async () => {
  const titles = async () => (await serverLog('TaskManage/Save')).map(({ body }) => body.TitleContent);
  await clearServerLog();
  await open();
  await lose('任务一');
  await open();
  await expect.poll(kept).toBeUndefined();
  await expect.element(text()).toHaveValue('');

  await lose('任务二');
  await showScenes(scenes);
  phoneControls.setOnline(false);
  globals.myActions.jump('tMEditPage');
  await expect.element(text()).toHaveValue('任务二');
  await text().fill('任务三');
  await finish();
  await expect.element(page.getByText('无网络连接').first()).toBeVisible();
  phoneControls.setOnline(true);
  await finish();
  await expect.element(page.getByText('上次提交的内容已成功保存，再次提交会另存一份')).toBeVisible();
  await finish();
  for (const task of ['任务一', '任务二', '任务三']) await listed(task);
  expect(await titles()).toEqual(['任务一', '任务二', '任务三']);

  // What was written after it was sent is not there yet.
  await expect.element(text()).not.toBeInTheDocument();
  globals.myActions.jump('tMEditPage');
  await lose('任务四');
  await text().fill('任务四的下文');
  await expect.poll(kept).toMatchObject({ entries: { taskContent: '任务四的下文' } });
  await open();
  await expect.element(text()).toHaveValue('任务四的下文');
  await finish();
  for (const task of ['任务四', '任务四的下文']) await listed(task);
});
