import { globals } from '@app/services/globals';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import { services } from '@app/services/registry';

export const noCamera = '请为岚峰移动办公开启相机权限，否则将无法使用扫码等功能';

const purpose = '相机权限使用说明：\n相机权限用于二维码扫描等功能的使用，请同意授权该权限';

/** Whether pages may read codes. The user is asked when the phone does not know yet. */
export async function mayReadCodes(): Promise<boolean> {
  const isAllowed = await PermissionsManager.ensure('camera', purpose, services.utils.showMessage);
  if (isAllowed) globals.shouldScan = true;
  return isAllowed;
}
