/*
 * Brings a booking into the one shape its page shows, from either of two sources. shownOf converts
 * the server's reply, and justBooked converts what the form has just submitted, filling in the
 * user's own name and phone from globals. Texts that are absent become empty ones, and the date
 * and times are kept apart from the readable `time`, because a change begins from them.
 */
import { globals } from '@app/services/globals';
import dayjs from 'dayjs';
import { _returnTimeRange, type BookingValues, phoneOf, type SubmittedBooking, shortDate } from './booking';

/** A booking as the server tells it. */
export interface MeetingReply {
  creator?: { DisplayName?: string };
  startTime: string;
  endTime: string;
  meetingRoomLocation?: string;
  meetingRoomLocationCode?: string;
  subject?: string;
  moderatorName?: string;
  moderatorCode?: string;
  meetingTopics?: Array<{ cnName?: string }>;
  contactPersonName?: string;
  contactPersonPhoneCode?: string;
  contactPersonID?: string;
  meetingMen?: Array<{ attendeeName: string; attendeeCode: string }> | null;
  serverName?: string;
  serverCode?: string;
  iskeepSecret?: boolean | number | null;
  meetingCompanyCode?: string;
}

/** A booking as its page shows it. */
export interface BookingDetailForm extends BookingValues {
  createUser: string;
  time: string;
  weekday: string;
  /** What a change of the booking begins from. */
  date: string;
  startTime: string;
  endTime: string;
  meetingRoom: { name: string; code: string };
  contacts: string;
  contactsPhoneNum: string;
}

const person = (name = '', code = '') => ({ name, code });
/**
 * Keeps three answers apart: null and undefined stay undefined, 1 and true become true, 0 and
 * false become false.
 */
const isSecret = (value: unknown) =>
  value === null || value === undefined ? undefined : Number(value) === 1;

export function shownOf(reply: MeetingReply): BookingDetailForm {
  const { startTime, endTime } = reply;
  const { weekday, text } = _returnTimeRange(startTime, endTime);
  const [from, to] = [dayjs(startTime), dayjs(endTime)];
  // fullTime and bookedTime tell the two forms apart by length. A booking within one day gives
  // "09:00" with 5 characters; one that ends on the next day gives "2024-03-05 09:00" for its
  // start, and its end carries a date too.
  const form = from.isSame(to, 'day') ? 'HH:mm' : 'YYYY-MM-DD HH:mm';
  return {
    createUser: reply.creator?.DisplayName ?? '',
    time: text,
    weekday,
    date: shortDate(startTime),
    startTime: from.format(form),
    endTime: to.format(form),
    meetingRoom: person(reply.meetingRoomLocation, reply.meetingRoomLocationCode),
    meetingName: reply.subject ?? '',
    meetingEmcee: person(reply.moderatorName, reply.moderatorCode),
    meetingService: person(reply.serverName, reply.serverCode),
    meetingContent: reply.meetingTopics?.[0]?.cnName ?? '',
    attendee: (reply.meetingMen ?? []).map(({ attendeeName, attendeeCode }) =>
      person(attendeeName, attendeeCode),
    ),
    iskeepSecret: isSecret(reply.iskeepSecret),
    contacts: reply.contactPersonName ?? '',
    contactsPhoneNum: reply.contactPersonPhoneCode ?? '',
  };
}

/** The booking that the user has made a moment ago. */
export function justBooked({
  meetingDate,
  weekday,
  meetingRoom,
  meetingCode: _,
  ...values
}: SubmittedBooking): BookingDetailForm {
  const { displayName = '', mp } = globals.userInfo ?? {};
  // "2024-3-5 09:00~10:30" splits into the date "2024-3-5" and the range, and the range into
  // "09:00" and "10:30". A part that is absent becomes empty text.
  const [date, range = ''] = meetingDate.split(' ');
  const [startTime, endTime = ''] = range.split('~');
  return {
    ...values,
    createUser: displayName,
    time: meetingDate,
    weekday,
    date,
    startTime,
    endTime,
    meetingRoom,
    contacts: displayName,
    contactsPhoneNum: phoneOf(mp),
  };
}
