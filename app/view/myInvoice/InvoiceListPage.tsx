import { BasePage, tracked } from '@app/components/base';
import { actionSheet } from '@app/components/kit/actionSheet';
import { Image } from '@app/components/kit/Image';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import { Platform } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { deleteInvoice, type InvoiceTitle } from './invoices';

/** The user's invoice titles, to open, add and delete. */
class InvoiceList extends BasePage<'myInvoice'> {
  private invoices = this.pagedRows<InvoiceTitle>({
    url: () => this.apis.getLists,
    pageSize: 10,
    keyOf: ({ code }) => code,
    isLast: ({ pageCount }, _, { pageIndex }) => pageIndex >= pageCount,
  });

  componentDidMount() {
    this.invoices.reload();
    this.hear('updateInvoiceData', this.invoices.reload);
  }

  private add = () => this.router.jumpToPage('invoiceEdit', { title: '添加发票' });

  private open = (data: InvoiceTitle) => this.router.jumpToPage('invoiceDetail', { title: '发票详情', data });

  private remove(invoice: InvoiceTitle) {
    void this.busily(
      async () => {
        await deleteInvoice(invoice, this.invoices.removing(invoice));
        this.invoices.change((rows) => rows.filter(({ code }) => code !== invoice.code));
        this.toast('删除成功');
      },
      {
        work: invoice.code,
        failed: () => this.toast('请求数据失败'),
      },
    );
  }

  private askToRemove = async (invoice: InvoiceTitle) => {
    const title = invoice.companyName;
    if (await this.confirmed('确定要删除这条发票信息吗?', { title })) this.remove(invoice);
  };

  private chooseToRemove = (invoice: InvoiceTitle) =>
    actionSheet(
      {
        title: words`${invoice.companyName}\n将删除该发票信息`,
        options: ['取消', '删除'],
        cancelButtonIndex: 0,
        destructiveButtonIndex: 1,
      },
      (index) => index === 1 && this.remove(invoice),
    );

  private renderInvoice = ({ item }: { item: InvoiceTitle }) => {
    const isSwiped = Platform.OS === 'ios';
    const card = (
      <TouchableOpacity
        style={styles.card}
        onPress={() => this.open(item)}
        onLongPress={isSwiped ? undefined : () => this.askToRemove(item)}
      >
        <Text numberOfLines={2} style={styles.name}>
          {item.companyName}
        </Text>
        <Text style={[styles.number, styles.quiet]}>{words`税号  ${item.taxpayerId}`}</Text>
      </TouchableOpacity>
    );
    if (!isSwiped) return <View style={styles.row}>{card}</View>;
    return (
      <SwipeRow
        rightOpenValue={-75}
        style={styles.row}
        hidden={
          <TouchableOpacity
            role="button"
            aria-label="删除"
            style={styles.remove}
            onPress={() => this.chooseToRemove(item)}
          >
            <Image source={this.Images.myInvoiceDelete.source} style={styles.trash} />
          </TouchableOpacity>
        }
      >
        {card}
      </SwipeRow>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '我的发票',
          rightButton: this.renderRightButton({
            images: [{ source: this.Images.icon_navBtn.nav_add, onPress: this.add }],
          }),
        })}
        {this.renderFlatList<InvoiceTitle>({
          ...this.invoices.list,
          renderItem: this.renderInvoice,
          usualRowHeight: 136,
          loadsOnPress: true,
          errorText: '系统正在开小差，请稍候再试',
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

export const InvoiceListPage = tracked(trackEventNames.Track_InvoiceList, InvoiceList);

const styles = StyleSheet.create({
  row: { marginHorizontal: 16, marginTop: 16, borderRadius: 8, overflow: 'hidden' },
  card: {
    height: 120,
    paddingHorizontal: 16,
    justifyContent: 'center',
    gap: 12,
    borderRadius: 8,
    backgroundColor: color.container,
  },
  name: { fontSize: 18, lineHeight: 26, color: color.textPrimary },
  number: { fontSize: 13, whiteSpace: 'pre' },
  remove: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.addressBookText1,
  },
  trash: { width: 24, height: 24, resizeMode: 'contain' },
  quiet: { color: color.textSecondary },
});
