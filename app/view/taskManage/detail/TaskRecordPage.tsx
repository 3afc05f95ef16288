import { BasePage } from '@app/components/base';
import { CommentDelivery } from '@app/components/comments/CommentDelivery';
import { pictureFile } from '@app/components/images';
import { actionSheet } from '@app/components/kit/actionSheet';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import {
  type EditedTask,
  isCreator,
  stateQuestion,
  type TaskMessage,
  type TaskMessages,
  type TaskRecord,
  type TaskTab,
} from '../tasks';
import { TaskCommentInput } from './comments/TaskCommentInput';
import { TaskCommentList } from './comments/TaskCommentList';
import { isClosed, worksOn } from './rules';
import { TaskDetailItem } from './TaskDetailItem';
import { dateFormat } from './taskDateFormat';

interface TaskDetailParams {
  data: Pick<TaskRecord, 'code'>;
  /** The list of tasks lies below: a task that is gone leads back there. */
  canJumpToList?: boolean;
  /** That list is part of another page. */
  hideNav?: boolean;
  /** The tab of the list that the task was opened from. */
  tabIndex?: TaskTab;
  /** "scheduleManage" when the calendar opened it. */
  fromScenes?: string;
}

const LIST = 'taskManage';
const said = (message: TaskMessage) => ({ ...message, id: message.code });

/** What the pages of a task and of a child task have in common. */
export abstract class TaskRecordPage extends BasePage<'taskManage', TaskDetailParams> {
  private task = this.loaded<TaskRecord>({
    url: () => this.apis.getDetail,
    body: () => ({ code: this.code }),
    // Somebody may have ended it: what is known does not stay.
    failed: () => this.forget(),
  });
  private comments = createRef<TaskCommentList>();
  private delivery = new CommentDelivery({
    shown: () => this.comments.current?.rows.map(said),
    newest: async () => {
      const body = { pageIndex: 1, pageSize: 10, code: this.code, type: 1 };
      return (await ask<TaskMessages>({ url: this.apis.getMessageList, body }))?.list.map(said);
    },
  });

  /** How others know the notices of this page. */
  protected abstract readonly fromPage: 'mainDetail' | 'childTaskDetail';
  protected abstract renderHead(task: TaskRecord): ReactNode;
  protected renderChildren(_task: TaskRecord): ReactNode {
    return null;
  }
  /** Nothing can be changed any more. */
  protected abstract isOver(task: TaskRecord): boolean;

  componentDidMount() {
    this.task.load();
    this.hear('refreshTask', (change) => {
      if (change?.fromPage !== this.fromPage) this.reload();
    });
  }

  componentWillUnmount() {
    eventBus.emit('onRefreshTaskList');
  }

  protected get code() {
    return this.props.data.code;
  }

  private forget(): undefined {
    this.task.data = undefined;
  }

  private reload = () => {
    this.task.load();
    this.comments.current?.refreshListData();
  };

  /** A sheet of choices; each has its text and what it does. */
  protected choose(title: string | undefined, choices: Record<string, () => void>) {
    const options = ['取消', ...Object.keys(choices)];
    actionSheet({ title, options, cancelButtonIndex: 0 }, (index) => choices[options[index]]?.());
  }

  /** Whether the user can change the state of this task; says why not. */
  protected mayTurnThis(task: TaskRecord) {
    const problem = worksOn(task)
      ? isClosed(task) && '主任务已完成不能变更子任务状态！'
      : '您不能对本任务进行操作';
    if (problem) this.toast(problem);
    return !problem;
  }

  /** Marks a task done, or not done: this one or one of its children. */
  protected turn({ code, completionState }: TaskRecord, accepted: () => void) {
    void this.submit({
      ...stateQuestion(code, completionState ? 0 : 1),
      accepted: () => {
        accepted();
        tellCalendars();
      },
      failed: () => this.toast('改变状态时出现问题请重试'),
    });
  }

  protected turnThis = (task: TaskRecord) =>
    this.turn(task, () => {
      this.task.fill({ ...task, completionState: task.completionState ? 0 : 1 });
      // The page asks again then: others may have changed the task.
      eventBus.emit('refreshTask', { tabIndex: this.props.tabIndex });
    });

  private openMenu = () => {
    const task = this.task.data;
    if (!task) return;
    const remove = () => this.end(this.apis.removeTask, '移除任务出现问题，请稍后再试');
    if (this.isOver(task) || !isCreator(task)) this.choose(undefined, { 移除: remove });
    else {
      this.choose(undefined, {
        修改任务: () => this.edit({ ...structuredClone(task), taskCode: this.code }, this.props.tabIndex),
        取消任务: this.askToCancel,
        移除: remove,
      });
    }
  };

  protected edit(data: EditedTask, tabIndex?: TaskTab) {
    const { fromScenes = '' } = this.props;
    this.router.jumpToPage('tMEditPage', {
      fromScenes,
      tabIndex,
      data: { ...data, onRefresh: this.reload },
    });
  }

  private askToCancel = async () => {
    if (await this.confirmed('取消任务后该任务将无法恢复'))
      this.end(this.apis.taskCancel, '取消任务出现问题，请稍后再试');
  };

  /** The task goes, for everybody or for the user alone, and its page with it. */
  private end(url: string, problem: string) {
    const tell = () => {
      eventBus.emit('refreshTask', { tabIndex: this.props.tabIndex, fromPage: this.fromPage });
      tellCalendars();
    };
    void this.submit({
      url,
      by: 'get',
      body: { code: this.code },
      accepted: tell,
      done: this.leave,
      perhapsDone: tell,
      failed: () => this.toast(problem),
    });
  }

  private leave = () => {
    const { canJumpToList, hideNav } = this.props;
    const isBelow = globals.myActions.state.routes.some(({ routeName }) => routeName === LIST);
    if (canJumpToList && !hideNav && isBelow) this.router.jumpPopTo(LIST);
    else this.router.jumpPop();
  };

  private onSubmitComment = (content: string, clear: () => void) => {
    const question = {
      url: this.apis.taskAddMessage,
      by: 'post',
      body: { taskCode: this.code, content },
    } as const;
    const send = async () => {
      await this.delivery.send(question, content, isCreator);
      clear();
      if (this.life.isOver) return;
      host.Keyboard.dismiss();
      this.toast('添加评论成功');
      this.comments.current?.refreshListData();
    };
    void this.busily(send, { failed: () => this.toast('评论失败，请重试！') });
  };

  private renderTime(label: string, time = '') {
    const [day, hour] = dateFormat(time).split(' ');
    return (
      <View style={styles.time}>
        <Text style={[styles.small, styles.quiet]}>{label}</Text>
        <Text style={[styles.small, styles.plain]}>{day}</Text>
        <Text style={styles.hour}>{hour}</Text>
      </View>
    );
  }

  private renderFacts({ executor, executorName, startTime, deadline, copyPersons }: TaskRecord) {
    const openExecutor = () =>
      this.router.jumpToPage('addressBookDetail', { title: executorName, canshu: executor });
    return (
      <View style={styles.ground}>
        <TaskDetailItem
          itemTitle="执行人"
          content={executorName}
          onclick={executor ? openExecutor : undefined}
        />
        {startTime ? (
          <View style={styles.times}>
            {this.renderTime('起始', startTime)}
            <Image source={this.Images.divideArrow_icon.source} style={styles.divider} />
            {this.renderTime('截止', deadline)}
          </View>
        ) : (
          <TaskDetailItem itemTitle="截止时间" content={dateFormat(deadline)} />
        )}
        <TaskDetailItem
          itemTitle="抄送人"
          content={copyPersons?.map(({ name }) => name).join('、')}
          onclick={() => this.router.jumpToPage('tMCopyList', { taskCode: this.code })}
        />
      </View>
    );
  }

  private renderTask = (task: TaskRecord) => (
    <ScrollView style={{ flex: 1 }} contentContainerStyle={{ gap: 10 }} keyboardShouldPersistTaps="handled">
      {this.renderHead(task)}
      {this.renderFacts(task)}
      {this.renderChildren(task)}
      <TaskCommentList ref={this.comments} taskCode={this.code} />
    </ScrollView>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '任务详情',
          rightButton: this.renderRightButton({
            images: [{ source: pictureFile('taskManage/more.png'), label: '更多', onPress: this.openMenu }],
          }),
        })}
        {this.task.render(this.renderTask)}
        {/* Stays when the task can't be loaded again: a comment may have been begun. */}
        <TaskCommentInput
          taskCode={this.code}
          delivery={this.delivery}
          isSending={() => this.life.isBusy}
          onSubmit={this.onSubmitComment}
          style={!this.task.data && { display: 'none' }}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  times: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  time: { flex: 1, minHeight: 88, alignItems: 'center', justifyContent: 'center' },
  small: { fontSize: 13, lineHeight: 18 },
  hour: { fontSize: 20, lineHeight: 28, color: color.textPrimary },
  divider: { width: 16, height: 40, resizeMode: 'contain' },
  quiet: { color: color.textSecondary },
  plain: { color: color.textPrimary },
  ground: { backgroundColor: color.container },
});
