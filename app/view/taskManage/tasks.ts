import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { globals } from '@app/services/globals';
import type { PersonEntry } from '@app/services/personSelection';

/** The lists of the server, by the number that they go by there. */
export const taskLists = ['未完成的', '已完成的', '我发出的', '我执行的', '抄送我的'] as const;
export type TaskListType = 0 | 1 | 2 | 3 | 4;

/** The list in which the user came upon a task; empty when it was found by a search. */
export type TaskTab = TaskListType | '';

/** 0 none, 1 low, 2 middle, 3 high. */
export type TaskPriority = 0 | 1 | 2 | 3;

export interface TaskRecord {
  code: string;
  titleContent: string;
  priority: TaskPriority;
  /** 1 when it is done. */
  completionState: 0 | 1;
  isMainTask?: boolean;
  /** Set in child tasks alone, like the fields of the parent. */
  parentCode?: string;
  parentTitle?: string;
  parentCompletionState?: 0 | 1;
  /** User ids, with their names. */
  creator: string;
  creatorName: string;
  executor?: string;
  executorName?: string;
  createTime?: string;
  /** Local time; empty when there is none. */
  startTime?: string;
  deadline?: string;
  /** Child tasks as the lists count them. */
  childTaskCount?: number;
  completeChildTaskCount?: number;
  /** The same counts, as the details name them. */
  childCount?: number;
  childCompleteCount?: number;
  childList?: TaskRecord[];
  copyPersons?: PersonEntry[];
}

/** New tasks and changed ones alike. */
export interface TaskSaveRequest {
  /** Empty for a new one. */
  code: string;
  /** Of a new child task. */
  parentcode?: string;
  TitleContent: string;
  Deadline: string;
  startTime?: string;
  Priority: TaskPriority;
  Executor: string;
  ExecutorName: string;
  copyPersons: PersonEntry[];
}

export interface TaskMessage {
  code: string;
  /** 1 a colleague's comment, 0 or nothing what the server noted. */
  type?: 0 | 1;
  content: string;
  createTime: string;
  creator?: string;
  creatorName?: string;
}

export interface TaskMessages {
  allCount: number;
  commentCount: number;
  /** One page. */
  list: TaskMessage[];
}

/** What the editor is opened with: nothing, the task to change, or the task that gets a child. */
export type EditedTask = Partial<Omit<TaskRecord, 'code'>> & {
  taskCode?: string;
  mainTaskCode?: string;
  /** Called when it was saved. */
  onRefresh?: () => void;
};

/** How the server is told that there is no date. */
export const noDate = '0001/1/1 0:00:00';

const isUser = (id: string | undefined) => !!id && id === globals.userInfo?.id;

/** Of a task, or of what was said about it. */
export const isCreator = ({ creator }: { creator?: string }) => isUser(creator);
export const isExecutor = ({ executor }: Pick<TaskRecord, 'executor'>) => isUser(executor);

/** Question that marks a task done, or not done. */
export const stateQuestion = (code: string, state: 0 | 1) => ({
  url: TaskManageApi.changeTaskState,
  by: 'get' as const,
  body: { code, state },
});

/** For the card of the work tab and the calendars. The pages of tasks themselves hear `refreshTask`. */
export function tellOfTasks() {
  eventBus.emit('onRefreshTaskList');
  tellCalendars();
}

/** What the user reads when the server does not say why. */
export const failText = '请求失败，请稍后重试';
