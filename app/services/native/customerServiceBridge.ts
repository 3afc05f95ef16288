import { setting } from '../config/settings';
import { host } from './host';
import type { QiYuFace } from './types';

let registered = false;

function service() {
  if (!registered) host.QiYu.registerAppId(setting('customerServiceKey', ''), '岚峰移动办公');
  registered = true;
  return host.QiYu;
}

/** The window of the customer service; it opens with the automatic answers first. */
export const customerServiceBridge: Omit<QiYuFace, 'registerAppId'> = {
  setUserInfo: (user) => service().setUserInfo(user),
  setCustomUIConfig: (settings) => service().setCustomUIConfig(settings),
  openServiceWindow: (request) => service().openServiceWindow({ robotFirst: true, ...request }),
  getUnreadCount: () => service().getUnreadCount(),
  setUrlClickWithEventName: (event) => service().setUrlClickWithEventName(event),
  setUnreadCountWithEventName: (event) => service().setUnreadCountWithEventName(event),
  cleanCache: () => service().cleanCache(),
  logout: () => service().logout(),
};
