/*
 * Describes the rows of the schedule form and turns its values into the body of a request. The
 * rows work on one `ScheduleValues` object, and changes that touch several of its fields at once
 * go through `enter`. `bodyOf` then converts what the form shows, such as the texts of the time
 * picker, into what the server is sent.
 */
import { type FormField, rowsOf } from '@app/components/form';
import { globals } from '@app/services/globals';
import type { PickedPerson } from '@app/services/native/types/account';
import { objectTypeOf } from '@app/services/personSelection';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { nameOf } from '@app/services/tools/plainName';
import dayjs from 'dayjs';
import type { Attendee, ReminderCode, ScheduleUpdateRequest } from '../schedules';
import type { ReminderOption } from './RemindPage';
import { ScheduleTimes } from './ScheduleTimes';
import { _handleDateTime, type ScheduleTimeValue, type TimeColumns } from './times';

interface PickedAttendee extends Attendee {
  objectType?: string;
}

export interface ScheduleValues {
  scheduleTheme: string;
  address: string;
  scheduleContent: string;
  /**
   * Picker texts such as 2025年03月04日周二, 09时 and 10分, not a date. `_handleDateTime` must convert
   * them before they are compared or sent.
   */
  startValue: ScheduleTimeValue;
  endValue: ScheduleTimeValue;
  typeIndex: ReminderCode;
  remindTitle: string;
  people: readonly PickedAttendee[];
}

/**
 * An attendee may carry either `code` or `id`. The row and `bodyOf` both ask here, so they agree
 * on who somebody is.
 */
const codeOf = ({ code, id }: Attendee) => code || id || '';

export const ownAttendee = (): PickedAttendee => {
  const { id, displayName = '', departmentName } = globals.userInfo ?? {};
  return { name: displayName, code: id, department: departmentName };
};

/**
 * `id` wins over `code`, because `stays` compares the result with the user's own `id`.
 */
const attendeeOf = (person: PickedPerson): PickedAttendee => ({
  objectType: objectTypeOf(person),
  name: nameOf(person),
  code: person.id || person.code,
  department: person.department || person.departmentName,
});

const { long, own, people, opened } = rowsOf<ScheduleValues>();
const noTheme = '请输入日程主题';
const typed = { hasNoLabel: true, keepsBlanks: true } as const;

export const scheduleRows = (
  attendeeTitle: string,
  columns: TimeColumns,
  enter: (entries: Partial<ScheduleValues>) => void,
): FormField<ScheduleValues>[] => [
  long('scheduleTheme', '日程主题', {
    ...typed,
    placeholder: noTheme,
    required: noTheme,
    maxLength: 50,
    minHeight: 56,
  }),
  own('startValue', '时间', {
    draw: (_, __, { startValue, endValue }) => (
      <ScheduleTimes {...{ startValue, endValue, columns }} onChange={enter} />
    ),
    // The comparison is strict: 09:00 to 09:00 on one day is refused like an end before the start.
    check: (start, { endValue }) =>
      dayjs(_handleDateTime(start)).isBefore(_handleDateTime(endValue))
        ? undefined
        : '开始日期应该小于结束日期',
  }),
  long('address', '日程地点', { ...typed, placeholder: '添加日程地点', maxLength: 50, minHeight: 20 }),
  people('people', attendeeTitle, {
    group: true,
    hint: '(点击人员可删除)',
    isCounted: true,
    removesAtOnce: true,
    // The user's own entry cannot be taken off the list.
    stays: (attendee: Attendee) => codeOf(attendee) === globals.userInfo?.id,
    keep: attendeeOf,
  }),
  opened('remindTitle', '提醒', {
    placeholder: '',
    open: (_, { remindTitle }) =>
      jumpToPage('remind', {
        remindTitle,
        // Title and code are entered together, so the reminder that is shown is the one that is
        // sent. Without a choice both stay as they were.
        callBack: (chosen?: ReminderOption) =>
          chosen && enter({ remindTitle: chosen.title, typeIndex: chosen.typeIndex }),
      }),
  }),
  long('scheduleContent', '日程内容', {
    ...typed,
    group: true,
    placeholder: '添加日程内容',
    isCounted: true,
    maxLength: 300,
    minHeight: 84,
  }),
];

/**
 * The reminder goes out as its code alone; `remindTitle` is for display.
 */
export const bodyOf = (values: ScheduleValues): ScheduleUpdateRequest => ({
  title: values.scheduleTheme,
  place: values.address,
  reminderTime: values.typeIndex,
  content: values.scheduleContent,
  startTime: _handleDateTime(values.startValue),
  endTime: _handleDateTime(values.endValue),
  participants: values.people.map((attendee) => ({
    personnelCode: codeOf(attendee),
    name: attendee.name,
    department: attendee.department ?? '',
  })),
});
