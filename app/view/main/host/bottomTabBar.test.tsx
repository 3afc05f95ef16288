import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showTabs } from '@tests/tabs';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

const tab = (name: string) => page.getByRole('tab', { name });
const current = page.getByRole('tab', { selected: true });
const folder = (ext: string, cnName: string) => ({ basicModule: { ext, keyValue: cnName, cnName } });

test('presses switch tabs and are told; two folders are told apart; a held bar does nothing', async () => {
  await showTabs({ news: async () => () => <Text>新闻</Text> });
  const presses: unknown[] = [];
  eventBus.addListener('onNavigationClicked', (press) => presses.push(press));
  const refreshed = vi.fn();
  eventBus.addListener('RefreshMessage', refreshed);
  await tab('消息').click();
  await tab('消息').click();
  expect(presses).toEqual([
    { key: 'mainMessage', repeatPress: false },
    { key: 'mainMessage', repeatPress: true },
  ]);
  expect(refreshed).toHaveBeenCalledTimes(2);

  globals.isOpenTabBar = false;
  eventBus.emit('fetchBottomData', [
    folder('baibaoxiang1', '工具'),
    folder('baibaoxiang2', '制度'),
    folder('baibaoxiang9', '新版'),
  ]);
  await expect.element(page.getByRole('tablist')).toHaveTextContent(/^工具制度新版$/);
  await tab('制度').click();
  await expect.element(current).toHaveTextContent('制度');
  await tab('新版').click();
  await expect.element(current).toHaveTextContent('制度');

  globals.disableTabBar = true;
  await tab('工具').click();
  globals.disableTabBar = false;
  expect([presses.length, globals.myActions.currentScene]).toEqual([4, '_baibaoxiang2']);

  // A page that slides over the bar leaves it as it is.
  globals.myActions.jump('news');
  await expect.element(page.getByText('新闻')).toBeVisible();
  // Looked up as an element: what is covered has no role any more.
  expect(document.querySelector('[role=tab][aria-selected=true]')?.textContent).toBe('制度');
});

test('a tab has its icons also when the file server fails', async () => {
  await showTabs();
  const gone = { noSelectIconUrl: '/images/gone.png', selectIconUrl: '/images/gone.png' };
  eventBus.emit('fetchBottomData', [{ basicModule: { keyValue: 'mainMessage', cnName: '无图', ...gone } }]);
  await expect.element(tab('无图')).toBeVisible();
  const pictures = () => [...tab('无图').element().querySelectorAll('img')];
  await expect.poll(() => pictures().filter(({ naturalWidth }) => naturalWidth > 0).length).toBe(2);
});
