import dayjs from 'dayjs';
import { type MessageRecord, withPage } from '../records';

const time = ({ createTimeStr }: MessageRecord) => dayjs(createTimeStr).valueOf() || 0;

export const newestFirst = (page: MessageRecord[]) => [...page].sort((a, b) => time(b) - time(a));

/** The held reminders with a page that may have been there before: what is known takes its new state in its place. */
export function mergePage(held: MessageRecord[], page: MessageRecord[]): MessageRecord[] {
  const fresh = new Map(page.map((reminder) => [reminder.code, reminder]));
  return withPage(
    held.map((reminder) => (reminder.code && fresh.get(reminder.code)) || reminder),
    page,
  );
}
