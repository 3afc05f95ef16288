import { appConstants, config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import {
  offerPassword,
  readGestureInfo,
  readLoginInfo,
  removeGestureInfo,
  saveAccountInfo,
  saveGestureInfo,
  saveLoginInfo,
} from '@app/services/session/records';
import { setUserInfo } from '@app/services/session/userInfo';
import { storageUtil } from '@app/services/storage';
import { countTry, readLock } from '@app/view/gesture/lock';
import { finger, mouse } from '@tests/kit/hand';
import { clearServerLog, demoPassword, failNext, serverLog, setServer } from '@tests/server';
import { startWith } from '@tests/signedOut';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

const account = page.getByLabelText('域账号');
const password = page.getByLabelText('密码', { exact: true });
const button = page.getByRole('button', { name: '登录' });
const patternPage = page.getByText('绘制解锁图案');
const tabs = page.getByText('工作台');
const token = 'tavrin.platform.oauthservice/oauth/token';
const stored = (key: string) => storageUtil.getValue(key).catch(() => undefined);

async function signIn(name = 'zhouyu', secret = demoPassword) {
  await account.fill(name);
  await password.fill(secret);
  await button.click();
}

beforeEach(async () => {
  await storageUtil.removeKey(appConstants.Global_PassWord);
  await setServer({ puzzle: false });
  await clearServerLog();
});

test.each([
  ['nobody was signed in', null],
  ['the same user has signed out', { open_id: 'other', access_token: 'former' }],
])('where %s, the page leaves the session that another tab has begun meanwhile', async (_, former) => {
  const session = { open_id: 'other', access_token: 'token' };
  await storageUtil.removeKey(config.version_name);
  await startWith('start');
  expect(await services.utils.getGlobalUserInfo()).toBeNull();
  setUserInfo(former);
  setUserInfo(null);
  await storageUtil.setKeyValue(appConstants.Global_UserInfo, session);
  services.router.jumpToPage('login');
  await expect.poll(() => stored(config.version_name)).toBe(config.Version);
  // After whatever the page has begun.
  expect(await storageUtil.changeValue(appConstants.Global_UserInfo, (user) => user)).toEqual(session);
  await storageUtil.removeKey(appConstants.Global_UserInfo);
});

test('a first sign-in leads to the pattern, and keeps the account without capitals and blanks', async () => {
  await storageUtil.setKeyValue('companyList', ['of somebody else']);
  await saveLoginInfo({ userName: 'bailu', passwordIM: 'lanfeng000' });
  await startWith('login');
  const record = { userName: 'zhouyu', password: '', passwordIM: demoPassword };
  let chatUser: unknown;
  vi.spyOn(services.utils, 'imLogin').mockImplementation(() => {
    void readLoginInfo().then((stored) => (chatUser = stored));
  });
  await signIn(' ZhouYu ');
  await expect.element(patternPage).toBeVisible();
  const [{ body }] = await serverLog(token);
  expect(body).toEqual({
    username: 'zhouyu',
    password: '***',
    passwordencrypt: '***',
    grant_type: 'password',
    isTuring: false,
    verificationKey: '',
    verification: '0',
  });
  expect(globals.myActions.currentParams.userName).toBe(' ZhouYu ');
  await expect.poll(readLoginInfo).toEqual(record);
  expect(globals.accountInfo).toMatchObject({ userName: 'zhouyu', password: demoPassword });
  await expect.poll(() => chatUser).toEqual(record);
  await expect.poll(() => stored('companyList')).toBeUndefined();
  await expect
    .poll(() => stored(appConstants.Global_UserInfo))
    .toMatchObject({ logonName: 'zhouyu', Global_LoginTime: expect.any(Number) });
});

test.each([
  ['', '', '请输入域账号', undefined],
  ['  ', 'x', '请输入域账号', undefined],
  ['zhouyu', '', '请输入密码', undefined],
  ['zhouyu', 'wrong', '用户名或密码错误', undefined],
  ['zhouyu', demoPassword, '账号已锁定', { status: 400, body: { code: 400, message: '账号已锁定' } }],
  ['zhouyu', demoPassword, '服务器发生错误', { status: 500, body: {} }],
  ['zhouyu', demoPassword, '网络连接失败 遇见问题？请查看“遇到问题”', { kind: 'cut' as const }],
])('"%s" with "%s": %s', async (name, secret, text, fault) => {
  if (fault) await failNext(token, fault);
  await startWith('login');
  await signIn(name, secret);
  await expect.element(page.getByText(text, { exact: true })).toBeVisible();
  await expect.element(account).toHaveValue(name);
  await expect.element(password).toHaveValue(secret);
  await expect.element(button).toHaveAttribute('aria-busy', 'false');
});

test('without the data of the user there is no session, and without the tab bar the page stays', async () => {
  await startWith('login');
  await failNext('Employee/GetUserInfo', { status: 500 });
  await signIn();
  await expect.element(page.getByText('用户信息获取失败,请重新登录')).toBeVisible();
  await expect.poll(() => stored(appConstants.Global_UserInfo)).toBeFalsy();

  await startWith('login', {}, () => Promise.reject('x'));
  await signIn();
  await expect.element(page.getByText(/^请求底部菜单失败！/)).toBeVisible();
  expect(globals.myActions.currentScene).toBe('login');
});

test('a kick-out while the tab bar is fetched ends the sign-in that waits for it', async () => {
  let finish!: (key: string) => void;
  const tabBar = new Promise<string>((resolve) => {
    finish = resolve;
  });
  const asked = vi.fn(() => tabBar);
  await startWith('login', {}, asked);
  await signIn();
  await expect.poll(() => asked.mock.calls.length).toBe(1);
  services.router.jumpToLogin();
  await expect.element(button).toHaveAttribute('aria-busy', 'false');
  finish('workPass');
  await expect.poll(() => stored(appConstants.Global_UserInfo)).toBeFalsy();
  await expect(host.UserLogin.refreshToken()).rejects.toThrow();
  expect(globals.myActions.currentScene).toBe('login');
});

test('the sign-in screen ends the session for good', async () => {
  await startWith('login');
  await signIn();
  await expect.element(patternPage).toBeVisible();
  await host.UserLogin.refreshToken();
  services.router.jumpToLogin();
  const left = () => {
    const { logonName, access_token, refresh_token, proxyToken, cookieStr } = globals.userInfo!;
    return { logonName, secrets: [access_token, refresh_token, proxyToken, cookieStr].filter(Boolean) };
  };
  await expect.poll(left).toEqual({ logonName: 'zhouyu', secrets: [] });
  await expect.poll(() => stored(appConstants.Global_UserInfo)).toBeUndefined();
  await expect(host.UserLogin.refreshToken()).rejects.toThrow();
});

test('another account loses the former pattern and pop-ups, and the same one goes on to its tabs', async () => {
  await startWith('login');
  await page.getByText('记住密码').click();
  await signIn();
  await expect.element(patternPage).toBeVisible();
  await expect.poll(readLoginInfo).toMatchObject({ userName: 'zhouyu', password: demoPassword });
  await saveGestureInfo({ isOpen: true, password: '0125', interval: 20 });
  await countTry(0);

  await startWith('login');
  await signIn();
  await expect.element(tabs).toBeVisible();
  expect(await readLock()).toEqual({ pattern: '0125', tries: 0 });

  const headDropped = vi.fn();
  eventBus.addListener('refreshHead', headDropped);
  await startWith('login');
  globals.store.dispatch({ type: 'showModal', modal: () => null, name: 'BirthdayModal' });
  await signIn('linshuyao', 'lanfeng456');
  await expect.element(patternPage).toBeVisible();
  expect(globals.store.getState().rootModal.BirthdayModal.isShow).toBe(false);
  await expect.poll(readGestureInfo).toBeNull();
  expect([globals.gestureInfo, headDropped.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  ['forgotten the pattern', removeGestureInfo],
  ['signed in somebody else', () => saveAccountInfo({ userName: 'bailu' })],
])('after another tab has %s, a new pattern is asked for', async (_, change) => {
  await saveAccountInfo({ userName: 'zhouyu' });
  await saveGestureInfo({ isOpen: true, password: '0125', interval: 20 });
  await startWith('login');
  await change();
  await signIn();
  await expect.element(patternPage).toBeVisible();
  expect(globals.gestureInfo).toBeFalsy();
});

test('a remembered account fills the form, but never over what is being typed', async () => {
  await saveLoginInfo({ userName: 'bailu', password: 'lanfeng000', passwordIM: 'lanfeng000' });
  await startWith('login');
  await expect.element(account).toHaveValue('bailu');
  await expect.element(password).toHaveValue('lanfeng000');
  await expect.element(page.getByRole('checkbox')).toBeChecked();

  const read = host.CredentialVault.read;
  let letGo = () => {};
  const typed = new Promise<void>((done) => {
    letGo = done;
  });
  const slow = vi.spyOn(host.CredentialVault, 'read').mockImplementation(async (record) => {
    if (record === appConstants.Global_PassWord) await typed;
    return read(record);
  });
  await startWith('login');
  await account.click();
  letGo();
  await readLoginInfo();
  slow.mockRestore();
  await userEvent.keyboard('z');
  await expect.element(account).toHaveValue('z');
  await userEvent.keyboard('{Enter}');
  await expect.element(password).toHaveFocus();
});

test.each([
  ['whoever finds the app at the sign-in', undefined, true, ''],
  ['who has signed out', true, true, 'lanfeng000'],
  ['who has forgotten the pattern in another tab', false, false, ''],
])('where a pattern locks the app: the remembered password for %s', async (_, isOffered, isOpen, offered) => {
  const known = { userName: 'bailu', password: 'lanfeng000', passwordIM: 'lanfeng000' };
  await saveLoginInfo(known);
  await saveGestureInfo({ isOpen, password: '0125', interval: 20 });
  if (isOffered !== undefined) await offerPassword(isOffered);
  await startWith('start');
  globals.loginInfo = known;
  services.router.jumpToPage('login');
  await expect.element(account).toHaveValue('bailu');
  await expect.element(password).toHaveValue(offered);
  await removeGestureInfo();
  await expect.element(page.getByRole('checkbox')).toBeChecked();
});

const [all, undo] = ['a', 'z'].map((key) => `{Control>}${key}{/Control}`);

test.each([
  ['shows only while the eye is held', '', '1', 'text'],
  ['that was remembered never shows, whatever is added to it', 'lanfeng000', '1', 'password'],
  ['that was deleted does not show when that is undone', 'lanfeng000', `${all}{Delete}${undo}`, 'password'],
  ['that is typed over a remembered one shows', 'lanfeng000', `${all}lan`, 'text'],
])('a password %s', async (_, remembered, keys, held) => {
  await saveLoginInfo({ userName: 'bailu', password: remembered, passwordIM: 'lanfeng000' });
  await startWith('login');
  await expect.element(password).toHaveValue(remembered);
  await userEvent.type(password, keys);
  const kind = () => (password.element() as HTMLInputElement).type;
  const eye = page.getByLabelText('按住显示密码').element();
  const seen: unknown[] = [kind()];
  await finger.drag(eye, { steps: 0, rest: 200 }, () => seen.push(kind()));
  await expect.poll(kind).toBe('password');
  expect(seen).toEqual(['password', held]);
});

test('the form stays whole above a keyboard', async () => {
  await page.viewport(320, 300);
  await startWith('login');
  await button.click();
  await expect.element(page.getByText('请输入域账号', { exact: true })).toBeVisible();
  const edge = (text: string, side: 'top' | 'bottom') =>
    page.getByText(text, { exact: true }).element().getBoundingClientRect()[side];
  expect(edge('修改密码', 'top')).toBeGreaterThan(edge('登录', 'bottom'));
  await page.viewport(360, 800);
});

test('the puzzle: a wrong place brings a new one, the right place signs in', async () => {
  await setServer({ puzzle: true });
  await startWith('login');
  await signIn();
  const handle = page.getByRole('slider');
  const picture = () => document.querySelector<HTMLImageElement>('img[src*="part=background"]')?.src;
  await expect.poll(picture).toBeTruthy();
  const shown = picture();
  await page.getByLabelText('换一张').click();
  await expect.poll(() => picture() ?? shown).not.toBe(shown);
  const first = picture();
  await expect.element(page.getByText('向右拖动滑块填充拼图')).toBeVisible();
  await mouse.drag(handle.element(), { dx: 4, dy: 8 });
  await expect.element(page.getByText('验证失败')).toBeVisible();
  await expect.element(page.getByText('向右拖动滑块填充拼图')).toBeVisible();
  await expect.poll(() => picture() ?? first).not.toBe(first);

  const drawing = await (await fetch(picture()!)).text();
  const gap = Number(/translate\(([\d.]+)/.exec(drawing)![1]);
  const { left, width } = handle.element().getBoundingClientRect();
  // The finger holds the middle of the handle, whose left edge has to reach the gap.
  const edgeOf = (part: string) =>
    document.querySelector(`img[src*="part=${part}"]`)!.getBoundingClientRect().left;
  let piece = 0;
  await finger.drag(handle.element(), { dx: gap + width / 2 - (left + width / 2), rest: 50 }, () => {
    piece = edgeOf('piece') - edgeOf('background');
  });
  expect(piece).toBeCloseTo(gap, 0);
  await expect.element(patternPage).toBeVisible();
  const [refused, accepted] = await serverLog(token);
  expect([refused.status, accepted.status, accepted.body.isTuring]).toEqual([400, 200, true]);
  expect(Number(accepted.body.verification)).toBe(Math.trunc(gap + width / 2 - 25));
});
