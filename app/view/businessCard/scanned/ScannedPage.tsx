import { BasePage } from '@app/components/base';
import type { ScannedCardFields, ScannedInvoice } from '@app/components/scanner/records';
import { ScannedRows } from '@app/components/scanner/ScannedRows';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { cardRows, invoiceRows, phoneContactOf, type Row } from './rows';

/** What the scanner read. It stands in the scanner's place. */
abstract class ScannedPage<D extends object> extends BasePage<'businessCard', { data?: D }> {
  protected abstract title: string;
  protected abstract rowsOf(data: D): Row[];

  componentDidMount() {
    if (this.props.data) return;
    this.toast('扫码失败请重试');
    if (globals.userInfo?.isEip) this.router.jumpPopTo('_workPass');
    else this.router.jumpPop();
  }

  protected renderFoot(_data: D): ReactNode {
    return null;
  }

  render() {
    const { data } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.title })}
        {data && (
          <ScrollView style={{ flex: 1 }}>
            <ScannedRows rows={this.rowsOf(data)} />
            {this.renderFoot(data)}
          </ScrollView>
        )}
      </View>
    );
  }
}

export class ScannedCardPage extends ScannedPage<ScannedCardFields | ScannedCardFields[]> {
  protected title = '我的名片';

  /** A code may hold several cards. */
  protected rowsOf = (data: ScannedCardFields | ScannedCardFields[]) => [data].flat().flatMap(cardRows);

  protected renderFoot(data: ScannedCardFields | ScannedCardFields[]) {
    const [card] = [data].flat();
    return (
      <MainButton
        title="保存"
        style={styles.save}
        onPress={() => host.Contacts.openContactForm(phoneContactOf(card))}
      />
    );
  }
}

export class ScannedInvoicePage extends ScannedPage<ScannedInvoice> {
  protected title = '查看发票';
  protected rowsOf = invoiceRows;
}

const styles = StyleSheet.create({
  save: { width: 240, marginVertical: 32, alignSelf: 'center' },
});
