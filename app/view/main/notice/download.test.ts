import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { download } from './download';

test('the download tells how far it is, and installs only when the user wants it', async () => {
  const steps: unknown[] = [];
  const update = {
    download: async (report: (progress: { receivedBytes: number; totalBytes: number }) => void) => {
      report({ receivedBytes: 699_999, totalBytes: 1_000_000 });
      return { install: async () => steps.push('install') };
    },
  };
  await download({ update })((action) => steps.push(action));
  expect(steps).toEqual([{ type: 'DOWNLOADING_PACKAGE', progress: 69 }, { type: 'HIDE_UPDATE_MODAL' }]);
  await expect.element(page.getByText('已下载完成,是否要进行安装')).toBeVisible();
  await page.getByRole('button', { name: '安装', exact: true }).click();
  expect(steps.at(-1)).toBe('install');
});
