/*
 * Takes the app's calls to a customer service SDK. Most are merely recorded; openServiceWindow
 * loads and shows a window, or with real servers tells that the service isn't connected.
 * registerAppId has to come before the window is opened if the window is to know the app's name.
 */
import type { QiYuFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { latePart } from '../latePart';
import { hasRealServers, tellUnconnected } from '../realServers';
import { singly } from '../singly';

/**
 * Read at the moment of opening and placed after the spread request, so it wins over an appName in
 * the request itself.
 */
let appName = '';

const page = latePart(() => import('./ServiceWindow'));
const openWindow = singly(async (request: Record<string, any>) =>
  hasRealServers() ? tellUnconnected('在线客服') : (await page()).openServiceWindow({ ...request, appName }),
);

/** The customer service's module: a window in which first a robot answers, then a person. */
export const QiYu: QiYuFace = {
  registerAppId(_key, name) {
    appName = name;
  },
  setUserInfo: async (record) => recordCall('customerService.setUserInfo', record),
  setCustomUIConfig: (settings) => recordCall('customerService.setCustomUIConfig', settings),
  // Returns nothing to wait for, so a failure or a closed window is dropped here.
  openServiceWindow: (request) => void openWindow(request).catch(() => {}),
  getUnreadCount: async () => 0,
  setUrlClickWithEventName: (event) => recordCall('customerService.setUrlClickWithEventName', event),
  setUnreadCountWithEventName: (event) => recordCall('customerService.setUnreadCountWithEventName', event),
  cleanCache: () => recordCall('customerService.cleanCache'),
  logout: () => recordCall('customerService.logout'),
};
