import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { complainManageScenes } from '../scenes';

test('a task that is being written is there again after the app has ended, for its own complaint', async () => {
  const remark = page.getByRole('textbox', { name: '备注' }).last();
  const kept = () => globals.storageUtil.getPersonalValue('complaintTask:T-1///').catch(() => undefined);
  const add = (code: string) => globals.myActions.jump('cmAdd', { data: { code, houseType: 1 } });
  await showScenes([{ key: 'start', component: async () => () => null }, ...complainManageScenes]);
  add('T-1');
  await page.getByRole('radio', { name: '客户服务类' }).click();
  await remark.fill('业主周末在家');
  await expect.poll(kept).toMatchObject({ entries: { taskType: 1 } });
  const stored = await kept();
  globals.myActions.pop();
  await expect.poll(kept).toBeUndefined();

  await globals.storageUtil.setPersonalValue('complaintTask', stored);
  add('T-2');
  await expect.element(remark).toHaveValue('');
  globals.myActions.pop();
  await expect.element(remark).not.toBeInTheDocument();
  add('T-1');
  await expect.element(remark).toHaveValue('业主周末在家');
  await expect.element(page.getByRole('radio', { name: '客户服务类' })).toBeChecked();
});

test('a task that comes as nothing can not be saved', async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...complainManageScenes]);
  await failNext('ComplaintManage/CommercialComplaintInfoPort/GetGeneralProblemTaskDetail', {
    body: { state: true, data: null },
  });
  const data = { code: 'TS1001', houseType: 1 };
  globals.myActions.jump('cmEdit', { data, taskCollection: { code: 'TS1001-T1' } });
  await sees('暂无内容');
  await press('完成');
  expect(await serverLog('UpdateProbelmTask')).toEqual([]);
});
