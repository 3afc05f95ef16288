import { BasePage } from '@app/components/base';
import type { FetchOptions } from '@app/components/base/life';
import type { SelectChoose } from '@app/services/personSelection';
import { Declined } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import type { Draft } from '@app/services/storage/draft';
import type { ApprovalNode, BusinessOrgEntry, TravelEntries } from './entries';

interface TravelFormParams<E> {
  title?: string;
  data: BusinessOrgEntry;
  /** Where the user left off. */
  oldData?: E | null;
  /** Choice of the pages above the person picker. */
  selectChoose?: SelectChoose;
}

type Loaded = 'init' | 'approval' | 'lines' | 'rank';

interface TravelFormState<E> {
  entries: E;
  /** What is being asked for. */
  fetching: Partial<Record<Loaded, boolean>>;
  /** Of the newest preview; absent unless it brought some answer. */
  approvalInfo?: ApprovalNode[];
  /** Stands in place of the approvers. */
  fetchApprovalErrorMessage?: string;
}

/** Part of the entries, whatever the form adds to those that both have. */
export type Entered<E> = Partial<E> | Partial<TravelEntries>;

/** What was entered in an application: kept over restarts until it is sent, once, or thrown away. */
export abstract class TravelDraftPage<E extends TravelEntries> extends BasePage<
  'travelApplication',
  TravelFormParams<E>,
  TravelFormState<E>
> {
  protected abstract draft: Draft<E>;
  protected abstract newApplication(): E;
  protected texts = this.config.TravelApplication;
  state: TravelFormState<E> = {
    entries: { ...this.newApplication(), ...this.props.oldData },
    fetching: {},
  };
  /** What was sent or thrown away is not written again. */
  private isKept = true;
  private isSending = false;
  private delivery = new Delivery(
    this.askAgain,
    (isPerhapsSent) => this.enter(() => ({ isPerhapsSent })),
    this.props.oldData?.isPerhapsSent,
  );

  componentWillUnmount() {
    this.draft.leave();
  }

  /** Asks for something that the form waits for. */
  protected load<T>(what: Loaded, { take, failed, ...question }: FetchOptions<T>) {
    const mark = (isFetching: boolean) =>
      this.setState(({ fetching }) => ({ fetching: { ...fetching, [what]: isFetching } }));
    mark(true);
    this.fetch<T>({
      kind: what,
      ...question,
      take: (data) => {
        mark(false);
        take(data);
      },
      failed: (text, refusal) => {
        mark(false);
        failed?.(text, refusal);
      },
    });
  }

  /** Changes what stands in the form. */
  protected put = (change: (entries: E) => Entered<E>, after?: () => void) =>
    this.setState(({ entries }) => ({ entries: this.settled({ ...entries, ...change(entries) }) }), after);

  /** The same for what the user has entered: it is kept for the next start. */
  protected enter = (change: (entries: E) => Entered<E>, after?: () => void) =>
    this.put(change, () => {
      this.keep();
      after?.();
    });

  /** For entries that others rule out. */
  protected settled(entries: E): E {
    return entries;
  }

  private keep() {
    if (this.isKept) this.draft.write(this.state.entries);
  }

  private close = () => this.router.jumpPop();

  /** Whoever came back to the form before the server has answered would send it twice. */
  private unlessSending = (action: () => void) => () =>
    this.isSending ? this.toast('正在提交，请稍候') : action();

  protected leave = this.unlessSending(() =>
    this.renderDialog({
      title: '放弃编辑提示',
      content: this.texts.alertBackMessage,
      confirm: this.texts.sure,
      cancel: this.texts.cancel,
      confirmFun: this.unlessSending(() => {
        this.keep();
        this.close();
      }),
      cancelFun: this.unlessSending(async () => {
        this.isKept = false;
        await this.draft.drop();
        if (await this.draft.read()) this.toast('清除数据存储失败');
        this.close();
      }),
    }),
  );

  protected async _submitData(url: string, bodyOf: () => Promise<object>, sent: () => void) {
    return this.busily(
      async () => {
        try {
          await this.delivery.send(async () => {
            const body = await bodyOf();
            // Left while its pictures were on their way.
            if (this.life.isOver) throw new Declined();
            this.isSending = true;
            return { url, by: 'post', body };
          });
        } finally {
          this.isSending = false;
        }
        this.isKept = false;
        sent();
        void this.draft.drop();
        this.toast('申请已提交审核');
        this.close();
      },
      { failText: '提交失败' },
    );
  }
}
