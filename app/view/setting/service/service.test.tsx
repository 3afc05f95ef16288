import { globals } from '@app/services/globals';
import { systemCalls } from '@phone/calls';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { serviceScenes } from './scenes';

const button = (name: string) => page.getByRole('button', { name });

test('who helps is asked for once, and can be reached without a sign-in', async () => {
  await globals.storageUtil?.removeKey('serviceData');
  await failNext('ActivityZhongChou/CustomerService', { kind: 'page' });
  await showScenes([{ key: 'start', component: async () => () => null }, ...serviceScenes]);
  // Before it asks: the answer for a user who has signed out meanwhile is dropped.
  globals.userInfo = null;
  globals.myActions.jump('service');
  await expect.element(page.getByText('系统正在开小差，请稍候再试')).toBeVisible();
  await page.getByText('刷新').click();
  await button('给蒋晓雯打电话').click();
  // Without the country's code.
  expect(systemCalls.at(-1)!.value).toMatch(/^tel:199\d{8}$/);
  await page.getByText('挂断').click();
  await button('给移动办公服务台打电话').click();
  await button('给蒋晓雯发邮件').click();
  expect(systemCalls.at(-1)!.value).toBe('mailto:jiangxiaowen@lanfeng.example');

  await showScenes(serviceScenes);
  await expect.element(page.getByText('贺兰')).toBeVisible();
  expect(await serverLog('CustomerService')).toHaveLength(2);
  await globals.storageUtil.setKeyValue('serviceData', []);
  await showScenes(serviceScenes);
  await expect.element(page.getByText('暂无客服人员')).toBeVisible();
});
