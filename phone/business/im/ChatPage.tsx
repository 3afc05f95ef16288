/*
 * Shows one chat as a screen of its own, and supplies the pieces that its messages are built from.
 * The page keeps no messages: it finds its chat in the store by id, and what the user sends goes
 * there through addMessage, whose change draws the page again. Files are first copied into the
 * phone's file system, and the message then refers to the copy. Opening a service's record closes
 * the chat and hands over to the app by an event.
 */
import { globals } from '@app/services/globals';
import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { RNDocViewer } from '../../docViewer';
import { fileSystem } from '../../files/fileSystem';
import { directories, extensionOf, sizeText } from '../../files/paths';
import { useDisplayAddress } from '../../media/AutoRotateImageView';
import { chooseFiles } from '../../media/systemChooser';
import { PageHeader } from '../../PageHeader';
import { openScreen, type Screen } from '../../screen';
import { Cancelled } from '../../switch';
import { tell } from '../../systemDialog';
import { randomUUID } from '../../uuid';
import { Portrait } from '../Portrait';
import { openWebPage } from '../webView/WebPage';
import { fullTime, ServicePortrait, useToday } from './ChatList';
import {
  addMessage,
  type Chat,
  type ChatCard,
  type ChatMessage,
  chatById,
  currentChats,
  isPicture,
  markRead,
  onChatsChange,
} from './chats';
import { MessageArea } from './MessageArea';
import { MessageForm } from './MessageForm';
import { businessEvents, chatLook } from './state';
import './chat.css';

/** Time between two messages after which the page says the time again. */
const PAUSE_MS = 5 * 60_000;

/**
 * A function and not a constant, so that the user signed in at the time of the call is taken.
 */
export const ownMember = () => ({
  id: globals.userInfo?.id ?? '',
  name: globals.userInfo?.displayName ?? '我',
});

export const Card = ({ title, content, icon }: ChatCard) => (
  <span className="chat-card">
    <strong>{title}</strong>
    <span>
      <small>{content}</small>
      {icon && (
        <img
          className="chat-card-icon"
          src={icon}
          alt=""
          onError={({ currentTarget }) => {
            // A picture that fails to load disappears and leaves no broken image in the card.
            currentTarget.hidden = true;
          }}
        />
      )}
    </span>
  </span>
);

export function Picture({ address, name = '' }: { address: string; name?: string }) {
  const shown = useDisplayAddress(address);
  return <img className="chat-picture" src={shown} alt={name} />;
}

export function openFile({ name, path }: NonNullable<ChatMessage['file']>) {
  const fileType = extensionOf(name);
  // The extension goes with its dot: 'plan.pdf' has 'pdf', so four characters are cut and 'plan'
  // remains. A name without an extension must be kept whole, as the cut would take its last
  // letter.
  const fileName = fileType ? name.slice(0, -fileType.length - 1) : name;
  RNDocViewer.openDoc([{ url: path, fileName, fileType }], () => {});
}

export const File = ({ name, size }: NonNullable<ChatMessage['file']>) => (
  <span className="chat-file">
    <Portrait kind="files" />
    <span>
      {name}
      <small>{sizeText(size)}</small>
    </span>
  </span>
);

interface MessageProps {
  message: ChatMessage;
  onRecord?: (record: object) => void;
}

/**
 * A message without a sender is a notice in the middle of the chat. Others are a bubble that opens
 * one thing, a card before a file before a record; with none of them, the button is disabled.
 */
export function Message({ message, onRecord }: MessageProps) {
  const { from, text, card, file, record } = message;
  if (!from) return <p className="chat-notice">{text}</p>;
  const isOwn = from.id === ownMember().id;
  const isService = from.id.startsWith('service-');
  const open = () => {
    if (card) void openWebPage(card.url, card.title);
    else if (file) openFile(file);
    else if (record) onRecord?.(record);
  };
  return (
    <div className="chat-message" data-own={isOwn}>
      {isService ? <ServicePortrait id={from.id} /> : <Portrait person={from.id} />}
      <div>
        {!isOwn && <small>{from.name}</small>}
        <button type="button" className="chat-bubble" disabled={!card && !file && !record} onClick={open}>
          {card && <Card {...card} />}
          {file &&
            (isPicture(file.name) ? <Picture address={file.path} name={file.name} /> : <File {...file} />)}
          {text}
          {record && <em>查看详情</em>}
        </button>
      </div>
    </div>
  );
}

/**
 * The files go one after another in the chosen order, and each is written before its message
 * appears, so no message points to a missing file. If one fails, those before it stay sent and
 * those after it are not tried.
 */
async function sendFiles(chatId: string) {
  for (const file of await chooseFiles({ accept: '*/*', multiple: true })) {
    // A folder of its own for each file keeps two with the same name from overwriting each other.
    // Slashes would make further folders, so 'a/b.txt' is stored as 'a_b.txt', while the message
    // keeps the name as it was.
    const path = `${directories.document}/chat/${randomUUID()}/${file.name.replace(/[/\\]/g, '_')}`;
    await fileSystem.writeFile(path, file);
    addMessage(chatId, { from: ownMember(), file: { name: file.name, path, size: file.size } });
  }
}

/** Whoever changes their mind is told nothing. */
function tellTrouble(error: Error) {
  if (!(error instanceof Cancelled)) void tell('', error.message);
}

function ChatPage({ id, onBack }: { id: string; onBack: () => void }) {
  useToday();
  // The page redraws when this finds a different object, so a change to a chat has to replace its
  // object and not alter it in place. If the chat is gone, the defaults below leave an empty page
  // and not an error.
  const chat = useSyncExternalStore(onChatsChange, () => currentChats().find((each) => each.id === id));
  const { title = '', kind, messages = [], members = [], unread = 0 } = chat ?? {};
  // Runs again whenever the count changes, so messages that arrive while the page is open are
  // marked as read too.
  useEffect(() => {
    if (unread) markRead(id);
  }, [id, unread]);

  // The record is shown by the app, beneath this screen, so the chat has to close for it to be
  // seen.
  const openRecord = (keyValue: object) => {
    onBack();
    businessEvents.emit({ actionName: 'serviceNoToRn', data: { keyValue } });
  };

  // The first message is compared with 0 and so has its time above it. After that only a gap of
  // more than five minutes counts: with messages at 10:00, 10:04 and 10:10, the times 10:00 and
  // 10:10 are shown. A service's chat has no form, as nothing can be sent to it here. The form's
  // key joins the user's id with the chat's, so two users of one phone have different keys for the
  // same chat.
  return (
    <>
      <PageHeader title={kind === 'group' ? `${title}(${members.length})` : title} onBack={onBack} />
      <MessageArea count={messages.length}>
        {messages.map((message, index) => (
          <div key={message.id}>
            {message.at - (messages[index - 1]?.at ?? 0) > PAUSE_MS && (
              <p className="chat-notice">{fullTime(message.at)}</p>
            )}
            <Message message={message} onRecord={openRecord} />
          </div>
        ))}
        {!messages.length && (
          <p className="chat-none">{kind === 'files' ? '发送到这里的文件会保存在手机中' : '暂无消息'}</p>
        )}
      </MessageArea>
      {kind !== 'service' && (
        <MessageForm
          placeholder="输入消息"
          chat={`${ownMember().id} ${id}`}
          onSend={(text) => addMessage(id, { from: ownMember(), text })}
        >
          <button
            type="button"
            className="chat-add"
            aria-label="发送文件"
            onClick={() => void sendFiles(id).catch(tellTrouble)}
          >
            +
          </button>
        </MessageForm>
      )}
    </>
  );
}

/** A page of the chat module, by day or by night. */
export const openChatPage = <T,>(draw: (screen: Screen<T>) => ReactNode) => {
  // Read once for both the screen's kind and the content, so the two agree; an open page keeps the
  // look it was opened with.
  const { night } = chatLook();
  return openScreen<T>(night ? 'dark-page' : 'page', (screen) => (
    <div className="chat" data-night={night}>
      {draw(screen)}
    </div>
  ));
};

export async function openChat(id: string): Promise<void> {
  // An unknown id opens nothing and is no error for the caller.
  if (!chatById(id)) return;
  await openChatPage<void>((screen) => <ChatPage id={id} onBack={screen.cancel} />);
}

/** A name for a group that has none: the first members. */
export const groupTitle = (members: Chat['members']) =>
  members.length > 3
    ? `${members
        .slice(0, 3)
        .map(({ name }) => name)
        .join('、')}等`
    : members.map(({ name }) => name).join('、');
