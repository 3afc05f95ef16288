import { dateText } from '@app/services/tools/days';

/** A booking in the user's own list. */
export interface MyBookingEntry {
  id: string;
  code: string;
  /** "特殊会议" is a reception; anything else an ordinary meeting. */
  type: string;
  subject?: string;
  /** Of receptions, in place of a subject. */
  visitingReason?: string;
  startTime: string;
  endTime: string;
  /** English name of the day. */
  week: string;
  meetingRoom: string;
  meetingRoomMapLoadUrl?: string[];
}

const weekdays: Record<string, string> = {
  Monday: '星期一',
  Tuesday: '星期二',
  Wednesday: '星期三',
  Thursday: '星期四',
  Friday: '星期五',
  Saturday: '星期六',
  Sunday: '星期日',
};

export const isReception = ({ type }: Pick<MyBookingEntry, 'type'>) => type === '特殊会议';

const timeIn = (text = '') => text.slice(text.indexOf(' ') + 1);

/** "3月5日 星期二 09:00～10:30"; over several days the last one's date in place of the weekday. */
export function bookingTime(booking: Pick<MyBookingEntry, 'type' | 'startTime' | 'endTime' | 'week'>) {
  const { startTime, endTime, week } = booking;
  const isOneDay = !endTime || dateText(startTime) === dateText(endTime);
  const times = isReception(booking)
    ? [timeIn(startTime), timeIn(endTime)]
    : [dateText(startTime, 'HH:mm'), dateText(endTime, isOneDay ? 'HH:mm' : 'M月D日 HH:mm')];
  const span = times.filter(Boolean).join('～');
  return [dateText(startTime, 'M月D日'), isOneDay && (weekdays[week] ?? week), span]
    .filter(Boolean)
    .join(' ');
}
