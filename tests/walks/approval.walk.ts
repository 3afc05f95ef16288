import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

test('from the work tab to the first to-do, and by sending it to the next one', async () => {
  const { page, context, errors, server } = await openApp();
  const form = page.frameLocator('iframe');
  const colour = (text: RegExp) =>
    page
      .getByText(text)
      .last()
      .evaluate((row) => getComputedStyle(row).color);
  await signIn(page);
  await page.getByText('流程审批').locator('..').getByText('更多').tap();
  for (const name of ['待办 5', '传阅 2', '流转中 3', '已办结 45', '挂起 1'])
    await page.getByRole('tab', { name, exact: true }).last().waitFor();
  const unread = await colour(/费用报销单/);
  await page
    .getByText(/费用报销单/)
    .last()
    .tap();
  await form.getByText('报销金额').waitFor();

  await page.getByRole('button', { name: '返回' }).last().tap();
  await expect.poll(() => colour(/费用报销单/)).not.toBe(unread);
  const reports = await server.serverLog('UserTask/SetTaskReadFlag');
  expect(reports.map(({ query }) => query.taskID)).toEqual(Array(2).fill(expect.stringMatching(/-task-1$/)));

  await page
    .getByText(/费用报销单/)
    .last()
    .tap();
  await page.getByRole('button', { name: '发送' }).tap();
  await form.getByText('公司公章').waitFor();
  const [finished] = await server.serverLog('Workflow/Finish');
  expect(finished.body.task).toBe(reports[0].query.taskID);
  await page.getByRole('button', { name: '返回' }).last().tap();
  await page.getByRole('tab', { name: '待办 4', exact: true }).last().waitFor();
  expect(errors).toEqual([]);
  await context.close();
});
