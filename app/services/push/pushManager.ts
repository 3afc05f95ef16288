import type { Subscription } from '../events';
import { host, Platform } from '../native/host';
import type { PushManager as Face, PushHandler as Handler, PushMessage } from './types';

const TOKEN = 'PUSH_TOKEN';
const NOTIFICATION = 'RECEIVE_NOTIFICATION';
const CLICK = 'RECEIVE_NOTIFICATION_CLICK';
const MESSAGE = 'RECEIVE_MESSAGE';

const handlers = new Map<string, Handler[]>();
const subscriptions = new Map<string, Subscription>();
/** Of the last registration and the last token event. */
const device: { userId?: string; pushToken?: string; channel?: string } = {};
let registrations = 0;

/** The push service is called directly: without a renewal of tokens, and whoever asks decides what a failure means. */
async function send(operation: string, body: Record<string, unknown>, accessToken?: string) {
  const address = `${host.buildSettings.PushAddress}/tavrin.platform.pushService/settings/${operation}`;
  const headers: Record<string, string> = { Accept: 'application/json', 'Content-Type': 'application/json' };
  if (accessToken !== undefined) headers.Authorization = `Bearer ${accessToken}`;
  const reply = await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) });
  return JSON.parse(await reply.text());
}

const unheard = () => undefined;

function uploadDevice(accessToken: string) {
  const { AppDeviceInfo: phone, buildSettings } = host;
  const record = {
    AppId: buildSettings.AppID,
    AppVersion: Platform.OS === 'ios' ? buildSettings.iOSVersionName : buildSettings.AndroidVersionName,
    DeviceBrand: phone.Brand,
    DeviceType: Platform.OS,
    Manufacturer: phone.SystemManufacturer,
    DeviceId: phone.DeviceId,
    DeviceModel: phone.Model,
    DeviceLanguage: phone.DeviceLocale,
    TimeZone: phone.Timezone,
    PushToken: device.pushToken,
    PushChannel: device.channel,
    SystemVersion: phone.SystemVersion,
  };
  return send('uploadDevice', record, accessToken);
}

function parseOnIos(data: any, event: string): PushMessage {
  if (event === MESSAGE) {
    const { title, subtitle, content, extras } = data;
    return { title, subtitle, content, keyValue: extras };
  }
  const { aps, ...rest } = data;
  if (event === TOKEN || !aps) return { ...data };
  const { alert } = aps;
  if (typeof alert === 'string') return { title: alert, keyValue: rest };
  return { title: alert?.title, subtitle: alert?.subtitle, content: alert?.body, keyValue: rest };
}

const isHeard = (event: string, handler: Handler) => handlers.get(event)?.includes(handler);

/** The app's side of the phone's push module. */
export const PushManager: Face = {
  register(accessToken, userId) {
    device.userId = userId;
    registrations += 1;
    const onToken: Handler = async ({ pushToken, pushChannel }) => {
      device.pushToken = pushToken;
      device.channel = String(pushChannel ?? '').toLowerCase();
      try {
        await uploadDevice(accessToken);
      } catch {
        return;
      }
      // The user may have signed out meanwhile.
      if (isHeard(TOKEN, onToken)) void PushManager.bindingUser(accessToken);
    };
    // Each return to the app registers anew: the former sign-in has no more to say.
    PushManager.cleanListeners();
    PushManager.addPushEventListener(TOKEN, onToken);
    host.PushModule.registerPush();
  },

  bindingUser: (accessToken) =>
    send('bindingUser', { pushToken: device.pushToken, PushChannel: device.channel }, accessToken).catch(
      unheard,
    ),

  async unBindingUser() {
    const { pushToken, channel, userId } = device;
    return (await send('unbindingUser', { pushToken, PushChannel: channel, userId })).isSuccess;
  },

  pushSetting: (value, accessToken) => send('pushSetting', { Switch: value }, accessToken).catch(unheard),

  async unregister() {
    const registration = registrations;
    // At once, so that a user who signs in before the service has answered keeps the new listener.
    PushManager.cleanListeners();
    await PushManager.unBindingUser().catch(unheard);
    if (registration === registrations) host.PushModule.unregisterPush();
  },

  cleanListeners() {
    for (const handler of handlers.get(TOKEN) ?? []) PushManager.removePushEventListener(TOKEN, handler);
  },

  addPushEventListener(event, handler) {
    handlers.set(event, [...(handlers.get(event) ?? []), handler]);
    if (subscriptions.has(event)) return;
    const subscription = host.PushModule.addListener(event, ({ name, data }) => {
      const message = PushManager.parseNotification(data, event);
      for (const listener of handlers.get(name) ?? []) {
        try {
          listener(message);
        } catch (error) {
          reportError(error);
        }
      }
    });
    subscriptions.set(event, subscription);
  },

  removePushEventListener(event, handler) {
    const list = handlers.get(event) ?? [];
    const at = list.indexOf(handler);
    if (at < 0) return;
    handlers.set(
      event,
      list.filter((_, place) => place !== at),
    );
    if (list.length > 1) return;
    subscriptions.get(event)?.remove();
    subscriptions.delete(event);
  },

  parseNotification: (data, event) =>
    Platform.OS === 'android' ? JSON.parse(data) : parseOnIos(data, event),

  onReceiveNotification: (handler) => PushManager.addPushEventListener(NOTIFICATION, handler),
  removeReceiveNotification: (handler) => PushManager.removePushEventListener(NOTIFICATION, handler),
  onReceiveNotificationClick: (handler) => PushManager.addPushEventListener(CLICK, handler),
  removeReceiveNotificationClick: (handler) => PushManager.removePushEventListener(CLICK, handler),
  onReceiveMessage: (handler) => PushManager.addPushEventListener(MESSAGE, handler),
  removeReceiveMessage: (handler) => PushManager.removePushEventListener(MESSAGE, handler),

  areNotificationsEnabled: async () => host.PushModule.areNotificationsEnabled(),
  startNotificationSettings: () => host.PushModule.startNotificationSettings(),
};
