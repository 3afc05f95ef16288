import { RefreshState, type RefreshStateName } from '@app/components/lists';
import { MessageApi } from '@app/services/api/MessageApi';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MessageListPage, type MessageListParams } from '../lists/MessageListPage';
import { isUnread, type MessageClass, type MessageRecord } from '../records';
import { mergePage, newestFirst } from './held';

interface State {
  dataMessage: MessageRecord[];
  /** An invitation is being answered. */
  disabled: boolean;
}

interface ReminderPage {
  messageColl?: MessageRecord[];
  isLastPage?: boolean;
}

/** Reminders of one class: to open, delete or clear. */
export abstract class ReminderList<P extends MessageListParams = MessageListParams> extends MessageListPage<
  'message',
  P,
  State
> {
  state: State = { dataMessage: [], disabled: false };
  private userCode = globals.userInfo?.id;
  /** Last page that arrived, and how many reminders the server puts on one. */
  private pageIndex = 1;
  private pageSize = 1;
  /** What was deleted since then: so many reminders have moved up a page. */
  private movedUp = 0;
  private removing = new Set<string | undefined>();
  private latest = 0;
  private footer: RefreshStateName = RefreshState.Success;

  protected abstract type: MessageClass;
  /** `clear` is there as long as there is something to clear. */
  protected abstract renderHead(clear?: () => void): ReactNode;
  protected abstract renderReminder(reminder: MessageRecord, index: number): ReactNode;
  protected abstract openTarget(reminder: MessageRecord): void;
  /** Reminders were read, deleted or answered, here or elsewhere. */
  protected countsChanged() {}
  protected pageAdded(_count: number) {}

  protected load() {
    this.ask(1);
  }

  protected loadAgain = () => this.ask(this.pageIndex);

  private loadNext = () => {
    const back = Math.ceil(this.movedUp / this.pageSize);
    this.ask(Math.max(1, this.pageIndex + 1 - back), true);
  };

  private ask(pageIndex: number, isFurther = false) {
    const { userCode, movedUp } = this;
    const isFirst = !this.state.dataMessage.length;
    this.latest += 1;
    const asked = this.latest;
    const current =
      <T,>(handler: (answer: T) => void) =>
      (answer: T) => {
        if (this.life.isOver || asked !== this.latest) return;
        if (isFirst) this.loading?.hide();
        handler(answer);
      };
    const failed = () => this.fail(isFurther);
    if (isFirst) this.loading?.show();
    this.request.sendGet({
      url: MessageApi.getReminder,
      body: { messageType: this.type, pageIndex, userCode },
      success: current(({ message }) => {
        if (!Array.isArray(message?.messageColl)) return failed();
        this.movedUp -= movedUp;
        this.take(message, pageIndex);
      }),
      error: current(failed),
    });
  }

  private take({ messageColl = [], isLastPage }: ReminderPage, pageIndex: number) {
    const page = newestFirst(messageColl).filter(({ code }) => !this.removing.has(code));
    const dataMessage = pageIndex === 1 ? page : mergePage(this.state.dataMessage, page);
    if (pageIndex === 1) this.pageSize = messageColl.length || 1;
    this.pageIndex = pageIndex;
    this.setState({ dataMessage });
    this.countsChanged();
    if (pageIndex > 1) this.pageAdded(dataMessage.length);
    this.endLoad(isLastPage ? RefreshState.NoMoreData : RefreshState.Success);
  }

  private endLoad(footer: RefreshStateName) {
    this.footer = footer;
    this.listView?.endRefreshing(footer);
  }

  /** What is held stays; a further page can be asked for again at the end of the list. */
  private fail(isFurther: boolean) {
    if (!this.state.dataMessage.length) this.listView?.endRefreshing(RefreshState.Error);
    else this.listView?.endRefreshing(isFurther ? RefreshState.Failure : this.footer);
  }

  protected change(code: string | undefined, fields: Partial<MessageRecord>) {
    this.setState(({ dataMessage }) => ({
      dataMessage: dataMessage.map((each) => (each.code === code ? { ...each, ...fields } : each)),
    }));
  }

  protected openReminder = (reminder: MessageRecord) => {
    const { code: messageCode } = reminder;
    if (isUnread(reminder)) {
      services.requestUtils.getTR(MessageApi.updateMessageRead, { messageCode }, (ok) => {
        if (!ok) return;
        this.change(messageCode, { readTime: dayjs().format('YYYY-MM-DDTHH:mm:ss') });
        this.countsChanged();
      });
    }
    this.openTarget(reminder);
  };

  protected remove = ({ code: messageCode }: MessageRecord) => {
    if (this.removing.has(messageCode)) return;
    this.removing.add(messageCode);
    const kept = () => this.removing.delete(messageCode);
    this.request.sendGet({
      url: MessageApi.deleteMessageByCode,
      body: { messageCode },
      success: businessReply({
        accepted: () => {
          this.movedUp += 1;
          this.setState(({ dataMessage }) => ({
            dataMessage: dataMessage.filter(({ code }) => code !== messageCode),
          }));
          this.toast('删除成功');
          this.countsChanged();
        },
        refused: () => {
          kept();
          this.toast('删除失败');
        },
      }),
      error: kept,
    });
  };

  private clear = () => {
    services.requestUtils.getTR(MessageApi.clearAllMsgHistory, { type: this.type }, (ok) => {
      if (!ok) return this.toast('清除失败，请重试');
      // A page that is on its way was cleared, too.
      this.latest += 1;
      this.pageIndex = 1;
      this.movedUp = 0;
      this.setState({ dataMessage: [] });
      this.endLoad(RefreshState.NoMoreData);
      this.countsChanged();
    });
  };

  private confirmClear = () =>
    this.renderDialog({
      title: '温馨提醒',
      content: '确定要清空历史记录吗?',
      cancel: '取消',
      confirm: '确定',
      confirmFun: this.clear,
    });

  private renderRow = ({ item, index }: { item: MessageRecord; index: number }) =>
    this.renderReminder(item, index);

  render() {
    const { dataMessage } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderHead(dataMessage.length ? this.confirmClear : undefined)}
        {this.renderFlatList<MessageRecord>({
          data: dataMessage,
          renderItem: this.renderRow,
          usualRowHeight: 130,
          hideRefresh: true,
          onHeaderRefresh: () => this.load(),
          onFooterRefresh: this.loadNext,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
