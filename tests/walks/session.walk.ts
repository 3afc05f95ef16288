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

test('a phone whose store answers late keeps its user signed in', async () => {
  const { page, context, errors } = await openApp();
  const tab = page.getByRole('tab', { name: '通讯录' });
  await signIn(page);
  await tab.waitFor();
  // Somebody else has the store while the app starts.
  await page.addInitScript(() => {
    const opening = indexedDB.open('storage');
    opening.onsuccess = () => {
      const records = opening.result.transaction('records', 'readwrite').objectStore('records');
      const hold = () => {
        if (performance.now() < 1500) records.get('').onsuccess = hold;
      };
      hold();
    };
  });
  // What the first start takes away, the second lacks.
  for (let start = 0; start < 2; start += 1) {
    await page.reload();
    await tab.waitFor();
    await page.waitForTimeout(1000);
  }
  expect(errors).toEqual([]);
  await context.close();
});
