import { hostAddress, writeSettings } from '@app/services/config/settings';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { requestUtils } from '@app/services/request';
import { signIn } from '@tests/server';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { businessControls } from './business/controls';
import { openVisit } from './business/webView/visit';
import { phoneControls } from './controls';
import { directories } from './files/paths';
import { deviceInHand } from './profile';

services.requestUtils = requestUtils;
beforeEach(async () => {
  await signIn();
  writeSettings({ hasRealServers: true });
  phoneControls.reset();
});
afterEach(() => {
  vi.restoreAllMocks();
  phoneControls.reset();
  businessControls.reset();
  writeSettings({ hasRealServers: false, hosts: undefined });
});

test('nobody is said to have written, and no colleague is written to in vain', async () => {
  const { IMNativeModule, views } = host;
  await new Promise<void>((done, failed) => IMNativeModule.imLogin('zhouyu', 'lanfeng123', done, failed));
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  root.render(<views.ImSessionView width={360} height={700} />);
  await expect.element(page.getByText('聊天尚未接入')).toBeVisible();
  root.unmount();
  for (const open of [
    () => IMNativeModule.openP2PChat('10015', '林书瑶'),
    () => IMNativeModule.shareToRerivudo('要闻', '', 'https://news.example/1', ''),
    () => IMNativeModule.parseQRCodeText('login:1'),
  ]) {
    open();
    await page.getByRole('button', { name: '知道了' }).click();
  }
  await expect.element(page.getByText('发送')).not.toBeInTheDocument();
});

test('a web page of another company opens in the folder of its host, one of a host without an address says so', async () => {
  writeSettings({ hosts: { TravelSite: 'https://travel.example/group/' } });
  const list = await openVisit(`${hostAddress('TravelSite')}/list?page=1#top`, {});
  expect(list).toBe('https://travel.example/group/list?page=1#top');
  const { TavrinWebView } = host.views;
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  const uri = `${hostAddress('InvoiceWeb')}/front/auth/app`;
  root.render(<TavrinWebView source={{ uri }} renderError={(trouble) => <p>{trouble}</p>} />);
  await expect.element(page.getByText('NotConnected')).toBeVisible();
  root.unmount();
});

test("the position is the browser's, with the address that the group's service knows, or there is none", async () => {
  phoneControls.permissions.location.answer('authorized');
  const browser = vi.spyOn(navigator.geolocation, 'getCurrentPosition');
  const find = () => new Promise<any>((...ways) => host.Location.getCurrentPosition(...ways));
  const coords = { latitude: 39.914266, longitude: 116.403988, accuracy: 15 } as GeolocationCoordinates;
  browser.mockImplementationOnce((take) => take({ coords } as GeolocationPosition));
  const found = (await find()).coords;
  expect([found.latitude.toFixed(5), found.city]).toEqual(['39.92197', '北京市']);
  expect(found.address).toMatch(/^北京市.+号$/);
  browser.mockImplementationOnce((_, fail) => fail!({ code: 2 } as GeolocationPositionError));
  await expect(find()).rejects.toThrow('定位失败');
});

test('a new phone has no photos, contacts, steps or push token of its own', async () => {
  phoneControls.permissions.contacts.answer('authorized');
  expect(await host.Contacts.getAll()).toEqual([]);
  await expect(host.files.readDir(directories.photos)).rejects.toThrow('不存在');
  const heard = vi.fn();
  const subscriptions = [
    host.PushModule.addListener('PUSH_TOKEN', heard),
    host.RNWalkCounter.addListener('onStepRunning', ({ steps }) => steps && heard(steps)),
  ];
  host.PushModule.registerPush();
  host.RNWalkCounter.startCounter();
  await new Promise((resolve) => setTimeout(resolve, 50));
  for (const { remove } of subscriptions) remove();
  expect(heard).not.toHaveBeenCalled();
  expect(await host.PushModule.areNotificationsEnabled()).toBe(false);
});

test.each([
  [
    '(Linux; Android 14; K) AppleWebKit/537.36 Chrome/143.0.0.0 Mobile Safari/537.36',
    'Android Chrome 143 14',
  ],
  [
    '(iPhone; CPU iPhone OS 18_1 like Mac OS X) Version/18.1 Mobile/15E148 Safari',
    'iPhone OS Safari 18 18.1',
  ],
  ['(X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0', 'Linux Firefox 140 '],
])('%s is told as %s', (userAgent, told) => {
  const { SystemName, DeviceName, SystemVersion } = deviceInHand(`Mozilla/5.0 ${userAgent}`);
  expect([SystemName, DeviceName, SystemVersion].join(' ')).toBe(told);
});
