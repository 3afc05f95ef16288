import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

const token = 'oauthservice/oauth/token';

test('an expired session is renewed unseen, also for web apps; when it cannot be, the user signs in and goes on', async () => {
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
  await page.getByText('资本主线').tap();
  await page.getByText('投决会议').tap();
  await page.getByText('查看详情').first().tap();
  const visits = () => server.serverLog('Capital/project.htm');
  await expect.poll(visits).toHaveLength(1);
  expect((await visits())[0].headers).toHaveProperty('cookie');

  await page.reload({ waitUntil: 'networkidle' });
  await headPhoto.tap();
  const workbench = page.getByText(/工程\s管理/);
  await workbench.waitFor();
  await server.endAccessTokens();
  await server.endRefreshTokens();
  const told = page.getByText('用户认证过期,请重新登录').waitFor();
  // The menu itself may ask for something first, and is gone then.
  await workbench.tap({ timeout: 2000 }).catch(() => {});
  await told;
  await expect.poll(() => page.getByLabel('域账号').inputValue()).toBe('zhouyu');
  await expect.poll(() => page.getByText('加载中').or(menu).count()).toBe(0);
  await page.getByLabel('密码', { exact: true }).fill('lanfeng123');
  await page.getByRole('button', { name: '登录' }).tap();
  await headPhoto.tap();
  await menu.waitFor();
  expect(errors).toEqual([]);
  await context.close();
});
