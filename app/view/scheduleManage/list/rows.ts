import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { dateText } from '@app/services/tools/days';
import { serverTime } from '@app/services/tools/serverTime';
import { isCreator } from '@app/view/taskManage';
import dayjs from 'dayjs';
import type { ScheduleItem } from '../schedules';

/** How the user gets rid of an entry. */
export interface Ending {
  label: string;
  question: string;
  /** Of tasks alone: who is asked, and what is said when it fails. */
  task?: { url: string; problem: string };
}

const cancelSchedule: Ending = { label: '取消日程', question: '确定取消此日程吗?' };
const cancelTask: Ending = {
  label: '取消任务',
  question: '确定取消此任务吗?',
  task: { url: TaskManageApi.taskCancel, problem: '取消任务出现问题，请稍后再试' },
};
const removeTask: Ending = {
  label: '移除任务',
  question: '确定移除此任务吗?',
  task: { url: TaskManageApi.removeTask, problem: '移除任务出现问题，请稍后再试' },
};

/** What a swipe offers. */
export function actionsOf({
  type,
  isOther,
  isFromMe,
  creator = '',
}: Pick<ScheduleItem, 'type' | 'isOther' | 'isFromMe' | 'creator'>): { canChange: boolean; ending?: Ending } {
  if (isOther || type === 'conference') return { canChange: false };
  if (type === 'sign' || type === 'leave') return { canChange: true };
  if (type !== 'task') return { canChange: true, ending: cancelSchedule };
  return isCreator({ creator })
    ? { canChange: true, ending: cancelTask }
    : { canChange: !!isFromMe, ending: removeTask };
}

export const isPast = ({ rendTime, endTime }: Pick<ScheduleItem, 'rendTime' | 'endTime'>, now = dayjs()) =>
  [rendTime, endTime].some((end) => !!end && serverTime(end).isBefore(now.startOf('minute')));

/** A start or an end as its row shows it: the time of day, with the date where that says more. */
export function rowTime({ type, isOver }: Pick<ScheduleItem, 'type' | 'isOver'>, time = '') {
  if (type === 'conference') return dateText(time, 'MM-DD HH:mm');
  return isOver ? time : time.slice(time.indexOf(' ') + 1);
}

const near: Record<number, string> = { [-1]: '昨天 ', 0: '今天', 1: '明天' };

/** How far away a day is: negative when it is over. */
export function dayDistance(date: string, now = dayjs()) {
  const days = dayjs(date).diff(now.startOf('day'), 'day');
  return { days, label: near[days] ?? '' };
}
