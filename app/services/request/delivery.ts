import { login } from '../strings/login';
import { rest } from '../tools/rest';
import { serverNow, serverTime } from '../tools/serverTime';
import { ask, type Change, Refusal } from './ask';

/** By so much the clocks of the servers may differ. */
const CLOCKS = 120_000;

interface Made {
  createTime?: string;
}

/** Whether a record may have come with what was sent at that time of the servers' clock: it is no older. */
export const isSince = (sentAt: number, { createTime }: Made) =>
  serverTime(createTime).valueOf() > sentAt - CLOCKS;

/** Leaves out records that were there before a try. */
export type MayBeIt = (record: Made) => boolean;

/**
 * Finds what a try has made although its answer was lost, such as its code, by the body that was sent. It
 * rejects when nothing may be sent now.
 */
type Look<F> = ((sent: any, mayBeIt: MayBeIt) => Promise<F | undefined>) & {
  /** The user is asked, and not before he sends it again. */
  asksUser?: boolean;
};

type Awaitable<T> = T | Promise<T>;

/** What was sent without an answer. */
export interface Tried {
  sent: unknown;
  sentAt: number;
  /** What the form said then. */
  said?: string;
  /** It was to change what an earlier try had made. */
  isChange?: boolean;
}

/** What a draft remembers of the tries to send it, and gives to the next page of its form. */
export interface Tries {
  /** Nothing when the server has answered. */
  readonly tried: Tried | undefined;
  /** Goes on from what an earlier page of the form has tried. */
  goOn(tried: Tried): void;
  /** Asks whether that has arrived: then the form begins anew. */
  hasArrived?(): Promise<boolean>;
  /** Called before something goes, and when that has failed. */
  onTry?: () => void;
  /** What the form says, as text. */
  form?: () => string;
}

/** A form that is opened waits no longer for that. */
const PATIENCE = 5000;

/** Sends what must not arrive twice. */
export class Delivery<F = any> implements Tries {
  private sent?: any;
  private sentAt = 0;
  private said?: string;
  private isChange = false;
  private found?: F;
  /** It was sent by an earlier page of the form. */
  private isFormer = false;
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
    /** The last answer was lost: the server may have what was sent. */
    public isUnsure = false,
  ) {}

  /**
   * A question that is made from what was found changes that; it gives none when nothing is left to change. Any other one
   * is not sent again when the server has just this already. Then there is no answer.
   */
  async send<T>(question: Change | ((found?: F) => Awaitable<Change | undefined>)): Promise<T | undefined> {
    // What an earlier page has sent stays as it is: a form that says something else by now makes another record.
    if (this.isFormer && !this.isAsSent) this.found = undefined;
    else if (this.isUnsure) this.found ??= await this.look?.(this.sent, this.mayBeIt);
    if (typeof question === 'function') {
      const made = await question(this.found);
      return made && this.deliver(made);
    }
    const hasArrived = this.found !== undefined && isSame(question.body, this.sent);
    // The next try looks for this one, not for what was sent before.
    this.found = undefined;
    const answer = hasArrived ? undefined : await this.deliver<T>(question);
    // The server has it: the same once more is meant so. Where there is no envelope, something else must have said so.
    this.isUnsure = !hasArrived && !!question.isBare && isNothing(answer);
    return answer;
  }

  /**
   * The body that was sent last, whose record the next try may take the place of: for pages that name it themselves. No
   * draft may keep such a name, or the next form that is written over it would replace the record.
   */
  get before(): any {
    return this.isFormer && !this.isAsSent ? undefined : this.sent;
  }

  get tried(): Tried | undefined {
    const { sent, sentAt, said, isChange } = this;
    return this.isUnsure ? { sent, sentAt, said, isChange } : undefined;
  }

  /** The form says the same as when it was sent. */
  get isAsSent() {
    return this.said === this.form?.();
  }

  goOn(tried: Tried) {
    Object.assign(this, { ...tried, isUnsure: true, isFormer: !this.look?.asksUser });
  }

  async hasArrived() {
    // Of a change, the record that it was meant for says too little.
    if (!this.look || this.look.asksUser || this.isChange) return false;
    const answer = this.look(this.sent, this.mayBeIt).catch(() => undefined);
    // What is not there may still be on its way: the next try asks again.
    this.isUnsure = (await Promise.race([answer, rest(PATIENCE)])) === undefined;
    return !this.isUnsure;
  }

  /** What was found is no longer there: the next try is not to change it. */
  forget() {
    this.found = undefined;
  }

  private note(isUnsure: boolean) {
    this.onTry?.();
    return this.keep(isUnsure);
  }

  private mayBeIt = (record: Made) => isSince(this.sentAt, record);

  private async deliver<T>(change: Change): Promise<T | undefined> {
    const { isUnsure, isFormer, sent, sentAt, said, isChange } = this;
    const before = { isUnsure, isFormer, sent, sentAt, said, isChange };
    const now = {
      isUnsure: true,
      isFormer: false,
      sent: change.body,
      sentAt: serverNow(),
      said: this.form?.(),
      isChange: this.found !== undefined,
    };
    // Whoever has to sign in again finds the form as it was: what was refused with the session has not arrived.
    const onSending = (isSending: boolean) => {
      Object.assign(this, isSending ? now : before);
      return this.note(this.isUnsure);
    };
    const question = { ...change, onSending };
    await onSending(true);
    try {
      const answer = await ask<T>({ changes: true, ...question });
      this.isUnsure = isNothing(answer);
      return answer;
    } catch (problem) {
      const refusal = problem instanceof Refusal ? problem : undefined;
      // Without a network nothing was sent: only the try before may have arrived.
      if (refusal?.failure === login.noNetwork) Object.assign(this, before);
      else this.isUnsure &&= !refusal?.body;
      await this.note(this.isUnsure);
      throw problem;
    }
  }
}

const isNothing = (answer: unknown) => answer === undefined || answer === '';
const isSame = (body: unknown, sent: unknown) => JSON.stringify(body) === JSON.stringify(sent);
