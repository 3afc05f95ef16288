import { globals } from '@app/services/globals';
import { storageUtil } from '@app/services/storage';
import { phoneControls } from '@phone/controls';
import { finger } from '@tests/kit/hand';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';

let cards: any;
/** Stands for the page on which the user chooses the cards of a workbench. */
function CardPage(props: any) {
  cards = props;
  return <Text>选择卡片</Text>;
}

const menu = page.getByText('每日目标');
const bench = (name: string) => page.getByRole('button', { name });
const stored = (key: string) => storageUtil.getValue(key).catch(() => undefined);

beforeEach(async () => {
  await showTabs({ workPassCard: async () => CardPage });
  await page.getByRole('button', { name: '个人菜单' }).click();
  await expect.element(bench('办公')).toBeVisible();
  await clearServerLog();
});

test('a refused switch of the workbench says why and stores nothing', async () => {
  await failNext('Workbench/UpdateWorkbenchOfUser', {
    status: 200,
    body: { state: false, message: '已停用' },
  });
  await expect.poll(() => stored('workPlatformID')).toBe('office');
  globals.userInfo!.workPlatformID = 'before';
  await bench('办公').click();
  await expect.element(page.getByText('已停用')).toBeVisible();
  await expect.element(menu).not.toBeInTheDocument();
  expect([globals.userInfo?.workPlatformID, await stored('workPlatformID')]).toEqual(['before', 'office']);
  await page.getByRole('button', { name: '个人菜单' }).click();
  await bench('办公').click();
  await expect.poll(() => stored('workPlatformID')).toBe('office');
  await expect.poll(() => serverLog('UpdateWorkbenchOfUser')).toHaveLength(2);
});

test('a new workbench begins with its cards, and is switched to only when they are confirmed', async () => {
  await bench('工程管理').click();
  await expect.element(page.getByText('选择卡片')).toBeVisible();
  expect(cards.chosenData.map((card: any) => card.name)).toEqual(['流程审批', '工作汇报', '任务管理']);
  globals.myActions.pop();
  cards.callback({ confirm: false });
  await expect.element(bench('工程管理')).toBeVisible();
  // It slides away under the menu, and is not to be taken for the next one.
  await expect.element(page.getByText('选择卡片')).not.toBeInTheDocument();
  expect(await serverLog('UpdateWorkbenchOfUser')).toEqual([]);

  await bench('工程管理').click();
  await expect.element(page.getByText('选择卡片')).toBeVisible();
  globals.myActions.pop();
  cards.callback({ confirm: true, chosenData: cards.chosenData.slice(1), excludedData: [] });
  await expect.poll(() => stored('workPlatformID')).toBe('engineering');
  const { chosenData } = await storageUtil.getPersonalValue('WorkPassCardEditor1engineering');
  expect(chosenData.map((card: any) => card.appKey)).toEqual(['workReport', 'taskManage']);

  await page.getByRole('button', { name: '个人菜单' }).click();
  await expect.element(bench('工程管理')).toHaveAttribute('aria-selected', 'true');
});

test('a push to the left and the back key close the menu, a short push does not', async () => {
  const from = { x: 150, y: 10 };
  const open = () => page.getByRole('button', { name: '个人菜单' }).click();
  await finger.drag(menu.element(), { from, dx: -60, rest: 100 });
  await expect.element(menu).toBeInViewport({ ratio: 0.9 });
  await finger.drag(menu.element(), { from, dx: -150 });
  await expect.element(menu).not.toBeInTheDocument();
  await open();
  await expect.element(menu).toBeInViewport({ ratio: 0.9 });
  phoneControls.pressBack();
  await expect.element(menu).not.toBeInTheDocument();
  expect(globals.showingModalPriority).toBe(0);
});
