import { login } from '../strings/login';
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
type Look<F> = (sent: any, mayBeIt: MayBeIt) => Promise<F | undefined>;

type Awaitable<T> = T | Promise<T>;

/** What was sent without an answer. */
export interface Tried {
  sent: unknown;
  sentAt: number;
}

/** What a draft remembers of the tries to send it, and gives to the next page of its form. */
export interface Tries {
  /** Nothing when the server has answered. */
  readonly tried: Tried | undefined;
  /** Goes on from what an earlier page of the form has tried. */
  goOn(tried: Tried): void;
  /** Called before something goes, and when that has failed. */
  onTry?: () => void;
}

/** The user has thought better of it: there is nothing to tell. */
export class Declined extends Error {}

/** Sends what must not arrive twice. */
export class Delivery<F = any> implements Tries {
  private sent?: any;
  private sentAt = 0;
  private found?: F;
  onTry?: () => void;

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
    if (this.isUnsure) this.found ??= await this.look?.(this.sent, this.mayBeIt);
    if (typeof question === 'function') {
      const made = await question(this.found);
      return made && this.deliver(made);
    }
    const hasArrived = this.found !== undefined && isSame(question.body, this.sent);
    // The next try looks for this one, not for what was sent before.
    this.found = undefined;
    const answer = hasArrived ? undefined : await this.deliver<T>(question);
    // The server has it: the same once more is meant so.
    this.isUnsure = false;
    return answer;
  }

  get tried(): Tried | undefined {
    return this.isUnsure ? { sent: this.sent, sentAt: this.sentAt } : undefined;
  }

  goOn(tried: Tried) {
    Object.assign(this, { ...tried, isUnsure: true });
  }

  private note(isUnsure: boolean) {
    this.onTry?.();
    return this.keep(isUnsure);
  }

  private mayBeIt = (record: Made) => isSince(this.sentAt, record);

  private async deliver<T>(question: Change): Promise<T | undefined> {
    const { isUnsure, sent, sentAt } = this;
    Object.assign(this, { isUnsure: true, sent: question.body, sentAt: serverNow() });
    await this.note(true);
    try {
      const answer = await ask<T>({ changes: true, ...question });
      this.isUnsure = answer === undefined;
      return answer;
    } catch (problem) {
      const refusal = problem instanceof Refusal ? problem : undefined;
      // Without a network nothing was sent: only the try before may have arrived.
      if (refusal?.failure === login.noNetwork) Object.assign(this, { isUnsure, sent, sentAt });
      else this.isUnsure = !refusal?.body;
      await this.note(this.isUnsure);
      throw problem;
    }
  }
}

const isSame = (body: unknown, sent: unknown) => JSON.stringify(body) === JSON.stringify(sent);
