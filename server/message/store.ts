import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import type { World } from '../types';
import { firstMessages } from './samples';

/** A message as its sender writes it. */
export interface NewMessage {
  code?: string;
  moduleType: string;
  /** 0 clock-in, 1 meeting, 2 system, 3 conference, 4 plan. */
  messageTypeCode: number;
  messageTitleName: string;
  messageContent: string;
  /** Key of what it points to. */
  meetingCode?: string;
  /** What it carries beside the text; it travels as JSON text. */
  view?: Record<string, unknown> | string;
  /** 1: the receiver accepts or refuses. */
  messageTitleCode?: number;
  /** 0 new, 1 seen; of an invitation 2: no longer open. */
  messageStatusCode?: number;
  receivePersonMeetingTypeCode?: string;
  creator?: string;
  creatorName?: string;
  title?: string;
  isRead?: boolean;
  /** Now, unless it is said. */
  at?: Date;
}

const zeroDate = '0001-01-01T00:00:00';

function stored({ view, isRead, at, ...message }: NewMessage, now: Date) {
  const time = dayjs(at ?? now);
  return {
    code: randomUUID(),
    meetingCode: '',
    messageTitleCode: 0,
    receivePersonMeetingTypeCode: '',
    creator: '',
    creatorName: '',
    title: message.messageTitleName,
    ...message,
    messageStatusCode: message.messageStatusCode ?? (isRead ? 1 : 0),
    msgView: typeof view === 'object' ? JSON.stringify(view) : (view ?? ''),
    createTime: time.format('YYYY-MM-DDTHH:mm:ss'),
    createTimeStr: time.format('YYYY-MM-DD HH:mm:ss'),
    readTime: isRead ? time.add(5, 'minute').format('YYYY-MM-DDTHH:mm:ss') : zeroDate,
  };
}

export type StoredMessage = ReturnType<typeof stored>;

/** Each user's messages, newest first. */
export function messagesOf(world: World, userId: string): StoredMessage[] {
  const all = world.slice('messages', () => new Map<string, StoredMessage[]>());
  let own = all.get(userId);
  if (!own) {
    own = firstMessages(world, userId).map((message) => stored(message, world.now()));
    own.sort((a, b) => b.createTime.localeCompare(a.createTime));
    all.set(userId, own);
  }
  return own;
}

/** For the features whose servers write to somebody. */
export function sendMessage(world: World, userId: string, message: NewMessage): StoredMessage {
  const sent = stored(message, world.now());
  messagesOf(world, userId).unshift(sent);
  return sent;
}

/** Cards and reminder lists keep a read mark each; a message counts as read with either. */
export const isUnread = ({ readTime, messageStatusCode }: StoredMessage) =>
  readTime === zeroDate && messageStatusCode !== 1;
