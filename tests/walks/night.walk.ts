import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

/** Stores the choice of the night mode as the settings do. */
const chooseNight = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<unknown>((stored) => {
        const opening = indexedDB.open('storage');
        opening.onsuccess = () => {
          const change = opening.result.transaction('records', 'readwrite');
          change.objectStore('records').put('1', 'displayMode');
          change.oncomplete = stored;
        };
      }),
  );

const groundOf = (place: Locator) => place.evaluate((element) => getComputedStyle(element).backgroundColor);

test('by night the work tab is dark under a clear status bar, and the pages that it opens are light', async () => {
  const { page, context, errors } = await openApp();
  const colors = async () => [
    await groundOf(page.locator('.status-strip')),
    await groundOf(page.getByRole('tablist')),
  ];
  const clear = 'rgba(0, 0, 0, 0)';
  await signIn(page);
  await expect.poll(colors).toEqual([clear, 'rgb(255, 255, 255)']);
  await chooseNight(page);
  await page.reload();
  await expect.poll(colors).toEqual([clear, 'rgb(28, 28, 30)']);
  await page.getByText('全部应用').tap();
  await expect.poll(() => groundOf(page.locator('.status-strip'))).toBe('rgb(255, 255, 255)');
  await page.getByText('搜索应用').waitFor();
  await page.goBack();
  await expect.poll(colors).toEqual([clear, 'rgb(28, 28, 30)']);
  expect(errors).toEqual([]);
  await context.close();
});
