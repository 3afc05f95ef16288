import { MainApi } from '@app/services/api/MainApi';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { openMessageTarget } from '../openMessageTarget';
import { contentOf, type MessageContent, type MessageRecord } from '../records';

/** What the list lends to its cards. */
export interface CardHost {
  showloading?: () => void;
  hideloading?: () => void;
  messageRefresh?: () => void;
  fetchData?: () => void;
}

/** Nobody waits for the answer: the lists show the message as read at once. */
export function reportRead({ code: messageCode }: MessageRecord) {
  ask({ url: MainApi.getUpdateStatus, changes: true, body: { messageCode } }).catch(() => {});
  if (messageCode) eventBus.emit('messageRead', messageCode);
}

export function openTarget(
  message: MessageRecord,
  { showloading, hideloading, ...callbacks }: CardHost & { showsProjects?: boolean },
  content?: MessageContent,
) {
  const loading = { show: () => showloading?.(), hide: () => hideloading?.() };
  openMessageTarget(message, { from: 'messages', loading, content, ...callbacks });
}

/** A button of the card: marks the message as read and opens what it points to. */
export function openFromCard(
  message: MessageRecord,
  host: CardHost & { showsProjects?: boolean },
  listType?: string,
) {
  reportRead(message);
  const content = contentOf(message);
  if (listType === 'SysMsgPush') {
    if (message.msgView) openTarget(message, host, content);
  } else if (listType === 'ScheduleManage' || listType === 'DelvarineCircle') {
    if (content) openTarget(message, host, content);
  } else {
    openTarget(message, host);
  }
}
