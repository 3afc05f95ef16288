/*
 * Lists the chats with their last words and times, and supplies the time texts and service
 * portraits that ChatPage uses too. The list takes its chats from the store in chats, lets the
 * caller choose among them and sorts the result. Two subscriptions redraw it: one to the chats,
 * one to the day.
 */
import { globals } from '@app/services/globals';
import { dateText, today } from '@app/services/tools/days';
import { followDay } from '@app/services/tools/followDay';
import { useSyncExternalStore } from 'react';
import { hasRealServers } from '../../realServers';
import { Portrait, type PortraitKind } from '../Portrait';
import { type Chat, currentChats, lastWords, newestFirst, onChatsChange } from './chats';
import './chat.css';

/** What shows times is drawn anew on another day. */
export const useToday = () => useSyncExternalStore(followDay, today);

const dayOf = (time: number) => new Date(time).toDateString();

/** Today's time, or the day. */
export function shortTime(time: number) {
  // Calendar days count, not hours: at 00:10 on 6 March a message from 23:50 reads '昨天', though it
  // is twenty minutes old.
  if (dayOf(time) === dayOf(Date.now())) return dateText(time, 'HH:mm');
  if (dayOf(time) === dayOf(Date.now() - 86_400_000)) return '昨天';
  return dateText(time, 'M月D日');
}

/** Within a chat an older day has its time, too. */
export function fullTime(time: number) {
  // If the short form is already the clock time, the message is from today and the time isn't said
  // twice: '17:32' today, '昨天 17:32' a day later, '3月5日 17:32' after that.
  const clock = dateText(time, 'HH:mm');
  const short = shortTime(time);
  return short === clock ? clock : `${short} ${clock}`;
}

const serviceSigns: Record<string, PortraitKind> = {
  'service-attendance': 'attendance',
  'service-goal': 'goal',
};

export const ServicePortrait = ({ id }: { id: string }) => <Portrait kind={serviceSigns[id] ?? 'service'} />;

function ChatPortrait({ chat: { id, kind } }: { chat: Pick<Chat, 'id' | 'kind'> }) {
  if (kind === 'person') return <Portrait person={id} />;
  return kind === 'service' ? <ServicePortrait id={id} /> : <Portrait kind={kind} />;
}

interface Props {
  choose: (chats: Chat[]) => Chat[];
  onPress: (chat: Chat) => void;
}

/** Chats with their last words, the newest above. */
export function ChatList({ choose, onPress }: Props) {
  // The result isn't needed; the call makes the list draw again on a new day, when shortTime gives
  // other texts.
  useToday();
  // React compares snapshots by identity, so currentChats has to return the same array until
  // something changes.
  const shown = newestFirst(choose(useSyncExternalStore(onChatsChange, currentChats)));
  const ownId = globals.userInfo?.id ?? '';
  if (!shown.length) return <p className="chat-none">{hasRealServers() ? '聊天尚未接入' : '暂无消息'}</p>;
  return shown.map((chat) => (
    <button type="button" className="chat-row" key={chat.id} onClick={() => onPress(chat)}>
      <ChatPortrait chat={chat} />
      {chat.unread > 0 && <b>{chat.unread > 99 ? '99+' : chat.unread}</b>}
      <span>
        <strong>{chat.title}</strong>
        {chat.messages.length > 0 && <small>{lastWords(chat, ownId)}</small>}
      </span>
      <time>{chat.messages.length > 0 && shortTime(chat.messages.at(-1)!.at)}</time>
    </button>
  ));
}
