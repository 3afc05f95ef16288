import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { withoutUnfinished } from '@app/components/inspection/withoutUnfinished';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import { StyleSheet, View } from 'react-native';
import { deliveryCheckRoomStore as store } from '../store/deliveryCheckRoomStore';
import { isUnderWay, submitTask } from '../store/submission';
import type { TaskKind } from '../store/tables';
import { asListed, type StoredTask, storedTasks, type TaskRow } from '../store/tasks';
import { isUnfinished } from './openTask';
import { PendingTaskRow } from './PendingTaskRow';
import { TaskFilterBar } from './TaskFilterBar';

/** Keys of what is to do, as far as they are known. */
export interface KnownKeys {
  keys: ReadonlySet<string>;
  /** The server has just said so. */
  isNew: boolean;
}

interface PendingUploadListProps {
  showType: TaskKind;
  known: Partial<Record<TaskKind, KnownKeys>>;
  /** Runs the sending under the loading view, whose text it may change. */
  busily: (task: (tell: (text: string) => void) => Promise<void>) => void;
  open: (kind: TaskKind, row: TaskRow) => void;
}

interface Selected {
  taskCode: string;
  type: TaskKind;
  taskName: string;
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

/** Tasks whose sending was put off or failed, and what is kept of those that the server no longer asks for. */
export class PendingUploadList extends BaseComponent<PendingUploadListProps, PendingUploadListState> {
  state: PendingUploadListState = {
    rows: {},
    selectedData: [],
    refreshState: REFRESH_STATE.Ready,
    searchText: '',
  };

  componentDidMount() {
    this.hear('updateListForCR', this.load);
    this.hear('tasksOnPhoneForCR', this.load);
    void this.load();
  }

  componentDidUpdate({ showType, known }: PendingUploadListProps) {
    if (showType !== this.props.showType || known !== this.props.known) void this.load();
  }

  private load = async () => {
    const { showType: kind } = this.props;
    this.setState({ refreshState: REFRESH_STATE.HeaderRefreshing });
    const stored = await storedTasks(kind).catch(() => []);
    if (this.life.isOver) return;
    const isKnown = ({ taskCode }: StoredTask) => !!this.props.known[kind]?.keys.has(taskCode);
    const shown = stored.filter((task) => (isKnown(task) ? task.awaitForUpdate : this.isDropped(kind, task)));
    this.setState(({ rows, selectedData }) => ({
      rows: { ...rows, [kind]: shown },
      // One that was opened and saved again is being worked on.
      selectedData: selectedData.filter(
        ({ type, taskCode }) => type !== kind || shown.some((task) => task.taskCode === taskCode),
      ),
      refreshState: REFRESH_STATE.Idle,
    }));
  };

  /** The server's list can be wrong, so that only the inspector removes what was found in a flat. */
  private isDropped(kind: TaskKind, { taskCode }: StoredTask) {
    const known = this.props.known[kind];
    return !!known?.isNew && !known.keys.has(taskCode) && !isUnderWay(kind, taskCode);
  }

  private remove = async (kind: TaskKind, { taskCode, taskName: title }: StoredTask) => {
    if (await this.confirmed('删除后，本机保存的验房数据将无法恢复', { title, confirm: '删除' }))
      void store
        .deleteTableWhereTaskCode(taskCode, kind)
        .then(this.load)
        .catch(() => this.toast('删除失败'));
  };

  private tick = (task: Selected, isTicked: boolean) =>
    this.setState(({ selectedData }) => {
      const others = selectedData.filter((each) => !isSame(task)(each));
      return { selectedData: isTicked ? [...others, task] : others };
    });

  private upload = () => {
    this.props.busily(async (tell) => {
      const selectedData = await withoutUnfinished(
        this.state.selectedData,
        ({ type, taskCode }) => isUnfinished(type, taskCode),
        ({ taskName }) => taskName,
      );
      if (!selectedData.length) return;
      const sendings = selectedData.map(({ type: kind, taskCode: key }) =>
        submitTask({ kind, key, progress: tell, isInTurn: true }),
      );
      const results = await Promise.allSettled(sendings);
      const sent = selectedData.filter((_, at) => results[at].status === 'fulfilled');
      // Without its data there is nothing to count.
      const failed = results.filter(
        (each) => each.status === 'rejected' && each.reason instanceof Refusal,
      ).length;
      const ending = failed ? `,失败 ${failed} 个` : '';
      if (sent.length) this.toast(`共提交 ${sent.length + failed} 个任务,成功 ${sent.length} 个,${ending}`);
      else this.toast(failed ? '上传失败，请稍后再试' : '获取数据出现问题，请重试');
      this.setState((state) => ({
        selectedData: state.selectedData.filter((task) => !sent.some(isSame(task))),
      }));
      // Also of what was refused: the server may no longer ask for it.
      eventBus.emit('updateListForCR');
    });
  };

  private renderTask = ({ item }: { item: StoredTask }) => {
    const { showType } = this.props;
    const { taskCode, taskName } = item;
    const task = { taskCode, type: showType, taskName };
    return (
      <PendingTaskRow
        task={item}
        searchText={this.state.searchText}
        isTicked={this.state.selectedData.some(isSame(task))}
        onTick={(isTicked) => this.tick(task, isTicked)}
        onChange={() => this.props.open(showType, asListed(item))}
        onRemove={this.isDropped(showType, item) ? () => this.remove(showType, item) : undefined}
      />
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
        {selectedData.length > 0 && <MainButton isBar title="上传" onPress={this.upload} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
