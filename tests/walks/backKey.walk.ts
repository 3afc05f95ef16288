import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

test("the browser's back closes a page, then the app, and leaves the page only after that", async () => {
  const { page, context } = await openApp();
  const start = page.url();
  await signIn(page);
  await page.getByText('费用报销单').first().waitFor();
  await page.getByText('全部应用', { exact: true }).tap();
  const editor = page.getByText('编辑', { exact: true });
  await editor.waitFor();
  await page.goBack();
  await editor.waitFor({ state: 'hidden' });

  await page.goBack();
  await page.goBack();
  await page.getByText('应用已退出').waitFor();
  expect(page.url()).toBe(start);
  await page.goBack();
  expect(page.url()).toBe('about:blank');
  await context.close();
});
