import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

test('from the message tab to an urged task', async () => {
  const { page, context, errors, server } = await openApp();
  await signIn(page);
  await page.getByText('消息', { exact: true }).last().tap();
  await page.getByText('我知道了').tap();
  await page.getByText('旧消息').tap();

  await page.getByText('资本主线').waitFor();
  expect(await page.getByText('资本主线').count()).toBe(1);
  expect(await page.getByText('投决会议').count()).toBe(0);
  await page.getByRole('button', { name: '流程催办' }).tap();
  await page
    .getByText(/差旅费用 2,680/)
    .last()
    .waitFor();
  await page.getByText('查看详情').first().tap();

  await expect.poll(() => server.serverLog('UserTask/GetDetail')).toHaveLength(1);
  const [report] = await server.serverLog('Message/UpdateStatus');
  const [detail] = await server.serverLog('UserTask/GetDetail');
  expect(report.query.messageCode).not.toBe('');
  expect(detail.query).toEqual({ taskId: expect.stringMatching(/^\d+-task-1$/) });
  expect(errors).toEqual([]);
  await context.close();
});
