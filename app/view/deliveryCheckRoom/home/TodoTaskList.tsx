import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { Highlighted } from '@app/components/widgets/Highlighted';
import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { rest } from '@app/services/tools/rest';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { localKey, ownCode } from '../store/deliveryCheckRoomStore';
import { keepTasks } from '../store/keptTasks';
import { CHECK, REVIEW, type TaskKind } from '../store/tables';
import { takeAlong } from '../store/takeAlong';
import { clearArrived, operatorOf, storedTasks, type TaskRow, tasksOnPhone, titleOf } from '../store/tasks';
import { endings } from './openTask';
import { TaskFilterBar } from './TaskFilterBar';
import { taskRowStyles } from './taskRowStyles';

interface TodoTaskListProps {
  showType: TaskKind;
  /** Gets the keys of what is to do. Those of an earlier list are not the server's last word. */
  setTaskCode: (kind: TaskKind, keys: readonly string[], isNew: boolean) => void;
  open: (kind: TaskKind, row: TaskRow) => void;
}

interface TodoTaskListState {
  rows: Partial<Record<TaskKind, readonly TaskRow[]>>;
  /** Keys of the tasks on the phone, and whether each waits to be sent. */
  stored: Partial<Record<TaskKind, ReadonlyMap<string, boolean>>>;
  /** The server has not said so just now. */
  isOld: Partial<Record<TaskKind, boolean>>;
  refreshStates: Partial<Record<TaskKind, number>>;
  searchText: string;
}

const addresses = {
  [CHECK]: DeliveryCheckRoomApi.GetAcceptListData,
  [REVIEW]: DeliveryCheckRoomApi.GetRepeatedAcceptListData,
};
const LOCAL = '进行中';
const PATIENCE = 3000;

/** Nothing at all is nothing to do. */
const rowsOf = (data: TaskRow[] | undefined = []) => (Array.isArray(data) ? data : undefined);

/** What the inspector has to do: the server's list, or without a network what the phone knows of it. */
export class TodoTaskList extends BaseComponent<TodoTaskListProps, TodoTaskListState> {
  state: TodoTaskListState = {
    rows: {},
    stored: {},
    isOld: {},
    refreshStates: {},
    searchText: '',
  };
  /** Re-inspections whose problems were asked for in this visit. */
  private newest = new Set<string>();
  /** Kinds whose answer is still to come: the state would tell a moment too late. */
  private awaited = new Set<TaskKind>();

  componentDidMount() {
    this.hear('updateListForCR', () => {
      // A first inspection that was sent can bring a re-inspection: the other kind is fetched when it is looked at.
      const { showType } = this.props;
      this.setState(({ rows }) => ({ searchText: '', rows: { [showType]: rows[showType] } }));
      this.updateList();
    });
    this.hear('tasksOnPhoneForCR', this.updateList);
    this.updateList();
  }

  componentDidUpdate({ showType }: TodoTaskListProps) {
    if (showType !== this.props.showType) this.fetchMissing();
  }

  fetchMissing() {
    if (!this.state.rows[this.props.showType]?.length) void this.fetchData();
  }

  private updateList = () => {
    this.fetchData();
    void this.selectSql();
  };

  /** Reads again which tasks are on the phone. */
  selectSql = async () => {
    const keys = async (kind: TaskKind) =>
      new Map((await storedTasks(kind)).map((task) => [task.taskCode, !!task.awaitForUpdate]));
    const stored = await Promise.all([keys(CHECK), keys(REVIEW)]).catch(() => undefined);
    if (stored && !this.life.isOver) this.setState({ stored: { [CHECK]: stored[0], [REVIEW]: stored[1] } });
  };

  private async keep(kind: TaskKind, rows: readonly TaskRow[]) {
    void keepTasks(kind, rows);
    await clearArrived(kind, rows).catch(this.log);
    if (kind === REVIEW) takeAlong(rows, this.newest, () => this.life.isOver).catch(this.log);
  }

  /** Where there is no network, the inspector may turn to the kind that was not looked at before. */
  private async keepOther(shown: TaskKind) {
    const kind = shown === CHECK ? REVIEW : CHECK;
    const question = { url: addresses[kind], body: { loginCode: ownCode() } };
    const rows = await ask<TaskRow[]>(question).then(rowsOf, () => undefined);
    if (rows && !this.life.isOver) void this.keep(kind, rows);
  }

  private async fetchData() {
    const { showType: kind } = this.props;
    this.awaited.add(kind);
    const { HeaderRefreshing } = REFRESH_STATE;
    this.setState(({ refreshStates }) => ({ refreshStates: { ...refreshStates, [kind]: HeaderRefreshing } }));
    const { isConnected } = await host.NetInfo.fetch();
    if (this.life.isOver) return;
    if (!isConnected) return this.takeFromPhone(kind);
    void this.keepOther(kind);
    void this.bridge(kind);
    this.fetch<TaskRow[]>({
      url: addresses[kind],
      body: { loginCode: ownCode() },
      take: async (data) => {
        const rows = rowsOf(data);
        if (!rows) return this.takeFromPhone(kind);
        await this.keep(kind, rows);
        if (!this.life.isOver) this.take(kind, rows, true);
      },
      failText: '',
      failed: (text) => {
        if (text) this.toast(text);
        void this.takeFromPhone(kind);
      },
    });
  }

  /** On a weak line an answer can take half a minute: until then what the phone knows will do. */
  private async bridge(kind: TaskKind) {
    await rest(PATIENCE);
    const rows = await tasksOnPhone(kind);
    const isMissing = kind === this.props.showType && !this.state.rows[kind] && !this.life.isOver;
    if (rows.length && isMissing && this.awaited.has(kind)) this.take(kind, rows, false, true);
  }

  private async takeFromPhone(kind: TaskKind) {
    const rows = await tasksOnPhone(kind);
    if (!this.life.isOver) this.take(kind, rows, false);
  }

  private take(kind: TaskKind, rows: readonly TaskRow[], isNew: boolean, isAwaited = false) {
    if (!isAwaited) this.awaited.delete(kind);
    this.props.setTaskCode(
      kind,
      rows.map((row) => localKey(kind, row)),
      isNew,
    );
    // Only the server can say that there is nothing to do.
    const ended = rows.length || isNew ? REFRESH_STATE.Idle : REFRESH_STATE.Failure;
    this.setState((state) => ({
      rows: { ...state.rows, [kind]: rows },
      isOld: { ...state.isOld, [kind]: !isNew },
      refreshStates: isAwaited ? state.refreshStates : { ...state.refreshStates, [kind]: ended },
    }));
  }

  private get shown() {
    const { showType: kind } = this.props;
    const { rows, stored, searchText } = this.state;
    const entries = (rows[kind] ?? []).map((row) => {
      const key = localKey(kind, row);
      const isLocal = !!stored[kind]?.has(key);
      const isBegun = Number(row.taskStatus) !== 0;
      const title = titleOf(row, endings[kind]);
      const status = `（${isLocal || isBegun ? LOCAL : '未开始'}）`;
      return { row, key, isLocal, title, status, operator: isBegun ? operatorOf(row) : undefined };
    });
    return entries.filter(
      ({ key, title, status, operator }) =>
        !stored[kind]?.get(key) && ((title + status).includes(searchText) || operator?.includes(searchText)),
    );
  }

  private renderTask = ({ item }: { item: TodoTaskList['shown'][number] }) => {
    const { searchText } = this.state;
    const { row, title, status, isLocal, operator } = item;
    return (
      <TouchableOpacity
        role="button"
        style={taskRowStyles.row}
        onPress={() => this.props.open(this.props.showType, row)}
      >
        <Highlighted
          text={title}
          ending={status}
          word={searchText}
          style={[taskRowStyles.title, isLocal && taskRowStyles.begun]}
        />
        {operator !== undefined && (
          <Highlighted text={`上次操作人：${operator}`} word={searchText} style={taskRowStyles.note} />
        )}
      </TouchableOpacity>
    );
  };

  render() {
    const { searchText, refreshStates, isOld } = this.state;
    const { showType: kind } = this.props;
    return (
      <View style={styles.tab}>
        <TaskFilterBar
          searchValue={searchText}
          onSearchValueChange={(text) => this.setState({ searchText: text })}
        />
        <PullRefreshList
          data={this.shown}
          keyExtractor={({ key }) => key}
          renderItem={this.renderTask}
          refreshState={refreshStates[kind] ?? REFRESH_STATE.Ready}
          onHeaderRefresh={this.updateList}
          ItemSeparatorComponent={<DividerLine />}
        />
        {/* Above the rows it would move them under a finger when it comes or goes. */}
        {isOld[kind] && this.shown.length > 0 && <Text style={styles.age}>以上为上次加载的任务</Text>}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  age: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 13, color: color.textSecondary },
});
