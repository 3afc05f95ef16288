import { createListeners } from '@app/services/events/listeners';
import type { PushModuleFace } from '@app/services/native/types';
import { latePart } from '../latePart';
import { AppDeviceInfo, profile } from '../profile';
import { hasRealServers, tellUnconnected } from '../realServers';
import { Switch } from '../switch';
import { businessEvents } from './im/state';

/** What a notification says, and the record that the app opens on a tap. */
export interface Notification {
  title: string;
  subtitle?: string;
  content?: string;
  keyValue?: Record<string, any>;
}

/** Answers whether the user allows notifications. */
export const notificationSwitch = new Switch<boolean>();

const ALLOWED = 'notifications';
export const areAllowed = () => localStorage.getItem(ALLOWED) !== 'false';
export const allow = (isAllowed: boolean) => localStorage.setItem(ALLOWED, String(isAllowed));

type PushEvent = { name: string; data: any };
const events = createListeners<PushEvent>();
let isRegistered = false;

const tell = (name: string, data: Record<string, any>) =>
  events.emit({ name, data: profile.platform === 'android' ? JSON.stringify(data) : data });

/** A notification as the phone's system hands it to the app. */
function inSystemForm({ title, subtitle, content, keyValue }: Notification): Record<string, any> {
  return profile.platform === 'ios'
    ? { ...keyValue, aps: { alert: { title, subtitle, body: content } } }
    : { title, subtitle, content, keyValue };
}

/**
 * A notification arrives: it slides in at the top, and the app hears of it and of a tap on it. False when the phone
 * shows none.
 */
export async function receiveNotification(notification: Notification): Promise<boolean> {
  const isAllowed = await notificationSwitch.ask(areAllowed);
  if (!isRegistered || !isAllowed) return false;
  const data = inSystemForm(notification);
  tell('RECEIVE_NOTIFICATION', data);
  const { showBanner, uncoverApp } = await import('./banner');
  showBanner(notification, () => {
    uncoverApp();
    tell('RECEIVE_NOTIFICATION_CLICK', data);
    // The chat module hands a tapped notification over for opening.
    const { title, keyValue } = notification;
    businessEvents.emit({ actionName: 'imMsgToRn', data: { title, keyValue } });
  });
  return true;
}

/** A message for the app alone; the user sees nothing. */
export function receiveMessage({ title, subtitle, content, keyValue }: Notification) {
  const own = profile.platform === 'ios' ? { extras: keyValue } : { keyValue };
  if (isRegistered) tell('RECEIVE_MESSAGE', { title, subtitle, content, ...own });
}

const settings = latePart(() => import('./NotificationSettings'));

export const PushModule: PushModuleFace = {
  registerPush() {
    isRegistered = true;
    // A push service would send to it in vain.
    if (hasRealServers()) return;
    setTimeout(() =>
      tell('PUSH_TOKEN', { pushToken: `token-${AppDeviceInfo.DeviceId}`, pushChannel: AppDeviceInfo.Brand }),
    );
  },
  unregisterPush() {
    isRegistered = false;
  },
  areNotificationsEnabled: () => notificationSwitch.ask(() => !hasRealServers() && areAllowed()),
  startNotificationSettings() {
    if (hasRealServers()) return void tellUnconnected('通知');
    settings().then(
      ({ openSettings }) => openSettings(),
      () => {},
    );
  },
  addListener: (name, handler) => events.add((event) => event.name === name && handler(event)),
};
