import { VacationApi } from '@app/services/api/VacationApi';
import { setting } from '@app/services/config';
import { writeSettings } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { pressBack } from '@phone/backKey';
import { clearServerLog, failNext, letGo, serverLog, setServer } from '@tests/server';
import { open, startWebApps, webApp } from '@tests/webApps';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { bannerAddress } from './BannerPage';
import { webFlows } from './flows';

const web = () => page.frameLocator(page.getByTitle('网页'));
const scene = () => globals.myActions.currentScene;
const sees = (text: string) => expect.element(page.getByText(text)).toBeVisible();
const webShows = (text: string) => web().getByText(text).hover();

beforeEach(async () => {
  await startWebApps();
  await clearServerLog();
});

test('a leave that was applied for on a web page is one of the app, and can be withdrawn there', async () => {
  const records = { url: VacationApi.GetEmployeeChangeableRecords };
  const count = async () => (await ask<{ count: number }>(records))!.count;
  const before = await count();
  open('applyHoliday', { url: webApp('Attendence/default.htm#/LeaveFrontPage') });
  await sees('休假申请');
  await web().getByText('事假').click();
  await web().getByPlaceholder('请填写事由').fill('家中有事');
  await web().getByText('提交申请').click();
  await webShows('申请已提交');
  await web().getByText('返回工作台').click();
  await expect.poll(scene).toBe('_workPass');
  expect(await count()).toBe(before + 1);

  open('holidayChange', { url: webApp('Attendence/default.htm#/LeaveChangeFrontPage') });
  await web().getByText('撤销').first().click();
  await expect.poll(count).toBe(before);
  await web().getByText('返回', { exact: true }).last().click();
  await expect.poll(scene).toBe('_workPass');
  const [visit] = await serverLog('Attendence/default.htm');
  expect(Object.keys(visit.headers)).toContain('proxy_token');
  expect(Object.keys(visit.headers)).not.toContain('cookie');
});

test('an outing without an address says so and closes', async () => {
  open('staffService');
  await sees('访问地址不存在，请联系客服处理');
  expect(scene()).toBe('_workPass');
  const agent = setting('testAgentOrigin', 'https://agent-test.lanfeng.example:8443');
  const { addressOf } = webFlows.staffService;
  expect(addressOf!(`${agent}/a?next=${agent}`)).toBe(
    `https://workflow-test.lanfeng.example/a?next=${agent}`,
  );
  expect(addressOf!('https://web.example/a')).toBe('https://web.example/a');
});

test('one travel vendor has a page of its own, which back walks', async () => {
  open('travelService');
  await webShows('周宇，欢迎使用企业差旅');
  await web().getByText('查询航班').click();
  await sees('关闭');
  await new Promise((told) => setTimeout(told, 200));
  pressBack();
  expect(scene()).toBe('travelService');
  await new Promise((told) => setTimeout(told, 200));
  pressBack();
  expect(scene()).toBe('_workPass');
});

test('the other one is signed on to by a form, and never learns the session', async () => {
  await setServer({ travelVendor: 'Ctrip' });
  await failNext('m/SingleSignOn/H5SignInfo', { isHeld: true });
  open('travelService');
  await expect.poll(() => serverLog('m/SingleSignOn/H5SignInfo')).toHaveLength(1);
  // The page that sends the form has loaded long since.
  await new Promise((passed) => setTimeout(passed, 1000));
  await letGo();
  await webShows('周宇，欢迎使用企业差旅');
  const calls = await serverLog();
  const ofVendor = calls.filter(({ hostKey }) => /^Travel/.test(hostKey));
  expect(ofVendor.map(({ path }) => path)).toEqual(['SwitchAPI/Order/Ticket', 'm/SingleSignOn/H5SignInfo']);
  for (const { headers } of ofVendor) {
    expect(Object.keys(headers)).not.toEqual(expect.arrayContaining(['authorization']));
    expect(JSON.stringify(headers)).not.toMatch(/authorization|proxy_token|rsapwd|cookie|harvelo/i);
  }
});

test.each([
  ['OfficeSpace/AliBData/GetUserIsAli', { status: 500 }, '跳转阿里还是携程请求失败'],
  ['OfficeSpace/AliBData/GetUserIsAli', { body: { data: 'Elsewhere' } }, '返回类型有误'],
  ['SwitchAPI/Order/Ticket', { status: 500 }, '请求失败'],
  ['SwitchAPI/Order/Ticket', { body: { Ticket: '' } }, '请求失败'],
])('travel: %s answers %o', async (path, fault, text) => {
  await setServer({ travelVendor: 'Ctrip' });
  await failNext(path, fault);
  open('travelService');
  await expect.element(page.getByText(text, { exact: true })).toBeVisible();
  await expect.poll(() => page.getByText('加载中...').query()).toBeNull();
  expect(page.getByTitle('网页').query()).toBeNull();
  await page.getByText('再试一试').click();
  await webShows('周宇，欢迎使用企业差旅');
});

test('travel: without an address for the server that knows the vendor the page says so', async () => {
  writeSettings({ hasRealServers: true, hosts: {} });
  await failNext('OfficeSpace/AliBData/GetUserIsAli', {
    status: 404,
    body: { state: false, message: '尚未接入' },
  });
  open('travelService');
  await sees('该页面的服务器尚未接入');
  writeSettings({ hasRealServers: false, hosts: undefined });
});

test.each([
  ['https://a.example/news?id=1', 'https://a.example/news?id=1'],
  [
    'https://a.example/hundredDaySprint?id=1',
    'https://a.example/hundredDaySprint?id=1?userName=ZHOUYU2031/07/01',
  ],
])('the banner %s opens %s', (url, address) => {
  expect(bannerAddress(url, new Date('2031-07-01T08:00:00+08:00'))).toBe(address);
});
