import type { Question } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';

/** Adds something to a complaint, once: after a lost answer the complaint may have it. */
export class Addition extends Delivery {
  constructor(private hasArrived?: () => Promise<boolean>) {
    super();
  }

  async add(question: Question) {
    const isSame = JSON.stringify(question.body) === JSON.stringify(this.sent);
    if (this.isUnsure && isSame && (await this.hasArrived?.())) return;
    await this.send({ ...question, by: 'post' });
  }
}
