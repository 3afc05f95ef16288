import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import {
  deleteInvoice,
  filledWith,
  type GroupInvoiceCompany,
  type InvoiceTitle,
  invoiceDelivery,
  invoiceRows,
  newInvoice,
  saveInvoice,
} from './invoices';

interface InvoiceEditParams {
  /** Absent: a new title. */
  data?: InvoiceTitle;
  /** Gets what was saved. */
  refreshDataFun?: (saved: InvoiceTitle) => void;
}

/** One invoice title to fill in, change or delete. */
export class InvoiceEditPage extends FormPage<'myInvoice', InvoiceEditParams, InvoiceTitle> {
  state = this.begin({ ...newInvoice, ...this.props.data });
  protected kept = { as: 'invoiceForm', of: this.props.data?.code };
  protected leaving = { asks: '确认删除发票信息?' };
  protected sending = { text: '保存', note: '请认真核对发票后保存' };
  protected failText = '无网络连接';
  protected delivery = invoiceDelivery(this.props.data);

  protected rows = () =>
    invoiceRows(() =>
      this.router.jumpToPage('popSelectCompany', {
        companyName: this.values.companyName,
        selectedData: (company: GroupInvoiceCompany) => this.enter(filledWith(company)),
      }),
    );

  protected async send(title: InvoiceTitle) {
    await saveInvoice(title, this.delivery);
    eventBus.emit('updateInvoiceData');
    this.props.refreshDataFun?.(title);
    return '保存成功';
  }

  private remove = async () => {
    const { data } = this.props;
    if (!data || !(await this.confirmed('确认删除发票信息?'))) return;
    await this.busily(
      async () => {
        await deleteInvoice(data);
        eventBus.emit('updateInvoiceData');
        this.toast('删除成功');
        this.router.jumpPopTo('invoiceList');
      },
      { failText: '删除失败', perhapsDone: () => eventBus.emit('updateInvoiceData') },
    );
  };

  protected barButton = () =>
    this.props.data && this.renderRightButton({ title: '删除', onPress: this.remove });
}
