import { globals } from '@app/services/globals';
import { isCreator, isExecutor, type TaskRecord } from '../tasks';

/** Who may finish a task, open it again and split it. */
export const worksOn = (task: Pick<TaskRecord, 'creator' | 'executor'>) =>
  isCreator(task) || isExecutor(task);

/** A child task stays as it is once its main task is done. */
export const isClosed = ({ parentCompletionState }: Pick<TaskRecord, 'parentCompletionState'>) =>
  parentCompletionState === 1;

/** The mark before a child task of `main`, by the name of its picture. */
export function markOfChild({ copyPersons, completionState }: TaskRecord, child: TaskRecord) {
  if (copyPersons?.some(({ code }) => code === globals.userInfo?.id)) return 'copyTo';
  if (child.completionState) return 'doneStatu';
  return completionState ? 'loseEfficacy' : 'unDoneStatu';
}

export const mayTurnChild = (main: TaskRecord, child: TaskRecord) =>
  !main.completionState && (worksOn(main) || isExecutor(child));
