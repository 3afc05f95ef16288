import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drawPattern } from './hand';
import { appIsKept, openApp } from './openApp';

const press = (page: Page | Locator, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().tap();

async function openFlat(page: Page) {
  await press(page, '全部应用');
  await page.getByRole('heading', { name: '全部应用' }).waitFor();
  // The work tab, which is still in sight for a moment, may have the app, too.
  await press(page.locator('[data-scene]').last(), '分户验房');
  await press(page, /望潮府一期1幢1单元201室/);
  await page.getByText('开始验房').last().waitFor();
}

test('a flat is inspected in a cellar, the phone starts anew there, and everything is sent outside', async () => {
  const { page, context, errors, server } = await openApp({}, { keepsApp: true });
  await page.getByLabel('域账号').fill('fangweimin');
  await page.getByLabel('密码', { exact: true }).fill('lanfeng789');
  await page.getByRole('button', { name: '登录' }).tap();
  for (const step of ['绘制解锁图案', '再次绘制解锁图案']) {
    await page.getByText(step, { exact: true }).waitFor();
    await page.waitForTimeout(300);
    await drawPattern(page, '03674');
  }
  await page.getByText('自定义卡片').waitFor();
  await appIsKept(page);
  await openFlat(page);

  await context.setOffline(true);
  await press(page, '添加验房问题');
  for (const choice of ['二级空间布局', '厨房', '墙面', '开裂', '完成']) await press(page, choice);
  for (const kind of ['方位图', '细节图']) {
    await page.getByRole('button', { name: `拍摄${kind}`, exact: true }).tap();
    await page.getByRole('button', { name: '拍摄', exact: true }).tap();
    await page.getByRole('button', { name: `重新拍摄${kind}` }).waitFor();
  }
  await press(page, '保存');
  for (const meter of ['水表底数', '电表底数', '燃气底数']) await page.getByLabel(meter).fill('12');
  await press(page, '是');
  // What was entered is stored a moment later.
  await page.waitForTimeout(500);
  await page.reload();

  await openFlat(page);
  await expect.poll(() => page.getByLabel('燃气底数').inputValue(), { timeout: 10_000 }).toBe('12');
  await press(page, '查看问题清单');
  await page.getByText('套内/厨房').waitFor();
  await page.getByRole('button', { name: '返回' }).last().tap();
  await press(page, '保存');
  await page.getByText('保存成功').waitFor();

  await context.setOffline(false);
  await press(page, '提交');
  await page.getByText('提交成功').waitFor();
  expect(await server.serverLog('File/Upload')).toHaveLength(2);
  const [{ body }] = await server.serverLog('CallBackInspectHouseInfo');
  expect(body).toMatchObject({ gasRead: '12', spaceLayoutList: [{ spaceLayName: '厨房' }] });
  expect(errors).toEqual([]);
  await context.close();
}, 120_000);
