import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

test('birthday and anniversary: greetings, one version request, upgrade dialog, notices one by one', async () => {
  const { page, context, errors, server } = await openApp();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const requests = () => server.serverLog('GetNewVersionForAppMore');
  await signIn(page, 'linshuyao', 'lanfeng456');

  await page.getByText('周年').waitFor();
  await button('关闭').tap();
  await page.getByText('生日快乐').waitFor();
  expect(await requests()).toEqual([]);
  await button('关闭').tap();
  await button('暂不升级').tap();
  await button('新版使用指南').tap();
  await page.getByText('新版使用指南').waitFor();
  await page.goBack();
  await button('年度经营大会').waitFor();
  expect(await requests()).toHaveLength(1);
  await button('关闭').tap();

  await page.reload();
  await button('暂不升级').tap();
  await button('年度经营大会').waitFor();
  expect(await page.getByText('生日快乐').count()).toBe(0);
  expect((await requests()).map(({ query }) => query.deviceNotifiEnable)).toEqual(['1', '2']);
  expect(errors).toEqual([]);
  await context.close();
});
