import type { PanelAction } from '../panel';
import { receiveChatMessage } from './im/alerts';
import { currentChats } from './im/chats';
import { receiveNotification } from './push';

const actions: PanelAction[] = [
  {
    title: '推送通知',
    fields: [
      { name: 'title', label: '标题', value: '打卡提醒' },
      { name: 'content', label: '内容', value: '上班时间快到了，别忘了打卡' },
      { name: 'action', label: '点击后打开', value: 'signReminder' },
    ],
    buttons: {
      发送: ({ title, content, action }) => receiveNotification({ title, content, keyValue: { action } }),
    },
  },
  {
    title: '同事发来消息',
    fields: [{ name: 'text', label: '内容', value: '方便的时候看一下审批' }],
    buttons: {
      发送: ({ text }) => {
        const chat = currentChats().find(({ kind }) => kind === 'person');
        if (!chat) throw new Error('登录后才能收到消息');
        receiveChatMessage(chat, { from: chat.members[0], text });
      },
    },
  },
];
export default actions;
