import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import { scanCodeScenes } from '@app/view/scanCodeAndOcr/plain/scenes';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { newConferenceScenes } from './scenes';

const back = () => page.getByRole('button', { name: '返回' }).last().click();
const isGone = (text: string) =>
  expect.element(page.getByText(text, { exact: true })).not.toBeInTheDocument();

const LIST = 'Conference/GetConferenceListForApp';
const DETAIL = 'Conference/GetConferenceDetailForApp';
const TODAY = { code: 'C-2001', name: '岚峰集团年度经营大会' };

const scenes = [...newConferenceScenes, ...scanCodeScenes];

beforeEach(async () => {
  phoneControls.reset();
  businessControls.reset();
  await clearServerLog();
});

test('a list that failed loads on request, goes on to its end, and outlives a refresh that brings nothing', async () => {
  const asked = async () =>
    (await serverLog(LIST)).filter(({ query }) => query.type === 'my').map(({ query }) => query.pageIndex);
  const row = { code: 'C-1', name: '季度例会', image: '', startDate: '1日', endDate: '2日', city: '杭州' };
  // Both lists ask at once.
  await failNext(LIST, { status: 500, times: 2 });
  await showScenes(scenes);
  await expect.element(page.getByText('网络开小差了，请稍后重试').first()).toBeVisible();
  await failNext(LIST, { body: { state: true, data: [row] } });
  await page.getByText('刷新', { exact: true }).first().click();
  await sees('季度例会');
  await sees('已加载全部数据');
  expect(await asked()).toEqual(['1', '1', '2']);

  await failNext(LIST, { body: { state: true, data: [] } });
  await press('我的会议');
  await press('我的会议');
  await expect.poll(asked).toEqual(['1', '1', '2', '1', '2']);
  await sees('季度例会');
});

test("today's conference: sign in by code", async () => {
  await showScenes(scenes);
  await page.getByText(TODAY.name).first().click();
  await sees('一层钱江厅~3排12座');
  await sees('签到入场');

  phoneControls.permissions.camera.answer('authorized');
  for (const answer of ['签到成功，欢迎参加会议', '您已签到，无需重复签到']) {
    phoneControls.showCode(TODAY.code);
    await page.getByRole('button', { name: '签到' }).click();
    await sees(answer);
    await press('我知道了');
    await isGone(answer);
  }
});

test("a visitor reads today's programme, who helps, the ways there, the own group and table", async () => {
  await showScenes(scenes);
  await sees(`${dayjs().format('YYYY.MM.DD')}-${dayjs().add(2, 'day').format('YYYY.MM.DD')}`);
  await page.getByText(TODAY.name).first().click();
  const day = dayjs().format('MM月DD日');
  for (const known of ['杭州岚溪酒店', '08:00-08:50', '签到入场', '18:30-20:30']) await sees(known);
  await press('工作人员');
  await sees('会务总协调');
  await page.getByRole('button', { name: '致电沈嘉禾' }).click();
  expect(phoneControls.systemCalls.at(-1)!.value).toMatch(/^tel:199\d{8}$/);
  await press('挂断');
  await press('交通信息');
  await sees(`${day} 08:00-20:00，每小时一班`);
  await press('分组讨论');
  const own = page.getByRole('button', { name: /^参加/ });
  await expect
    .poll(() => own.elements().map((row) => row.textContent))
    .toEqual([expect.stringContaining('第2组')]);
  await press('须知&材料');
  await sees(/会议着装：商务正装/);
  await page.getByText('查看放大').last().click();
  await sees('我的座位\u00a0\u00a0三层宴会厅~2桌');
  await sees('周宇');
});

test("the user's seat is shown on the plan of the hall", async () => {
  await showScenes(scenes);
  await page.getByText(TODAY.name).first().click();
  await page.getByText('查看放大').first().click();
  await sees('一层钱江厅～3排12列');
  const seat = page.getByTestId('mySeat').element();
  expect([seat.getAttribute('x'), seat.getAttribute('y')]).toEqual([`${11 * 24 + 5}`, `${2 * 24 + 5}`]);
});

test('the venue is handed to a map app', async () => {
  await showScenes(scenes);
  await page.getByText(TODAY.name).first().click();
  await press('查看地图');
  phoneControls.installMapApps([]);
  await page.getByRole('button', { name: '导航' }).click();
  await sees('下载百度地图');
  await press('取消');
  await isGone('下载百度地图');
  phoneControls.installMapApps(['bdapp']);
  await page.getByRole('button', { name: '导航' }).click();
  await press('使用百度地图导航');
  await isGone('使用高德地图导航');
  expect(phoneControls.systemCalls.at(-1)).toEqual({
    operation: 'openURL',
    value: expect.stringMatching(/^bdapp:.*destination=30\.24\d*,120\.21\d*&mode=driving&coord_type=gcj02/),
  });
  // Back from the other app.
  await press('返回');
  await isGone('返回');
  phoneControls.installMapApps();
  phoneControls.changePhone('ios');
  await page.getByRole('button', { name: '导航' }).click();
  await sees('使用iOS系统地图导航');
  await press('使用高德地图导航');
  expect(phoneControls.systemCalls.at(-1)?.value).toMatch(/^iosamap:\/\/navi/);
  await press('返回');
});

test('a refused conference is asked for again; one without seats, groups and an agenda of today says so', async () => {
  await showScenes(scenes);
  await failNext(DETAIL, { body: { state: false, message: '会议已取消' } });
  globals.myActions.jump('newConferenceDetail', { code: 'C-2002' });
  await sees('哇，获取失败了请刷新');
  const nothing = { images: null, agenda: null, worker: null, bus: null, teams: null, materialList: null };
  await failNext(DETAIL, { body: { state: true, data: { name: '临时会议', ...nothing } } });
  await press('刷新');
  await sees('临时会议');
  await sees('当日暂无议程');
  await isGone('全部议程\u00a0');
  await back();

  globals.myActions.jump('newConferenceDetail', { code: 'C-2002' });
  await isGone('分组讨论');
  await isGone('须知&材料');
  await page.getByText('查看放大').click();
  await sees('现在还没有您的座位信息！');
  await press('全部议程\u00a0');
  await expect.element(page.getByText(/^D2 \d\d月\d\d日$/)).toBeVisible();
});

test('a group is shared as an invitation, with the chat app alone', async () => {
  await showScenes(scenes);
  await failNext('Conference/GetTeamInfo', { body: { state: false, message: '分组正在调整' } });
  globals.myActions.jump('groupDiscussDetail', { id: 'C-2001-2' });
  await sees('分组正在调整');
  await press('刷新');
  await press('分享');
  businessControls.chatAppInstalled.answer(false);
  await press('微信好友');
  await sees('当前设备尚未安装微信App');
  businessControls.chatAppInstalled.answer(true);
  businessControls.share.cancel();
  await press('微信好友');
  await isGone('分享到');

  const { webpageUrl, ...card } = phoneControls.systemCalls.at(-1)!.value as Record<string, string>;
  expect(card).toMatchObject({ title: '分组讨论会议邀请', description: '第2组：客户与服务' });
  const [, data] = webpageUrl.split('#/discussByGroup?data=');
  const url = `${baseUrls.TROfficeApi}Conference/GetTeamInfo`;
  expect(decodeURIComponent(data)).toBe(
    JSON.stringify({ userId: globals.userInfo!.id, id: 'C-2001-2', url, isShare: true }),
  );
  const invitation = document.body.appendChild(document.createElement('iframe'));
  invitation.src = webpageUrl;
  await expect.poll(() => invitation.contentDocument?.body.textContent).toContain('第2组：客户与服务');
  invitation.remove();
});
