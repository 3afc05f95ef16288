import { globals } from '@app/services/globals';
import { pressBack } from '@phone/backKey';
import { open, startWebApps } from '@tests/webApps';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';

const web = () => page.frameLocator(page.getByTitle('网页'));
const webShows = (text: string) => web().getByText(text).hover();
const scene = () => globals.myActions.currentScene;

beforeEach(() => startWebApps());

test('the menu opens the first report, a message its own; both are signed in', async () => {
  open('capitalInfoChart');
  await webShows('投委会（场）');
  await webShows('已登录');
  await startWebApps();
  open('capitalInfoChart', { data: { tabIndex: 3, params: { title: '规模 #4 & 50%' } } });
  await webShows('管理规模（亿元）');
  await webShows('规模 #4 & 50%');
});

test('back walks the chart; from a notification it ends at the work tab', async () => {
  open('service');
  open('capitalInfoChart', { from: 'push' });
  await web().getByText('查看明细').click();
  await new Promise((told) => setTimeout(told, 200));
  pressBack();
  await webShows('投委会（场）');
  expect(scene()).toBe('capitalInfoChart');
  await web().getByLabelText('返回').click();
  await expect.poll(scene).toBe('_workPass');
});
