import dayjs from 'dayjs';
import { ask, type Question, Refusal } from './ask';

/** By so much the clocks of phone and server may differ. */
const CLOCKS = 120_000;

/** Whether a record may have come with what was sent at that time: it is no older. */
export const isSince = (sentAt: number, { createTime }: { createTime?: string }) =>
  dayjs(createTime || null).valueOf() > sentAt - CLOCKS;

/** Sends what must not arrive twice. */
export class Delivery {
  /** The last answer was lost: the server may have what was sent. Look there before it is sent again. */
  isUnsure = false;
  /** The body of what was sent last, by which it is found there. */
  sent?: any;
  private sentAt = 0;

  async send<T>(question: Question): Promise<T | undefined> {
    this.isUnsure = true;
    this.sent = question.body;
    this.sentAt = Date.now();
    try {
      const answer = await ask<T>(question);
      this.isUnsure = answer === undefined;
      return answer;
    } catch (problem) {
      this.isUnsure = !(problem instanceof Refusal && problem.body);
      throw problem;
    }
  }

  /** Whether a record is young enough to have come with what was sent last. */
  mayHaveMade = (record: { createTime?: string }) => isSince(this.sentAt, record);
}
