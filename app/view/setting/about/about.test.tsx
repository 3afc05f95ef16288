import { attachmentFolder } from '@app/services/files';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { readGestureInfo, saveGestureInfo } from '@app/services/session/records';
import { draftOf } from '@app/services/storage/draft';
import { PAD_SIDE, spotOf } from '@app/view/gesture/pattern';
import { gestureScenes } from '@app/view/gesture/scenes';
import { loginScenes } from '@app/view/login/scenes';
import { systemCalls } from '@phone/calls';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog, setServer } from '@tests/server';
import { press, sees } from '@tests/user';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { aboutScenes } from './scenes';

const toggle = (name: string) => page.getByRole('switch', { name });
const found = (key: string, id?: string) => globals.storageUtil.getValue(key, id).catch(() => undefined);

beforeEach(async () => {
  globals.gestureInfo = undefined;
  await showScenes([...aboutScenes, ...gestureScenes, ...loginScenes]);
});

test('the lock is on once a pattern was drawn twice, and off again when the page is left without one', async () => {
  await toggle('手势密码').click();
  await press('取消');
  await expect.poll(readGestureInfo).toEqual({ isOpen: false, password: '', interval: '' });
  await expect.element(toggle('手势密码')).not.toBeChecked();

  await toggle('手势密码').click();
  const pad = page.getByRole('img', { name: '手势密码' });
  for (const message of ['绘制解锁图案', '再次绘制解锁图案']) {
    await sees(message);
    const scale = pad.element().getBoundingClientRect().width / PAD_SIDE;
    const spots = [0, 1, 2, 5].map(spotOf).map(({ x, y }) => ({ x: x * scale, y: y * scale }));
    await finger.trace(pad.element(), spots);
  }
  await expect.element(toggle('手势密码')).toBeChecked();
  await press('设置手势登录有效时长');
  await press('60分钟');
  await press('确定');
  await toggle('手势密码').click();
  await expect.poll(readGestureInfo).toEqual({ isOpen: false, password: '', interval: 60 });
});

test('switches of the phone are stored; the speed mode goes back when the server refuses it', async () => {
  globals.isTabBarMoreData = false;
  await toggle('开启语音').click();
  await toggle('底部导航更多设置').click();
  await expect
    .poll(() => Promise.all(['isOpenSpeech', 'isOpenTabBar'].map((key) => found(key))))
    .toEqual([false, false]);
  expect([globals.isOpenSpeech, globals.isOpenTabBar]).toEqual([false, false]);

  await failNext('SpeedmodeSet/Update', { body: { state: false, message: '该功能维护中' } });
  await toggle('极速模式设置').click();
  await sees('该功能维护中');
  await expect.element(toggle('极速模式设置')).not.toBeChecked();
  expect(globals.userInfo?.speedmodeEnable).toBe(false);
  await toggle('极速模式设置').click();
  await expect.element(toggle('极速模式设置')).toBeChecked();
  await expect
    .poll(async () => (await serverLog('SpeedmodeSet/Update')).map(({ query }) => query.isEnable))
    .toEqual(['true', 'true']);
});

test('clearing the cache takes what it names, and nothing else that somebody has entered', async () => {
  const { files } = host;
  const [cached, attachment] = [`${files.cacheDirectory}/cut.jpg`, `${attachmentFolder()}/a/b.pdf`];
  const photo = `${files.documentDirectory}/deliveryCheckHouse/crack.jpg`;
  for (const path of [cached, attachment, photo]) await files.writeFile(path, 'x');
  const { storageUtil } = globals;
  await saveGestureInfo({ isOpen: true, password: '0125', interval: 5 });
  await storageUtil.setKeyValue('CurrentWorkPlatforms', JSON.stringify([{ code: 'A' }, { code: 'B' }]));
  const gone = ['signInPageTip', 'READnews', 'CardMenuInfoB', 'appUsezhouyu'];
  const kept = ['displayMode', 'CardMenuInfoC', 'bottomTabData'];
  globals.appUseData = 'appUsezhouyu';
  for (const key of [...gone, ...kept]) await storageUtil.setKeyValue(key, key);
  const mine = ['businessTripEditData', 'WorkPassCardEditor1A', 'applyForVacationEditData', 'assetRun'];
  for (const key of mine) {
    await storageUtil.setPersonalValue(key, '我的');
    await storageUtil.setKeyIdValue(key, 'bailu', '别人的');
  }

  await press('清除缓存');
  await sees('缓存清除成功');
  expect(await Promise.all([...gone, ...kept].map((key) => found(key)))).toEqual([
    ...gone.map(() => undefined),
    ...kept,
  ]);
  expect(await Promise.all(mine.map((key) => found(key, 'zhouyu')))).toEqual([
    undefined,
    undefined,
    '我的',
    '我的',
  ]);
  expect(new Set(await Promise.all(mine.map((key) => found(key, 'bailu'))))).toEqual(new Set(['别人的']));
  expect(await Promise.all([cached, attachment, photo].map(files.exists))).toEqual([false, false, true]);
  expect([(await readGestureInfo())?.password, globals.myActions.currentScene]).toEqual(['0125', 'about']);
  // Uploads go on working.
  await expect.poll(() => found('netDiskLoginToken')).toBeTruthy();

  await files.writeFile(cached, 'x');
  vi.spyOn(files, 'unlink').mockRejectedValue(new Error('busy'));
  await press('清除缓存');
  await sees('缓存清除失败，请重试');
  vi.restoreAllMocks();
});

test('a newer version is offered with what is new in it, as often as one looks', async () => {
  await press('版本检查');
  await sees('当前已是最新版本');
  await setServer({ version: { isNew: false } });
  await press('版本检查');
  await sees('1. 会议预订更快');
  await press('暂不升级');
  await press('版本检查');
  await press('立即升级');
  await expect
    .poll(() => systemCalls.at(-1))
    .toEqual({ operation: 'openURL', value: 'https://app.lanfeng.example/latest.apk' });
  await setServer({ version: undefined });
});

test('who signs out is at the sign-in, and the next start finds no session', async () => {
  await globals.storageUtil.setKeyValue('Global_UserInfo', globals.userInfo);
  await saveGestureInfo({ isOpen: true, password: '0125', interval: 5 });
  await draftOf('applyForVacationEditData').write('一半');
  services.pushManager.register(globals.userInfo!.access_token!, globals.userInfo!.open_id!);
  await expect.poll(() => serverLog('bindingUser')).toHaveLength(1);
  await press('退出登录');
  await expect.element(page.getByLabelText('域账号')).toBeVisible();
  await expect.poll(() => found('Global_UserInfo')).toBeUndefined();
  expect(globals.userInfo).toBeNull();
  await expect.poll(() => serverLog('unbindingUser')).toHaveLength(1);
  expect((await readGestureInfo())?.password).toBe('0125');
  expect(await found('applyForVacationEditData', 'zhouyu')).toBe('一半');
});
