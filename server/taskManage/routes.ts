import dayjs from 'dayjs';
import { personEntry } from '../addressBook/entries';
import { findEmployee } from '../company/employees';
import { pageOf } from '../lists';
import { type Call, type Feature, ok, refuse } from '../types';
import {
  addTask,
  cancelTask,
  changeTask,
  childrenOf,
  comment,
  findTask,
  hideTask,
  parentOf,
  setDone,
  type Task,
  type TaskContent,
  tasksAround,
  tasksOf,
} from './store';

const missing = '任务不存在或已删除';

const personsOf = ({ world }: Call, ids: string[]) =>
  ids.flatMap((id) => {
    const employee = findEmployee(world, id);
    return employee ? [personEntry(employee)] : [];
  });

function recordOf(call: Call, task: Task) {
  const { code, titleContent, priority, parentCode, creator, executor, createTime, startTime, deadline } =
    task;
  const parent = parentOf(call.world, task);
  const nameOf = (id: string) => findEmployee(call.world, id)?.displayName ?? '';
  return {
    code,
    titleContent,
    priority,
    completionState: Number(task.isDone),
    isMainTask: !parentCode,
    parentCode,
    parentTitle: parent?.titleContent ?? '',
    parentCompletionState: Number(parent?.isDone ?? false),
    creator,
    creatorName: nameOf(creator),
    executor,
    executorName: nameOf(executor),
    createTime,
    startTime,
    deadline,
  };
}

function rowOf(call: Call, task: Task) {
  const children = childrenOf(call.world, task);
  return {
    ...recordOf(call, task),
    childTaskCount: children.length,
    completeChildTaskCount: children.filter(({ isDone }) => isDone).length,
  };
}

function detailOf(call: Call, task: Task) {
  const children = childrenOf(call.world, task);
  return {
    ...recordOf(call, task),
    childCount: children.length,
    childCompleteCount: children.filter(({ isDone }) => isDone).length,
    childList: children.map((child) => recordOf(call, child)),
    copyPersons: personsOf(call, task.copied),
  };
}

/** By their number in the app: not done, done, made by the user, done by the user, for the user to know. */
const lists: Array<(call: Call) => Task[]> = [
  ({ world, user }) => tasksOf(world, user!).filter(({ isDone }) => !isDone),
  ({ world, user }) => tasksOf(world, user!).filter(({ isDone }) => isDone),
  ({ world, user }) => tasksOf(world, user!).filter(({ creator }) => creator === user!.id),
  ({ world, user }) => tasksOf(world, user!).filter(({ executor }) => executor === user!.id),
  ({ world, user }) => tasksAround(world, user!.id).filter(({ copied }) => copied.includes(user!.id)),
];

/** The app writes the first day of all for no date. */
const dateOf = (text: unknown) => {
  const date = dayjs(typeof text === 'string' && !text.startsWith('0001') ? text : '');
  return date.isValid() ? date.format('YYYY-MM-DD HH:mm') : '';
};

function contentOf({ world, body }: Call): TaskContent {
  const { TitleContent, Priority, Executor, copyPersons, startTime, Deadline } = body ?? {};
  const copied: string[] = (Array.isArray(copyPersons) ? copyPersons : []).map(
    ({ userCode, id, code }) => userCode || id || code,
  );
  return {
    titleContent: String(TitleContent ?? ''),
    priority: [1, 2, 3].includes(Priority) ? Priority : 0,
    executor: findEmployee(world, String(Executor ?? ''))?.id ?? '',
    copied: [...new Set(copied)].filter((id) => findEmployee(world, id)),
    startTime: dateOf(startTime),
    deadline: dateOf(Deadline),
  };
}

const tasks: Feature = ({ on }) => {
  const answer = (problem: string | undefined) => (problem ? refuse(problem) : ok());
  const one = (show: (call: Call, task: Task) => unknown) => (call: Call) => {
    const task = findTask(call.world, call.user!.id, call.query.code);
    return task ? ok(show(call, task)) : refuse(missing);
  };

  on('TROfficeApi', 'GET TaskManage/GetTaskList', (call) => {
    const list = lists[Number(call.query.type)]?.(call) ?? [];
    return ok(pageOf(list, call.query).map((task) => rowOf(call, task)));
  });
  on('TROfficeApi', 'GET TaskManage/TsakSearch', (call) => {
    const text = (call.query.searchText ?? '').trim().toLowerCase();
    const found = tasksAround(call.world, call.user!.id).filter(
      ({ titleContent, creator, executor, copied }) =>
        [titleContent, ...personsOf(call, [creator, executor, ...copied]).map(({ name }) => name)].some(
          (words) => words.toLowerCase().includes(text),
        ),
    );
    return ok(pageOf(found, call.query).map((task) => rowOf(call, task)));
  });
  on('TROfficeApi', 'GET TaskManage/GetTaskDetails', one(detailOf));
  on(
    'TROfficeApi',
    'GET TaskManage/GetCopyPersonList',
    one((call, task) => personsOf(call, task.copied)),
  );
  on(
    'TROfficeApi',
    'GET TaskManage/TaskMessageList',
    one(({ query }, { notes }) => {
      const comments = notes.filter(({ type }) => type === 1);
      const list = pageOf(query.type === '1' ? comments : notes, query);
      return { allCount: notes.length, commentCount: comments.length, list };
    }),
  );
  on('TROfficeApi', 'POST TaskManage/TaskAddMessage', ({ world, user, body }) => {
    const task = findTask(world, user!.id, body?.taskCode);
    if (!task) return refuse(missing);
    if (!body.content) return refuse('评论内容不能为空');
    comment(world, task, user!.id, String(body.content));
    return ok();
  });

  on('TROfficeApi', 'POST TaskManage/Save', (call) => {
    const { world, user, body } = call;
    const content = contentOf(call);
    if (!content.titleContent) return refuse('任务内容不能为空');
    return answer(
      body.code
        ? changeTask(world, user!, body.code, content)
        : addTask(world, user!, content, body.parentcode),
    );
  });
  on('TROfficeApi', 'GET TaskManage/ChangeTaskState', ({ world, user, query }) =>
    answer(setDone(world, user!, query.code, query.state === '1')),
  );
  on('TROfficeApi', 'GET TaskManage/TaskCancel', ({ world, user, query }) =>
    answer(cancelTask(world, user!, query.code)),
  );
  on('TROfficeApi', 'GET TaskManage/RemoveTask', ({ world, user, query }) =>
    answer(hideTask(world, user!, query.code)),
  );
};
export default tasks;
