/*
 * Finds a cost centre by keyword, hands the chosen one to `callback` and leaves. It opens with the
 * names chosen before; pressing one of them searches for that name instead of choosing it. A
 * search from the bar switches to the result list and starts its header refresh, whose handler is
 * `_SearchKeyword`. Picking a result also updates the stored history.
 */
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import { SearchBar } from '@app/components/searchBar';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CostCenterEntry } from '../records';
import { type CostCenterHistoryEntry, readHistory, storeHistory, withChoice } from './costCenterHistory';

interface Params {
  /** Business organisation that the application is made for. */
  organizationID: string;
  callback: (costCenter: CostCenterEntry) => void;
}

interface State {
  keyWord: string;
  /** Shows what was found in place of what was chosen before. */
  isSearch: boolean;
  /**
   * Undefined until the storage has answered, which differs from an empty history.
   */
  history?: CostCenterHistoryEntry[];
  found: CostCenterEntry[];
}

/** The cost centre that a trip is charged to. */
export class CostCenterSearchPage extends BasePage<'travelApplication', Params, State> {
  state: State = { keyWord: '', isSearch: false, found: [] };

  componentDidMount() {
    // The page may be closed before the storage answers; then no state is set.
    readHistory().then((history) => this.life.isOver || this.setState({ history }));
  }

  private _SearchKeyword = () => {
    const { keyWord } = this.state;
    this.fetch<CostCenterEntry[]>({
      url: this.apis.urlForCostCenter,
      body: { name: encodeURIComponent(keyWord), organizationID: this.props.organizationID },
      // Coming from the history, `isSearch` is still false and turns true with the first answer
      // that holds a list. An answer without one leaves the history in view. The refresh is ended
      // in the callback of `setState`, when the result list can be there.
      take: (found) =>
        this.setState(
          ({ isSearch }) => ({ found: found ?? [], isSearch: isSearch || !!found }),
          () => this.listView?.endRefreshing(this.RefreshState.NoMoreData),
        ),
      kind: 'costCenters',
      failText: '请求失败，请稍后再试',
      // Switches to the results as well, so that the list can show the error state. For a blank
      // keyword the toast asks for one instead of giving the error text; `keyWord` is the one the
      // request was made with.
      failed: (text) => {
        this.setState({ isSearch: true }, () => this.listView?.endRefreshing(this.RefreshState.Error));
        this.toast(keyWord.trim() ? text : '请输入关键字');
      },
    });
  };

  /**
   * The result list is drawn only while `isSearch` is true, so scrolling and refreshing wait until
   * that state is in place.
   */
  private _onRequest = () =>
    this.setState({ isSearch: true }, () => {
      this.listView?.onGetRefs()?.scrollToOffset({ offset: 0 });
      this.listView?.startHeaderRefreshing();
    });

  private _onSearchItem = (found: CostCenterEntry) => {
    // Not awaited, as a failure to store is swallowed and must not hold up the choice. A known
    // name counts one more, a new one starts at 1: A with 3 and B with 1 become A 3, C 1, B 1
    // after choosing C.
    storeHistory(withChoice(this.state.history ?? [], found));
    const { costCenter_ProjectName, costCenter_ProjectCode } = found;
    // Passes on named fields and not the whole entry. Missing project fields become '', so the
    // caller need not deal with undefined.
    this.props.callback({
      name: found.name,
      code: found.code,
      corporationCode: found.corporationCode,
      corporationName: found.corporationName,
      organizationNodeCode: found.organizationNodeCode,
      organizationNodeName: found.organizationNodeName,
      costCenter_ProjectName: costCenter_ProjectName ?? '',
      costCenter_ProjectCode: costCenter_ProjectCode ?? '',
    });
    this.router.jumpPop();
  };

  private renderRow(name: string, onPress: () => void, company?: string) {
    return (
      <TouchableOpacity role="button" style={styles.ground} onPress={onPress}>
        <View style={styles.row}>
          <Text style={styles.name}>{name}</Text>
          {company ? <Text style={styles.company}>{company}</Text> : null}
        </View>
        <DividerLine />
      </TouchableOpacity>
    );
  }

  private renderFound = ({ item }: { item: CostCenterEntry }) =>
    this.renderRow(item.name, () => this._onSearchItem(item), item.corporationName);

  /**
   * A history entry lacks the organisation fields that `callback` passes on, so its name is
   * searched for and the user picks from the results.
   */
  private renderKnown = ({ item: { name } }: { item: CostCenterHistoryEntry }) =>
    this.renderRow(name, () => this.setState({ keyWord: name }, this._SearchKeyword));

  private renderHistory() {
    const { history } = this.state;
    // Only a history that was read and is empty gets the message; while it is undefined the list
    // below is blank.
    if (history?.length === 0) return <EmptyDataView message="暂无默认成本中心，请您手动搜索" />;
    return (
      <FlatList
        data={history}
        renderItem={this.renderKnown}
        keyExtractor={({ name }) => name}
        keyboardShouldPersistTaps="handled"
      />
    );
  }

  render() {
    const { keyWord, isSearch, found } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          placeholder="请输入要查询的成本中心"
          value={keyWord}
          onChangeText={(text) => this.setState({ keyWord: text })}
          onSearch={this._onRequest}
        />
        {isSearch
          ? this.renderFlatList({
              data: found,
              renderItem: this.renderFound,
              onHeaderRefresh: this._SearchKeyword,
              keyboardShouldPersistTaps: 'handled',
            })
          : this.renderHistory()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 10, justifyContent: 'center' },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  company: { marginTop: 2, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  ground: { backgroundColor: color.container },
});
