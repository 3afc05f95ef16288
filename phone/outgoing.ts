import { askUser } from './systemDialog';

const looks: Record<string, { title: string; button: string }> = {
  tel: { title: '正在呼叫', button: '挂断' },
  sms: { title: '新信息', button: '关闭' },
  mailto: { title: '新邮件', button: '关闭' },
};

/** What a phone shows when the app starts a call, a message or a mail. */
export function showOutgoing(kind: string, to: string) {
  const { title, button } = looks[kind];
  void askUser({ title, text: to, buttons: [button] });
}
