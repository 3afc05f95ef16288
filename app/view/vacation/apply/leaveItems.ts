import { today } from '@app/services/tools/days';
import type { HalfDayChoice, LeaveTask, LeaveTypeChoice, VacationItemRecord } from './leaveForm';

export interface LeaveChoices {
  types: readonly LeaveTypeChoice[];
  halves: readonly HalfDayChoice[];
}

/** One item as it is sent. */
interface LeaveDetailEntry {
  attendenceItemName: string;
  attendenceItemCode?: string;
  startDate: string;
  startTypeCode?: string;
  endDate: string;
  endTypeCode?: string;
  daysCount: number | '';
  remark: string;
}

export type LeavePart = 'type' | 'start' | 'end';

export const itemLabel = (at: number) => `休假信息${at + 1}`;

const dateOf = (moment: readonly string[]) => moment.slice(0, 3).join('-');

export const momentText = (moment: readonly string[]) =>
  moment.length === 4 ? `${dateOf(moment)} ${moment[3]}` : '';

/** Only these two go together in one application. */
export const isAnnualLeave = (type: string) => type === '年假' || type === '福利年假';

/** The item with the chosen value, or why it cannot have it. */
export function withChoice(
  item: VacationItemRecord,
  part: LeavePart,
  value: string[],
  itemCount: number,
): VacationItemRecord | string {
  if (part === 'type') {
    return itemCount === 2 && !isAnnualLeave(value[0])
      ? '添加休假信息2后，1、2假期类型只能选择年假、福利年假（此时相当于pc合并假种）。'
      : { ...item, type: value };
  }
  const chosen = { ...item, [part]: value };
  if (part === 'start' && !item.end.length) return { ...chosen, end: value };
  // Half-days may stand in any order here: the server counts them.
  const isTurned = chosen.start.length > 0 && dateOf(chosen.start) > dateOf(chosen.end);
  return isTurned ? '开始时间不能在结束时间之后' : chosen;
}

/** Whether the server can count its days. */
export const isCountable = ({ type, start, end }: VacationItemRecord) =>
  type.length > 0 && start.length === 4 && end.length === 4;

/** What keeps an item from being sent. */
export function itemProblem(item: VacationItemRecord, at: number): string | undefined {
  if (item.fetching) return '请等待获取数据完毕之后再操作';
  const missing = !item.type.length
    ? '中的假期类型未选择'
    : !item.start.length
      ? '中的开始时间未选择'
      : !item.end.length
        ? '中的结束时间未选择'
        : !item.day && '中的天数未获取到';
  return missing ? itemLabel(at) + missing : undefined;
}

export function entryOf(
  { type, start, end, day }: VacationItemRecord,
  choices: LeaveChoices,
): LeaveDetailEntry {
  const codeIn = (options: readonly HalfDayChoice[], name: string) =>
    options.find(({ value }) => value === name)?.code;
  return {
    attendenceItemName: type[0],
    attendenceItemCode: codeIn(choices.types, type[0]),
    startDate: dateOf(start),
    startTypeCode: codeIn(choices.halves, start[3]),
    endDate: dateOf(end),
    endTypeCode: codeIn(choices.halves, end[3]),
    daysCount: day,
    remark: '',
  };
}

const hasBegun = (moment: readonly string[]) => moment.length > 0 && dateOf(moment) <= today();

/** A granted leave keeps its type, and the days that have come. */
export function isFixed(task: LeaveTask, part: LeavePart, item: VacationItemRecord) {
  if (task === 'change') return part === 'type' || hasBegun(item[part]);
  return task === 'cancel';
}

export const canDelete = (task: LeaveTask, item: VacationItemRecord, at: number) =>
  at === 1 && task !== 'cancel' && !(task === 'change' && hasBegun(item.start));
