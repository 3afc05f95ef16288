import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { actionSheet } from '@app/components/kit/actionSheet';
import { alert } from '@app/components/kit/alert';
import { type ListSection, SectionList } from '@app/components/kit/SectionList';
import { EmptyDataView, LoadMoreFooter } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { failText, stateQuestion, type TaskRecord, type TaskTab, tellOfTasks } from '../tasks';
import { markOf } from './marks';
import { PAGE_SIZE } from './pages';
import { TaskRow } from './TaskRow';

/** Who ticks several tasks finds them in their places for so long after each. */
const REST = 700;

interface TaskListProps {
  tabIndex: TaskTab;
  dataSource: readonly TaskRecord[];
  isAllLoaded: boolean;
  nextPage: number;
  loading: boolean;
  /** The page is part of another one. */
  hideNav?: boolean;
  /** Loads a page; without a number the first one. */
  onRefresh: (page?: number, size?: number) => void;
}

interface State {
  /** The tasks whose marks were pressed, until the rows show it. */
  turned: readonly string[];
  /** The next page was asked for, not the first. */
  isGoingOn: boolean;
}

interface Section extends ListSection<TaskRecord> {
  title?: string;
}

/** The tasks of a list or a search. Their marks finish them and open them again. */
export class TaskList extends BaseComponent<TaskListProps, State> {
  state: State = { turned: [], isGoingOn: false };
  private height = 0;
  private reload?: ReturnType<typeof setTimeout>;

  componentDidUpdate(before: TaskListProps) {
    const { dataSource, loading } = this.props;
    if (before.dataSource !== dataSource && this.state.turned.length)
      this.setState(({ turned }) => ({ turned: turned.filter(this.life.isBusyWith) }));
    if (before.loading && !loading && this.state.isGoingOn) this.setState({ isGoingOn: false });
  }

  componentWillUnmount() {
    clearTimeout(this.reload);
  }

  /** As many as are there, so that nobody has to page down again. */
  private reloadSoon = () => {
    clearTimeout(this.reload);
    this.reload = setTimeout(() => {
      this.reload = undefined;
      this.props.onRefresh(1, this.props.dataSource.length);
    }, REST);
  };

  /** Only the empty view is as high as the list. */
  private keepHeight = (height: number) => {
    this.height = height;
    const { dataSource, loading } = this.props;
    // Not before the frame is over: the list measures what it draws.
    if (!dataSource.length && !loading) requestAnimationFrame(() => this.life.isOver || this.forceUpdate());
  };

  private open = (task: TaskRecord) => {
    const { tabIndex, hideNav } = this.props;
    this.router.jumpToPage(task.parentCode ? 'tMChildTaskDetail' : 'tMDetailPage', {
      canJumpToList: true,
      data: task,
      tabIndex,
      hideNav,
    });
  };

  private goOn = () => {
    this.setState({ isGoingOn: true });
    this.props.onRefresh(this.props.nextPage, PAGE_SIZE);
  };

  private turn({ code }: TaskRecord, state: 0 | 1) {
    if (this.state.turned.includes(code)) return;
    const isSearch = this.props.tabIndex === '';
    if (this.reload) this.reloadSoon();
    this.setState(({ turned }) => ({ turned: [...turned, code] }));
    void this.submit({
      ...stateQuestion(code, state),
      work: code,
      loading: false,
      failText,
      accepted: () => {
        tellOfTasks();
        // The lists below a search follow, and so does the search.
        if (isSearch) eventBus.emit('refreshTask');
      },
      done: () => isSearch || this.reloadSoon(),
      failed: (text) => {
        this.setState(({ turned }) => ({ turned: turned.filter((each) => each !== code) }));
        this.toast(text);
      },
    });
  }

  private ask = (title: string, answer: string, then: () => void) =>
    actionSheet({ title, options: [answer, '取消'], cancelButtonIndex: 1 }, (index) => index === 0 && then());

  private pressMark = (task: TaskRecord) => {
    const { childTaskCount = 0, completeChildTaskCount = 0 } = task;
    const finish = () => this.turn(task, 1);
    const reopen = () => this.turn(task, 0);
    switch (markOf(this.props.tabIndex, task).tap) {
      case 'finish':
        if (childTaskCount === completeChildTaskCount) finish();
        else this.ask('还有执行人未完成任务，仍要将任务关闭吗？', '完成并关闭', finish);
        break;
      case 'reopen':
        reopen();
        break;
      case 'askToReopen':
        this.ask('此任务已完成，确定将其标记为未完成？', '标记未完成', reopen);
        break;
      case 'explain':
        alert('提示', '父任务已完成子任务不能取消完成', [{ text: '关闭' }]);
    }
  };

  private sections(): Section[] {
    const { dataSource, tabIndex } = this.props;
    if (!dataSource.length) return [];
    if (tabIndex !== 2 && tabIndex !== 3) return [{ data: dataSource }];
    const done = dataSource.filter(({ completionState }) => completionState);
    const open = dataSource.filter(({ completionState }) => !completionState);
    return [{ data: open }, ...(done.length ? [{ title: '已完成', data: done }] : [])];
  }

  private renderTask = ({ item }: { item: TaskRecord }) => (
    <TaskRow
      task={item}
      tab={this.props.tabIndex}
      isTurning={this.state.turned.includes(item.code)}
      onPress={() => this.open(item)}
      onMark={() => this.pressMark(item)}
    />
  );

  private renderHeading = ({ section: { title } }: { section: Section }) =>
    title ? (
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
    ) : (
      <View style={styles.gap} />
    );

  render() {
    const { dataSource, isAllLoaded, loading, hideNav, onRefresh } = this.props;
    const { turned, isGoingOn } = this.state;
    const isMoving = turned.some(this.life.isBusyWith) || (loading && (isGoingOn || turned.length > 0));
    return (
      <SectionList<TaskRecord, Section>
        sections={this.sections()}
        renderItem={this.renderTask}
        renderSectionHeader={this.renderHeading}
        ItemSeparatorComponent={<DividerLine />}
        usualRowHeight={72}
        keyboardShouldPersistTaps="handled"
        refreshing={loading && !isGoingOn}
        onRefresh={() => onRefresh()}
        onHeight={this.keepHeight}
        ListEmptyComponent={loading ? null : <EmptyDataView style={{ height: this.height }} />}
        ListFooterComponent={
          dataSource.length ? (
            <>
              {!isAllLoaded && <LoadMoreFooter isLoading={isMoving} onPress={this.goOn} />}
              {hideNav && <View style={styles.underButton} />}
            </>
          ) : null
        }
      />
    );
  }
}

const styles = StyleSheet.create({
  gap: { height: 10 },
  // The round button over a list without a bar hides no row for good.
  underButton: { height: 136 },
  heading: {
    paddingHorizontal: 16,
    paddingTop: 14,
    paddingBottom: 6,
    fontSize: 13,
    lineHeight: 18,
    color: color.textSecondary,
  },
});
