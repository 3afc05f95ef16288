/*
 * Finds customers in one of two ways, decided by `netSearch`. Without it, typing starts a pause
 * after which the names in `data` are filtered in memory; with it, typing only stores the keyword,
 * and the server is asked once the search is submitted. Both ways put their rows into `found`, so
 * one list serves for either. A tapped row opens the customer, and `jurisdiction` is passed on.
 */
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { SearchBar } from '@app/components/searchBar';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CustomerInitial } from '../CustomerRow';
import { type CrmCustomer, type CrmStatQuery, type CustomerTagGroup, customerName } from '../records';
import { TagChips } from '../TagChips';

interface ClientSearchParams {
  /** Customers to search in; absent when the server searches. */
  data?: readonly CrmCustomer[];
  netSearch?: boolean;
  params?: CrmStatQuery;
  /** Gives the server's rows their tags, which stand in `label`. */
  handleItem?: (customer: CrmCustomer, label: readonly CustomerTagGroup[]) => CrmCustomer;
  label?: readonly CustomerTagGroup[];
  /** A found customer can only be read. */
  jurisdiction?: boolean;
}

/**
 * Milliseconds without a keystroke before the local list is filtered.
 */
const PAUSE = 500;

/** Customers by their names: those of a list that is there, while one types, or those of the server. */
export class ClientSearch extends BasePage<'crm', ClientSearchParams, { keyword: string }> {
  state = { keyword: '' };
  private pause?: ReturnType<typeof setTimeout>;

  private found = this.pagedRows<CrmCustomer>({
    url: () => this.apis.urlForGetCustomerDetail,
    by: 'post',
    body: ({ pageIndex }) => ({ ...this.props.params, pageIndex }),
    wanted: () => ({ keyword: this.state.keyword, tempKeyword: this.state.keyword }),
    rowsOf: (data) => {
      const { handleItem, label = [] } = this.props;
      // Rows are changed only when there is a `handleItem` and the answer is an array; everything
      // else is left to `pagedRows` as it came.
      return handleItem && Array.isArray(data) ? data.map((row) => handleItem(row, label)) : data;
    },
    pageSize: 10,
    lackText: '请求失败，请重试',
    loading: true,
  });

  componentWillUnmount() {
    // A filter that is still waiting would otherwise run for a page that is gone.
    clearTimeout(this.pause);
  }

  /**
   * The new state need not be in place when `filterSoon` is called, because `filter` reads the
   * keyword only after the pause.
   */
  private type = (keyword: string) => {
    this.setState({ keyword });
    if (!this.props.netSearch) this.filterSoon();
  };

  /**
   * Each call cancels the one that waits: keystrokes at 0, 300 and 600 ms lead to one filter run,
   * at 1100 ms.
   */
  private filterSoon = () => {
    clearTimeout(this.pause);
    this.pause = setTimeout(this.filter, PAUSE);
  };

  /**
   * Case and outer blanks do not count, so " AB " finds "Cab". A blank keyword gives no rows
   * instead of the whole list, and a customer without a name is not found.
   */
  private filter = () => {
    const wanted = this.state.keyword.trim().toLowerCase();
    const { data = [] } = this.props;
    this.found.fill(wanted ? data.filter(({ name }) => name?.toLowerCase().includes(wanted)) : []);
  };

  /**
   * A pull in a local search filters again after the usual pause. In a server search it asks anew
   * only when the keyword has more than blanks; otherwise the rows are filled in again as they
   * are.
   */
  private pulled = () => {
    if (!this.props.netSearch) this.filterSoon();
    else if (this.state.keyword.trim()) this.found.list.onHeaderRefresh();
    // There is nothing to look for yet.
    else this.found.fill(this.found.rows);
  };

  private open = (person: CrmCustomer) =>
    this.router.jumpToPage('crmIndex', {
      person,
      title: '业务往来',
      jurisdiction: this.props.jurisdiction,
    });

  private renderCustomer = ({ item }: { item: CrmCustomer }) => (
    <TouchableOpacity style={styles.row} onPress={() => this.open(item)}>
      <CustomerInitial customer={item} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {customerName(item)}
        </Text>
        <TagChips isOneLine tags={item.customerTags} />
      </View>
      {item.creatorName ? <Text style={styles.creator}>{item.creatorName}负责</Text> : null}
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入搜索内容"
          value={this.state.keyword}
          onChangeText={this.type}
          onSearch={this.props.netSearch ? this.found.restart : this.filterSoon}
        />
        {this.renderFlatList<CrmCustomer>({
          ...this.found.list,
          onHeaderRefresh: this.pulled,
          renderItem: this.renderCustomer,
          // The position serves as key only when both codes are null or undefined.
          keyExtractor: ({ customerCode, code }, at) => customerCode ?? code ?? at,
          ItemSeparatorComponent: <DividerLine style={styles.line} />,
          usualRowHeight: 60,
          keyboardShouldPersistTaps: 'handled',
          style: styles.list,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { backgroundColor: color.container },
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 4 },
  name: { fontSize: 15, lineHeight: 20, color: color.textPrimary },
  creator: { maxWidth: '30%', fontSize: 12, color: color.textFive },
  line: { marginLeft: 75, marginRight: 16 },
});
