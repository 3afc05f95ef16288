import type { BaseComponent } from '@app/components/base';
import { services } from '@app/services/registry';
import { leftIn } from '@app/services/storage/draft';
import { interruptedFinding } from '../check/findings';
import { entriesDraft } from '../start/taskRow';
import { localKey } from '../store/deliveryCheckRoomStore';
import { interruptedItem } from '../store/reviewDataStore';
import { isUnderWay } from '../store/submission';
import { CHECK, REVIEW, type TaskKind } from '../store/tables';
import { type TaskRow, titleOf } from '../store/tasks';

export interface TabTurns {
  goToPageUpload: () => void;
  goToPageFinsh: () => void;
}

const scenes = { [CHECK]: 'startCheck', [REVIEW]: 'startReview' };
const interrupted = { [CHECK]: interruptedFinding, [REVIEW]: interruptedItem };
export const endings = { [CHECK]: '验收任务', [REVIEW]: '复验任务' };

/** Something was entered there and not saved, as when the app came to its end: the form brings it back. */
export const isUnfinished = async (kind: TaskKind, key: string) =>
  !!(await leftIn(entriesDraft(scenes[kind], key))) || !!(await interrupted[kind](key));

/** Opens the form of a task, which turns the tabs of the home when the task was sent or put off. */
export function openTask(kind: TaskKind, row: TaskRow, page: TabTurns & Pick<BaseComponent, 'router'>) {
  const key = localKey(kind, row);
  if (isUnderWay(kind, key)) return services.utils.showMessage('该任务正在提交，请稍候');
  const { router, goToPageUpload, goToPageFinsh } = page;
  router.jumpToPage(scenes[kind], {
    taskCode: row.taskCode,
    house: { ...row, taskCode: key },
    title: titleOf(row, endings[kind]),
    goToPageUpload,
    goToPageFinsh,
  });
}
