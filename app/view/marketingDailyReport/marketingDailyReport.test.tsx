/*
 * Drives the daily report in a browser page against a test server and checks what the user sees,
 * which scene is current and which queries were sent. Each test opens the scenes itself and taps
 * by role or visible text. Faults and the log are cleared before each test, so a list of requests
 * holds only what that test caused.
 */
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { marketingDailyReportScenes } from './scenes';

const API = 'SaleV2Reports/DailyMoblie/api';
const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const button = (name: string) => page.getByRole('button', { name, exact: true });
const option = (name: string) => page.getByRole('option', { name });
const title = (name: string) => expect.element(page.getByText(name, { exact: true }).first()).toBeVisible();
const scene = () => globals.myActions.currentScene;
const asked = async (path: string) => (await serverLog(`${API}/${path}`)).map(({ query }) => query);
/**
 * Relies on the figure standing directly before its caption. It reads once without waiting, so a
 * value still on its way needs expect.poll around it.
 */
const rate = () => page.getByText('销售达成率').element().previousSibling?.textContent;

/**
 * EIPScene has to be registered, as the way back from a notice ends there.
 */
async function open(params = {}) {
  const empty = { component: async () => () => null };
  await showScenes([
    { key: 'start', ...empty },
    { key: 'EIPScene', ...empty },
    ...marketingDailyReportScenes,
  ]);
  globals.myActions.jump('marketingDailyReport', params);
}

async function openLoaded(params = {}) {
  await open(params);
  await sees('销售达成率');
}

beforeEach(async () => {
  await clearFaults();
  await clearServerLog();
});

test('from a notice: figures, the chart and its windows, another unit with all that follows, and back to the tabs', async () => {
  await openLoaded({ isPush: true });
  await title('望潮府一期');
  expect(rate()).toMatch(/^\d+(\.\d)?%$/);

  // The second flip button belongs to 业绩, the section with the modes tapped below. Tapping the
  // mode already chosen must not ask again, so the log holds one D and one M.
  await button('切换图表').nth(1).click();
  await button('更晚').click();
  await sees('已显示最新日期');
  await page.getByRole('tab', { name: '日销售额' }).click();
  await page.getByRole('tab', { name: '年销售额' }).click();
  await expect
    .poll(async () => (await asked('ProjectAchievement')).map(({ mode }) => mode))
    .toEqual(['D', 'M']);
  // By month, askSeries keeps the first four characters of the end date and adds -01-01.
  expect((await asked('ProjectAchievement'))[1].startDate).toMatch(/^\d{4}-01-01$/);

  await clearServerLog();
  await button('华东区域公司').click();
  await option('华南区域公司').click();
  await title('岚汇中心');
  await expect.element(button('广州')).toBeVisible();
  // The new unit brings its first city and project along. The whole list is compared, so one
  // request with the former project's code would fail it.
  const codes = async () =>
    (await serverLog()).filter(({ path }) => path.includes(API)).map(({ query }) => query.projectCode);
  await expect.poll(codes).toEqual(Array(4).fill('PJ0020-01'));

  await button('返回').click();
  await expect.poll(scene).toBe('EIPScene');
});

test('figures of the former project never stand under the name of another one', async () => {
  await openLoaded();
  const former = rate();
  // With this reply held back, the new title stands while its figures are still missing, and the
  // rate must read '--'.
  await failNext(`${API}/SaleData`, { isHeld: true });
  await button('望潮府一期').click();
  await option('望潮府二期').click();
  await title('望潮府二期');
  expect(rate()).toBe('--');

  // The answer for the second project comes after that for the third one.
  await button('望潮府二期').click();
  await option('滨江云麓二期').click();
  await expect.poll(rate).toMatch(/%$/);
  const present = rate();
  await letGo();
  // The late reply must not change the rate. The second check shows that this rate is not simply
  // the first project's.
  expect([rate() === present, present === former]).toEqual([true, false]);

  await failNext(`${API}/SaleData`, { body: { code: 500, msg: '系统繁忙' } });
  await button('滨江云麓二期').click();
  await option('望潮府一期').click();
  await sees('系统繁忙');
  await button('刷新').click();
  await expect.poll(rate).toBe(former);
});

test('a tap beside the choices changes none; without any, the next try asks for them again', async () => {
  await open();
  await button('望潮府一期').click();
  await option('望潮府二期').click();
  await button('华东区域公司').click();
  // The tap lands on the mask, which closes the sheet and leaves the project chosen before.
  await page.getByTestId('sheet-mask').click({ position: { x: 100, y: 500 } });
  await expect.element(option('华东区域公司')).not.toBeInTheDocument();
  await title('望潮府二期');

  await failNext(`${API}/Permission`, { kind: 'cut' });
  await open();
  await button('刷新').click();
  await title('望潮府一期');
});
