import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

test('who signs in next on a phone sees nothing of the former user, who finds everything again', async () => {
  const { page, context, errors, server } = await openApp();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const bar = () => page.getByRole('tablist', { name: '底部菜单' }).textContent();
  const endSession = async () => {
    await server.endAccessTokens();
    await server.endRefreshTokens();
    await page.reload();
    // The name of the former user comes into the field a moment later, and nobody types before that.
    await expect.poll(() => page.getByLabel('域账号').inputValue()).not.toBe('');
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

test('who signs out in one tab is signed out in each, and nobody else is', async () => {
  const { page, context, errors } = await openApp();
  const other = await context.newPage();
  const tabOf = (of: Page) => of.getByRole('tab', { name: '通讯录' });
  const signOut = async (of: Page) => {
    await of.getByRole('button', { name: '个人菜单' }).last().click();
    await of.getByText('设置', { exact: true }).click();
    await of.getByText('退出登录').click();
  };
  await signIn(page);
  await tabOf(page).waitFor();
  await other.goto(page.url());
  await tabOf(other).waitFor();
  await signOut(other);
  await page.getByLabel('域账号').waitFor();
  await other.getByText('退出登录').waitFor({ state: 'detached' });
  await signIn(other, 'bailu', 'lanfeng000');
  await tabOf(other).waitFor();

  // The pattern is that of the other user by now, so this one is asked for his own.
  await signIn(page);
  await tabOf(page).waitFor();
  await signOut(page);
  await page.getByLabel('域账号').waitFor();
  await expect(other.getByLabel('域账号').waitFor({ timeout: 1000 })).rejects.toThrow();
  expect(errors).toEqual([]);
  await context.close();
});
