import type { TaskRecord, TaskTab } from '../tasks';

interface Mark {
  picture:
    | 'task_unDoneStatu'
    | 'task_loseEfficacy'
    | 'task_compelet'
    | 'task_compelet_over'
    | 'task_rectangle';
  /** What a tap on it does; nothing when absent. */
  tap?: 'finish' | 'reopen' | 'askToReopen' | 'explain';
}

/** The mark before a task, by the list that it stands in. A child task is closed with its parent. */
export function markOf(
  tab: TaskTab,
  { completionState, parentCompletionState }: Pick<TaskRecord, 'completionState' | 'parentCompletionState'>,
): Mark {
  const isClosed = parentCompletionState === 1;
  if (tab === 4) return { picture: 'task_rectangle' };
  if (tab === 1)
    return isClosed
      ? { picture: 'task_compelet_over', tap: 'explain' }
      : { picture: 'task_compelet', tap: 'reopen' };
  if ((tab === 2 || tab === 3) && completionState)
    return { picture: 'task_compelet', tap: isClosed ? undefined : 'askToReopen' };
  return isClosed ? { picture: 'task_loseEfficacy' } : { picture: 'task_unDoneStatu', tap: 'finish' };
}
