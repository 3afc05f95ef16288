import { host, installHost } from '@app/services/native/host';
import type { PushModuleFace } from '@app/services/native/types';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { PushManager } from '.';

const service = 'tavrin.platform.pushService/settings';
type NativeHandler = (event: { name: string; data: any }) => void;

const native = new Map<string, NativeHandler[]>();
const calls: string[] = [];
const PushModule: PushModuleFace = {
  registerPush: () => calls.push('register'),
  unregisterPush: () => calls.push('unregister'),
  areNotificationsEnabled: async () => true,
  startNotificationSettings: () => calls.push('settings'),
  addListener(event, handler) {
    native.set(event, [...(native.get(event) ?? []), handler]);
    return {
      remove: () =>
        native.set(
          event,
          native.get(event)!.filter((each) => each !== handler),
        ),
    };
  },
};
const emit = (name: string, data: unknown) => {
  for (const handler of native.get(name) ?? []) handler({ name, data });
};
const emitToken = (pushToken: string) =>
  emit('PUSH_TOKEN', JSON.stringify({ pushToken, pushChannel: 'HUAWEI' }));
const sent = async () =>
  (await serverLog()).flatMap(({ path, body, headers }) =>
    path.includes('pushService') ? [[path.split('/').at(-1), body, headers.authorization]] : [],
  );

beforeEach(async () => {
  installHost({ PushModule });
  PushManager.cleanListeners();
  calls.length = 0;
  await clearServerLog();
});

test('the device is uploaded and the user bound when the token arrives, and unbound at sign-out', async () => {
  const { access_token: token = '', open_id: id = '' } = await signIn();
  await clearServerLog();
  PushManager.register(token, id);
  emitToken('t1');
  await expect.poll(sent).toHaveLength(2);
  const [upload, bind] = await sent();
  const bearer = expect.stringMatching(/./);
  expect(upload).toEqual(['uploadDevice', expect.objectContaining({ DeviceType: 'android' }), bearer]);
  expect(Object.keys(upload[1])).toEqual(
    'AppId AppVersion DeviceBrand DeviceType Manufacturer DeviceId DeviceModel DeviceLanguage TimeZone PushToken PushChannel SystemVersion'.split(
      ' ',
    ),
  );
  expect([upload[1].PushToken, upload[1].PushChannel]).toEqual(['t1', 'huawei']);
  expect(bind).toEqual(['bindingUser', { pushToken: 't1', PushChannel: 'huawei' }, bearer]);

  await PushManager.pushSetting(2, token);
  expect((await sent())[2]).toEqual(['pushSetting', { Switch: 2 }, bearer]);
  // True only when the service knows this device as the user's.
  expect(await PushManager.unBindingUser()).toBe(true);
  await PushManager.unregister();
  const unbind = { pushToken: 't1', PushChannel: 'huawei', userId: id };
  expect((await sent())[4]).toEqual(['unbindingUser', unbind, undefined]);
  expect([calls, native.get('PUSH_TOKEN')]).toEqual([['register', 'unregister'], []]);
  expect(await PushManager.unBindingUser()).toBe(false);
});

test('an upload that is not answered in JSON binds nobody; sign-out goes on without the service', async () => {
  await failNext(`${service}/uploadDevice`, { kind: 'page' });
  PushManager.register('token', 'id');
  emitToken('t2');
  await expect.poll(sent).toHaveLength(1);
  await failNext(`${service}/unbindingUser`, { kind: 'cut' });
  await PushManager.unregister();
  expect((await sent()).map(([name]) => name)).toEqual(['uploadDevice', 'unbindingUser']);
  expect(calls).toEqual(['register', 'unregister']);
});

test('however often the app registers, a token is answered once, with the newest sign-in', async () => {
  for (const each of ['first', 'second']) PushManager.register(each, 'id');
  emitToken('t4');
  await expect.poll(sent).toHaveLength(2);
  await PushManager.pushSetting(1, 'second');
  const requests = await sent();
  expect(requests.map(([name]) => name)).toEqual(['uploadDevice', 'bindingUser', 'pushSetting']);
  expect(new Set(requests.map(([, , bearer]) => bearer)).size).toBe(1);
});

test('who signs in while the former user is being unbound keeps the push', async () => {
  PushManager.register('old', 'former');
  const leaving = PushManager.unregister();
  PushManager.register('new', 'next');
  await leaving;
  expect([calls, native.get('PUSH_TOKEN')]).toEqual([['register', 'register'], [expect.any(Function)]]);
  await clearServerLog();
  emitToken('t3');
  await expect.poll(sent).toHaveLength(2);
  expect((await sent()).map(([name]) => name)).toEqual(['uploadDevice', 'bindingUser']);
});

test('listeners of one event share a subscription that ends with the last of them', () => {
  const heard: unknown[] = [];
  const [first, second] = [(message: unknown) => heard.push(['first', message]), () => heard.push('second')];
  PushManager.removeReceiveNotification(first);
  PushManager.onReceiveNotification(first);
  PushManager.onReceiveNotification(second);
  emit('RECEIVE_NOTIFICATION', '{"title":"会议"}');
  PushManager.removeReceiveNotification(first);
  emit('RECEIVE_NOTIFICATION', '{}');
  expect(heard).toEqual([['first', { title: '会议' }], 'second', 'second']);
  PushManager.removeReceiveNotification(second);
  expect(native.get('RECEIVE_NOTIFICATION')).toEqual([]);
});

test('notifications of iOS are brought into one form', () => {
  installHost({ profile: { ...host.profile, platform: 'ios' } });
  const parse = PushManager.parseNotification;
  const alert = { title: '标题', subtitle: '副题', body: '正文' };
  expect(parse({ aps: { alert: '会议' }, id: 1 }, 'RECEIVE_NOTIFICATION')).toEqual({
    title: '会议',
    keyValue: { id: 1 },
  });
  expect(parse({ aps: { alert }, id: 1 }, 'RECEIVE_NOTIFICATION_CLICK')).toEqual({
    title: '标题',
    subtitle: '副题',
    content: '正文',
    keyValue: { id: 1 },
  });
  expect(parse({ title: 'a', content: 'b', extras: { id: 2 } }, 'RECEIVE_MESSAGE')).toEqual({
    title: 'a',
    content: 'b',
    keyValue: { id: 2 },
  });
  expect(parse({ pushToken: 't' }, 'PUSH_TOKEN')).toEqual({ pushToken: 't' });
});
