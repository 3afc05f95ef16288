import { expect, test } from 'vitest';
import { drawPattern, putAway } from './hand';
import { appIsKept, openApp } from './openApp';

const minutes = 60_000;

test('the lock returns after its interval, and neither Home nor a restart leads around it', async () => {
  const { page, context, errors, server } = await openApp({}, { keepsApp: true });
  await page.clock.install();
  await page.reload();
  await page.getByLabel('域账号').fill('zhouyu');
  await page.getByLabel('密码', { exact: true }).fill('lanfeng123');
  await page.getByText('记住密码').tap();
  await page.getByRole('button', { name: '登录' }).tap();
  await page.getByText('绘制解锁图案').waitFor();
  await page.waitForTimeout(300);
  await drawPattern(page, '0125');
  await page.getByText('再次绘制解锁图案').waitFor();
  await drawPattern(page, '0125');
  const tab = page.getByText('通讯录', { exact: true });
  const lock = page.getByText('请输入手势密码');
  await tab.waitFor();
  await page.waitForTimeout(500);

  const leaveFor = async (time: number) => {
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
    await putAway(page, true);
    await page.clock.fastForward(time);
    await putAway(page, false);
    await page.clock.resume();
    await page.waitForTimeout(500);
  };
  await leaveFor(20 * minutes);
  expect([await tab.isVisible(), await lock.isVisible()]).toEqual([true, false]);
  // A chat is a page of the phone over the app; it must not cover the lock.
  await page.getByRole('tab', { name: '消息' }).tap();
  await page.getByText('我知道了').tap();
  await page.getByText('唐子昂').tap();
  await page.getByPlaceholder('输入消息').waitFor();
  await appIsKept(page);
  await context.setOffline(true);
  await leaveFor(20 * minutes + 1);
  await lock.waitFor();
  await drawPattern(page, '0124');
  await page.getByText('密码错误，还可输入2次').waitFor();

  await context.setOffline(false);
  await putAway(page, true);
  await page.reload();
  await lock.waitFor();
  await page.waitForTimeout(500);
  await drawPattern(page, '0124');
  await page.getByText('密码错误，还可输入1次').waitFor();
  await drawPattern(page, '0125');
  await tab.waitFor();
  // The page that is closed notes when: nobody has been away for long now.
  await page.reload();
  await tab.waitFor();

  // Longer than an access token lasts: the session is renewed behind the lock.
  await server.endAccessTokens();
  await leaveFor(180 * minutes);
  await lock.waitFor();
  await drawPattern(page, '0125');
  await tab.waitFor();
  // When the server refuses that, the remembered password must not lead past it.
  await server.endAccessTokens();
  await server.endRefreshTokens();
  await leaveFor(180 * minutes);
  await expect.poll(() => page.getByLabel('域账号').inputValue()).toBe('zhouyu');
  expect(await page.getByLabel('密码', { exact: true }).inputValue()).toBe('');
  expect(errors).toEqual([]);
  await context.close();
}, 120_000);
