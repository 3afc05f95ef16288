import { globals } from '@app/services/globals';
import type { PanelAction } from '../panel';
import { receiveChatMessage } from './im/alerts';
import { currentChats } from './im/chats';
import { type Notification, receiveNotification } from './push';

async function send(notification: Notification) {
  if (!(await receiveNotification(notification))) throw new Error('登录并允许通知后才能收到');
}

/** What goes along with an action that names something. */
const contents: Record<string, string> = { pelvaromail: JSON.stringify({ mailId: 'mail1' }) };

const actions: PanelAction[] = [
  {
    title: '发送通知',
    buttons: {
      流程待办: () =>
        send({
          title: '流程待办',
          content: '费用报销单：差旅费用 2,680 元，等待您审批',
          keyValue: { action: 'flowDetail', item: { resourceID: `res-${globals.userInfo?.id}-00` } },
        }),
      会议提醒: () =>
        send({
          title: '会议提醒',
          content: '移动办公版本评审会 14:00 在 1201 会议室开始',
          keyValue: { action: 'meetingReminder', bags: 'review' },
        }),
      打卡提醒: () =>
        send({
          title: '打卡提醒',
          content: '上班时间快到了，别忘了打卡',
          keyValue: { action: 'signReminder' },
        }),
      集团要闻: () =>
        send({
          title: '集团要闻',
          content: '集团召开经营工作会议',
          keyValue: { action: 'newsDetailsPage', bags: 'guid-N-298' },
        }),
    },
  },
  {
    title: '其他通知',
    fields: [
      { name: 'title', label: '标题', value: '系统提醒' },
      { name: 'content', label: '内容', value: '系统将于今晚 22:00 升级，点击查看详情' },
      {
        name: 'action',
        label: '点击后打开',
        choices: { 系统提醒: 'systemMessageReminder', 企业邮箱: 'pelvaromail', 岚峰学院: 'delvarineCollege' },
      },
    ],
    buttons: {
      发送: ({ title, content, action }) =>
        send({ title, content, keyValue: { action, bags: contents[action] } }),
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
