import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';
import { deadlineColor } from '../taskTexts';

/** A time of the server as the pages of a task show it; nothing for none. */
export const dateFormat = (text?: string) => dateText(text, 'YYYY年MM月DD日 HH:mm');

/** Of the deadline of a task that is not done. Only one within a week is coloured. */
export function dateFormatColor(deadline = '', now = dayjs()) {
  const days = serverTime(deadline).diff(now, 'day', true);
  return !days || days >= 7 ? color.textSecondary : deadlineColor(deadline, now);
}
