import { eventBus } from '@app/services/events';
import { miniProgramBridge } from '@app/services/miniProgram';
import { host } from '@app/services/native/host';
import type { Position } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { requestUtils } from '@app/services/request';
import { signIn } from '@tests/server';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { phoneControls } from '../controls';
import { businessControls } from './controls';
import { receiveChatMessage } from './im/alerts';
import { chatById, currentChats } from './im/chats';

services.requestUtils = requestUtils;
afterEach(() => {
  businessControls.reset();
  phoneControls.reset();
});

test('the conversation list follows its filter and reports a tapped quick entry', async () => {
  await signIn();
  const { IMNativeModule, IMNativeEventEmitter, views } = host;
  const refused = vi.fn();
  IMNativeModule.imLogin('zhouyu', '', () => {}, refused);
  await vi.waitFor(() => expect(refused).toHaveBeenCalled());
  await new Promise<void>((done) => IMNativeModule.imLogin('zhouyu', 'lanfeng123', done, refused));

  const heard = vi.fn();
  const subscription = IMNativeEventEmitter.addListener('IMToRNBusiness', heard);
  IMNativeModule.setQuickEntryData([{ title: '旧消息', url: '/images/quickEntry/oldMessage.png' }]);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  root.render(<views.ImSessionView width={360} height={700} />);
  await expect.element(page.getByText('移动应用组工作群')).toBeVisible();
  IMNativeModule.sessionFilter(3);
  await expect.element(page.getByText('移动应用组工作群')).not.toBeInTheDocument();

  await page.getByText('旧消息').click();
  expect(heard).toHaveBeenLastCalledWith({ actionName: 'quickEntry', data: { title: '旧消息' } });
  await page.getByText('考勤助手').click();
  await page.getByText('查看详情').click();
  expect(heard).toHaveBeenLastCalledWith({
    actionName: 'serviceNoToRn',
    data: { keyValue: { action: 'signReminder' } },
  });
  subscription.remove();
  root.unmount();
});

test('the view of the colleagues leads to a person and back, and to a page of the app', async () => {
  await signIn();
  const heard = vi.fn();
  const subscription = host.IMNativeEventEmitter.addListener('IMToRNBusiness', heard);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  root.render(<host.views.ContactsView width={360} height={700} />);
  const search = page.getByPlaceholder('搜索姓名');
  await search.fill('wxt');
  await page.getByRole('button', { name: '给万晓彤打电话' }).click();
  expect(phoneControls.systemCalls.at(-1)).toMatchObject({
    operation: 'openURL',
    value: expect.stringMatching(/^tel:1\d{10}$/),
  });
  await page.getByText('挂断').click();
  await page.getByText('万晓彤').click();
  await expect.element(page.getByText('发消息')).toBeVisible();
  phoneControls.pressBack();
  await expect.element(page.getByText('发消息')).not.toBeInTheDocument();
  phoneControls.pressBack();
  await expect.element(search).toHaveValue('');
  await page.getByText('外部联系人').click();
  expect(heard).toHaveBeenLastCalledWith({ actionName: 'externalContact' });
  subscription.remove();
  root.unmount();
});

test('a notification shows only when it is allowed, and a tap on it leads to what it is about', async () => {
  const clicked = vi.fn();
  const asked = vi.fn();
  const subscription = host.IMNativeEventEmitter.addListener('IMToRNBusiness', asked);
  host.PushModule.addListener('RECEIVE_NOTIFICATION_CLICK', clicked);
  const token = new Promise<{ data: string }>((resolve) => {
    host.PushModule.addListener('PUSH_TOKEN', resolve);
  });
  host.PushModule.registerPush();
  expect(JSON.parse((await token).data)).toMatchObject({ pushToken: expect.stringMatching(/\w{8}/) });

  businessControls.notificationsAllowed.answer(false);
  await businessControls.notify({ title: '不允许' });
  businessControls.notificationsAllowed.reset();
  expect(page.getByText('不允许').query()).toBeNull();
  host.IMNativeModule.openMessageSetting();
  await expect.element(page.getByText('消息设置')).toBeVisible();
  const notification = { title: '会议提醒', keyValue: { action: 'signReminder' } };
  await businessControls.notify(notification);
  await page.getByText('会议提醒').click();
  const [{ data }] = clicked.mock.lastCall!;
  expect(JSON.parse(data)).toMatchObject(notification);
  expect(asked).toHaveBeenLastCalledWith({ actionName: 'imMsgToRn', data: notification });
  expect(page.getByText('消息设置').query()).toBeNull();
  subscription.remove();
});

test('what colleagues write is announced only while the app lets it', async () => {
  await signIn();
  await new Promise<void>((done) => host.IMNativeModule.imLogin('zhouyu', 'lanfeng123', done, () => {}));
  const [{ id, unread }] = currentChats();
  const from = { id: '10001', name: '顾承远' };
  for (const [isOn, text] of [
    [true, '提醒'],
    [false, '不提醒'],
  ] as const) {
    host.IMNativeModule.setPcAndMobileAlert(isOn);
    receiveChatMessage(chatById(id)!, { from, text });
  }
  const alert = page.getByText('提醒', { exact: true });
  await expect.element(alert).toBeVisible();
  expect(page.getByText('不提醒').query()).toBeNull();
  // The app may be locked: it says when the chat opens.
  const heard = vi.fn();
  const subscription = host.IMNativeEventEmitter.addListener('IMToRNBusiness', heard);
  await alert.click();
  expect(heard.mock.calls).toEqual([[{ actionName: 'chatAlert', data: { id } }]]);
  subscription.remove();
  expect(chatById(id)!.unread).toBe(unread + 2);
});

test('a mini program talks with the app, goes behind it and ends once', async () => {
  const { RNMpaas } = host;
  const exited = vi.fn();
  const calls = RNMpaas.addListener('tinyToRn', ({ callbackid, data }) => {
    RNMpaas.callbackTiny(callbackid, { result: `收到 ${data.api}` });
  });
  const params = { page: 'pages/index', query: { username: 'zhouyu', proxy_token: 'proxy-1' } };
  // Of a double tap the second launch holds.
  RNMpaas.LaunchMini('task-manage', params, false, () => {});
  RNMpaas.LaunchMini('task-manage', params, false, exited);
  await page.getByText('开发者工具').click();
  await page.getByText('刷新角标').click();
  await expect.element(page.getByText('收到 rn-refresh-labelNum')).toBeVisible();
  await expect.element(page.getByText('pages/index')).toBeVisible();
  expect(document.body.textContent).not.toContain('proxy-1');

  RNMpaas.bringRnToFront!();
  await vi.waitFor(() => expect(document.querySelector('dialog[open]')).toBeNull());
  const taken = vi.fn(() => true);
  const app = host.BackHandler.addEventListener('hardwareBackPress', taken);
  phoneControls.pressBack();
  expect(taken).toHaveBeenCalled();
  app.remove();
  expect(exited).not.toHaveBeenCalled();

  RNMpaas.bringRnToBack!();
  await vi.waitFor(() => expect(document.querySelector('dialog[open]')).not.toBeNull());
  phoneControls.pressBack();
  await vi.waitFor(() => expect(exited).toHaveBeenCalledTimes(1));
  calls.remove();
});

test('a scanned link opens the program that it names', async () => {
  const link = 'scheme=mpaas://platformapi/startapp?appId=task-manage&page=index';
  miniProgramBridge.ScanQRLaunchMini(encodeURIComponent(link));
  await expect.element(page.getByRole('heading', { name: '任务管理' }).first()).toBeVisible();
  phoneControls.pressBack();
});

test('a fix, its address and the places around it belong together; a refused right is told', async () => {
  const here = { latitude: 30.2601, longitude: 120.1302 };
  phoneControls.position.answer(here);
  const fix = () =>
    new Promise<any>((resolve) => {
      const subscription = eventBus.addListener('position', (event) => {
        subscription.remove();
        resolve(event);
      });
      host.Location.getCurrentPosition2();
    });
  const { authorization, coords } = await fix();
  expect([authorization, coords.city]).toEqual([true, '杭州市']);
  expect(await host.Permissions.getPermissionStatus('location')).toBe('authorized');
  expect(await host.MapSearch.reverseGeoCode(here)).toMatchObject({ address: coords.address });
  const search = { keyword: '写字楼', radius: 400, location: here, pageIndex: 0, pageCapacity: 5 };
  const places = await host.MapSearch.poiSearchNearBy(search);
  expect(places).toHaveLength(5);
  const next = await host.MapSearch.poiSearchNearBy({ ...search, pageIndex: 1 });
  expect(next[0].distance).toBeGreaterThanOrEqual(places[4].distance);

  phoneControls.permissions.location.answer('denied');
  expect(await fix()).toEqual({ authorization: false, error: '没有定位权限' });
});

test('a position of the browser is one of the maps; abroad both are the same', async () => {
  phoneControls.permissions.location.answer('authorized');
  const browser = vi.spyOn(navigator.geolocation, 'getCurrentPosition');
  const found = async (latitude: number, longitude: number) => {
    const coords = { latitude, longitude, accuracy: 15 } as GeolocationCoordinates;
    browser.mockImplementationOnce((take) => take({ coords } as GeolocationPosition));
    const position = await new Promise<Position>((...ways) => host.Location.getCurrentPosition(...ways));
    return [position.coords.latitude.toFixed(5), position.coords.longitude.toFixed(5)];
  };
  expect(await found(39.914266, 116.403988)).toEqual(['39.92197', '116.41662']);
  expect(await found(48.8584, 2.2945)).toEqual(['48.85840', '2.29450']);
  browser.mockRestore();
});
