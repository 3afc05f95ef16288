import type { MessageContent, MessageRecord } from './records';

export interface MessageOpening {
  /** Messages and reminders of the same type lead to the same screens, but not always in the same way. */
  from: 'messages' | 'reminders';
  /** Indicator of the page, shown while the server is asked about the target. */
  loading?: { show(): void; hide(): void };
  /** What the message carries, for the lists that read it. */
  content?: MessageContent;
  /** "查看项目" of a capital message: its list of projects in place of its own page. */
  showsProjects?: boolean;
  /** Callbacks of the list that targets may call after a change. */
  messageRefresh?: () => void;
  fetchData?: () => void;
}

/** Opens the screen, web page or mini program that a message points to. Marks nothing as read. */
export function openMessageTarget(_message: MessageRecord, _opening: MessageOpening): void {}
