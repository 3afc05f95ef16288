import { services } from '../registry';
import { rest } from '../tools/rest';
import { serverNow, serverTime } from '../tools/serverTime';
import { ask, type Change, Declined, Refusal } from './ask';

/** By so much the clocks of the servers may differ. */
const CLOCKS = 120_000;

/** A form that is opened waits no longer to hear whether it has arrived. */
const PATIENCE = 5000;

interface Made {
  createTime?: string;
}

/** Leaves out records that were there before a try. */
export type MayBeIt = (record: Made) => boolean;

/**
 * Finds what a try has made although its answer was lost, such as its code, by the body that was sent. It
 * rejects when nothing may be sent now.
 */
type Look<F> = ((sent: any, mayBeIt: MayBeIt) => Promise<F | undefined>) & {
  /** Only when the form is sent again, as where the user is asked: there is nothing to tell before. */
  isForSending?: boolean;
  /** It asks the user. After a refusal in the server's words there is nothing to ask: the user has read them. */
  asksUser?: boolean;
};

type Awaitable<T> = T | Promise<T>;

/** What was sent without an answer: the server may have it. */
export interface Tried<F = any> {
  sent: any;
  /** By the clock of the servers. */
  sentAt: number;
  /** What the form said then. */
  said?: string;
  /** What it was to change, which an earlier try had made. */
  made?: F;
  /** An earlier page of the form has sent it. */
  isFormer?: boolean;
}

/** What a draft remembers of the tries to send it, and gives to the next page of its form. */
export interface Tries {
  /** Nothing when the server has answered. */
  readonly tried: Tried | undefined;
  /** Goes on from what an earlier page of the form has tried. True: that has arrived, and the form begins anew. */
  goOn(tried: Tried): Promise<boolean>;
  /** Called when `tried` is another one. */
  onTry?: () => void;
  /** What the form says, as text. */
  form?: () => string;
}

/** Of what an earlier page of the form has sent, and did not hear of. */
export const tellArrived = (isAsSent?: boolean, isSure = true) =>
  services.utils.showMessage(
    `上次提交的内容${isSure ? '已成功' : '可能已'}保存${isAsSent ? '' : '，再次提交会另存一份'}`,
  );

/**
 * Sends what must not arrive twice. After a lost answer the next try looks first what has become of the last one. The
 * page that has sent it changes it; what an earlier page has sent stays as it is, and another form makes another record,
 * once the user knows of the first.
 */
export class Delivery<F = any> implements Tries {
  tried: Tried<F> | undefined;
  onTry?: () => void;
  form?: () => string;

  /**
   * `look` searches on the server; a page whose application can't be found there asks the user: `this.askAgain`. What
   * only changes a record needs neither. `keep` stores `isUnsure` for whoever comes back to the form later: before
   * something goes, and when that has failed.
   */
  constructor(
    private look: Look<F> | undefined,
    private keep: (isUnsure: boolean) => unknown = () => {},
    isUnsure = false,
  ) {
    this.isUnsure = isUnsure;
  }

  /** The last answer was lost. For drafts that remember no more of it. */
  get isUnsure() {
    return !!this.tried;
  }
  set isUnsure(isUnsure: boolean) {
    this.tried = isUnsure ? { sent: undefined, sentAt: 0 } : undefined;
  }

  /** The form says the same as when it was sent. */
  get isAsSent() {
    return this.tried?.said === this.form?.();
  }

  /**
   * What the next try may take the place of. For pages that name a record themselves: no draft may keep such a name, or
   * the next form that is written over it would replace the record.
   */
  get before(): Tried<F> | undefined {
    return this.tried?.isFormer && !this.isAsSent ? undefined : this.tried;
  }

  /**
   * A question that is made from what was found changes that; it gives none when nothing is left to change. Any other one
   * is not sent again when the server has just this already. Then there is no answer. `check` throws a `Refusal` with the
   * answer of a service that has its own word for a no.
   */
  async send<T>(
    question: Change | ((found?: F) => Awaitable<Change | undefined>),
    check?: (answer?: T) => void,
  ): Promise<T | undefined> {
    const { before, tried } = this;
    const found = tried && ((await this.find(tried)) ?? tried.made);
    if (found !== undefined && !before) {
      await this.remember();
      tellArrived(false, tried?.made === undefined);
      throw new Declined();
    }
    if (typeof question === 'function') return this.deliver(await question(found), check, found);
    const hasArrived = found !== undefined && isSame(question.body, before?.sent);
    return this.deliver(hasArrived ? undefined : question, check);
  }

  async goOn(tried: Tried<F>) {
    const isForSending = !this.look || !!this.look.isForSending;
    this.tried = { ...tried, isFormer: !isForSending };
    // Of a change, the record that it was meant for says too little.
    if (isForSending || tried.made !== undefined) return false;
    const found = await Promise.race([this.find(tried)?.catch(() => undefined), rest(PATIENCE)]);
    // What is not there may still be on its way: the next try asks again.
    if (found !== undefined) this.tried = undefined;
    return !this.tried;
  }

  /** What was found is no longer there, or stays as it is: the next try makes another one. */
  forget() {
    this.tried = undefined;
  }

  private find({ sent, sentAt }: Tried<F>) {
    return this.look?.(sent, ({ createTime }) => serverTime(createTime).valueOf() > sentAt - CLOCKS);
  }

  private remember(tried?: Tried<F>) {
    this.tried = tried;
    this.onTry?.();
    return this.keep(this.isUnsure);
  }

  private async deliver<T>(change?: Change, check?: (answer?: T) => void, found?: F): Promise<T | undefined> {
    const before = this.tried;
    if (!change) {
      // The server has it all.
      this.tried = undefined;
      return undefined;
    }
    // Unless the question has let go of it.
    const made = before && found;
    const now = { sent: change.body, sentAt: serverNow(), said: this.form?.(), made };
    // Whoever has to sign in again finds the form as it was: what was refused with the session has not arrived.
    const onSending = (isSending: boolean) => this.remember(isSending ? now : before);
    await onSending(true);
    try {
      const answer = await ask<T>({ changes: true, ...change, onSending });
      check?.(answer);
      // Without an envelope something else must have said so.
      this.tried = change.isBare && isNothing(answer) ? now : undefined;
      return answer;
    } catch (problem) {
      const { isUnsent = false, isNo = false, isTold = false } = problem instanceof Refusal ? problem : {};
      // After a word of the server there is no question: neither about this try nor about the one before.
      if (this.look?.asksUser && (isNo || isTold)) await this.remember();
      // What was refused, or has not left the phone, has done nothing: only the try before may have arrived.
      else await this.remember(isUnsent || isNo ? before : this.tried);
      throw problem;
    }
  }
}

const isNothing = (answer: unknown) => answer === undefined || answer === '';
const isSame = (body: unknown, sent: unknown) => JSON.stringify(body) === JSON.stringify(sent);
