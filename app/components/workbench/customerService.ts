import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { customerServiceBridge } from '@app/services/native/customerServiceBridge';

/** Opens the chat with the staff's support, who see who is asking. */
export async function openCustomerService(portrait: string | undefined) {
  const user = globals.userInfo ?? {};
  const mail = user.e_Mail ?? '';
  const fields = [
    { key: 'real_name', value: user.logonName ?? '' },
    { key: 'email', value: mail, href: `mailto:${mail}` },
    { index: 10, label: '全路径', key: 'fullPath', value: user.fullPath ?? '' },
  ];
  const qiyuUserInfo = { userId: user.id ?? '', data: JSON.stringify(fields) };
  const qiyuCustomInfo = { titleCenter: true, customerHeadImage: portrait };
  const qiyuWindowInfo = {
    source: { sourceTitle: '在线客服', sourceUrl: '' },
    sessionTitle: '在线客服',
    groupId: Number(setting('customerServiceGroup', '1')),
  };
  // A tapped answer of the support opens the same window again from these.
  for (const [key, record] of Object.entries({ qiyuUserInfo, qiyuCustomInfo, qiyuWindowInfo }))
    globals.storageUtil.setKeyValue(key, record).catch(() => {});
  await customerServiceBridge.setUserInfo(qiyuUserInfo);
  customerServiceBridge.setCustomUIConfig(qiyuCustomInfo);
  customerServiceBridge.openServiceWindow(qiyuWindowInfo);
}
