import { BasePage } from '@app/components/base';
import { FormRows, problemOf } from '@app/components/form';
import { BackKey } from '@app/components/kit/backKey';
import { eventBus } from '@app/services/events';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  filledWith,
  type GroupInvoiceCompany,
  type InvoiceTitle,
  invoiceFields,
  newInvoice,
} from './invoices';

interface InvoiceEditParams {
  title?: string;
  /** Absent: a new title. */
  data?: InvoiceTitle;
  /** Gets what was saved. */
  refreshDataFun?: (saved: InvoiceTitle) => void;
}

/** One invoice title to fill in, change or delete. */
export class InvoiceEditPage extends BasePage<'myInvoice', InvoiceEditParams, InvoiceTitle> {
  state: InvoiceTitle = { ...newInvoice, ...this.props.data };
  private atFirst = JSON.stringify(this.state);

  private fields = invoiceFields(() =>
    this.router.jumpToPage('popSelectCompany', {
      companyName: this.state.companyName,
      selectedData: (company: GroupInvoiceCompany) => this.setState((title) => filledWith(title, company)),
    }),
  );

  private change = (key: keyof InvoiceTitle, value: string) =>
    this.setState({ [key]: value } as unknown as InvoiceTitle);

  private save = () => {
    const problem = problemOf(this.fields, this.state);
    if (problem) return this.toast(problem);
    const sent = { ...this.state };
    void this.submit({
      url: this.apis.save,
      body: sent,
      accepted: () => {
        services.utils.onFetchUserInfo();
        eventBus.emit('updateInvoiceData');
      },
      done: () => {
        this.toast('保存成功');
        this.props.refreshDataFun?.(sent);
        this.router.jumpPop();
      },
      failed: (text, { isTold }) => this.toast(isTold ? text : '无网络连接'),
    });
  };

  private ask = (confirmFun: () => void) =>
    this.renderDialog({
      title: '温馨提示',
      content: '确认删除发票信息?',
      confirm: '确定',
      cancel: '取消',
      confirmFun,
    });

  private remove = () =>
    void this.submit({
      url: this.apis.delete,
      body: { code: this.state.code },
      accepted: () => {
        services.utils.onFetchUserInfo();
        eventBus.emit('updateInvoiceData');
      },
      done: () => {
        this.toast('删除成功');
        this.router.jumpPopTo('invoiceList');
      },
      failed: (text, { isTold }) => this.toast(isTold ? text : '删除失败'),
    });

  private leave = () => {
    const close = () => this.router.jumpPop();
    if (JSON.stringify(this.state) === this.atFirst) close();
    else this.ask(close);
  };

  render() {
    const { color } = appStyles;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton:
            this.props.data &&
            this.renderRightButton({ title: '删除', onPress: () => this.ask(this.remove) }),
        })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <FormRows fields={this.fields} values={this.state} onChange={this.change} />
          <TouchableOpacity
            role="button"
            style={[styles.save, { backgroundColor: color.primary }]}
            onPress={this.save}
          >
            <Text style={{ fontSize: 16, color: color.textPureWhite }}>保存</Text>
          </TouchableOpacity>
          <Text style={[styles.hint, { color: color.textSecondary }]}>请认真核对发票后保存</Text>
        </ScrollView>
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  save: {
    height: 44,
    marginTop: 32,
    marginHorizontal: 16,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  hint: { marginTop: 12, marginBottom: 24, fontSize: 12, textAlign: 'center' },
});
