import { rememberUser } from '@app/services/session/userInfo';
import { deepEqual } from 'fast-equals';
import { lastLook } from '../lastLook';

/**
 * Gives a card what this question was answered last, also on another day, unless the card has begun. Answers what to do
 * with the new answer, which is kept for the next start, and drawn unless it is the one that the card was just given.
 */
export function recall<T>(url: string, body: unknown, take: (answer: T) => void, hasBegun = false) {
  const question = JSON.stringify([url, body]);
  const isSameUser = rememberUser();
  const last = lastLook.answer<T>(question);
  const isGiven = last !== undefined && !hasBegun;
  if (isGiven) take(last);
  return (answer: T) => {
    const isNew = !deepEqual(answer, last);
    if (isNew || !isGiven) take(answer);
    // Only one that could be taken; and it may come when somebody else has signed in.
    if (isNew && isSameUser()) lastLook.keepAnswer(question, answer);
  };
}
