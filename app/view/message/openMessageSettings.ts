import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';

async function open(params?: { title: string }) {
  const { pushManager } = services;
  const areEnabled = await pushManager.areNotificationsEnabled().catch(() => undefined);
  if (areEnabled) jumpToPage('pushSetting', params);
  else if (areEnabled === false) pushManager.startNotificationSettings();
}

/** Settings of the app's messages; or the phone's own, as long as it lets no notification of the app through. */
export const openMessageSettings = () => open({ title: '消息设置' });
/** The same under the page's own title. */
export const openPushSettings = () => open();
