import { type NewMessage, sendMessage } from '../message/store';
import type { World } from '../types';

/** What a message of the circles lets its reader do: answer an application, or see what became of one. */
export const APPLICATION = 2;
export const ANSWERED = 3;

/** Writes to somebody about a topic or a circle. */
export const notify = (
  world: World,
  userId: string,
  message: Pick<
    NewMessage,
    'messageTitleName' | 'messageContent' | 'meetingCode' | 'creator' | 'creatorName'
  >,
  view: Record<string, unknown> = { mt: 1 },
) => sendMessage(world, userId, { moduleType: 'DelvarineCircle', messageTypeCode: 2, ...message, view });
