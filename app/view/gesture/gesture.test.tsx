import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { readGestureInfo, saveGestureInfo, saveLoginInfo } from '@app/services/session/records';
import { createStorageUtil, storageUtil } from '@app/services/storage';
import { onLoginOut } from '@app/view/setting/about/signOut';
import { finger } from '@tests/kit/hand';
import { startWith } from '@tests/signedOut';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { resetTries } from './lock';
import { extend, PAD_SIDE, spotOf } from './pattern';

const pad = page.getByRole('img', { name: '手势密码' });
const sees = (text: string | RegExp) => expect.element(page.getByText(text)).toBeVisible();
const press = (name: string) => page.getByRole('button', { name }).click();
const lock = { isOpen: true, password: '0125', interval: 5 };
const session = { access_token: 't' };
const remembered = { userName: 'zhouyu', password: 'open-sesame', passwordIM: 'open-sesame' };

/** Draws from point to point, as fast as a browser reports a quick finger. */
async function draw(pattern: string) {
  await expect.element(pad).toHaveAttribute('aria-disabled', 'false');
  const scale = pad.element().getBoundingClientRect().width / PAD_SIDE;
  const places = [...pattern].map((point) => spotOf(Number(point)));
  await finger.trace(
    pad.element(),
    places.map(({ x, y }) => ({ x: x * scale, y: y * scale })),
  );
}

beforeEach(async () => {
  await saveGestureInfo(lock);
  await resetTries();
});

test.each([
  ['a line takes in what lies on it', [0], 0, 2, [0, 1, 2]],
  ['over the middle', [0], 0, 8, [0, 4, 8]],
  ['between neighbours', [0], 0, 5, [0, 5]],
  ['not twice', [1, 0], 0, 2, [1, 0, 2]],
  ['backwards', [], 6, 0, [6, 3, 0]],
])('pattern: %s', (_, points, from, to, expected) => {
  expect(extend(points, spotOf(from), spotOf(to))).toEqual(expected);
});

test('a pattern is set by drawing it twice', async () => {
  await storageUtil.removeKey(appConstants.Global_InactiveTime).catch(() => {});
  await startWith('setGestureLogin', { userName: 'zhouyu' });
  await draw('012');
  await sees('最少连接四个点，请重新输入');
  await draw('0364');
  await sees('再次绘制解锁图案');
  await draw('0367');
  await sees('与上一次绘制不一致，请重新绘制');
  await press('重设');
  await sees('绘制解锁图案');
  await draw('0367');
  await sees('再次绘制解锁图案');
  await draw('0367');
  await sees('工作台');
  expect(await readGestureInfo()).toEqual({ isOpen: true, password: '0367', interval: 20 });
  // The next start counts from here, even when nobody hears how this one ends.
  await expect.poll(() => storageUtil.getValue(appConstants.Global_InactiveTime)).toBeGreaterThan(0);
});

test('a skipped set-up turns the lock off; one left in the settings says so', async () => {
  await startWith('setGestureLogin');
  await press('跳过');
  await sees('工作台');
  await expect.poll(readGestureInfo).toEqual({ isOpen: false, password: '', interval: '' });

  const left = vi.fn();
  await startWith('setGesturePwd', { onCancelOpen: left });
  await press('取消');
  await expect.poll(() => left.mock.calls).toEqual([[true]]);
  await startWith('setGesturePwd', { onCancelOpen: left });
  await draw('0367');
  await sees('再次绘制解锁图案');
  await draw('0367');
  await expect.poll(() => left.mock.calls).toEqual([[true], [false]]);
  await sees('开始');
});

test('three wrong patterns end at the sign-in, and a restart gives no new tries', async () => {
  await storageUtil.setKeyValue(appConstants.Global_UserInfo, session);
  await saveLoginInfo(remembered);
  await startWith('gestureLogin');
  await draw('0125');
  await sees('工作台');

  await startWith('gestureLogin');
  await draw('012');
  await sees('密码错误，还可输入2次');
  await startWith('gestureLogin');
  await draw('8765');
  await sees('密码错误，还可输入1次');
  await startWith('gestureLogin');
  globals.userInfo = session;
  await draw('8765');
  await sees('忘记手势密码,请重新登录');
  await expect.element(page.getByLabelText('域账号')).toHaveValue('zhouyu');
  await expect.element(page.getByLabelText('密码', { exact: true })).toHaveValue('');
  expect(globals.gestureInfo).toBeNull();
  await expect.poll(readGestureInfo).toBeNull();
  await expect(storageUtil.getValue(appConstants.Global_UserInfo)).rejects.toThrow();
});

test.each([
  ['the lock', 'gestureLogin', '忘记密码'],
  ['a change of the pattern', 'gestureReset', '重新登录'],
])('who leaves %s for the sign-in has to know the password', async (_, scene, way) => {
  await storageUtil.setKeyValue(appConstants.Global_UserInfo, session);
  await saveLoginInfo(remembered);
  await startWith(scene, { globalGesInfo: lock });
  globals.userInfo = session;
  await press(way);
  await expect.element(page.getByLabelText('域账号')).toHaveValue('zhouyu');
  await expect.element(page.getByLabelText('密码', { exact: true })).toHaveValue('');
  await expect.poll(() => storageUtil.getValue(appConstants.Global_UserInfo).catch(() => null)).toBeNull();
});

test.each([
  ['ended the session', appConstants.Global_UserInfo, undefined],
  ['used up all tries', 'gestureWrongTries', 3],
])('the right pattern does not open a tab after another one %s', async (_, key, value) => {
  await storageUtil.setKeyValue(appConstants.Global_UserInfo, session);
  await startWith('gestureLogin');
  await draw('8765');
  await sees('密码错误，还可输入2次');
  await createStorageUtil().changeValue(key, () => value);
  await draw('0125');
  await expect.element(page.getByLabelText('域账号')).toBeVisible();
});

test('who signs out keeps the remembered password', async () => {
  await saveLoginInfo(remembered);
  await startWith('start');
  globals.userInfo = session;
  onLoginOut();
  await expect.element(page.getByLabelText('密码', { exact: true })).toHaveValue(remembered.password);
});

test('a lock that another tab has switched off opens', async () => {
  await storageUtil.setKeyValue(appConstants.Global_UserInfo, session);
  await startWith('gestureLogin');
  await expect.element(pad).toHaveAttribute('aria-disabled', 'false');
  await saveGestureInfo({ isOpen: false, password: '', interval: 5 });
  await draw('8765');
  await sees('工作台');
});

test('without a pattern to match the lock leads to the sign-in', async () => {
  await saveGestureInfo({ ...lock, password: '' });
  await startWith('gestureLogin');
  await expect.element(page.getByLabelText('域账号')).toBeVisible();
});

test('a changed pattern keeps its interval, and who does not know the old one has to sign in', async () => {
  const renewed = vi.fn(() => void readGestureInfo().then(seen));
  const seen = vi.fn();
  await startWith('gestureReset', { globalGesInfo: lock, updateAction: renewed });
  await draw('0125');
  await sees('绘制新的解锁图案');
  await draw('0367');
  await sees('再次绘制解锁图案');
  await press('重设');
  await sees('绘制新的解锁图案');
  await draw('0147');
  await sees('再次绘制解锁图案');
  await draw('0367');
  await sees('与上一次绘制不一致，请重新绘制');
  await draw('0147');
  await sees('开始');
  await expect.poll(() => seen.mock.lastCall).toEqual([{ ...lock, password: '0147' }]);

  await startWith('gestureReset', { globalGesInfo: globals.gestureInfo });
  vi.spyOn(host.CredentialVault, 'save').mockRejectedValueOnce(new Error('The phone is full'));
  await draw('0147');
  await sees('绘制新的解锁图案');
  await draw('0125');
  await sees('再次绘制解锁图案');
  await draw('0125');
  await sees('设置手势密码失败,请重试');

  await startWith('gestureReset', { globalGesInfo: globals.gestureInfo });
  for (const left of [2, 1]) {
    await draw('8765');
    await sees(`密码错了，还可输入${left}次`);
  }
  await draw('8765');
  await expect.element(page.getByLabelText('域账号')).toBeVisible();
  expect(await readGestureInfo()).toMatchObject({ password: '0147' });
});

test('an interval that is chosen turns the lock on', async () => {
  await saveGestureInfo({ ...lock, isOpen: false });
  await startWith('setValidTime');
  await expect.element(page.getByRole('radio', { name: '5分钟', exact: true })).toBeChecked();
  await page.getByRole('radio', { name: '30分钟' }).click();
  vi.spyOn(host.CredentialVault, 'save').mockRejectedValueOnce(new Error('The phone is full'));
  await press('确定');
  await sees('设置手势密码失败,请重试');
  await press('确定');
  await sees('开始');
  expect(await readGestureInfo()).toEqual({ ...lock, interval: 30 });
});
