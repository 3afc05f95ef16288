import { ask, type Question, Refusal } from './ask';

/** Sends what must not arrive twice. */
export class Delivery {
  /** The last answer was lost: the server may have what was sent. Look there before it is sent again. */
  isUnsure = false;

  async send<T>(question: Question): Promise<T | undefined> {
    this.isUnsure = true;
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
