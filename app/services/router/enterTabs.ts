import { appConstants } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';

/** Opens the user's default tab in place of everything else. */
export function enterTabs() {
  services.router.jumpToDefaultPage();
  setTimeout(() => eventBus.emit('RefreshRouterTabbar'), 300);
  globals.storageUtil.setKeyValue(appConstants.Global_IsHomeNow, true).catch(() => {});
}
