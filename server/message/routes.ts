/*
 * Serves a user's message centre: lists, unread counts, read marks, answers to invitations and
 * deletion. The handlers here work on the stored array itself, which is newest first, so pages and
 * "newest" picks are plain slices and changes last. Lists leave through sent, which fills in what
 * depends on the request.
 */
import dayjs from 'dayjs';
import { type Call, type Feature, ok, refuse } from '../types';
import { appOrigin } from '../webApps/pages';
import { webApps } from './samples';
import { isUnread, messagesOf, type StoredMessage } from './store';
import { targets } from './targets';

const pageSize = 10;

const own = ({ world, user }: Call) => messagesOf(world, user!.id);

function timeText(call: Call, createTime: string) {
  // Both times are cut to the start of their day, so calendar days count and not spans of 24
  // hours: at 00:10 a message from 23:50 is yesterday's.
  const days = dayjs(call.world.now()).startOf('day').diff(dayjs(createTime).startOf('day'), 'day');
  return dayjs(createTime).format(days === 0 ? 'HH:mm' : days === 1 ? '昨天 HH:mm' : 'MM-DD');
}

/**
 * Works on copies. The stored text keeps its placeholder, so each answer gets the address that
 * fits the request.
 */
const sent = (call: Call, messages: StoredMessage[]) =>
  messages.map((message) => ({
    ...message,
    msgView: message.msgView.replaceAll(
      webApps,
      `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp`,
    ),
    createTimeFormat: timeText(call, message.createTime),
  }));

function page(call: Call, messages: StoredMessage[]) {
  // Pages count from 1, and 0, a missing or an unreadable index also gives the first. Page 2 of 20
  // messages starts at 10 and is already the last, since 10 + 10 >= 20.
  const from = (Math.max(1, Number(call.query.pageIndex) || 1) - 1) * pageSize;
  return {
    messages: sent(call, messages.slice(from, from + pageSize)),
    isLastPage: from + pageSize >= messages.length,
  };
}

/** Runs for the message that the call names. */
const forMessage =
  (change: (message: StoredMessage, call: Call) => unknown) =>
  (call: Call): unknown => {
    const message = own(call).find(({ code }) => code === call.query.messageCode);
    // A change that returns nothing is answered with a plain ok; one that returns an answer, such
    // as a refusal, has that sent instead.
    return message ? (change(message, call) ?? ok()) : refuse('消息不存在');
  };

function remove(call: Call, isGone: (message: StoredMessage) => boolean) {
  const messages = own(call);
  // Refills the same array, because the world's map holds on to it and a new one would be lost.
  // The filter runs before splice empties the array.
  messages.splice(0, messages.length, ...messages.filter((message) => !isGone(message)));
  return ok();
}

function summary(call: Call) {
  const messages = own(call);
  const ofClass = (wanted: number) => messages.filter(({ messageTypeCode }) => messageTypeCode === wanted);
  const count = (wanted: number) => ofClass(wanted).filter(isUnread).length;
  // Read messages count here too; a class without messages gives null.
  const newest = (wanted: number) => sent(call, ofClass(wanted).slice(0, 1))[0] ?? null;
  return {
    signinNoReadCount: count(0),
    meetingNoReadCount: count(1),
    systemNoReadCount: count(2),
    conferenceNoReadCount: count(3),
    planNoReadCount: count(4),
    signinNew: newest(0),
    meetingNew: newest(1),
    systemNew: newest(2),
    conferenceNew: newest(3),
  };
}

const messages: Feature = (routes) => {
  const { on } = routes;
  on('TROfficeApi', 'GET Message/GetMyMessage', (call) => {
    const type = Number(call.query.messageType);
    const found = page(
      call,
      own(call).filter(({ messageTypeCode }) => messageTypeCode === type),
    );
    return { messageColl: found.messages, isLastPage: found.isLastPage };
  });
  on('TROfficeApi', 'GET Message/GetMyAllMessage', (call) => page(call, own(call)).messages);
  on('TROfficeApi', 'GET Message/GetMyMessageByType', (call) => {
    const { mtype, mclass, createTime } = call.query;
    const wanted = own(call).filter(
      ({ moduleType, messageTypeCode }) =>
        (!mtype || moduleType === mtype) && (!mclass || messageTypeCode === Number(mclass)),
    );
    // The first page is 0 for some screens and 1 for others: further ones go by the time.
    if (createTime) {
      // Brings the time into the form of createTimeStr, with a blank between date and time, so
      // that the texts compare by time. The message with exactly that time is left out.
      const older = wanted.filter((message) => message.createTimeStr < createTime.replace(/[T+]/, ' '));
      return sent(call, older.slice(0, pageSize));
    }
    return page(call, wanted).messages;
  });
  on('TROfficeApi', 'GET Message/GetModuleType', (call) => {
    // The first hit of a module is its newest message, and a Map keeps the order of insertion, so
    // modules come out by their latest message.
    const newest = new Map<string, StoredMessage>();
    for (const message of own(call))
      if (!newest.has(message.moduleType)) newest.set(message.moduleType, message);
    return ok(sent(call, [...newest.values()]));
  });
  on('TROfficeApi', 'GET Message/GetMsgByModuleType', (call) => {
    const { mt, size, createTime } = call.query;
    const older = own(call).filter(
      (message) => message.moduleType === mt && (!createTime || message.createTimeStr < createTime),
    );
    return ok(sent(call, older.slice(0, Number(size) || pageSize)));
  });
  on('TROfficeApi', 'GET Message/GetMyNoReadMessage', summary);

  // Two marks: the cards clear the red dot, the reminder lists set the time of reading.
  const markSeen = forMessage((message) => {
    // Only 0 may become 1. Overwriting 2 would open a closed invitation to answers again.
    if (message.messageStatusCode === 0) message.messageStatusCode = 1;
  });
  on('TROfficeApi', 'GET Message/UpdateStatus', markSeen);
  on(
    'TROfficeApi',
    'GET Message/UpdateReadTime',
    forMessage((message, { world }) => {
      // Any time other than the zero date makes isUnread false, whatever the status is.
      message.readTime = dayjs(world.now()).format('YYYY-MM-DDTHH:mm:ss');
    }),
  );
  on(
    'TROfficeApi',
    'GET Message/AcceptOrRefuseMeetingMessage',
    forMessage((message, { world, query }) => {
      if (message.messageStatusCode === 2) return refuse('该会议已结束或已取消');
      message.receivePersonMeetingTypeCode = query.meetingTypeCode;
      message.readTime = dayjs(world.now()).format('YYYY-MM-DDTHH:mm:ss');
    }),
  );
  on(
    'TROfficeApi',
    'GET Message/DeleteMessageByCode',
    forMessage((message, call) => remove(call, (each) => each === message)),
  );
  // Without a type the comparison is with NaN, so nothing is deleted and the answer is still ok.
  on('TROfficeApi', 'GET Message/DeleteMessageType', (call) =>
    remove(call, ({ messageTypeCode }) => messageTypeCode === Number(call.query.type)),
  );
  targets(routes);
};
export default messages;
