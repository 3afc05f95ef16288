/*
 * Holds the actions that open a chat page or lead up to one: starting a talk or a group, sharing a
 * card, and the settings. Chats are first added to the store and then opened by id. Each step that
 * waits for the user may reject when they go back, and that ends the whole action, so the store is
 * changed only after the last answer that matters.
 */
import { PageHeader } from '../../PageHeader';
import { askUser, tell } from '../../systemDialog';
import { randomUUID } from '../../uuid';
import { isOrganization } from '../company';
import { pickPersons } from '../picker/PersonPicker';
import { Toggle } from '../Toggle';
import { alertSettings, change, isSet } from './alerts';
import { ChatList } from './ChatList';
import { Card, groupTitle, openChat, openChatPage, ownMember } from './ChatPage';
import { addChat, addMessage, type Chat, type ChatCard, type ChatMember } from './chats';
import { confirmSending } from './confirmSending';

export { openChat };

/**
 * The other person's id is the chat's id, so a second talk with them finds the first one, with its
 * messages.
 */
const talkWith = (member: ChatMember) =>
  addChat({ id: member.id, kind: 'person', title: member.name, members: [member] });

export const openTalk = (member: ChatMember) => openChat(talkWith(member).id);

/**
 * One other person gives a talk between two, two or more give a group. Picking yourself, a
 * department and two colleagues makes a group of three: departments and the user are filtered out,
 * then the user is put first. With nobody left it throws, so no empty group is added.
 */
async function newChat(): Promise<Chat> {
  const picked = await pickPersons({ multipleSelection: true });
  const own = ownMember();
  const others = picked
    .filter((entry) => !isOrganization(entry) && entry.id !== own.id)
    .map(({ id, displayName }) => ({ id, name: displayName }));
  if (!others.length) throw new Error('No members.');
  if (others.length === 1) return talkWith(others[0]);
  const members = [own, ...others];
  const chat = addChat({ id: `group-${randomUUID()}`, kind: 'group', title: groupTitle(others), members });
  addMessage(chat.id, { text: `${own.name}创建了群聊` });
  return chat;
}

export const createGroup = async () => openChat((await newChat()).id);

/**
 * The fixed id makes this one chat, however often it is opened.
 */
export const openFileAssistant = () =>
  openChat(addChat({ id: 'files', kind: 'files', title: '文件传输助手', members: [] }).id);

function ShareTarget({ onPick, onBack }: { onPick: (chat: Chat) => void; onBack: () => void }) {
  // A user who leaves the picker stays on this page and can still choose a chat.
  const create = () => void newChat().then(onPick, () => {});
  return (
    <>
      <PageHeader title="发送给" onBack={onBack}>
        <button type="button" onClick={create}>
          新聊天
        </button>
      </PageHeader>
      <div className="chat-list">
        <ChatList choose={(chats) => chats.filter(({ kind }) => kind !== 'service')} onPress={onPick} />
      </div>
    </>
  );
}

/** Sends a link as a card into a chat that the user picks. */
export async function shareCard(card: ChatCard) {
  const chat = await openChatPage<Chat>((screen) => (
    <ShareTarget onPick={screen.finish} onBack={screen.cancel} />
  ));
  await confirmSending(`发送给 ${chat.title}`, <Card {...card} />);
  // Reached only after the confirmation, which rejects if the user does not send.
  addMessage(chat.id, { from: ownMember(), card });
  await tell('', '已发送');
}

/** A code of the app's own kind signs the user in on a computer. */
export async function answerCode(text: string) {
  // A long code is cut for the question: of 200 characters the first 80 show, then an ellipsis.
  const pressed = await askUser({
    title: '登录电脑端',
    text: `确认使用当前账号登录？\n${text.length > 80 ? `${text.slice(0, 80)}…` : text}`,
    buttons: ['取消', '登录'],
  });
  if (pressed === 1) await tell('', '已在电脑端登录');
}

export const openSettings = () =>
  openChatPage<void>((screen) => (
    <>
      <PageHeader title="消息设置" onBack={screen.cancel} />
      {alertSettings.map(({ key, title }) => (
        <Toggle key={key} title={title} start={isSet(key)} onChange={(isOn) => change(key, isOn)} />
      ))}
    </>
  ));
