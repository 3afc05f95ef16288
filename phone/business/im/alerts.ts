/*
 * Keeps the user's choices about alerts in localStorage and applies them when a message comes in.
 * The message is stored first; then the choices decide on vibration and on what the banner says.
 */
import { areAllowed } from '../push';
import { addMessage, type Chat, type ChatMessage } from './chats';
import { businessEvents } from './state';

/** Stands in the app's own settings, too. */
export const ALERTS = 'chat.alerts';
export const alertSettings = [
  { key: ALERTS, title: '新消息通知' },
  { key: 'chat.preview', title: '通知显示消息内容' },
  { key: 'chat.vibration', title: '振动' },
];

/**
 * Only the stored word `false` means off, so a setting that was never touched is on.
 */
export const isSet = (key: string) => localStorage.getItem(key) !== 'false';
export const change = (key: string, isOn: boolean) => localStorage.setItem(key, String(isOn));

/** Somebody writes to the user. */
export function receiveChatMessage(chat: Chat, message: Omit<ChatMessage, 'id' | 'at'>) {
  // Before the checks, so that it counts as unread even with alerts off.
  addMessage(chat.id, message, true);
  if (!isSet(ALERTS)) return;
  if (isSet('chat.vibration')) navigator.vibrate?.(200);
  const content = isSet('chat.preview') ? message.text : '发来一条新消息';
  // The app opens it, which may be locked.
  const open = () => businessEvents.emit({ actionName: 'chatAlert', data: { id: chat.id } });
  if (areAllowed())
    void import('../banner').then(({ showBanner }) => showBanner({ title: chat.title, content }, open));
}
