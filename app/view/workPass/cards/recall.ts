import { deepEqual } from 'fast-equals';
import { lastLook } from '../lastLook';

/**
 * Gives a card what this question was answered last, also on another day. Answers what to do with the new answer, which
 * is drawn and kept only when it is another one.
 */
export function recall<T>(url: string, body: unknown, take: (answer: T) => void) {
  const question = JSON.stringify([url, body]);
  const last = lastLook.answer<T>(question);
  if (last !== undefined) take(last);
  return (answer: T) => {
    if (deepEqual(answer, last)) return;
    lastLook.keepAnswer(question, answer);
    take(answer);
  };
}
