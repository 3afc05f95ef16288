import { createListeners } from '@app/services/events/listeners';
import { get, update } from 'idb-keyval';
import { lateStore } from '../../lateStore';
import { randomUUID } from '../../uuid';

export interface ChatMember {
  id: string;
  name: string;
}

export interface ChatCard {
  title: string;
  content: string;
  url: string;
  icon: string;
}

export interface ChatMessage {
  id: string;
  /** Absent for a notice in the middle of the page. */
  from?: ChatMember;
  at: number;
  text?: string;
  card?: ChatCard;
  file?: { name: string; path: string; size: number };
  /** What the app opens on a tap, as a service account says it. */
  record?: Record<string, any>;
}

/** One that every browser can draw. */
export const isPicture = (name: string) => /\.(jpe?g|png|gif|webp)$/i.test(name);

export type ChatKind = 'person' | 'group' | 'service' | 'files';

export interface Chat {
  /** Of a talk between two it is the other's id. */
  id: string;
  kind: ChatKind;
  title: string;
  members: ChatMember[];
  messages: ChatMessage[];
  unread: number;
}

const store = lateStore('chats', 'chats');

const changes = createListeners<Chat[]>();
let owner: string | undefined;
let chats: Chat[] = [];

export const onChatsChange = changes.subscribe;
export const currentChats = () => chats;
export const chatById = (id: string) => chats.find((chat) => chat.id === id);

function show(next: Chat[]) {
  chats = next;
  changes.emit(next);
}

/** Changes that are not stored yet. */
let unstored = 0;

/**
 * Changes what is shown, and in one step what is stored: another tab of the browser may have added to it. What that
 * tab has said shows as soon as no change of this one is missing in it.
 */
function keep(next: (chats: Chat[]) => Chat[]) {
  show(next(chats));
  const user = owner;
  if (!user) return;
  unstored += 1;
  let stored: Chat[] | undefined;
  const change = (old: Chat[] = []) => {
    stored = next(old);
    return stored;
  };
  update<Chat[]>(user, change, store).then(
    () => {
      unstored -= 1;
      if (!unstored && owner === user) show(stored!);
    },
    () => {
      unstored -= 1;
    },
  );
}

/** Each user has chats of their own on this phone; the first time they begin with `seed`. */
export async function openChats(userName: string, seed: () => Promise<Chat[]>) {
  if (owner === userName) return;
  closeChats();
  owner = userName;
  const kept = await get<Chat[]>(userName, store).catch(() => undefined);
  const found = kept ?? (await seed().catch(() => undefined));
  if (owner !== userName) return;
  if (found && !kept) keep((chats) => (chats.length ? chats : found));
  else show(found ?? []);
}

export function closeChats() {
  owner = undefined;
  show([]);
}

const lastOf = (chat: Chat) => chat.messages.at(-1)?.at ?? 0;
export const newestFirst = (list: Chat[]) => [...list].sort((a, b) => lastOf(b) - lastOf(a));

const change = (id: string, next: (chat: Chat) => Partial<Chat>) =>
  keep((all) => all.map((chat) => (chat.id === id ? { ...chat, ...next(chat) } : chat)));

export function addChat(chat: Omit<Chat, 'messages' | 'unread'>): Chat {
  const known = chatById(chat.id);
  if (known) return known;
  const added: Chat = { ...chat, messages: [], unread: 0 };
  keep((all) => (all.some(({ id }) => id === chat.id) ? all : [...all, added]));
  return added;
}

export function addMessage(id: string, message: Omit<ChatMessage, 'id' | 'at'>, isUnread = false) {
  const added = { ...message, id: randomUUID(), at: Date.now() };
  change(id, ({ messages, unread }) => ({
    messages: [...messages, added],
    unread: isUnread ? unread + 1 : unread,
  }));
}

export const markRead = (id: string) => change(id, () => ({ unread: 0 }));

/** The chats stay, without what was said in them. */
export const clearMessages = () => keep((all) => all.map((chat) => ({ ...chat, messages: [], unread: 0 })));

/** 0 all, 1 unread, 2 group chats, 3 service accounts. */
export const filterChats = (list: Chat[], filter: number) =>
  list.filter(({ kind, unread }) => [true, unread > 0, kind === 'group', kind === 'service'][filter] ?? true);

/** What the list shows of a chat: who said what last. */
export function lastWords({ kind, messages }: Chat, ownId: string): string {
  const message = messages.at(-1);
  if (!message) return '';
  const { from, text, card, file } = message;
  const ofFile = file && (isPicture(file.name) ? '[图片]' : `[文件] ${file.name}`);
  const words = text ?? (card ? `[链接] ${card.title}` : (ofFile ?? ''));
  return kind === 'group' && from && from.id !== ownId ? `${from.name}：${words}` : words;
}
