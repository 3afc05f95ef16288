import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { customerServiceBridge } from '@app/services/native/customerServiceBridge';

/** Who is asking, as the support sees it. */
export function supportUserData(): string {
  const user = globals.userInfo ?? {};
  const mail = user.e_Mail ?? '';
  return JSON.stringify([
    { key: 'real_name', value: user.logonName ?? '' },
    { key: 'email', value: mail, href: `mailto:${mail}` },
    { index: 10, label: '全路径', key: 'fullPath', value: user.fullPath ?? '' },
  ]);
}

interface ServiceRecords {
  qiyuUserInfo: { userId: string; data: string };
  qiyuCustomInfo: Record<string, unknown>;
  qiyuWindowInfo: Record<string, unknown>;
}

/** Opens a chat with the support. A tapped answer of theirs opens the same window again from these records. */
export async function openServiceWindow(records: ServiceRecords) {
  for (const [key, record] of Object.entries(records))
    globals.storageUtil.setKeyValue(key, record).catch(() => {});
  await customerServiceBridge.setUserInfo(records.qiyuUserInfo);
  customerServiceBridge.setCustomUIConfig(records.qiyuCustomInfo);
  customerServiceBridge.openServiceWindow(records.qiyuWindowInfo);
}

/** Opens the chat with the staff's support, who see who is asking. */
export const openCustomerService = (portrait: string | undefined) =>
  openServiceWindow({
    qiyuUserInfo: { userId: globals.userInfo?.id ?? '', data: supportUserData() },
    qiyuCustomInfo: { titleCenter: true, customerHeadImage: portrait },
    qiyuWindowInfo: {
      source: { sourceTitle: '在线客服', sourceUrl: '' },
      sessionTitle: '在线客服',
      groupId: Number(setting('customerServiceGroup', '1')),
    },
  });
