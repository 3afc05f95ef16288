/*
 * Draws the chat list at the size its caller gives, with the app's shortcut buttons above it and a
 * line that names the filter in force. What it shows comes from the shared look in `./state`, so a
 * change there draws it again. A press on a shortcut goes out as a business event, while a press
 * on a chat opens its page from here.
 */
import type { ImSessionViewProps } from '@app/services/native/types';
import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { latePart } from '../../latePart';
import { singly } from '../../singly';
import { ChatList } from './ChatList';
import { filterChats } from './chats';
import { businessEvents, chatLook, onLookChange } from './state';

const pages = latePart(() => import('./pages'));
/**
 * The import runs on a press, not with the list; a page that fails to open leaves the list as it
 * is.
 */
const open = singly(async (id: string) => (await pages()).openChat(id));

/** Said over the list: the app may have put its filters away. */
const narrowed = [undefined, '只显示未读消息', '只显示群聊', '只显示服务号'];

/** The list of conversations, under the quick entries that the app has given. */
export default function ImSessionView({ width, height, style }: ImSessionViewProps) {
  // `filter` is also the index into `narrowed`: 2 gives 只显示群聊, while 0 gives undefined and so no
  // line.
  const { entries, filter, night } = useSyncExternalStore(onLookChange, chatLook);
  return (
    <View style={[{ width, height, overflow: 'hidden' }, style]}>
      <div className="chat-list" data-night={night}>
        {entries.length > 0 && (
          <nav className="chat-entries">
            {entries.map(({ title, url }) => (
              <button
                type="button"
                className="chat-entry"
                key={title}
                onClick={() => businessEvents.emit({ actionName: 'quickEntry', data: { title } })}
              >
                <img className="chat-entry-icon" src={url} alt="" />
                {title}
              </button>
            ))}
          </nav>
        )}
        {narrowed[filter] && <p className="chat-narrowed">{narrowed[filter]}</p>}
        <ChatList
          choose={(chats) => filterChats(chats, filter)}
          onPress={({ id }) => open(id).catch(() => {})}
        />
      </div>
    </View>
  );
}
