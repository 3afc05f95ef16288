/*
 * Builds each user's sample calendar around today and groups schedules by day for a month view.
 * Samples hold day offsets and clock times, which become full timestamps when the list is made;
 * two entries from a colleague are added at the end. monthOf relies on startTime beginning with
 * YYYY-MM-DD.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { personal } from './personal';

export interface Schedule {
  /** Key of what it stands for. */
  key: string;
  type: 'sign' | 'task' | 'leave' | 'conference' | 'schedule';
  title: string;
  startTime: string;
  endTime: string;
  place?: string;
  /** From a colleague's calendar: 0 busy only, 1 may be opened, 2 may be seen. */
  isOther?: boolean;
  powerType?: 0 | 1 | 2;
  fromContent?: string;
}

type Sample = [
  day: number,
  from: string,
  to: string,
  type: Schedule['type'],
  key: string,
  title: string,
  place?: string,
];

/**
 * Day 0 is today and -1 yesterday; equal times mark a moment, not a span. The task rows repeat
 * codes, titles and due times from tasks.ts, so change both together.
 */
const samples: Sample[] = [
  [0, '09:00', '09:00', 'sign', 'sign', '上班打卡'],
  [0, '09:30', '10:30', 'conference', 'weekly', '部门周例会', '1203 会议室'],
  [0, '14:00', '15:30', 'conference', 'review', '移动办公版本评审会', '1201 会议室'],
  [0, '18:00', '18:00', 'task', 'T-1001', '整理本周版本的上线清单'],
  [1, '10:00', '11:00', 'schedule', 'S-2001', '与供应商沟通接口联调', '滨江中心 12 层'],
  [1, '15:00', '16:00', 'schedule', 'S-2002', '新员工移动办公培训', '一层报告厅'],
  [3, '12:00', '12:00', 'task', 'T-1002', '核对培训名单'],
  [4, '09:00', '18:00', 'leave', 'L-3001', '年休假'],
  [-1, '16:00', '17:00', 'schedule', 'S-2003', '版本复盘'],
];

/** The user's calendar, with what a colleague shares. */
export const schedulesOf = personal<Schedule>('schedules', (world, user) => {
  const today = dayjs(world.now());
  const at = (day: number, time: string) => `${today.add(day, 'day').format('YYYY-MM-DD')} ${time}:00`;
  // The sharing colleague must not be the user, so another person steps in when the usual one is
  // looking.
  const colleague = findEmployee(world, user.logonName === 'linshuyao' ? 'zhouyu' : 'linshuyao')!;
  const shared = (day: number, time: string, powerType: 0 | 1, title: string): Schedule => ({
    key: `S-${colleague.id}-${day}`,
    type: 'schedule',
    title,
    startTime: at(day, time),
    endTime: at(day, time),
    isOther: true,
    powerType,
    fromContent: `(来自${colleague.displayName})`,
  });
  return [
    ...samples.map(([day, from, to, type, key, title, place]) => ({
      key,
      type,
      title,
      startTime: at(day, from),
      endTime: at(day, to),
      place,
    })),
    shared(0, '16:30', 0, '一对一沟通'),
    shared(1, '13:30', 1, '产品需求评审'),
  ];
});

/** The days of a month ("202503") that hold something. */
export function monthOf(schedules: Schedule[], month = '') {
  const days = new Map<string, Schedule[]>();
  for (const schedule of schedules) {
    const date = schedule.startTime.slice(0, 10);
    // "2025-03-14" becomes "202503" for the comparison. The default empty month matches nothing
    // and leads to an empty list.
    if (date.slice(0, 7).replace('-', '') === month) days.set(date, [...(days.get(date) ?? []), schedule]);
  }
  // Days come in the order they were first met, not by date: with the samples, yesterday follows
  // day 4 when both lie in the month.
  return [...days].map(([date, data]) => ({ date, data }));
}
