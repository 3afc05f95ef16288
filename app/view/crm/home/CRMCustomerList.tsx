/*
 * Shows the customers that match the query of the opener, and completes rows without tags from tag
 * groups that are loaded apart. Two ways lead into the same rows: paged requests through
 * `customers`, and a choice of tags, whose customers come in one request and are put in with
 * `fill`. Both keep the whole envelope, because the total above the list stands beside the rows in
 * it.
 */
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import type { BusinessEnvelope } from '@app/services/request/types';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { CustomerRow } from '../CustomerRow';
import type { CrmCustomer, CrmStatQuery, CustomerTag, CustomerTagGroup } from '../records';
import { FindBar } from './FindBar';
import { listEnd } from './listEnd';
import { withTags } from './tags';

interface CustomerListParams {
  title?: string;
  params: CrmStatQuery;
}

type CustomerPage = BusinessEnvelope<CrmCustomer[]> & { totalItems?: number };

interface State {
  /** Tags with their colours: the rows only name theirs. */
  groups: CustomerTagGroup[];
  /** Counts the filters: the rows of another one are looked at from the first. */
  filter: number;
}

const failed = '请求失败，请重试';

/** The customers behind a number of the start page. */
export class CRMCustomerList extends BasePage<'crm', CustomerListParams, State> {
  state: State = { groups: [], filter: 0 };

  private customers = this.pagedRows<CrmCustomer, CustomerPage>({
    url: () => this.apis.urlForGetCustomerDetail,
    by: 'post',
    isWhole: true,
    // `pageIndex` has to come after the spread: the params from the start page carry a fixed
    // `pageIndex` of 1, which would otherwise win and ask for the first page again and again.
    body: ({ pageIndex }) => ({ ...this.props.params, pageIndex }),
    rowsOf: ({ data }) => data,
    pageSize: 10,
    lackText: '',
  });

  componentDidMount() {
    this.load();
    this.hear('updateCRMCustomerList', this.load);
  }

  /**
   * Tags and customers are asked for side by side, and neither waits for the other. As an arrow
   * field it can be handed to `hear` and keeps its `this`.
   */
  private load = () => {
    this.fetch<CustomerTagGroup[]>({
      url: this.apis.urlForCRMTagSelected,
      take: (groups) => {
        // An empty list of groups counts as bad data too, and the groups held so far stay.
        if (groups?.length) this.setState({ groups });
        else this.toast('数据错误，请稍后重试');
      },
      failed: (_, { body }) => body && this.toast('数据错误，请稍后重试'),
    });
    this.customers.reload();
  };

  /**
   * Without tags the paged query takes over again. Otherwise the names are joined, A and B to
   * "A,B", and up to 2000 customers are asked for as a single page. Of the opener's params only
   * the two times go along.
   */
  private narrow = (tags: CustomerTag[]) => {
    if (!tags.length) return this.customers.reload();
    const { beginTime, endTime } = this.props.params;
    this.fetch<CustomerPage>({
      url: this.apis.urlForGetCustomers,
      by: 'post',
      isWhole: true,
      body: { tag: tags.map(({ name }) => name).join(','), pageIndex: 1, pageSize: 2000, beginTime, endTime },
      kind: this.narrow,
      loading: true,
      take: (found) => {
        // Returning before `fill` leaves the present rows in place when the answer holds no array.
        if (!Array.isArray(found?.data)) return this.toast(failed);
        this.customers.fill(found.data, found);
        // The counter is the key of the view around the list: going from 0 to 1 makes React mount
        // a new list, which drops the old scroll position.
        this.setState(({ filter }) => ({ filter: filter + 1 }));
      },
      failed: () => this.toast(failed),
    });
  };

  private search = () =>
    this.router.jumpToPage('clientSearch', {
      params: this.props.params,
      netSearch: true,
      handleItem: withTags,
      label: this.state.groups,
      jurisdiction: true,
    });

  private filter = () =>
    this.router.jumpToPage('crmTagSelected', {
      title: '选择标签',
      hideCustormer: true,
      haveReset: true,
      selectedTag: this.narrow,
    });

  private open = (person: CrmCustomer) =>
    this.router.jumpToPage('crmIndex', { person, title: '业务往来', jurisdiction: true });

  private renderCustomer = ({ item }: { item: CrmCustomer }) => (
    <CustomerRow
      customer={item.customerTags?.length ? item : withTags(item, this.state.groups)}
      onOpen={this.open}
    />
  );

  render() {
    const { filter } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title ?? '累计客户',
          rightButton: this.renderRightButton({
            title: '客户维护',
            onPress: () => this.router.jumpToPage('crmInformation'),
          }),
        })}
        <FindBar onSearch={this.search} onFilter={this.filter} />
        <Text style={styles.total}>共{this.customers.answer?.totalItems}人</Text>
        <View key={filter} style={styles.list}>
          {this.renderFlatList<CrmCustomer>({
            ...this.customers.list,
            ...listEnd,
            renderItem: this.renderCustomer,
            keyExtractor: ({ customerCode, code }, at) => customerCode ?? code ?? at,
            ItemSeparatorComponent: <DividerLine style={styles.line} />,
            usualRowHeight: 102,
          })}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  total: { paddingHorizontal: 16, fontSize: 12, lineHeight: 30, color: color.textFive },
  list: { flex: 1, backgroundColor: color.container },
  line: { marginLeft: 72 },
});
