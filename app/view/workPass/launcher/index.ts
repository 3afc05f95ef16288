import { services } from '@app/services/registry';
import { permissionStrings } from '@app/services/strings';
import { type AppMenuItem, isClosed, type StatusCallback } from '../menuStore';

const tell = (text: string) => services.utils.showMessage(text);

/** Opens what a workbench item stands for, and tells the caller how it goes. */
export function ButtonCom(item: AppMenuItem = {}, status: StatusCallback = () => {}): void {
  if (services.router.openScene(item.event ?? '', { title: item.name ?? '' })) return;
  tell(permissionStrings.pleaseUpdate);
  status('reject');
}

/**
 * What a tap on a workbench item does. `other` is the caller's own answer to an item that neither launches nor shows
 * a page.
 */
export function goToWork(item: AppMenuItem, status?: StatusCallback, other?: () => void): void {
  if (item.type === 'click') {
    if (isClosed(item)) tell(permissionStrings.pleaseUpdate);
    else ButtonCom(item, status);
  } else if (item.type === 'view') {
    services.router.jumpToPage('webViewContainer', {
      url: item.moduleUrl || item.event,
      title: item.name,
      dataT: item,
      isPush: false,
      trackName: item.name,
    });
  } else {
    other?.();
  }
}
