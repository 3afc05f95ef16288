import { type AppMenuItem, isClosed, type StatusCallback } from '@app/services/appMenus';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
import { permissionStrings } from '@app/services/strings';
import { keyTable } from './keyTable';
import { tell } from './opening';
import type { Launch } from './records';

const storagePurpose =
  '存储权限使用说明：\n该模块为小程序模块，需要将数据缓存至本地才能正常使用，请同意授权存储权限';

/** The container keeps the programs in the phone's storage. */
const mayStore = async () =>
  Platform.OS === 'ios' || (await PermissionsManager.ensure('storage', storagePurpose, tell));

async function launchProgram({ name, mpOptionsObject }: AppMenuItem) {
  if (await mayStore()) services.router.jumpMpaasMiniprogramm({ name, mpOptions: mpOptionsObject });
  else tell('请前往系统设置=>给app授权存储权限');
}

/** Entries that have yet to say how it went, and whether somebody still waits for that. */
const underWay = new Map<string, () => boolean>();

/** A second tap while an entry asks opens no second page. */
function enter(key: string, { status, ...launch }: Omit<Launch, 'isWanted'>) {
  if (underWay.get(key)?.()) return status('reject');
  const isWanted = rememberPage();
  const note: StatusCallback = (step) => {
    if (step === 'show' || step === 'delay') underWay.set(key, isWanted);
    else if (underWay.get(key) === isWanted) underWay.delete(key);
    status(step);
  };
  keyTable[key]({ ...launch, status: note, isWanted });
}

/** Opens what a workbench item stands for, and tells the caller how it goes. */
export function ButtonCom(item: AppMenuItem = {}, status: StatusCallback = () => {}): void {
  const command = globals.vcData;
  const key = command?.key ?? item.event ?? '';
  const name = (command?.key === 'addressBookHome' ? '通讯录' : item.name) ?? '';

  if (item.mpOptionsObject?.mpAppKey) void launchProgram({ ...item, name });
  else if (Object.hasOwn(keyTable, key)) enter(key, { item, name, status });
  else if (!jumpToPage(key, { title: name })) status('reject');
}

/**
 * What a tap on a workbench item does. `other` is the caller's own answer to an item that neither launches nor shows
 * a page.
 */
export function _GoToWork(item: AppMenuItem, status?: StatusCallback, other?: () => void): void {
  if (item.type === 'click') {
    if (isClosed(item)) tell(permissionStrings.pleaseUpdate);
    else ButtonCom(item, status);
  } else if (item.type === 'view') {
    jumpToPage('webViewContainer', {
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
