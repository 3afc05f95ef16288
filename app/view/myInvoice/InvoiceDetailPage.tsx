import { BasePage } from '@app/components/base';
import { RecordView, section } from '@app/components/records';
import { ShareSheet } from '@app/components/share';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { InvoiceTitle } from './invoices';

const sections = [
  section<InvoiceTitle, InvoiceTitle>(undefined, (title) => title, [
    { label: '公司名称', value: 'companyName', kind: 'text', empty: '' },
    { label: '税号', value: 'taxpayerId', kind: 'text', empty: '' },
    { label: '开户银行', value: 'openingBank', kind: 'text', empty: '' },
    { label: '银行账号', value: 'bankAccount', kind: 'text', empty: '' },
    { label: '电话号码', value: 'phoneNumber', kind: 'text', empty: '' },
    { label: '公司地址', value: 'address', kind: 'text', empty: '' },
  ]),
];

const MARGIN = 16;
const HOLE = 14;
const HOLE_STEP = 21;

/** One invoice title, to show at the counter, pass on or edit. */
export class InvoiceDetailPage extends BasePage<'myInvoice', { data: InvoiceTitle }, { data: InvoiceTitle }> {
  state = { data: this.props.data };
  private sheet = createRef<ShareSheet>();

  private edit = () =>
    this.router.jumpToPage('invoiceEdit', {
      title: '编辑发票',
      data: this.state.data,
      refreshDataFun: (data: InvoiceTitle) => this.setState({ data }),
    });

  private share = () => {
    if (this.state.data.shareUrl) this.sheet.current?.show();
  };

  render() {
    const { data } = this.state;
    const holes = Math.floor((this.windowWidth - 2 * MARGIN) / HOLE_STEP) + 1;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '发票详情',
          rightButton: this.renderRightButton({
            images: [{ source: this.Images.icon_navBtn.nav_share, onPress: this.share }],
          }),
        })}
        <ScrollView style={{ flex: 1 }}>
          <View style={styles.ticket}>
            <RecordView data={data} sections={sections} />
            <View style={styles.edge}>
              {Array.from({ length: holes }, (_, at) => (
                <View
                  key={at}
                  style={[styles.hole, { backgroundColor: this.styles.containerView.backgroundColor }]}
                />
              ))}
            </View>
          </View>
          <MainButton title="编辑" style={styles.edit} onPress={this.edit} />
        </ScrollView>
        <ShareSheet
          ref={this.sheet}
          Name={words`发票抬头-${data.companyName}`}
          Summary="岚峰移动办公提供服务，点击查看发票抬头详情"
          PageUrl={data.shareUrl}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  ticket: {
    margin: MARGIN,
    paddingTop: 8,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: color.container,
  },
  edge: { flexDirection: 'row', height: HOLE, marginBottom: -HOLE / 2, overflow: 'hidden' },
  hole: { width: HOLE, height: HOLE, marginRight: HOLE_STEP - HOLE, borderRadius: HOLE / 2 },
  edit: { margin: MARGIN },
});
