import { BaseComponent, BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Highlighted } from '@app/components/widgets/Highlighted';
import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { StyleSheet, Text, View } from 'react-native';
import { localKey, ownCode } from '../store/deliveryCheckRoomStore';
import { CHECK, REVIEW, type TaskKind } from '../store/tables';
import { operatorOf, type TaskRow, titleOf } from '../store/tasks';
import { TaskFilterBar } from './TaskFilterBar';
import { taskRowStyles } from './taskRowStyles';

const PAGE_SIZE = 10;

const sources = {
  [CHECK]: { url: DeliveryCheckRoomApi.GetInspectHouseCompleteQuery, ending: '验收任务' },
  [REVIEW]: { url: DeliveryCheckRoomApi.GetCompletedReinspectionTask, ending: '复验整改任务' },
};

interface FinishedRowsProps {
  kind: TaskKind;
  searchText: string;
}

interface FinishedPage {
  items?: TaskRow[] | null;
  totalItems?: number;
}

/** The finished tasks of one kind, all or those that were searched for. */
class FinishedRows extends BasePage<'', FinishedRowsProps> {
  private rows = this.pagedRows<TaskRow, FinishedPage>({
    url: () => sources[this.props.kind].url,
    pageSize: PAGE_SIZE,
    firstPage: 0,
    body: ({ pageIndex, pageSize }) => {
      const { searchText } = this.props;
      const query = searchText && { queryName: encodeURIComponent(searchText) };
      return { loginCode: ownCode(), pageIndex, pageSize, ...(query || {}) };
    },
    rowsOf: (data) => data?.items,
    isLast: ({ totalItems = 0 }, page, { pageIndex, pageSize }) =>
      pageIndex * pageSize + page.length >= totalItems,
    keyOf: (row) => localKey(this.props.kind, row),
  });

  componentDidMount() {
    this.hear('updateListForCR', () => this.rows.reload());
    this.rows.reload();
  }

  private renderTask = ({ item }: { item: TaskRow }) => {
    const { kind, searchText } = this.props;
    return (
      <>
        <View style={taskRowStyles.row}>
          <Highlighted
            text={titleOf(item, sources[kind].ending)}
            word={searchText}
            style={taskRowStyles.title}
          />
          <Text style={taskRowStyles.note}>{`验房人：${operatorOf(item)}`}</Text>
        </View>
        <DividerLine />
      </>
    );
  };

  render() {
    return this.renderFlatList<TaskRow>({ ...this.rows.list, renderItem: this.renderTask });
  }
}

interface FinishedTaskListState {
  searchText: string;
  seen: readonly TaskKind[];
}

/** Both lists stay as they were left while the other one, or a search, is on screen. */
export class FinishedTaskList extends BaseComponent<{ showType: TaskKind }, FinishedTaskListState> {
  state: FinishedTaskListState = { searchText: '', seen: [] };

  static getDerivedStateFromProps({ showType }: { showType: TaskKind }, { seen }: FinishedTaskListState) {
    return seen.includes(showType) ? null : { seen: [...seen, showType] };
  }

  componentDidMount() {
    this.hear('updateListForCR', () => this.setState({ searchText: '' }));
  }

  render() {
    const { showType } = this.props;
    const { searchText, seen } = this.state;
    return (
      <View style={styles.tab}>
        <TaskFilterBar
          isButtonSearch
          searchValue={searchText}
          onSearchValueChange={(text) => this.setState({ searchText: text })}
        />
        {seen.map((kind) => (
          <View key={kind} style={kind === showType && !searchText ? styles.tab : styles.hidden}>
            <FinishedRows kind={kind} searchText="" />
          </View>
        ))}
        {searchText !== '' && (
          <FinishedRows key={`${showType}${searchText}`} kind={showType} searchText={searchText} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  hidden: { display: 'none' },
});
