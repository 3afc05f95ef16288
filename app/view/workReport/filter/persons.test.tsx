import { globals } from '@app/services/globals';
import { aboveScenes } from '@app/view/addressBook/picker/above/scenes';
import { pickerScenes } from '@app/view/addressBook/picker/scenes';
import { showScenes } from '@tests/scenes';
import { press } from '@tests/user';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { chipLists, toggleChip } from './chips';
import { filterScenes } from './scenes';

test('who is confirmed in the list of the chosen gets to the side that asked', async () => {
  await showScenes([
    { key: 'start', component: async () => () => null },
    ...filterScenes,
    ...pickerScenes,
    ...aboveScenes,
  ]);
  globals.myActions.jump('exportDataPage');
  await press('选择汇报接收人');
  await expect.element(page.getByText('常用联系人')).toBeVisible();
  await expect.element(page.getByText(/^已选/).last()).toBeInViewport();
  await page
    .getByRole('checkbox', { name: /唐子昂/ })
    .last()
    .click();
  await press('已选（1）');
  await expect.element(page.getByText('已选人员')).toBeVisible();
  await press('确定');
  const chosen = page.getByRole('button', { name: '删除唐子昂' });
  await expect.element(chosen).toBeVisible();
  const isBelow = page.getByText('选择汇报接收人').element().compareDocumentPosition(chosen.element());
  expect(isBelow & Node.DOCUMENT_POSITION_FOLLOWING).toBeTruthy();
});

test('the next user begins with all kinds of reports', () => {
  const chosen = () => chipLists().filter.filter(({ type }) => type).length;
  const all = chosen();
  toggleChip('filter', '日报');
  expect(chosen()).toBe(all - 1);
  globals.userInfo = { ...globals.userInfo, open_id: 'next' };
  expect(chosen()).toBe(all);
});
