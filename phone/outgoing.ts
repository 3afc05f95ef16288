import { hasRealServers } from './realServers';
import { askUser } from './systemDialog';

const otherApp = { title: '已转到其他应用', button: '返回' };
const looks: Record<string, typeof otherApp | undefined> = {
  tel: { title: '正在呼叫', button: '挂断' },
  sms: { title: '新信息', button: '关闭' },
  mailto: { title: '新邮件', button: '关闭' },
};

/** A computer neither calls nor writes: its user takes a phone. */
const realLooks: typeof looks = {
  tel: { title: '请用电话拨打', button: '关闭' },
  sms: { title: '请用手机发送短信', button: '关闭' },
};

/** What a phone shows when the app starts a call, a message, a mail or another app. */
export function showOutgoing(kind: string, to: string) {
  const { title, button } = (hasRealServers() ? realLooks : looks)[kind] ?? otherApp;
  void askUser({ title, text: to, buttons: [button] });
}
