import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { sendMessage } from '../message/store';
import type { Account, World } from '../types';
import { samples } from './samples';

interface Note {
  code: string;
  /** 1 what somebody wrote, 0 what happened. */
  type: 0 | 1;
  content: string;
  createTime: string;
  creator: string;
  creatorName: string;
}

export interface Task {
  code: string;
  titleContent: string;
  /** 0 none, 1 low, 2 middle, 3 high. */
  priority: number;
  isDone: boolean;
  /** Empty in a main task. */
  parentCode: string;
  creator: string;
  /** Empty when nobody does it yet. */
  executor: string;
  copied: string[];
  createTime: string;
  /** YYYY-MM-DD HH:mm, or empty. */
  startTime: string;
  deadline: string;
  /** Newest first. */
  notes: Note[];
  /** Users who no longer want to see it. */
  hiddenFrom: string[];
}

const TIME = 'YYYY-MM-DD HH:mm';

/** Newest first. */
const allTasks = (world: World) =>
  world.slice('tasks', () => {
    const now = dayjs(world.now());
    const idOf = (name: string) => findEmployee(world, name)?.id ?? '';
    const moment = (at?: [day: number, time: string]) =>
      at ? `${now.add(at[0], 'day').format('YYYY-MM-DD')} ${at[1]}` : '';
    return samples.map(([code, daysAgo, creator, executor, titleContent, more = {}]): Task => {
      const made = now
        .subtract(daysAgo, 'day')
        .hour(9)
        .minute(Number(code.slice(-2)) % 60);
      const task: Task = {
        code,
        titleContent,
        priority: more.priority ?? 0,
        isDone: more.isDone ?? false,
        parentCode: more.parent ?? '',
        creator: idOf(creator),
        executor: idOf(executor),
        copied: (more.copied ?? []).map(idOf),
        createTime: made.format(TIME),
        startTime: moment(more.start),
        deadline: moment(more.deadline),
        notes: [],
        hiddenFrom: [],
      };
      note(world, task, task.creator, '创建了任务', made);
      for (const [at, [author, text]] of (more.comments ?? []).entries())
        comment(world, task, idOf(author), text, made.add(at + 1, 'hour'));
      if (task.isDone) note(world, task, task.executor, '完成了任务', made.add(6, 'hour'));
      return task;
    });
  });

const nameOf = (world: World, id: string) => findEmployee(world, id)?.displayName ?? '';

function write(
  world: World,
  task: Task,
  type: 0 | 1,
  creator: string,
  content: string,
  at = dayjs(world.now()),
) {
  task.notes.unshift({
    code: `${task.code}-${task.notes.length + 1}`,
    type,
    content,
    createTime: at.format('YYYY-MM-DD HH:mm:ss'),
    creator,
    creatorName: nameOf(world, creator),
  });
}

export const comment = (world: World, task: Task, author: string, text: string, at?: dayjs.Dayjs) =>
  write(world, task, 1, author, text, at);
const note = (world: World, task: Task, who: string, what: string, at?: dayjs.Dayjs) =>
  write(world, task, 0, who, `${nameOf(world, who)}${what}`, at);

export const childrenOf = (world: World, { code }: Task) =>
  allTasks(world).filter(({ parentCode }) => parentCode === code);
export const parentOf = (world: World, { parentCode }: Task) =>
  allTasks(world).find(({ code }) => code === parentCode);

const worksOn = ({ creator, executor }: Task, id: string) => creator === id || executor === id;

/** What somebody takes part in, if only as a reader. */
export const tasksAround = (world: World, id: string) =>
  allTasks(world).filter(
    (task) => (worksOn(task, id) || task.copied.includes(id)) && !task.hiddenFrom.includes(id),
  );

/** What somebody has made or does. */
export const tasksOf = (world: World, { id }: Account) =>
  tasksAround(world, id).filter((task) => worksOn(task, id));

/** A task that somebody may open: also those above and below the own ones. */
export function findTask(world: World, id: string, code: string) {
  const task = allTasks(world).find((each) => each.code === code);
  const near = task && [task, parentOf(world, task), ...childrenOf(world, task)];
  return near?.some((each) => each && (worksOn(each, id) || each.copied.includes(id))) ? task : undefined;
}

export type TaskContent = Pick<
  Task,
  'titleContent' | 'priority' | 'executor' | 'copied' | 'startTime' | 'deadline'
>;

const closed = '主任务已完成，不能变更子任务';

/** Makes a task, or a child of another; answers why not. */
export function addTask(world: World, user: Account, content: TaskContent, parentCode = '') {
  const parent = parentCode ? findTask(world, user.id, parentCode) : undefined;
  if (parentCode && !parent) return '主任务不存在或已取消';
  if (parent && !worksOn(parent, user.id)) return '您不能对本任务进行操作';
  const task: Task = {
    ...content,
    code: `T-${crypto.randomUUID()}`,
    isDone: false,
    parentCode,
    creator: user.id,
    createTime: dayjs(world.now()).format(TIME),
    notes: [],
    hiddenFrom: [],
  };
  allTasks(world).unshift(task);
  note(world, task, user.id, '创建了任务');
  if (parent) note(world, parent, user.id, `添加了子任务“${task.titleContent}”`);
  inform(world, task, user, [task.executor], '给您指派了任务');
  inform(world, task, user, task.copied, '抄送给您任务');
}

export function changeTask(world: World, user: Account, code: string, content: TaskContent) {
  const task = findTask(world, user.id, code);
  if (!task) return '任务不存在或已取消';
  if (task.creator !== user.id) return '只有创建人可以修改任务';
  const before = { ...task };
  Object.assign(task, content);
  note(world, task, user.id, '修改了任务');
  if (task.executor !== before.executor) inform(world, task, user, [task.executor], '给您指派了任务');
  const added = task.copied.filter((id) => !before.copied.includes(id));
  inform(world, task, user, added, '抄送给您任务');
}

export function setDone(world: World, user: Account, code: string, isDone: boolean) {
  const task = findTask(world, user.id, code);
  if (!task) return '任务不存在或已取消';
  const parent = parentOf(world, task);
  if (!worksOn(task, user.id) && !(parent && worksOn(parent, user.id))) return '您不能对本任务进行操作';
  if (parent?.isDone) return closed;
  if (task.isDone === isDone) return;
  task.isDone = isDone;
  note(world, task, user.id, isDone ? '完成了任务' : '将任务标记为未完成');
  if (isDone) inform(world, task, user, [task.creator], '完成了任务');
}

/** Calls a task off for everybody, with what belongs to it. */
export function cancelTask(world: World, user: Account, code: string) {
  const task = findTask(world, user.id, code);
  if (!task) return '任务不存在或已取消';
  if (task.creator !== user.id) return '只有创建人可以取消任务';
  const all = allTasks(world);
  for (const gone of [task, ...childrenOf(world, task)]) all.splice(all.indexOf(gone), 1);
}

/** Takes a task out of one's own lists, with what belongs to it. */
export function hideTask(world: World, user: Account, code: string) {
  const task = findTask(world, user.id, code);
  if (!task) return '任务不存在或已取消';
  for (const hidden of [task, ...childrenOf(world, task)]) hidden.hiddenFrom.push(user.id);
}

function inform(world: World, task: Task, from: Account, ids: string[], what: string) {
  for (const id of new Set(ids)) {
    if (!id || id === from.id) continue;
    sendMessage(world, id, {
      moduleType: 'TaskManage',
      messageTypeCode: 2,
      messageTitleName: '任务提醒',
      messageContent: `${from.displayName}${what}“${task.titleContent}”`,
      meetingCode: task.code,
      creator: from.id,
      creatorName: from.displayName,
    });
  }
}
