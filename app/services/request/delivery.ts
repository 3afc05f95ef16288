import dayjs from 'dayjs';
import { login } from '../strings/login';
import { ask, type Question, Refusal } from './ask';

/** By so much the clocks of phone and server may differ. */
const CLOCKS = 120_000;

/** Whether a record may have come with what was sent at that time: it is no older. */
export const isSince = (sentAt: number, { createTime }: { createTime?: string }) =>
  dayjs(createTime || null).valueOf() > sentAt - CLOCKS;

/** Sends what must not arrive twice. */
export class Delivery {
  /**
   * `keep` stores `isUnsure` for whoever comes back to the form later: before something goes, and when that has failed.
   */
  constructor(
    private keep: (isUnsure: boolean) => unknown = () => {},
    /** The last answer was lost: the server may have what was sent. */
    public isUnsure = false,
  ) {}

  private sent?: any;
  private sentAt = 0;
  private found?: any;

  async send<T>(question: Question): Promise<T | undefined> {
    const { isUnsure, sent, sentAt } = this;
    Object.assign(this, { isUnsure: true, sent: question.body, sentAt: Date.now() });
    await this.keep(true);
    try {
      const answer = await ask<T>(question);
      this.isUnsure = answer === undefined;
      return answer;
    } catch (problem) {
      const refusal = problem instanceof Refusal ? problem : undefined;
      // Without a network nothing was sent: only the try before may have arrived.
      if (refusal?.failure === login.noNetwork) Object.assign(this, { isUnsure, sent, sentAt });
      else this.isUnsure = !refusal?.body;
      await this.keep(this.isUnsure);
      throw problem;
    }
  }

  /**
   * What a try has made although its answer was lost, such as its code: the next try changes it. `look` searches for it
   * on the server, by the body that was sent.
   */
  async find<R>(look: (sent: any) => Promise<R | undefined>): Promise<R | undefined> {
    if (this.isUnsure) this.found ??= await look(this.sent);
    return this.found;
  }

  /** Sends what can't be changed there, unless just this has arrived although the answer was lost. */
  async sendOnce<T>(question: Question, isThere: () => Promise<boolean>): Promise<T | undefined> {
    const isSame = JSON.stringify(question.body) === JSON.stringify(this.sent);
    const answer = this.isUnsure && isSame && (await isThere()) ? undefined : await this.send<T>(question);
    // The server has it: the same once more is meant so.
    this.isUnsure = false;
    return answer;
  }

  /** Whether a record is young enough to have come with what was sent last. */
  mayHaveMade = (record: { createTime?: string }) => isSince(this.sentAt, record);
}
