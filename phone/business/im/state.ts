import { createListeners } from '@app/services/events/listeners';
import type { IMToRNBusinessEvent } from '@app/services/native/types';

/** What the app has told the chat module of its look. */
interface ChatLook {
  night: boolean;
  /** Which chats the list shows. */
  filter: number;
  entries: Array<{ url: string; title: string }>;
}

const changes = createListeners<ChatLook>();
let look: ChatLook = { night: false, filter: 0, entries: [] };

export const chatLook = () => look;
export function changeLook(change: Partial<ChatLook>) {
  look = { ...look, ...change };
  changes.emit(look);
}
export const onLookChange = changes.subscribe;

/** What the chat module asks of the app. */
export const businessEvents = createListeners<IMToRNBusinessEvent>();
