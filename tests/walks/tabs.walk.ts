import { expect, test } from 'vitest';
import { dragRow } from './hand';
import { openApp, signIn } from './openApp';

test('the tabs keep the order of their user until the server changes one of them', async () => {
  const { page, context, errors, server } = await openApp();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const bar = () => page.getByRole('tablist', { name: '底部菜单' }).textContent();
  await signIn(page);
  await page.getByRole('tab', { name: '更多' }).tap();
  await button('编辑').tap();
  for (const name of ['工作', '消息', '通讯录', '资讯']) await button(`移除${name}`).tap();
  await page.getByText('底部导航最少有1个模块').waitFor();
  for (const name of ['工作', '邮箱', '备忘录', '消息', '通讯录']) await button(`添加${name}`).tap();
  await page.getByText('底部导航最多有5个模块').waitFor();
  await dragRow(page, button('移除备忘录'), button('添加通讯录'));
  await button('完成').tap();
  const own = '资讯工作邮箱消息更多';
  await expect.poll(bar).toBe(own);

  await page.reload();
  await expect.poll(bar).toBe(own);
  await server.setServer({ tabNames: { message: '信息' } });
  await page.reload();
  await expect.poll(bar).toBe('工作信息通讯录资讯更多');
  await server.setServer({ defaultTab: 'message' });
  await page.reload();
  await page.getByText('旧消息').waitFor();
  const sent = await server.serverLog();
  expect(sent.filter(({ body }) => JSON.stringify(body ?? '').includes('memorandum'))).toEqual([]);
  expect(errors).toEqual([]);
  await context.close();
});
