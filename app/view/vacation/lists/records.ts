import { color } from '@app/services/theme';

/** One stretch of a leave. */
export interface LeaveDetail {
  attendenceItemName: string;
  daysCount: number;
  startDate: string;
  endDate: string;
  startTypeName: string;
  endTypeName: string;
  summary?: string;
}

export interface LeaveRecord {
  code: string;
  canChange?: boolean;
  details?: LeaveDetail[] | null;
}

export interface LeavePage {
  count: number;
  list?: LeaveRecord[] | null;
}

/** Text and ground of a kind of leave. */
export function badgeOf(kind: string): [text: string, ground: string] {
  switch (kind) {
    case '年假':
      return [color.vacationYears, '#FF95004D'];
    case '病假':
      // The light red of sick leave elsewhere cannot be read on this ground.
      return ['#FF7777', '#FF77774D'];
    case '福利年假':
      return [color.vacationWelfare, '#55CC3D4D'];
    default:
      return [color.vacationPrivate, '#6666FF4D'];
  }
}
