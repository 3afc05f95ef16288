/*
 * Checks the chat store where two parties meet in it: two tabs that write at once, and two users
 * of whom the first one's chats arrive late.
 */
import { expect, test } from 'vitest';
import * as chats from './chats';

const talk = (id: string): chats.Chat => ({
  id,
  kind: 'person',
  title: id,
  members: [],
  messages: [],
  unread: 0,
});
const said = (tab: typeof chats, id: string) => tab.chatById(id)?.messages.map(({ text }) => text);

test('what two tabs say at the same time is all kept', async () => {
  // A module of its own, as another tab has it.
  const address = './chats.ts?tab=2';
  // The query makes this a second module with its own `chats` and `owner`, over the same database.
  const other: typeof chats = await import(/* @vite-ignore */ address);
  for (const tab of [chats, other]) await tab.openChats('zhouyu', async () => [talk('li')]);
  for (const text of ['1', '2']) {
    chats.addMessage('li', { text: `one ${text}` });
    other.addMessage('li', { text: `other ${text}` });
    // Nothing is awaited in this loop, so the line must show before its write has ended.
    expect(said(chats, 'li')!.at(-1)).toBe(`one ${text}`);
  }
  chats.addChat(talk('wang'));
  await expect.poll(() => said(chats, 'li')).toHaveLength(4);
  // This write makes `other` show what is stored, and so learn of `wang`.
  other.markRead('li');
  await expect.poll(() => other.currentChats().map(({ id }) => id)).toEqual(['li', 'wang']);
  expect([...said(other, 'li')!].sort()).toEqual(['one 1', 'one 2', 'other 1', 'other 2']);
});

test('chats that are loaded too late do not show to the next user', async () => {
  let answer!: (found: chats.Chat[]) => void;
  const found = new Promise<chats.Chat[]>((resolve) => {
    answer = resolve;
  });
  const late = chats.openChats('fangweimin', () => found);
  await chats.openChats('bailu', async () => []);
  // By now the owner is `bailu`, so the first call drops its answer.
  answer([talk('secret')]);
  await late;
  expect(chats.currentChats()).toEqual([]);
});
