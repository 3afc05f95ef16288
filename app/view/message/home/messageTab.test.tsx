/*
 * Drives the message tab in a browser through its menu and its filter row, and checks that the two
 * replace each other and that their choices reach the conversation view.
 */
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { showTabs } from '@tests/tabs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { loadTab } from '../tab';

test('with the menu open one press of the title shows the filters in its place', async () => {
  await showTabs({}, { mainMessage: loadTab });
  services.utils.initGlobalData();
  globals.myActions.jump('mainMessage');
  await page.getByRole('button', { name: '更多' }).click();
  await expect.element(page.getByText('创建群聊')).toBeVisible();
  // This press must land on the title although the menu is still open, because the menu's closing
  // area starts below the header.
  await page.getByRole('button', { name: '筛选会话' }).click();
  await expect.element(page.getByRole('button', { name: '未读' })).toBeVisible();
  await expect.element(page.getByText('创建群聊')).not.toBeInTheDocument();
  await page.getByRole('button', { name: '群聊' }).click();
  await expect.element(page.getByText('只显示群聊')).toBeVisible();
  // The locator has to match a single element, so this also proves that no second filter is
  // pressed.
  await expect.element(page.getByRole('button', { pressed: true })).toHaveTextContent('群聊');
  await page.getByRole('button', { name: '更多' }).click();
  await page.getByText('文件传输').click();
  await expect.element(page.getByText('文件传输助手').last()).toBeVisible();
});
