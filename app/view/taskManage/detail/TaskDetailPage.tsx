import { eventBus } from '@app/services/events';
import type { TaskRecord } from '../tasks';
import { ChildTaskView } from './ChildTaskView';
import { TaskRecordPage } from './TaskRecordPage';
import { TaskStateHeader } from './TaskStateHeader';

/** A task with its child tasks and what was said about it. */
export class TaskDetailPage extends TaskRecordPage {
  protected readonly fromPage = 'mainDetail';

  protected isOver = ({ completionState }: TaskRecord) => completionState === 1;

  private pressMark = (task: TaskRecord) => {
    const turn = () => this.turnThis(task);
    if (!this.mayTurnThis(task)) return;
    if (task.completionState) this.choose('此任务已完成，确定将其标记为未完成么？', { 标记未完成: turn });
    else if (task.childCount !== task.childCompleteCount)
      this.choose('还有执行人未完成任务，仍将任务关闭么？', { 完成并关闭: turn });
    else turn();
  };

  private pressChildMark = (child: TaskRecord) => {
    const turn = () => this.turn(child, () => eventBus.emit('refreshTask'));
    if (child.completionState) this.choose('此子任务已完成，确定将其标记为未完成么？', { 标记未完成: turn });
    else turn();
  };

  private openChild = (code: string) => {
    const { canJumpToList, tabIndex } = this.props;
    this.router.jumpToPage('tMChildTaskDetail', { canJumpToList, tabIndex, data: { code } });
  };

  private addChild = ({ creator, creatorName, executor, executorName, copyPersons }: TaskRecord) =>
    this.edit({ mainTaskCode: this.code, creator, creatorName, executor, executorName, copyPersons });

  protected renderHead = (task: TaskRecord) => (
    <TaskStateHeader task={task} onChangeTaskStatus={() => this.pressMark(task)} />
  );

  protected renderChildren = (task: TaskRecord) => (
    <ChildTaskView
      task={task}
      onClickForChlidTask={this.openChild}
      onClickForAddChlidTask={() => this.addChild(task)}
      onMark={this.pressChildMark}
    />
  );
}
