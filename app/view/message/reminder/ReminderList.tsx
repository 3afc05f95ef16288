/*
 * Loads, shows and changes the reminders of one class page by page, while subclasses supply the
 * class, the head, the rows and what a tap leads to. The paged rows hold what is on screen;
 * reading, deleting and clearing ask the server and then change those rows. After each of them
 * countsChanged runs, which a subclass overrides to tell whoever shows unread counts.
 */
import { MessageApi } from '@app/services/api/MessageApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MessageListPage, type MessageListParams } from '../lists/MessageListPage';
import { isUnread, type MessageClass, type MessageRecord, newestFirst } from '../records';

interface ReminderPage {
  messageColl: MessageRecord[];
  isLastPage?: boolean;
}

/** Reminders of one class: to open, delete or clear. */
export abstract class ReminderList<P extends MessageListParams = MessageListParams> extends MessageListPage<
  'message',
  P,
  { disabled: boolean }
> {
  /** An invitation is being answered. */
  state = { disabled: false };
  private userCode = globals.userInfo?.id;
  /**
   * This runs before the fields of a subclass are set, so type must be read inside body, at the
   * time of a request, and not here.
   */
  private reminders = this.pagedRows<MessageRecord, ReminderPage>({
    url: () => MessageApi.getReminder,
    isBare: true,
    loading: true,
    // The server's pages may be as short as this.
    pageSize: 10,
    body: ({ pageIndex }) => ({ messageType: this.type, pageIndex, userCode: this.userCode }),
    // Without an array this gives false and not an empty page, so a broken answer is not taken for
    // a list with nothing in it.
    rowsOf: ({ messageColl }) => Array.isArray(messageColl) && newestFirst(messageColl),
    isLast: ({ isLastPage }) => !!isLastPage,
    keyOf: ({ code }) => code || undefined,
    arrived: (_, { length }, isFirst) => {
      this.countsChanged();
      if (!isFirst) this.pageAdded(length);
    },
  });

  protected abstract type: MessageClass;
  /** `clear` is there as long as there is something to clear. */
  protected abstract renderHead(clear?: () => void): ReactNode;
  protected abstract renderReminder(reminder: MessageRecord, index: number): ReactNode;
  protected abstract openTarget(reminder: MessageRecord): void;
  /** Reminders were read, deleted or answered, here or elsewhere. */
  protected countsChanged() {}
  protected pageAdded(_count: number) {}

  protected load() {
    this.reminders.reload();
  }

  /**
   * An arrow field, so that subclasses can hand it over as a listener without losing `this`.
   */
  protected loadAgain = () => this.reminders.again();

  protected change(code: string | undefined, fields: Partial<MessageRecord>) {
    // The matching row is replaced by a copy; the others stay the same objects.
    this.reminders.change((rows) => rows.map((each) => (each.code === code ? { ...each, ...fields } : each)));
  }

  protected openReminder = (reminder: MessageRecord) => {
    const { code: messageCode } = reminder;
    if (isUnread(reminder)) {
      const read = () => {
        // The row counts as read only after the server took it. The time is local and without a
        // zone, such as 2026-12-01T08:00:00.
        this.change(messageCode, { readTime: dayjs().format('YYYY-MM-DDTHH:mm:ss') });
        this.countsChanged();
      };
      // Nothing waits for this call: the target opens at once, and after a failure the reminder
      // simply stays unread.
      ask({ url: MessageApi.updateMessageRead, changes: true, body: { messageCode } }).then(read, () => {});
    }
    this.openTarget(reminder);
  };

  protected remove = (reminder: MessageRecord) => {
    const { code } = reminder;
    void this.submit({
      url: MessageApi.deleteMessageByCode,
      by: 'get',
      body: { messageCode: code },
      work: code,
      loading: false,
      via: this.reminders.removing(reminder),
      // Goes by code and not by position, as rows may have been added or moved during the call.
      done: () => this.reminders.change((rows) => rows.filter((each) => each.code !== code)),
      accepted: () => {
        this.toast('删除成功');
        this.countsChanged();
      },
      // A failure without a body gets no message from here.
      failed: (_, { body }) => body && this.toast('删除失败'),
    });
  };

  private clear = () => {
    void this.submit({
      url: MessageApi.clearAllMsgHistory,
      by: 'get',
      body: { type: this.type },
      // Emptied only when the call is done; after a failed one the rows are still there.
      done: () => this.reminders.fill([]),
      accepted: () => this.countsChanged(),
      failed: () => this.toast('清除失败，请重试'),
    });
  };

  private confirmClear = async () => {
    if (await this.confirmed('确定要清空历史记录吗?', { title: '温馨提醒' })) this.clear();
  };

  private renderRow = ({ item, index }: { item: MessageRecord; index: number }) =>
    this.renderReminder(item, index);

  render() {
    const { list } = this.reminders;
    return (
      <View style={this.styles.containerView}>
        {this.renderHead(list.data.length ? this.confirmClear : undefined)}
        {this.renderFlatList<MessageRecord>({
          ...list,
          renderItem: this.renderRow,
          usualRowHeight: 130,
          hideRefresh: true,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
