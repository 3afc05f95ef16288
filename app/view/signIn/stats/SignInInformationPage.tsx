import { BasePage } from '@app/components/base';
import { actionSheet } from '@app/components/kit/actionSheet';
import { LoadMoreFooter, type PagedRows } from '@app/components/lists';
import { appStyles, color } from '@app/services/theme';
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface PunchRow {
  creatTime?: string;
  amSignTime?: string;
  pmSignTime?: string;
  signTime?: string;
  signAddress?: string;
}

const SIZE = 5;
const TROUBLE = '网络开小差，请稍后重试';
/** This month and the five before it. Counted from the third, no short month is left out. */
export const monthChoices = (now = dayjs()) =>
  Array.from({ length: 6 }, (_, back) => now.date(3).subtract(back, 'month').format('YYYY-M'));

type Address = 'queryComparePurchList' | 'punchList';

interface State {
  month: string;
  isSearching: boolean;
  /** Tables whose next page is on its way. */
  growing: readonly Address[];
}

/** A month's punches in two tables: by day, and each with its place. */
export class SignInInformationPage extends BasePage<'signIn', {}, State> {
  state: State = { month: monthChoices()[0], isSearching: false, growing: [] };
  private days = this.table('queryComparePurchList', 'page1');
  private punches = this.table('punchList', 'page');

  componentDidMount() {
    this.search();
  }

  private table(address: Address, page: string): PagedRows<PunchRow> {
    const grown = () =>
      this.setState(({ growing }) => ({ growing: growing.filter((each) => each !== address) }));
    return this.pagedRows<PunchRow>({
      url: () => this.apis[address],
      isBare: true,
      loading: true,
      firstPage: 0,
      pageSize: SIZE,
      body: ({ pageIndex, pageSize }) => ({
        [page]: pageIndex,
        pagesize: pageSize,
        ...(page === 'page1' && { city: '' }),
      }),
      wanted: () => ({ queryMonth: this.state.month }),
      // A text in place of a list says what went wrong.
      rowsOf: (reply) => Array.isArray(reply) && reply,
      arrived: grown,
      failed: ({ failure }) => {
        if (!failure) this.toast(TROUBLE);
        grown();
      },
    });
  }

  private search = () => {
    this.days.restart();
    this.punches.restart();
  };

  private chooseMonth = () => {
    const months = monthChoices();
    actionSheet({ options: [...months, '取消'], cancelButtonIndex: months.length }, (at) => {
      if (months[at]) this.setState({ month: months[at] });
    });
  };

  private renderCells(cells: readonly (string | undefined)[], isHead = false) {
    return (
      <View style={[styles.row, { backgroundColor: isHead ? color.colorBgGray : color.container }]}>
        {cells.map((cell, at) => (
          <Text
            key={at}
            numberOfLines={2}
            style={[
              styles.cell,
              {
                color: color.textPrimary,
                borderLeftWidth: at ? appStyles.cssSize.minSize : 0,
                borderColor: color.divider,
              },
            ]}
          >
            {cell}
          </Text>
        ))}
      </View>
    );
  }

  private renderTable(
    title: string,
    heads: readonly string[],
    fields: readonly (keyof PunchRow)[],
    address: Address,
  ) {
    const rows = address === 'punchList' ? this.punches : this.days;
    const more = () => {
      this.setState(({ growing }) => ({ growing: [...growing, address] }));
      rows.list.onFooterRefresh();
    };
    return (
      <>
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
        {this.renderCells(heads, true)}
        {rows.rows.map((row, at) => (
          <View key={at}>{this.renderCells(fields.map((field) => row[field]))}</View>
        ))}
        {rows.rows.length > 0 && (
          <LoadMoreFooter
            isAllLoaded={rows.isComplete}
            isLoading={this.state.growing.includes(address)}
            onPress={more}
          />
        )}
      </>
    );
  }

  render() {
    const { month, isSearching } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '签到信息',
          rightButton: this.renderRightButton({
            images: [
              {
                source: this.Images.icon_navBtn.nav_search,
                onPress: () => this.setState({ isSearching: !isSearching }),
              },
            ],
          }),
        })}
        {isSearching && (
          <View style={styles.search}>
            <Text style={styles.text}>月份：</Text>
            <TouchableOpacity role="button" style={styles.month} onPress={this.chooseMonth}>
              <Text style={styles.text}>{month}</Text>
            </TouchableOpacity>
            <TouchableOpacity role="button" style={styles.query} onPress={this.search}>
              <Text style={styles.queryText}>查询</Text>
            </TouchableOpacity>
          </View>
        )}
        <ScrollView style={{ flex: 1 }}>
          {this.renderTable(
            '统计信息',
            ['签到日期', '签到', '签退'],
            ['creatTime', 'amSignTime', 'pmSignTime'],
            'queryComparePurchList',
          )}
          {this.renderTable(
            '详细信息',
            ['签到日期', '签到时间', '签到地点'],
            ['creatTime', 'signTime', 'signAddress'],
            'punchList',
          )}
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  search: {
    height: 50,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: color.container,
  },
  month: {
    flex: 1,
    height: 32,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
    justifyContent: 'center',
    borderColor: color.divider,
  },
  query: {
    height: 32,
    paddingHorizontal: 16,
    borderRadius: 4,
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  title: { paddingHorizontal: 16, fontSize: 14, lineHeight: 36, color: color.textPrimary },
  row: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'stretch',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  cell: {
    flex: 1,
    paddingHorizontal: 4,
    paddingVertical: 4,
    fontSize: 12,
    lineHeight: 16,
    textAlign: 'center',
    alignContent: 'center',
  },
  text: { fontSize: 14, color: color.textPrimary },
  queryText: { fontSize: 14, color: color.textPureWhite },
});
