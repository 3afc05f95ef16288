import type { Change } from './ask';
import { Delivery } from './delivery';

/**
 * What colleagues get to see, and no list of the server tells of: the user is asked before just the same goes to them once
 * more after a lost answer.
 */
export function sendingOnce(askAgain: () => Promise<undefined>) {
  const deliveries = new Map<string, Delivery>();
  return <T>(question: Change): Promise<T | undefined> => {
    const what = JSON.stringify([question.url, question.body]);
    const delivery = deliveries.get(what) ?? new Delivery(askAgain);
    deliveries.set(what, delivery);
    return delivery.send<T>(question);
  };
}
