import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drawPattern, swipe } from './hand';
import { openApp } from './openApp';

const token = 'oauthservice/oauth/token';

/** Lets the handle of the puzzle go when the piece has this place. */
async function dropPiece(page: Page, place: number) {
  const { x, y, width, height } = (await page.getByRole('slider').boundingBox())!;
  const at = (to: number) => ({ x: to, y: y + height / 2 });
  const held = x + width / 2;
  const end = place + width / 2;
  await swipe(page, [at(held), at((held + end) / 2), at(end)]);
}

async function gapOf(page: Page) {
  const picture = await page.locator('img[src*="part=background"]').getAttribute('src');
  return Number(/translate\(([\d.]+)/.exec(await (await fetch(picture!)).text())![1]);
}

test('first start: sign-in with the puzzle, pattern, tabs; a reload keeps the session', async () => {
  const { page, context, errors, server } = await openApp({ puzzle: true });
  await page.getByLabel('域账号').fill(' ZhouYu ');
  await page.getByLabel('密码', { exact: true }).fill('lanfeng123');
  await page.getByRole('button', { name: '登录' }).tap();
  await page.getByRole('slider').waitFor();
  const gap = await gapOf(page);
  await dropPiece(page, gap > 150 ? gap - 60 : gap + 60);
  await page.getByText('验证失败').waitFor();
  await page.getByText('向右拖动滑块填充拼图').waitFor();
  await dropPiece(page, await gapOf(page));

  await page.getByText('绘制解锁图案').waitFor();
  await page.waitForTimeout(300);
  await drawPattern(page, '03674');
  await page.getByText('再次绘制解锁图案').waitFor();
  await drawPattern(page, '03674');
  const tab = page.getByText('通讯录', { exact: true });
  await tab.waitFor();
  const calls = (await server.serverLog()).map(({ path }) => path.split('/').at(-1)!);
  const steps = [
    'GetListForAPPv1',
    'verification',
    'picture',
    'token',
    'GetUserInfo',
    'uploadDevice',
    'bindingUser',
  ];
  expect(calls.filter((name, at) => steps.includes(name) && calls.indexOf(name) === at)).toEqual(steps);
  expect((await server.serverLog(token)).map(({ status }) => status)).toEqual([400, 200]);

  const stored = JSON.stringify(await context.storageState({ indexedDB: true }));
  expect(stored).toContain('Global_GesPwdInfo');
  expect(stored).not.toMatch(/lanfeng123|03674/);

  await server.setServer({ advert: { images: 'poster', link: 'x' } });
  await page.reload();
  await page.getByText('点击跳过').tap();
  await tab.waitFor();
  expect(await server.serverLog(token)).toHaveLength(2);
  expect(errors).toEqual([]);
  await context.close();
});
