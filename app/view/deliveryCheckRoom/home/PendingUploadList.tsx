import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Checkbox } from '@app/components/kit/Checkbox';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { deliveryCheckRoomStore as store } from '../store/deliveryCheckRoomStore';
import { submitTask } from '../store/submission';
import type { TaskKind } from '../store/tables';
import { asListed, type StoredTask, storedTasks } from '../store/tasks';
import { Highlighted } from './Highlighted';
import { openTask, type TabTurns } from './openTask';
import { TaskFilterBar } from './TaskFilterBar';

/** Keys of what is to do, as far as they are known. */
export interface KnownKeys {
  keys: ReadonlySet<string>;
  /** The server has just said so. */
  isNew: boolean;
}

interface PendingUploadListProps extends TabTurns {
  showType: TaskKind;
  known: Partial<Record<TaskKind, KnownKeys>>;
  /** Runs the sending under the loading view, whose text it may change. */
  busily: (task: (tell: (text: string) => void) => Promise<void>) => void;
}

interface Selected {
  taskCode: string;
  type: TaskKind;
}

interface PendingUploadListState {
  rows: Partial<Record<TaskKind, readonly StoredTask[]>>;
  /** In the order of ticking. */
  selectedData: readonly Selected[];
  refreshState: number;
  searchText: string;
}

const isSame = (one: Selected) => (other: Selected) =>
  one.taskCode === other.taskCode && one.type === other.type;

/** Tasks whose sending was put off or failed. */
export class PendingUploadList extends BaseComponent<PendingUploadListProps, PendingUploadListState> {
  state: PendingUploadListState = {
    rows: {},
    selectedData: [],
    refreshState: REFRESH_STATE.Ready,
    searchText: '',
  };

  componentDidMount() {
    this.hear('updateListForCR', this.load);
    void this.load();
  }

  componentDidUpdate({ showType, known }: PendingUploadListProps) {
    if (showType !== this.props.showType || known !== this.props.known) void this.load();
  }

  private load = async () => {
    const { showType: kind } = this.props;
    this.setState({ refreshState: REFRESH_STATE.HeaderRefreshing });
    const waiting = (await storedTasks(kind).catch(() => [])).filter((task) => task.awaitForUpdate);
    const known = this.props.known[kind];
    const isToDo = ({ taskCode }: StoredTask) => !!known?.keys.has(taskCode);
    // The server has what it no longer asks for.
    const done = known?.isNew ? waiting.filter((task) => !isToDo(task)) : [];
    for (const { taskCode } of done) void store.deleteTableWhereTaskCode(taskCode, kind).catch(() => {});
    if (this.life.isOver) return;
    const shown = waiting.filter(isToDo);
    this.setState(({ rows, selectedData }) => ({
      rows: { ...rows, [kind]: shown },
      // One that was opened and saved again is being worked on.
      selectedData: selectedData.filter(
        ({ type, taskCode }) => type !== kind || shown.some((task) => task.taskCode === taskCode),
      ),
      refreshState: REFRESH_STATE.Idle,
    }));
  };

  private tick = (task: Selected, isTicked: boolean) =>
    this.setState(({ selectedData }) => {
      const others = selectedData.filter((each) => !isSame(task)(each));
      return { selectedData: isTicked ? [...others, task] : others };
    });

  private upload = () => {
    const { selectedData } = this.state;
    this.props.busily(async (tell) => {
      const sent: Selected[] = [];
      let failed = 0;
      for (const task of selectedData) {
        const { type: kind, taskCode: key } = task;
        try {
          await submitTask({ kind, key, progress: tell });
          sent.push(task);
        } catch (problem) {
          // Without its data there is nothing to count.
          if (problem instanceof Refusal) failed += 1;
        }
      }
      if (!sent.length) return this.toast(failed ? '上传失败，请稍后再试' : '获取数据出现问题，请重试');
      const ending = failed ? `,失败 ${failed} 个` : '';
      this.toast(`共提交 ${sent.length + failed} 个任务,成功 ${sent.length} 个,${ending}`);
      this.setState((state) => ({
        selectedData: state.selectedData.filter((task) => !sent.some(isSame(task))),
      }));
      eventBus.emit('updateListForCR');
    });
  };

  private renderTask = ({ item }: { item: StoredTask }) => {
    const { showType } = this.props;
    const { container, textPrimary, primary } = appStyles.color;
    const task = { taskCode: item.taskCode, type: showType };
    return (
      <View style={[styles.row, { backgroundColor: container }]}>
        <Checkbox
          square
          size={16}
          checked={this.state.selectedData.some(isSame(task))}
          onChange={(isTicked) => this.tick(task, isTicked)}
          style={styles.choice}
        >
          <Highlighted
            text={item.taskName}
            word={this.state.searchText}
            style={[styles.name, { color: textPrimary }]}
          />
        </Checkbox>
        <TouchableOpacity
          role="button"
          aria-label={`修改${item.taskName}`}
          style={styles.change}
          onPress={() => openTask(showType, asListed(item), this.props)}
        >
          <Text style={{ fontSize: 14, color: primary }}>修改</Text>
        </TouchableOpacity>
      </View>
    );
  };

  render() {
    const { rows, searchText, refreshState, selectedData } = this.state;
    const { showType: kind } = this.props;
    return (
      <View style={styles.tab}>
        <TaskFilterBar
          searchValue={searchText}
          onSearchValueChange={(text) => this.setState({ searchText: text })}
        />
        <PullRefreshList
          data={(rows[kind] ?? []).filter(({ taskName }) => taskName.includes(searchText))}
          keyExtractor={({ taskCode }) => taskCode}
          renderItem={this.renderTask}
          refreshState={refreshState}
          onHeaderRefresh={this.load}
          ItemSeparatorComponent={<DividerLine />}
        />
        {selectedData.length > 0 && (
          <TouchableOpacity
            role="button"
            style={[styles.button, { backgroundColor: appStyles.color.primary }]}
            onPress={this.upload}
          >
            <Text style={styles.label}>上传</Text>
          </TouchableOpacity>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  row: { flexDirection: 'row' },
  choice: { flex: 1, minHeight: 48, paddingLeft: 16, paddingVertical: 12 },
  change: { minWidth: 60, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, marginLeft: 10, fontSize: 15, lineHeight: 22 },
  button: { height: 50, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 17, color: '#ffffff' },
});
