import { buildBaseUrls } from '@app/services/config/baseUrls';
import { hostAddress, readSettings, writeSettings } from '@app/services/config/settings';
import { host } from '@app/services/native/host';
import { hostPageOf, mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { TavrinWebViewHandle, TavrinWebViewProps, WebNavigationState } from '@app/services/native/types';
import type { UserInfo } from '@app/services/session/types';
import { setUserInfo } from '@app/services/session/userInfo';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { createRef } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { businessControls } from '../controls';
import { cookieText, currentJar, noteVisit } from './cookieJar';
import { isService } from './visit';

const site = `${hostAddress('BrantelGroupWebApp')}/OmbrixWebApp/bridge`;
let root: Root;
const view = createRef<TavrinWebViewHandle>();
const navigation = vi.fn<(state: WebNavigationState) => void>();
const now = () => navigation.mock.lastCall![0];

beforeEach(async () => {
  document.body.innerHTML = '<div id="screen" style="display:flex;height:600px"></div>';
  root = createRoot(document.getElementById('screen')!);
  navigation.mockClear();
  await clearServerLog();
});
afterEach(() => {
  root.unmount();
  businessControls.reset();
});

function open(props: TavrinWebViewProps) {
  const { TavrinWebView } = host.views;
  root.render(
    <TavrinWebView ref={view} style={{ flex: 1 }} onNavigationStateChange={navigation} {...props} />,
  );
}
const frame = () => page.frameLocator(page.getByTitle('网页'));
/** Of a page that is of another origin than the test. */
const shows = (text: string) =>
  vi.waitFor(async () =>
    expect(await view.current!.evaluateScript('document.body.innerText')).toContain(text),
  );

const session = {
  headers: { proxy_token: 'proxy-1' },
  userAgent: 'office.app|proxy-1',
  cookie: {
    name: 'authorization',
    value: JSON.stringify({ access_token: 'access-1', open_id: '10017', expires_time: '2031' }),
    domain: new URL(readSettings().webOrigin).hostname,
    origin: readSettings().webOrigin,
    path: '/OmbrixWebApp',
    version: '1',
    expiration: '2031-01-01T00:00:00.000+08:00',
  },
};

test('a web app knows the user, and speaks with the screen around it', async () => {
  host.CookieManager.set(session.cookie);
  const heard = vi.fn();
  const texts = vi.fn();
  open({
    source: { uri: `${site}/index.html?from=menu#top`, headers: session.headers },
    userAgent: session.userAgent,
    sendCookies: true,
    onBridgeMessage: heard,
    onMessage: ({ nativeEvent }) => texts(nativeEvent.data),
  });
  await shows('用户 10017');
  const [first] = await serverLog('bridge/index.html');
  expect(first).toMatchObject({ query: { from: 'menu' } });
  expect(Object.keys(first.headers)).toEqual(expect.arrayContaining(['proxy_token', 'cookie']));
  expect(first.headers['user-agent']).toMatch(/^office\.app\|/);
  expect(JSON.stringify(first)).not.toMatch(/proxy-1|access-1/);

  await frame().getByText('请求预览附件').click();
  await vi.waitFor(() =>
    expect(heard).toHaveBeenCalledWith(expect.objectContaining({ name: 'platform:material:preview' })),
  );
  view.current!.send({ name: 'webView.send.over' });
  await shows('{"name":"webView.send.over"}');
  await frame().getByText('发送文字').click();
  await vi.waitFor(() => expect(texts).toHaveBeenCalledWith('你好'));
  view.current!.postMessage('给网页的文字');
  await shows('给网页的文字');
  expect(await view.current!.evaluateScript('document.title')).toBe('网页与应用');
  expect(await view.current!.call('platform:toolbar', 1)).toBe('收到 platform:toolbar');
});

test('when the session ends the browser forgets at once what its pages knew the user by', async () => {
  host.CookieManager.set(session.cookie);
  const source = { uri: `${site}/index.html`, headers: session.headers };
  open({ source, sendCookies: true, userAgent: session.userAgent });
  await shows('用户 10017');
  const kept = () => view.current!.evaluateScript('localStorage.length');
  await view.current!.evaluateScript('localStorage.setItem("salary", "1")');
  expect(await kept()).toBe(1);
  await host.UserLogin.loginOut();
  await clearServerLog();
  await expect
    .poll(
      async () => {
        await view.current!.evaluateScript('fetch(location.href).then(() => true)');
        const { cookie, proxy_token, ...headers } = (await serverLog('bridge/index.html')).at(-1)!.headers;
        return [cookie, proxy_token, headers['user-agent'].startsWith('office.app'), await kept()];
      },
      // By itself the browser forgets the token after ten seconds.
      { timeout: 6000 },
    )
    .toEqual([undefined, undefined, false, 0]);
  expect(await view.current!.evaluateScript('document.cookie')).toBe('');
  // The next user's first page does not wait for it once more.
  await expect.poll(async () => (await currentJar()).expired).toEqual([]);
});

test('the first page after a change of account takes back the cookies of the former user', async () => {
  host.CookieManager.set(session.cookie);
  open({ source: { uri: `${site}/index.html` }, sendCookies: true });
  await shows('用户 10017');
  const address = await view.current!.evaluateScript('location.href');
  const script = 'document.cookie = "authorization=former"; document.cookie';
  expect(await view.current!.evaluateScript(script)).toContain('access-1');
  await new Promise<unknown>((resolve) => host.CookieManager.clearAll(resolve));
  open({ source: { uri: `${site}/next.html` } });
  await vi.waitFor(() => expect(now().url).toContain('next.html'));
  await vi.waitFor(() => expect(now().loading).toBe(false));
  // Any page of that origin can ask as the former user, as long as the browser knows him.
  await clearServerLog();
  await view.current!.evaluateScript(`fetch(${JSON.stringify(address)}).then(() => true)`);
  const [asked] = await serverLog('bridge/index.html');
  expect(asked.headers.cookie).toBeUndefined();
});

test('a cookie that came over HTTPS travels in no other way', () => {
  const { webOrigin } = readSettings();
  writeSettings({ webOrigin: 'https://office-web.example.com' });
  expect(cookieText(session.cookie, '/web/jar')).toMatch(/; secure$/);
  writeSettings({ webOrigin });
});

test('what the browser is to forget since a visit began stays for the next one', async () => {
  const told = await currentJar();
  await new Promise<unknown>((resolve) => host.CookieManager.clearAll(resolve));
  await noteVisit(told, '/web/jar/BrantelGroupWebApp', '/page');
  expect((await currentJar()).forget).toEqual(['storage']);
  await noteVisit(await currentJar(), '/web/jar/BrantelGroupWebApp', '/page');
  expect((await currentJar()).forget).toEqual([]);
});

test('back walks the pages that were visited, those within a document, too', async () => {
  open({ source: { uri: `${site}/index.html` } });
  await shows('登录状态');
  const length = history.length;
  await frame().getByText('下一节').click();
  await vi.waitFor(() => expect(now()).toMatchObject({ canGoBack: true, url: `${site}/index.html#second` }));
  await frame().getByText('下一页').click();
  await vi.waitFor(() => expect(now()).toMatchObject({ title: '下一页', loading: false }));
  expect(now().url).toBe(`${site}/next.html?from=index`);
  await view.current!.evaluateScript('location.href = "index.html?again"');
  await vi.waitFor(() => expect(now()).toMatchObject({ url: `${site}/index.html?again`, loading: false }));

  view.current!.goBack();
  await vi.waitFor(() =>
    expect(now()).toMatchObject({ title: '下一页', loading: false, canGoForward: true }),
  );
  await view.current!.evaluateScript('history.back()');
  await vi.waitFor(() => expect(now()).toMatchObject({ url: `${site}/index.html#second`, loading: false }));
  view.current!.goBack();
  await vi.waitFor(() => expect(now()).toMatchObject({ canGoBack: false, url: `${site}/index.html` }));
  expect(history.length).toBe(length);
});

test('a page written for the root of its own host works as it does there', async () => {
  open({ source: { uri: `${site}/index.html#/list` } });
  await shows('登录状态');
  await view.current!.evaluateScript('document.cookie = "theme=dark; path=/; domain=.example.com"; mark = 1');
  view.current!.reload();
  await vi.waitFor(async () => expect(await view.current!.evaluateScript('typeof mark')).toBe('undefined'));
  await view.current!.evaluateScript('location.href = "/OmbrixWebApp/bridge/next.html"');
  await vi.waitFor(() => expect(now()).toMatchObject({ url: `${site}/next.html`, loading: false }));
  expect(await view.current!.evaluateScript('document.cookie')).toContain('theme=dark');
});

test.each([
  ["a stranger behind the app's own origin", `${hostAddress('TravelSite')}/page`],
  ['a foreign host', `http://127.0.0.1:${location.port}/to/BrantelGroupWebApp/page`],
])('%s gets nothing of the session', async (_, uri) => {
  expect(mayReceiveSession(uri)).toBe(false);
  host.CookieManager.set({ ...session.cookie, path: '' });
  const { headers, userAgent } = session;
  await new Promise((onLoadEnd) =>
    open({ source: { uri, headers }, userAgent, sendCookies: true, onLoadEnd, renderError: () => null }),
  );
  const visits = await serverLog();
  const given = JSON.stringify(visits.map((visit) => visit.headers));
  expect(given).not.toMatch(/proxy_token|cookie|office\.app/);
  expect(visits.map((visit) => visit.hostKey)).toEqual(uri.includes('TravelSite') ? ['TravelSite'] : []);
});

test.each(['TEST', 'UAT', 'PROD', 'DEV', 'IP'] as const)(
  'services are told from the web pages by their folders: %s',
  (environment) => {
    const urls = buildBaseUrls(environment);
    const { BrantelGroupWebApp: apps, BrantelGroupWebApi, TROfficeApi, ProjectAcceptance } = urls;
    const pages = [
      `${apps}EmpService/default.htm?next=/OmbrixWebApi/#/api/`,
      `${urls.FlowWaitListURL}form/index.html`,
      `${urls.TravelRuleUrl}travelApplicationDesc.html`,
      `${urls.FundManagement}capital-fund-mobile-app/#/fund`,
      ...[urls.EmailIndex, urls.EditEmail, urls.TavrinShare, urls.ViewCreation, urls.XZLInfoShare],
      ...[urls.SchoolWebUrlNEW, urls.SchoolWebRedirectUrl, urls.invoiceBaiWangWeb, urls.NetworkDisk],
      ...[urls.BIManageUrl, urls.ProcessListUrl, urls.FineReport, urls.DavoZerovIvuvo],
      ...[urls.CapitalInfoChartWeb, urls.ChengjianWeb, urls.projectManagement],
    ];
    expect(pages.filter((address) => address && isService(hostPageOf(address)!.rest))).toEqual([]);
    const services = [TROfficeApi, BrantelGroupWebApi, ProjectAcceptance].map(
      (base) => hostPageOf(base)!.rest,
    );
    const written = ['api/', '%2541pi/', '%u0061pi/', 'api%5C', 'api;a/', 'api%3Ba/', 'api./', 'api%20/'];
    const paths = services.flatMap((path) => written.map((each) => `${path.replace(/api\//gi, each)}Cancel`));
    expect(paths.filter((path) => !isService(path))).toEqual([]);
  },
);

test('an address that is escaped thousands of times holds nobody up', () => {
  expect(isService(`/%${'25'.repeat(50_000)}41pi/`)).toBe(false);
});

test('what a page of the group asks of a stranger goes without the session', async () => {
  open({ source: { uri: `${site}/index.html`, headers: session.headers }, userAgent: session.userAgent });
  await shows('登录状态');
  await view.current!.evaluateScript('document.cookie = "authorization=access-1; path=/"');
  const { root: state, webOrigin } = readSettings();
  await view.current!.evaluateScript(`fetch('${state}/to/TravelSite/news').then(() => true)`);
  // The gateway does not rely on the app for it.
  const place = `${webOrigin}${state}/web/jar/TravelSite`;
  const visit = { ...session, page: '/', cookies: ['authorization=access-1'], forget: [] };
  await fetch(place, { method: 'POST', credentials: 'include', body: JSON.stringify(visit) });
  await fetch(`${place}/`, { mode: 'no-cors', credentials: 'include' });
  const asked = (await serverLog()).filter(({ hostKey }) => hostKey === 'TravelSite');
  expect(asked).toHaveLength(2);
  expect(JSON.stringify(asked.map(({ headers }) => headers))).not.toMatch(/proxy_token|cookie|office\.app/);
});

const foreign = `http://127.0.0.1:${location.port}`;
/** The path of a file that anybody has uploaded. */
async function uploaded(content: string, type = 'text/html') {
  const to = `${readSettings().root}/to/TRPlatApi/MobileBusiness`;
  const body = new FormData();
  body.append('file', new File([content], '说明', { type }));
  const [id] = await (await fetch(`${to}/FileUploadService/api/upload`, { method: 'POST', body })).json();
  return `${to}/FileDownService/down/file?parment=${id}`;
}

test.each([
  ['that a colleague has uploaded', location.origin, 'null'],
  ['of a foreign host', foreign, foreign],
])('a page %s runs, but is none of the group', async (_, site, origin) => {
  const to = `${readSettings().root}/to`;
  const html = `<!doctype html><script>
    const told = { origin: self.origin, camera: document.featurePolicy.allowsFeature('camera') };
    const address = '${location.origin}${to}/BrantelGroupWebApp/told';
    fetch(address, { method: 'POST', mode: 'no-cors', body: JSON.stringify(told) });
  </script>${'<meta '.repeat(100_000)}`;
  const file = await uploaded(html);
  const onLoad = vi.fn();
  open({ source: { uri: site + file }, onLoad });
  await vi.waitFor(async () => expect((await serverLog('told'))[0].body).toEqual({ origin, camera: false }));
  await vi.waitFor(() => expect(onLoad).toHaveBeenCalled());
});

test('a file that no browser shows can be saved from its page', async () => {
  open({ source: { uri: location.origin + (await uploaded('PK', 'application/zip')) } });
  await shows('下载文件');
  await view.current!.evaluateScript('window.isSame = true');
  await clearServerLog();
  await frame().getByText('下载文件').click();
  await vi.waitFor(async () => expect(await serverLog('down/file')).toHaveLength(1));
  expect(await view.current!.evaluateScript('window.isSame')).toBe(true);
});

test('a session that is too long for a cookie is told', async () => {
  host.CookieManager.set({ ...session.cookie, value: 'a'.repeat(4100) });
  open({ source: { uri: `${site}/index.html` }, sendCookies: true });
  await page.getByText('登录信息过长').click();
  await page.getByRole('button', { name: '知道了' }).click();
  await shows('登录状态');
});

test.each([
  ['its own script', (to: string) => `location.replace('${to}')`],
  [
    'its host',
    (to: string) => `parent.postMessage({ webView: { url: location.href, title: '', leadsTo: '${to}' } },
      '*', [new MessageChannel().port1])`,
  ],
])('a page that %s sends on to a stranger opens that as any other', async (_, sendOn) => {
  const failed = vi.fn();
  open({ source: { uri: `${site}/index.html` }, onError: failed });
  await shows('登录状态');
  void view.current!.evaluateScript(sendOn(`${foreign}/favicon.ico`));
  const link = page.getByRole('link', { name: '在浏览器中打开' });
  await expect.element(link).toHaveAttribute('href', `${foreign}/favicon.ico`);
  await vi.waitFor(() => expect(now()).toMatchObject({ url: `${foreign}/favicon.ico`, loading: false }));
  expect(failed).not.toHaveBeenCalled();
});

test('a page of the group frames others of it', async () => {
  open({ source: { uri: `${site}/index.html` } });
  await shows('登录状态');
  const script = `new Promise((resolve) => {
    const frame = document.createElement('iframe');
    frame.src = 'next.html';
    frame.onload = () => resolve(frame.contentDocument?.title);
    document.body.append(frame);
  })`;
  expect(await view.current!.evaluateScript(script)).toBe('下一页');
});

test("the app's own page is not shown as a web page, not even when a stranger leads to it", async () => {
  const app = `${location.origin}/package.json`;
  const failed = vi.fn();
  const onError: TavrinWebViewProps['onError'] = ({ nativeEvent }) => failed(nativeEvent.code);
  open({ source: { uri: app }, onError });
  await vi.waitFor(() => expect(failed).toHaveBeenCalledWith('Unsupported'));
  failed.mockClear();
  const way = await uploaded(`<script>location = '${app}'</script>`);
  open({ source: { uri: foreign + way }, onError });
  await vi.waitFor(() => expect(failed).toHaveBeenCalledWith('Unsupported'));
});

test.each([
  ['ServerError', { status: 500 }],
  ['ServerError', { status: 404 }],
  ['NoNetwork', { kind: 'cut' as const }],
  ['Timeout', { kind: 'silent' as const }],
])('%s after %o; the page comes when it is loaded again', async (code, fault) => {
  businessControls.webView.timeout = 1500;
  await failNext('bridge/index.html', fault);
  const failed = vi.fn();
  open({
    source: { uri: `${site}/index.html` },
    onError: ({ nativeEvent }) => failed(nativeEvent),
    renderError: (trouble) => <p>{trouble}</p>,
  });
  await expect.element(page.getByText(code)).toBeVisible();
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ code, url: `${site}/index.html` }));
  view.current!.reload();
  await shows('登录状态');
  expect(page.getByText(code).query()).toBeNull();
});

test('a page that is there stays, though one of its pictures never comes', async () => {
  businessControls.webView.timeout = 1500;
  await failNext('Files/picture.svg', { kind: 'silent' });
  const failed = vi.fn();
  const ended = vi.fn();
  open({ source: { uri: `${site}/../News/article.htm` }, onError: failed, onLoadEnd: ended });
  await vi.waitFor(() => expect(ended).toHaveBeenCalledOnce());
  await shows('附件');
  expect([failed.mock.calls, now().loading]).toEqual([[], false]);
});

test('a text of HTML runs without an origin, and leads to pages that have one', async () => {
  const heard = vi.fn();
  const service = `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/TaskManage/TaskCancel?code=1`;
  const drawing = `<svg><a xlink:href="${site}/next.html"><rect aria-label="图" width="99" height="99"/></a></svg>`;
  const html = `<p id="top">文章 <a href="#top">回到顶部</a></p><a href="${site}/next.html">原文</a><a href="${service}">详情</a>${drawing}
    <script>
      const reads = {
        storage: () => localStorage.length,
        cookies: () => document.cookie,
        app: () => parent.document.title,
      };
      const read = Object.keys(reads).filter((name) => { try { reads[name](); return true } catch {} });
      webViewBridge.send({ read, origin: self.origin });
    </script>`;
  const { userAgent } = session;
  const injectedJavaScript = 'webViewBridge.send("injected")';
  open({ source: { html }, userAgent, injectedJavaScript, onBridgeMessage: heard });
  await vi.waitFor(() => expect(heard).toHaveBeenCalledWith('injected'));
  expect(heard).toHaveBeenCalledWith({ read: [], origin: 'null' });
  await frame().getByText('回到顶部').click();
  for (const link of [frame().getByText('原文'), frame().getByLabelText('图')]) {
    await link.click();
    await vi.waitFor(() => expect(now()).toMatchObject({ title: '下一页', canGoBack: true }));
    view.current!.goBack();
    await shows('文章');
  }
  await clearServerLog();
  await frame().getByText('详情').click();
  await expect.poll(async () => (await serverLog('TaskCancel')).length).toBe(1);
  // A service would do what it says in the name of its reader.
  expect((await serverLog('TaskCancel'))[0].headers['user-agent']).not.toContain(userAgent);
});

test('a text cannot pass for a page of the group, which is told new cookies', async () => {
  const heard = vi.fn();
  const { webOrigin, root: state } = readSettings();
  const html = `<script>
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => port1.postMessage({ kind: 'bridge', message: data });
    const url = '${webOrigin}${state}/web/jar/BrantelGroupWebApp/OmbrixWebApp/';
    parent.postMessage({ webView: { url, title: '' } }, '*', [port2]);
    webViewBridge.onMessage = (message) => webViewBridge.send(message);
  </script>`;
  open({ source: { html }, onBridgeMessage: heard });
  await vi.waitFor(() => expect(now().loading).toBe(false));
  host.CookieManager.set(session.cookie);
  view.current!.send({ name: 'after the cookie' });
  await vi.waitFor(() => expect(JSON.stringify(heard.mock.calls)).toContain('after the cookie'));
  expect(JSON.stringify(heard.mock.calls)).not.toContain('access-1');
});

test('no page is opened as somebody else who has signed in in another tab', async () => {
  const signIn = (open_id: string) =>
    setUserInfo({ open_id, access_token: `access-${open_id}`, expires_time: '2031-01-01' } as UserInfo);
  signIn('10017');
  await new Promise<unknown>((resolve) => host.CookieManager.clearAll(resolve));
  await new Promise<unknown>((resolve) => host.CookieManager.set(session.cookie, resolve));
  signIn('10014');
  open({ source: { uri: `${site}/index.html` }, sendCookies: true });
  await shows('用户 10014');
});
