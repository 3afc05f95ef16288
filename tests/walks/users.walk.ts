import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

test('who signs in next on a phone sees nothing of the former user, who finds everything again', async () => {
  const { page, context, errors, server } = await openApp();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const bar = () => page.getByRole('tablist').textContent();
  const endSession = async () => {
    await server.endAccessTokens();
    await server.endRefreshTokens();
    await page.reload();
  };
  await signIn(page);
  await page.getByRole('tab', { name: '更多' }).tap();
  await button('编辑').tap();
  await button('移除资讯').tap();
  await button('完成').tap();
  await expect.poll(bar).toBe('工作消息通讯录更多');

  await endSession();
  await signIn(page, 'bailu', 'lanfeng000');
  await expect.poll(bar).toBe('工作消息通讯录资讯更多');

  await endSession();
  await signIn(page);
  await expect.poll(bar).toBe('工作消息通讯录更多');
  expect(errors).toEqual([]);
  await context.close();
});
