import type { NamedPerson } from '@app/components/personCheck/PersonCheckInput';
import { globals } from '@app/services/globals';
import { objectTypeOf, type PersonEntry } from '@app/services/personSelection';
import { weekdayName } from '@app/services/tools/days';
import dayjs from 'dayjs';

/** What a user enters to book a room. */
export interface BookingValues {
  meetingName: string;
  meetingEmcee: NamedPerson;
  meetingService: NamedPerson;
  attendee: readonly PersonEntry[];
  meetingContent: string;
  /** Undefined until it was chosen. */
  iskeepSecret?: boolean;
}

/** A booking as the form hands it to its detail page. */
export interface SubmittedBooking extends BookingValues {
  meetingCode: string;
  /** "2024-3-5 09:00~10:30" */
  meetingDate: string;
  meetingRoom: NamedPerson;
  weekday: string;
}

/** Whatever picker a person came from. */
export const attendeeOf = (entry: PersonEntry & { tag?: string }): PersonEntry => ({
  ...entry,
  objectType: objectTypeOf(entry),
  name: entry.name || entry.displayName,
  code: entry.code || entry.id,
  department: entry.department || entry.departmentName,
});

export const newBooking = (): BookingValues => {
  const { displayName: name = '', id: code = '' } = globals.userInfo ?? {};
  const self = { name, code };
  return { meetingName: '', meetingEmcee: self, meetingService: self, attendee: [], meetingContent: '' };
};

/** "2024-3-5" */
export const shortDate = (date: dayjs.ConfigType) => dayjs(date).format('YYYY-M-D');

/** A time of the day, or a date with its time: a booking may end on another day. */
export const fullTime = (date: string, time: string) => `${time.length > 5 ? time : `${date} ${time}`}:00`;

export const phoneOf = (mp?: string | null) => (mp ?? '').replace('+86', '');

interface TimeRange {
  /** "周二 ", and nothing when the booking goes over several days. */
  weekday: string;
  /** "5月12日 09:00~10:00" */
  text: string;
}

export function _returnTimeRange(start: dayjs.ConfigType, end: dayjs.ConfigType): TimeRange {
  const [from, to] = [dayjs(start), dayjs(end)];
  const day = from.format('M月D日');
  const last = to.format('M月D日');
  const isOneDay = day === last;
  return {
    weekday: isOneDay ? `${weekdayName(from)} ` : '',
    text: `${day} ${from.format('HH:mm')}~${isOneDay ? '' : `${last} `}${to.format('HH:mm')}`,
  };
}

/** When a booking is, as its form shows it. */
export const bookedTime = (weekday: string, date: string, start: string, end: string) =>
  start.length > 5 ? _returnTimeRange(start, end).text : `${weekday} ${date} ${start}~${end}`.trim();
