export const weekdays = [
  ['monday', '周一'],
  ['tuesday', '周二'],
  ['wednesday', '周三'],
  ['thursday', '周四'],
  ['friday', '周五'],
  ['saturday', '周六'],
  ['sunday', '周日'],
] as const;

export type Weekday = (typeof weekdays)[number][0];

export interface PunchReminder extends Partial<Record<Weekday, boolean>> {
  /** HH:mm */
  remindTime: string;
  isEnable: boolean;
  /** What else the server sends goes back to it as it was. */
  [field: string]: unknown;
}

export function countWeek(reminder: PunchReminder): string {
  const days = weekdays.filter(([key]) => reminder[key]).map(([, name]) => name);
  if (days.length === 7) return '每天';
  return days.join() === '周一,周二,周三,周四,周五' ? '工作日' : days.join('、');
}
