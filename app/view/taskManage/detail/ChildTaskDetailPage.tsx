import type { TaskRecord } from '../tasks';
import { isClosed } from './rules';
import { TaskRecordPage } from './TaskRecordPage';
import { TaskStateHeader } from './TaskStateHeader';

/** A task that belongs to another one, whose state limits what can be done with it. */
export class ChildTaskDetailPage extends TaskRecordPage {
  protected readonly fromPage = 'childTaskDetail';

  protected isOver = (task: TaskRecord) => task.completionState === 1 || isClosed(task);

  private pressMark = (task: TaskRecord) => {
    const turn = () => this.turnThis(task);
    if (!this.mayTurnThis(task)) return;
    if (task.completionState)
      this.choose('此任务已完成，确定将其标记为未完成么？', { 是否标记为未完成: turn });
    else turn();
  };

  private openMain = ({ parentCode = '' }: TaskRecord) =>
    this.router.jumpToPage('tMDetailPage', {
      canJumpToList: this.props.canJumpToList,
      data: { code: parentCode },
    });

  protected renderHead = (task: TaskRecord) => (
    <TaskStateHeader
      task={task}
      onChangeTaskStatus={() => this.pressMark(task)}
      goToMainTask={() => this.openMain(task)}
    />
  );
}
