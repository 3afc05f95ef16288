import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

const groundOf = (place: Locator) => place.evaluate((element) => getComputedStyle(element).backgroundColor);

test('whoever chooses the night has a dark work tab from then on, and light pages that it opens', async () => {
  const { page, context, errors } = await openApp();
  const strip = () => groundOf(page.locator('.status-strip'));
  const colors = async () => [await strip(), await groundOf(page.getByRole('tablist', { name: '底部菜单' }))];
  const [clear, white] = ['rgba(0, 0, 0, 0)', 'rgb(255, 255, 255)'];
  const dark = [clear, 'rgb(28, 28, 30)'];
  await signIn(page);
  await expect.poll(colors).toEqual([clear, white]);
  await page.getByRole('button', { name: '个人菜单' }).last().tap();
  await page.getByText('设置', { exact: true }).tap();
  await page.getByText('夜间', { exact: true }).tap();
  await page.getByRole('tab', { name: '夜间', selected: true }).waitFor();
  await expect.poll(strip).toBe(white);
  await page.goBack();
  await expect.poll(colors).toEqual(dark);

  await page.reload();
  await expect.poll(colors).toEqual(dark);
  await page.getByText('全部应用').tap();
  await expect.poll(strip).toBe(white);
  await page.getByText('搜索应用').waitFor();
  await page.goBack();
  await expect.poll(colors).toEqual(dark);
  expect(errors).toEqual([]);
  await context.close();
});
