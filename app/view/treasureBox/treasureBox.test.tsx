/*
 * Checks the link helpers directly, and the folder page and the day's counts as a user sees them,
 * against a test server whose next reply can be made to fail. The order of steps matters in the
 * longer tests: failNext is set before the action that sends the request, and the server log is
 * read by position, so an extra request earlier on would shift it.
 */
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { applyDisplayMode } from '@app/view/main/host/displayMode';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { sectionsOf, shortTitle } from './links';
import { treasureBoxScenes } from './scenes';
import { loadTab } from './tab';

test('links stand under their letters, the rest at the end, in the order of the server', () => {
  const link = (cnName: string, index: string) => ({ code: cnName, cnName, index, url: '' });
  // The input is mixed: B comes before A, and "#" stands between them. The sections are sorted by
  // letter, while b1 and b2 keep their given order.
  const sections = sectionsOf([link('b1', 'B'), link('3D', '#'), link('a', 'A'), link('b2', 'B')]);
  expect(sections.map(({ pinYin, data }) => [pinYin, ...data.map(({ name }) => name)])).toEqual([
    ['A', 'a'],
    ['B', 'b1', 'b2'],
    ['#', '3D'],
  ]);
  expect(['岚峰集团采购协同平台', '岚峰集团采购协同平台二'].map(shortTitle)).toEqual([
    '岚峰集团采购协同平台',
    '岚峰集团采购协同平...',
  ]);
});

test('a folder that failed can be tried again, shows its links by letter and opens them', async () => {
  const webPage = async () => (props: { title: string }) => <Text>网页 {props.title}</Text>;
  await showTabs({ webViewContainer: webPage }, { baibaoxiang1: loadTab, baibaoxiang2: loadTab });
  await clearServerLog();
  await failNext('TreasureBox/Search', { body: { state: false, message: '百宝箱维护中' } });
  const box = (ext: string, keyValue: string, cnName: string) => ({ basicModule: { ext, keyValue, cnName } });
  eventBus.emit('fetchBottomData', [
    box('baibaoxiang1', 'office', '办公百宝箱'),
    box('baibaoxiang2', 'withdrawn', '停用百宝箱'),
  ]);
  await page.getByRole('tab', { name: '办公百宝箱' }).click();
  // The message of the refused reply reaches the error view through problem, and the retry there
  // calls load again.
  await expect.element(page.getByText('百宝箱维护中')).toBeVisible();
  await page.getByText('刷新').click();

  await expect.element(page.getByText('报表中心')).toBeVisible();
  await page.getByRole('tab', { name: '制度文件' }).click();
  await page.getByText('法务合同范本汇编第三版').click();
  // The name of the link has 11 signs, so the title keeps 9 and "...".
  await expect.element(page.getByText('网页 法务合同范本汇编第...')).toBeVisible();

  const asked = await serverLog('TreasureBox/GetWebUrlList');
  // Each category once, and the one that was tapped anew.
  expect(asked.map(({ query }) => query.categoryCode).sort()).toEqual(['C1', 'C2', 'C2', 'C3']);
  expect(asked[0].query).toMatchObject({ treasureBoxCode: 'TB01', pageSize: '2000' });

  // A folder that the server no longer has is no failure.
  globals.myActions.pop();
  await page.getByRole('tab', { name: '停用百宝箱' }).click();
  // Index 2 is the third search: first the refused one, then the retry, then this one.
  await expect.poll(async () => (await serverLog('TreasureBox/Search'))[2]?.status).toBe(200);
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
  // query() looks once without waiting, so the loading text has to be gone first.
  expect(page.getByText('刷新').query()).toBeNull();

  // Night falls while a folder is open.
  await page.getByRole('tab', { name: '办公百宝箱' }).click();
  await globals.storageUtil.setKeyValue('displayMode', 1);
  await applyDisplayMode(() => {});
  await expect.element(page.getByText('培训学习')).toHaveStyle({ color: 'rgb(255, 255, 255)' });
  expect(host.StatusBar.state).toMatchObject({ backgroundColor: '#1C1C1E', barStyle: 'light-content' });
});

test('the counts of today are shown as far as they are known, and are gone until they are counted anew', async () => {
  await showScenes([
    ...treasureBoxScenes,
    { key: 'process', component: async () => () => <Text>审批</Text> },
  ]);
  await expect.element(page.getByText('未处理 待办 5条')).toBeVisible();
  await expect.element(page.getByText(/未处理 邮件 [1-9]/)).toBeVisible();

  await page.getByText('待办', { exact: true }).click();
  await expect.element(page.getByText('审批')).toBeVisible();
  globals.myActions.pop();
  // open cleared the answers and hid the rows, so coming back alone does not show them.
  await expect.element(page.getByText('今日')).not.toBeInTheDocument();
  await failNext('UserTask/GetUserTaskCountMerge', { status: 500 });
  eventBus.emit('updateCommonPageData');
  // A failed request counts as answered too, and open reset no number in the state, so the rows
  // return and a count that got no new answer keeps its old value.
  await expect.element(page.getByText('未处理 待办 5条')).toBeVisible();
});
