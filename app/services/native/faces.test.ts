import { appConstants } from '@app/services/config';
import { globals, installGlobals } from '@app/services/globals';
import { saveLoginInfo } from '@app/services/session/records';
import { storageUtil } from '@app/services/storage';
import { beforeAll, expect, test, vi } from 'vitest';
import { customerServiceBridge } from './customerServiceBridge';
import { host } from './host';
import { imBridge } from './imBridge';
import { nativeKit } from './nativeKit';
import { PermissionsManager } from './PermissionsManager';

beforeAll(() => installGlobals({ storageUtil, publicToast: { log() {} } as any }));

test("the phone's code reader gets a plain path", async () => {
  const read = vi.spyOn(host.ImageKit, 'detectorQrCode').mockResolvedValue({ data: 'code' });
  for (const filePath of ['file:///photo.jpg', '/photo.jpg']) {
    await nativeKit.ImageKit.detectorQrCode({ filePath });
    expect(read).toHaveBeenLastCalledWith({ filePath: '/photo.jpg' });
  }
});

test('the service window opens for a registered app, with the robot unless the caller says otherwise', () => {
  const register = vi.spyOn(host.QiYu, 'registerAppId').mockReturnValue();
  const open = vi.spyOn(host.QiYu, 'openServiceWindow').mockReturnValue();
  customerServiceBridge.openServiceWindow({ groupId: 7 });
  expect(open).toHaveBeenLastCalledWith({ groupId: 7, robotFirst: true });
  customerServiceBridge.openServiceWindow({ robotFirst: false });
  expect(open).toHaveBeenLastCalledWith({ robotFirst: false });
  expect(register).toHaveBeenCalledTimes(1);
  expect(register.mock.invocationCallOrder[0]).toBeLessThan(open.mock.invocationCallOrder[0]);
});

test('chat signs in only with a remembered account', async () => {
  const signIn = vi.spyOn(host.IMNativeModule, 'imLogin').mockReturnValue();
  await imBridge.imLogin();
  await globals.storageUtil.setKeyValue(appConstants.Global_PassWord, { userName: '' });
  await imBridge.imLogin();
  expect(signIn).not.toHaveBeenCalled();
  await saveLoginInfo({ userName: 'zhouyu', password: '', passwordIM: 'im-1' });
  await imBridge.imLogin();
  expect(signIn.mock.lastCall!.slice(0, 2)).toEqual(['zhouyu', 'im-1']);
});

test.each([
  ['authorized', undefined, true, false],
  ['undetermined', 'authorized', true, false],
  ['denied', 'denied', false, false],
  ['restricted', undefined, false, true],
] as const)('a right that is %s, then %s', async (state, answer, isGiven, isTold) => {
  vi.spyOn(host.Permissions, 'getPermissionStatusWithPop').mockResolvedValue(state);
  const ask = vi.spyOn(host.Permissions, 'requestPermission').mockResolvedValue(answer ?? 'denied');
  ask.mockClear();
  const tell = vi.fn();
  expect(await PermissionsManager.ensure('camera', '说明', tell)).toBe(isGiven);
  expect(ask).toHaveBeenCalledTimes(answer ? 1 : 0);
  expect(tell).toHaveBeenCalledTimes(isTold ? 1 : 0);
});
