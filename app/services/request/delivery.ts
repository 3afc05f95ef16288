import { ask, type Question, Refusal } from './ask';

/** Sends what must not arrive twice. */
export class Delivery {
  /** The last answer was lost: the server may have what was sent. Look there before it is sent again. */
  isUnsure = false;
  /** The body of what was sent last, by which it is found there. */
  sent?: any;

  async send<T>(question: Question): Promise<T | undefined> {
    this.isUnsure = true;
    this.sent = question.body;
    try {
      const answer = await ask<T>(question);
      this.isUnsure = answer === undefined;
      return answer;
    } catch (problem) {
      this.isUnsure = !(problem instanceof Refusal && problem.body);
      throw problem;
    }
  }
}
