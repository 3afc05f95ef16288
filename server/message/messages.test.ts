/*
 * Walks one signed-in user through the message centre and checks that the unread counts follow.
 * The steps share the server's state, so their order matters: each expectation builds on the calls
 * before it.
 */
import { MainApi } from '@app/services/api/MainApi';
import { MessageApi } from '@app/services/api/MessageApi';
import { signIn } from '@tests/server';
import { expect, test } from 'vitest';

test('messages: counts follow reading, answering, deleting and clearing', async () => {
  const headers = { Authorization: `Bearer ${(await signIn()).access_token}` };
  const get = async (address: string, query: Record<string, unknown> = {}) =>
    (await fetch(`${address}?${new URLSearchParams(query as Record<string, string>)}`, { headers })).json();
  const counts = async () => {
    const summary = await get(MessageApi.getNoReadMessage);
    return [summary.signinNoReadCount, summary.meetingNoReadCount, summary.systemNoReadCount];
  };
  const reminders = async (messageType: number, pageIndex = 1) =>
    get(MessageApi.getReminder, { messageType, pageIndex });

  const [clockIns, meetings, systems] = await counts();
  expect(meetings).toBe(3);
  const { messageColl, isLastPage } = await reminders(1);
  expect(isLastPage).toBe(true);
  // Picks by position, which relies on the list being newest first.
  const [invitation, room, weekly] = messageColl;
  await get(MessageApi.updateMessageRead, { messageCode: room.code });
  await get(MainApi.getUpdateStatus, {
    messageCode: weekly.code,
  });
  // Two messages were marked through two different calls; either mark ends the unread state, so 3
  // falls to 1.
  expect(await counts()).toEqual([clockIns, 1, systems]);
  await get(MessageApi.acceptOrRefuseMeeting, { messageCode: invitation.code, meetingTypeCode: 2 });
  expect((await reminders(1)).messageColl[0].receivePersonMeetingTypeCode).toBe('2');
  // This one is still unread, so deleting it also lowers the system count by one.
  const [newest] = (await reminders(2)).messageColl;
  expect(await get(MessageApi.deleteMessageByCode, { messageCode: newest.code })).toMatchObject({
    state: true,
  });
  // The code is gone after the first deletion, so the same call now fails.
  expect(await get(MessageApi.deleteMessageByCode, { messageCode: newest.code })).toMatchObject({
    state: false,
  });
  await get(MessageApi.clearAllMsgHistory, { type: 0 });
  // Meetings reach 0 because answering the invitation also counted as reading it.
  expect(await counts()).toEqual([0, 0, systems - 1]);
  expect((await reminders(0)).messageColl).toEqual([]);
});
