import { color } from '@app/services/theme';
import { serverTime } from '@app/services/tools/serverTime';
import { words } from '@app/services/tools/words';
import dayjs from 'dayjs';
import { isCreator, isExecutor, type TaskRecord } from './tasks';

export function priorityLabel(priority?: number) {
  if (priority === 2) return { text: '中', color: color.colorYellowText, ground: 'rgba(255,170,0,0.3)' };
  if (priority === 3) return { text: '高', color: color.addressBookText1, ground: 'rgba(255,76,76,0.3)' };
  return { text: '低', color: color.primary, ground: color.meetingStatusAvailable };
}

export function deadlineText(deadline: string, now = dayjs()) {
  const time = dayjs(deadline);
  return `${time.format(time.isSame(now, 'year') ? 'MM月DD日 HH:mm' : 'YYYY年MM月DD日 HH:mm')}  截止`;
}

/** The nearer, the warmer. */
export function deadlineColor(deadline: string, now = dayjs()) {
  const days = serverTime(deadline).diff(now, 'day', true);
  if (days <= 0) return color.addressBookText1;
  if (days < 1) return color.colorYellowText;
  return days < 7 ? color.primary : color.textPrimary;
}

export function assignmentText(task: Pick<TaskRecord, 'creator' | 'creatorName' | 'executor'>) {
  if (!isCreator(task)) return words`${task.creatorName}指派`;
  return isExecutor(task) ? '给自己的' : '我指派的';
}
