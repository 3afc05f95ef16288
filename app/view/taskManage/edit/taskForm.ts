import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { globals } from '@app/services/globals';
import type { PersonEntry } from '@app/services/personSelection';
import { ask } from '@app/services/request/ask';
import type { MayBeIt } from '@app/services/request/delivery';
import { dateText, MINUTES } from '@app/services/tools/days';
import { nameOf } from '@app/services/tools/plainName';
import dayjs from 'dayjs';
import {
  type EditedTask,
  isCreator,
  isExecutor,
  noDate,
  type TaskPriority,
  type TaskRecord,
  type TaskSaveRequest,
} from '../tasks';

export interface TaskForm {
  taskContent: string;
  executive?: PersonEntry;
  copyData: PersonEntry[];
  /** As they are sent; empty without a date. */
  startline: string;
  deadline: string;
  priority: TaskPriority;
}

const byCode = (person: PersonEntry): PersonEntry => ({ ...person, id: person.code });

/** Those who are to know of a task that is split: everybody around it but the user. */
function copiedOfChild({ creator = '', creatorName, executor = '', executorName, copyPersons }: EditedTask) {
  const copied = [...(copyPersons ?? [])];
  if (!isCreator({ creator })) copied.push({ code: creator, name: creatorName });
  if (executor && !isExecutor({ executor })) copied.push({ code: executor, name: executorName });
  return copied.map(byCode);
}

/** The form as it opens: empty, for a child of a task, or with a task to change. */
export function formOf(data: EditedTask = {}): TaskForm {
  const empty: TaskForm = { taskContent: '', copyData: [], startline: '', deadline: '', priority: 0 };
  if (data.mainTaskCode) return { ...empty, copyData: copiedOfChild(data) };
  if (!data.taskCode) return empty;
  const { executor, executorName } = data;
  return {
    taskContent: data.titleContent ?? '',
    executive: executor && executorName ? { id: executor, displayName: executorName } : undefined,
    // Who was told of the task cannot be taken out again.
    copyData: (data.copyPersons ?? []).map((person) => ({ ...byCode(person), deleteEnable: false })),
    startline: data.startTime ?? '',
    deadline: data.deadline ?? '',
    priority: data.priority ?? 0,
  };
}

const HALF_HOUR = 30 * 60_000;

/** Where the pickers open: at the deadline, unless it has passed or there is none; then at what can be one. */
export function firstOffer(deadline: string, startline: string, now = dayjs()) {
  const chosen = dayjs(deadline || now);
  if (chosen.isAfter(now)) return chosen;
  const start = dayjs(startline || now);
  const earliest = start.isAfter(now) ? start : now;
  return dayjs((Math.floor(earliest.valueOf() / HALF_HOUR) + 1) * HALF_HOUR);
}

/** The copied persons after a choice; those who were stored stay as they are. */
export const withStored = (chosen: readonly PersonEntry[], stored: readonly PersonEntry[]) =>
  chosen.map((person) => stored.find(({ code }) => code === person.id || code === person.code) ?? person);

type Dates = Pick<TaskForm, 'startline' | 'deadline'>;

const isSameMinute = (one: string, other: string) => !!one && !!other && dayjs(one).isSame(other, 'minute');

/** What is wrong with dates that were chosen; `stored` are those of a task that is changed. */
export function problemOfDates({ startline, deadline }: Dates, stored?: Dates, now = dayjs()) {
  if (stored && isSameMinute(startline, stored.startline) && isSameMinute(deadline, stored.deadline)) return;
  // A task that has no start yet may get a deadline alone.
  if (!startline && !stored) return '请选择起始时间';
  if (!deadline) return '请选择截止时间';
  if (dayjs(deadline).isBefore(now, 'minute')) return '截止时间必须大于当前时间,请重新选择';
  if (startline && !dayjs(startline).isBefore(deadline, 'minute'))
    return '截止时间必须大于起始时间,请重新选择';
}

/** Neither who does the task nor the user needs a copy. */
export const readersOf = ({ copyData, executive }: TaskForm) =>
  copyData
    .filter(({ id }) => !id || (id !== executive?.id && id !== globals.userInfo?.id))
    .map((person) => ({ ...person, userCode: person.id || person.code }));

export function requestOf(form: TaskForm, { taskCode = '', mainTaskCode }: EditedTask = {}): TaskSaveRequest {
  const { taskContent, executive, startline, deadline, priority } = form;
  return {
    code: taskCode,
    ...(mainTaskCode && !taskCode && { parentcode: mainTaskCode }),
    TitleContent: taskContent,
    Deadline: deadline || noDate,
    startTime: startline || noDate,
    Priority: priority,
    Executor: executive?.id ?? '',
    ExecutorName: executive ? nameOf(executive) : '',
    copyPersons: readersOf(form),
  };
}

const minuteOf = (time?: string) => dateText(time, MINUTES);

/** Whether a task says what was sent, and is still to be done. */
const isMadeOf = (sent: TaskSaveRequest, task: TaskRecord) =>
  !task.completionState &&
  task.titleContent === sent.TitleContent &&
  task.priority === sent.Priority &&
  (task.parentCode ?? '') === (sent.parentcode ?? '') &&
  (task.executor ?? '') === sent.Executor &&
  minuteOf(task.startTime) === minuteOf(sent.startTime) &&
  minuteOf(task.deadline) === minuteOf(sent.Deadline);

/** Of the task that a try has made although its answer was lost. */
export async function codeOfSent(sent: TaskSaveRequest, mayBeIt: MayBeIt) {
  const made = { url: TaskManageApi.getTaskList, body: { type: 2, pageIndex: 1, pageSize: 50 } };
  // Not every list tells when a task was made.
  const isIt = (task: TaskRecord) => isMadeOf(sent, task) && (!task.createTime || mayBeIt(task));
  return (await ask<TaskRecord[]>(made))?.find(isIt)?.code;
}
