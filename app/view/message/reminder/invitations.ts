import type { MessageRecord } from '../records';

/** What the receiver of an invitation says. */
export const answers = { accept: 2, refuse: 3 } as const;
export type Answer = keyof typeof answers;

/** Neither answered nor over. */
export function isOpenInvitation(reminder: MessageRecord): boolean {
  const { messageTitleCode, messageStatusCode, receivePersonMeetingTypeCode: answer } = reminder;
  return Number(messageTitleCode) === 1 && Number(messageStatusCode) !== 2 && (answer === '' || answer === 0);
}
