import type { TaskRecord } from '../tasks';
import { isClosed, worksOn } from './rules';
import { TaskRecordPage } from './TaskRecordPage';
import { TaskStateHeader } from './TaskStateHeader';

/** A task that belongs to another one, whose state limits what can be done with it. */
export class ChildTaskDetailPage extends TaskRecordPage {
  protected readonly fromPage = 'childTaskDetail';

  protected isOver = (task: TaskRecord) => task.completionState === 1 || isClosed(task);

  private pressMark = (task: TaskRecord) => {
    const turn = () => this.turnThis(task);
    if (!worksOn(task)) this.toast('您不能对本任务进行操作');
    else if (isClosed(task)) this.toast('主任务已完成不能变更子任务状态！');
    else if (task.completionState)
      this.choose('此任务已完成，确定将其标记为未完成么？', { 是否标记为未完成: turn });
    else turn();
  };

  private openMain = ({ parentCode }: TaskRecord) =>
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
