import { globals } from '@app/services/globals';
import { storageUtil } from '@app/services/storage';
import { finger } from '@tests/kit/hand';
import { showTabs } from '@tests/tabs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';

const button = (name: string) => page.getByRole('button', { name, exact: true });
const preview = page.getByTestId('tab-preview');
const bar = page.getByRole('tablist');

async function openEditor() {
  await page.getByRole('tab', { name: '更多' }).click();
  await page.getByText('编辑', { exact: true }).click();
  await expect.element(page.getByText('编辑导航')).toBeInViewport({ ratio: 1 });
}

beforeEach(async () => {
  await storageUtil.clearMap('bottomTabData');
  await showTabs();
});

test('the bar keeps one to five tabs, follows 完成 at once and comes back after a new start', async () => {
  await openEditor();
  for (const name of ['工作', '消息', '通讯录']) await button(`移除${name}`).click();
  await button('移除资讯').click();
  await expect.element(page.getByText('底部导航最少有1个模块')).toBeVisible();
  await finger.drag(page.getByText('资讯').last().element(), { hold: 500, dy: 150, rest: 100 });
  expect(preview.element().textContent).toBe('资讯更多');

  for (const name of ['工作', '邮箱', '办公百宝箱', '消息']) await button(`添加${name}`).click();
  await button('添加通讯录').click();
  await expect.element(page.getByText('底部导航最多有5个模块')).toBeVisible();
  await expect.element(bar).toHaveTextContent('工作消息通讯录资讯更多');
  await page.getByText('完成').click();
  await expect.element(bar).toHaveTextContent('资讯工作邮箱办公百宝箱消息更多');

  await showTabs();
  await expect.element(bar).toHaveTextContent('资讯工作邮箱办公百宝箱消息更多');
});

test('a drag takes a tab across the divider, but none into a full bar; 取消 forgets all of it', async () => {
  await openEditor();
  const drag = (row: string, dy: number) =>
    finger.drag(button(row).element(), { from: { x: 100, y: 10 }, hold: 500, dy, rest: 100 });
  await drag('添加邮箱', -100);
  await expect.element(preview).toHaveTextContent('工作消息通讯录邮箱资讯更多');
  await drag('添加备忘录', -150);
  await expect.element(preview).toHaveTextContent('工作消息通讯录邮箱资讯更多');
  await drag('移除消息', 250);
  await expect.element(preview).toHaveTextContent('工作通讯录邮箱资讯更多');

  await page.getByText('取消').click();
  await expect.element(preview).not.toBeInTheDocument();
  await expect.element(bar).toHaveTextContent('工作消息通讯录资讯更多');
  await openEditor();
  await expect.element(preview).toHaveTextContent('工作消息通讯录资讯更多');
});

test('the panel opens a folder as its own tab', async () => {
  await page.getByRole('tab', { name: '更多' }).click();
  await button('工程工具').click();
  await expect.element(button('工程工具')).not.toBeInTheDocument();
  await expect.element(page.getByText('工程工具')).toBeVisible();
  expect(globals.myActions.currentParams).toMatchObject({ keyValue: 'project' });
  await expect.element(page.getByRole('tab', { selected: true })).not.toBeInTheDocument();
});
