import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

const token = 'oauthservice/oauth/token';

test('an expired session is renewed unseen; when it cannot be, the user signs in once and goes on', async () => {
  const { page, context, errors, server } = await openApp();
  const headPhoto = page.getByRole('button', { name: '个人菜单' }).last();
  const menu = page.getByText('意见反馈');
  await signIn(page);
  await page.getByRole('tab', { name: '消息' }).tap();
  await page.getByText('我知道了').tap();
  await server.clearServerLog();
  await server.endAccessTokens();
  await page.getByText('旧消息').tap();
  await page.getByText('资本主线').waitFor();
  expect(await server.serverLog(token)).toHaveLength(1);
  await page.goBack();

  await page.getByRole('tab', { name: '工作' }).tap();
  await headPhoto.tap();
  const workbench = page.getByText(/工程\s管理/);
  await workbench.waitFor();
  await server.endAccessTokens();
  await server.endRefreshTokens();
  await workbench.tap();
  await page.getByText('用户认证过期,请重新登录').waitFor();
  await page.getByLabel('域账号').waitFor();
  expect(await menu.count()).toBe(0);
  await page.getByLabel('密码', { exact: true }).fill('lanfeng123');
  await page.getByRole('button', { name: '登录' }).tap();
  await headPhoto.tap();
  await menu.waitFor();
  expect(errors).toEqual([]);
  await context.close();
});
