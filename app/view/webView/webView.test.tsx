import { baseUrls } from '@app/services/config';
import { hostAddress } from '@app/services/config/settings';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { pressBack } from '@phone/backKey';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { open, startWebApps, webApp } from '@tests/webApps';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

const article = webApp('News/article.htm');
const web = () => page.frameLocator(page.getByTitle('网页'));
const press = (text: string) => web().getByText(text, { exact: true }).click();
const scene = () => globals.myActions.currentScene;
/** Text of the app itself, not of a web page in it. */
const sees = (text: string | RegExp) => expect.element(page.getByText(text)).toBeVisible();
/** A web page is of another origin: the pointer alone can tell whether something is there. */
const webShows = (text: string) => web().getByText(text).hover();
const drawn = () => new Promise((done) => setTimeout(done, 100));

beforeEach(async () => {
  await startWebApps();
  await clearServerLog();
});

test('a page knows the user by a ticket and the proxy token, and the app answers what it asks', async () => {
  open('webViewContainer', { url: article, title: '新闻', shouldGetTicket: true });
  await webShows('附件');
  const [visit] = await serverLog('News/article.htm');
  expect(visit.query).toEqual({ t: expect.stringMatching(/\+\/=$/) });
  expect(visit.headers).toMatchObject({ proxy_token: expect.any(String), cookie: expect.any(String) });

  await press('情况说明.docx');
  await sees('移动端暂不支持该类型附件的预览，请移步至PC端查看');
  await webShows('已在移动办公中打开');
  await press('打印');
  await webShows('移动办公未接管此操作:platform:print');

  globals.accountInfo = { userName: 'zhouyu' };
  await press('年度休假制度.pdf');
  await sees('保存');
  pressBack();
  await press('滨江中心.jpg');
  await sees(/^看图/);
  expect(globals.myActions.currentParams).toMatchObject({
    modal: false,
    editable: false,
    initialIndex: 0,
    allData: [{ photo: webApp('Files/riverside.jpg') }],
  });
  pressBack();
  // Taps count again when the picture has gone.
  await expect.poll(() => globals.myActions.state).toMatchObject({ index: 1, isTransitioning: false });
  await press('排班表.xlsx');
  await expect.poll(() => globals.myActions.currentParams.accessoryUrl).toBe(webApp('Files/sheet.htm'));
});

test('back walks the page, then closes it', async () => {
  const cards = vi.fn();
  eventBus.addListener('refreshButtonCardNum', cards);
  open('webViewContainer', { url: article, title: '新闻' });
  await press('查看评论');
  await press('评选说明');
  await webShows('评分包括设计');
  pressBack();
  await webShows('附件');
  // The same attachment opens once more.
  await press('评选说明');
  await webShows('评分包括设计');
  for (let presses = 0; presses < 2; presses += 1) {
    await page.getByLabelText('返回').click();
    await webShows('附件');
  }
  expect(scene()).toBe('webViewContainer');
  pressBack();
  expect(scene()).toBe('_workPass');
  expect(cards).toHaveBeenCalledTimes(4);
});

test('a ticket that is refused closes the screen, once, and no ticket goes to a stranger', async () => {
  await failNext('passport/Shim/GetPreviousVersionTicket', { status: 500 });
  open('webViewContainer', { url: article, shouldGetTicket: true });
  await sees('请求失败,请稍后重试');
  expect([scene(), await serverLog('article.htm')]).toEqual(['_workPass', []]);

  await failNext('passport/Shim/GetPreviousVersionTicket', { status: 500, isHeld: true });
  open('webViewContainer', { url: article, shouldGetTicket: true });
  open('service');
  await letGo();
  expect(scene()).toBe('service');
  pressBack();
  await expect.poll(scene).toBe('_workPass');

  open('webViewContainer', { url: '', title: '无地址' });
  await sees('访问地址不存在，请联系客服处理');
  expect(scene()).toBe('_workPass');

  await clearServerLog();
  open('webViewContainer', { url: `${hostAddress('TravelSite')}/page?t=`, shouldGetTicket: true });
  await expect.poll(async () => (await serverLog('page')).length).toBe(1);
  expect(await serverLog('GetPreviousVersionTicket')).toEqual([]);
});

test('a code that leads to a service does nothing in the name of whoever scans it', async () => {
  open('webViewPage', { url: article });
  await webShows('附件');
  open('webViewPage', { url: `${baseUrls.TROfficeApi}TaskManage/TaskCancel?code=1` });
  await sees('加载失败点击重试');
  const calls = [...(await serverLog('article.htm')), ...(await serverLog('TaskCancel'))];
  expect(calls.map(({ headers }) => [!!headers.proxy_token, !!headers.cookie])).toEqual([
    [true, true],
    [false, false],
  ]);
});

test('a course of the learning platform has one way out', async () => {
  open('webViewPage', { url: article });
  open('webViewContainer', { url: article, title: '课程', mark: 'course', shareEnable: true });
  await expect.poll(() => page.getByTitle('网页').elements().length).toBe(2);
  expect(page.getByText('关闭').query()).toBeNull();
  pressBack();
  await expect.poll(scene).toBe('_workPass');
});

test('a course knows the user by a cookie, also at the second try', async () => {
  const told = vi.spyOn(MessagePort.prototype, 'postMessage');
  await failNext('News/article.htm', { status: 500 });
  open('webViewContainer', { url: article, mark: 'course' });
  await page.getByText('再试一试').click();
  await webShows('附件');
  const scripts = told.mock.calls.flatMap(([notice]) => notice?.dress?.script ?? []);
  told.mockRestore();
  expect(scripts).toEqual([expect.stringMatching(/^document\.cookie = "authorization=/)]);
});

test.each([
  [{ type: 'action', actionName: 'service', params: { IM: 'true' } }, 'service'],
  [{ type: 'action', actionName: 'toString' }, 'webViewContainer'],
  [{ type: 'action', actionName: 'nowhere' }, 'webViewContainer'],
  [{ type: 'workhome' }, '_workPass'],
  [{ type: 'pop' }, '_workPass'],
])('the command %o leads to %s', async (message, expected) => {
  open('webViewContainer', { url: article, title: '新闻' });
  await webShows('附件');
  eventBus.emit('sendMessage', { message });
  await expect.poll(scene).toBe(expected);
  expect(page.getByText('抱歉，无法解析参数').query()).toBeNull();
});

test.each([
  { type: 'attachment', url: 'javascript:alert(1)' },
  { name: 'platform:material:download' },
  'no record',
])('%o cannot be read, and the page stays', async (message) => {
  open('webViewContainer', { url: article, title: '新闻' });
  await webShows('附件');
  eventBus.emit('sendMessage', { message });
  await sees('抱歉，无法解析参数');
  await webShows('附件');
});

test('a capital app turns the screen, shares, and is left by back in portrait', async () => {
  const turned = [
    vi.spyOn(host.Orientation, 'lockToLandscape'),
    vi.spyOn(host.Orientation, 'lockToPortrait'),
  ];
  const share = vi.spyOn(host.ChatApp, 'shareToSession').mockResolvedValue(undefined);
  vi.spyOn(host.ChatApp, 'isWXAppInstalled').mockResolvedValue(true);
  const dataT = { appKey: 'CapitalContract', params: { title: '合同 #7 & 附件' } };
  open('webViewContainer', { url: `${hostAddress('CapitalWeb')}/OmbrixWebApp/capital`, dataT });
  await webShows('合同 #7 & 附件');
  await webShows('已登录');
  await press('分享');
  await expect.poll(() => share.mock.calls[0]?.[0]).toMatchObject({ title: '项目信息报表' });
  await press('横屏查看');
  await expect.poll(() => host.StatusBar.state.hidden).toBe(true);
  await drawn();
  pressBack();
  await drawn();
  expect(host.StatusBar.state.hidden).toBe(false);
  expect(turned.map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
  expect(scene()).toBe('webViewContainer');
  // The page has no history: this press finds nothing to go back to, and the next one leads out.
  pressBack();
  await drawn();
  expect(scene()).toBe('webViewContainer');
  pressBack();
  expect(scene()).toBe('_workPass');
});

test('the invoice page asks for a scan and hears of the code', async () => {
  open('webViewContainer', { title: '发票查验', url: `${hostAddress('InvoiceWeb')}/front/auth/app` });
  await press('扫描发票二维码');
  await expect.poll(() => globals.myActions.currentParams).toMatchObject({ scenes: 'invoiceH5', action: 2 });
  pressBack();
  eventBus.emit('RefreshInvoiceH5Data', { action: 2, codeString: '0110' });
  await webShows('发票代码 0110');
});

test('a scanned link is named by its document; back walks its attachments, then closes', async () => {
  open('webViewPage', { url: article, shareMenuType: 1 });
  await sees('岚峰商业荣获年度绿色建筑大奖');
  expect(page.getByText('关闭').query()).toBeNull();
  await press('评选说明');
  await sees('评选说明');
  await sees('关闭');
  await page.getByLabelText('返回').click();
  await sees('岚峰商业荣获年度绿色建筑大奖');
  expect(page.getByText('关闭').query()).toBeNull();
  await page.getByLabelText('返回').click();
  expect(scene()).toBe('_workPass');
  open('webViewPage', { url: `http://127.0.0.1:${location.port}/package.json` });
  await sees('127.0.0.1');
});

test.each([
  ['webViewPage', { url: article }, '加载失败点击重试'],
  ['webViewContainer', { url: article }, '再试一试'],
  ['filePreview', { accessoryUrl: article }, '再试一试'],
])('%s offers another try after a failed load', async (key, params, retry) => {
  await failNext('News/article.htm', { status: 500 });
  open(key, params);
  await page.getByText(retry).click();
  await webShows('附件');
  expect(await serverLog('News/article.htm')).toHaveLength(2);
  expect(page.getByText(retry).query()).toBeNull();
});

test('a system message is fetched; from a notification, back leads to the tabs', async () => {
  open('htmlViewContainer', { code: 'upgrade', moduleType: 'SysMsgPush', typeData: 'PUSH' });
  await sees('系统升级通知');
  await webShows('各位同事：');
  pressBack();
  await expect.poll(() => [scene(), globals.myActions.state.index]).toEqual(['_workPass', 0]);

  open('htmlViewContainer', { code: 'gone' });
  await sees('消息不存在或已被撤回');
  await sees('系统消息');
  await failNext('MessagePush/GetDetailMsg', { status: 500 });
  open('htmlViewContainer', { code: 'upgrade', data: '<p>本地内容</p>' });
  await expect.poll(() => page.getByTitle('网页').elements().length).toBe(1);
  await webShows('本地内容');
});
