import { expect, test } from 'vitest';
import { swipe } from './hand';
import { openApp, signIn } from './openApp';

test('the working day begins: greeting, banner, apps and cards; all apps lie above them', async () => {
  const { page, context, errors, server } = await openApp();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const times = async (path: string) => (await server.serverLog(path)).length;
  await signIn(page);
  await page.getByText(/，周宇/).waitFor();
  for (const name of ['滨江中心封顶', '岚峰圈', '会议预订', '全部应用']) await button(name).last().waitFor();
  for (const text of [/费用报销单/, '日程管理', '任务管理', '自定义卡片'])
    await page.getByText(text).last().waitFor();
  const [menus] = await server.serverLog('WorkRegionMenu/GetUserAppNew');
  expect(menus.query).toEqual({ version: '6.0.0', workbenchCode: 'office' });
  expect(await times('SubscriptNotice/GetNotice')).toBe(1);
  expect(await times('Workbench/GetWorkbenchFuctionOfUser')).toBe(1);
  expect(await times('WorkRegion/HomeNew')).toBe(1);

  const from = { x: 180, y: 300 };
  const pull = (way: number) => swipe(page, [from, { x: 180, y: 300 + way / 2 }, { x: 180, y: 300 + way }]);
  await pull(120);
  await expect.poll(() => times('WorkRegion/HomeNew')).toBe(2);
  await page.waitForTimeout(400);
  await pull(240);
  const bar = page.getByRole('tablist', { name: '底部菜单' });
  await bar.waitFor({ state: 'hidden' });
  await button('返回vav').waitFor();
  await page.goBack();
  await bar.waitFor();
  await page.getByRole('tab', { name: '消息' }).tap();
  await page.getByText('我知道了').waitFor();
  expect(await times('WorkRegion/HomeNew')).toBe(2);
  expect(errors).toEqual([]);
  await context.close();
});
