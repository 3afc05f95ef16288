import { services } from '@app/services/registry';
import { openScene } from '@app/view/workPass/launcher/opening';

/** Settings of the app's messages; or the phone's own, as long as it lets no notification of the app through. */
export async function openMessageSettings() {
  const { pushManager } = services;
  const areEnabled = await pushManager.areNotificationsEnabled().catch(() => undefined);
  if (areEnabled) openScene('pushSetting', { title: '消息设置' });
  else if (areEnabled === false) pushManager.startNotificationSettings();
}
