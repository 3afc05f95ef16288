/*
 * Reads a code with the camera, asks the server for the order behind it and opens the details page
 * with the address it gets. A flag lets one code through at a time: reading raises it, and
 * `RefreshCode`, which the details page emits as it unmounts, lowers it. If anything fails, the
 * page closes itself with a message.
 */
import { BasePage } from '@app/components/base';
import { CodeScanner } from '@app/components/scanner/CodeScanner';
import { createRef } from 'react';

/** Milliseconds to take the camera off the form that was just handled. */
const REST = 3000;

/** Finds a payment order by the code on its form. */
export class PaymentOrderScanPage extends BasePage<'paymentOrder', { title?: string }> {
  private scanner = createRef<CodeScanner>();
  private rest?: ReturnType<typeof setTimeout>;
  private isBusy = false;

  componentDidMount() {
    this.hear('RefreshCode', this.takeNext);
    this.life.endsWith(() => clearTimeout(this.rest));
  }

  /**
   * The flag falls at once, the scanner restarts after the rest. Clearing the earlier timer makes
   * two quick events end in one restart.
   */
  private takeNext = () => {
    this.isBusy = false;
    clearTimeout(this.rest);
    this.rest = setTimeout(() => this.scanner.current?.restart(), REST);
  };

  private giveUp(text: string) {
    this.router.jumpPop();
    this.toast(text);
  }

  private onCodeRead = ({ nativeEvent }: { nativeEvent?: { data?: string } }) => {
    // Failures leave the flag raised, since they close the page.
    if (this.isBusy) return;
    this.isBusy = true;
    const code = nativeEvent?.data;
    if (!code) return this.giveUp('扫码失败');
    const failed = () => this.giveUp('请求失败');
    this.fetch<{ url?: string }>({
      url: `${this.apis.paymentOrderCode}?Formnumber=${encodeURIComponent(code)}`,
      by: 'post',
      body: { Formnumber: code },
      isBare: true,
      loading: true,
      // An answer without `url` counts as a failure; otherwise `url` is appended to the web app's
      // base address.
      take: (order) => {
        if (!order?.url) return failed();
        const url = this.apis.BrantelGroupWebApp + order.url;
        this.router.jumpToPage('paymentOrderDetails', { title: '扫描支付单', url });
      },
      failed,
    });
  };

  render() {
    return (
      <>
        <CodeScanner
          ref={this.scanner}
          bar={this.renderNavBar({ title: this.props.title })}
          onCodeRead={this.onCodeRead}
        />
        {this.renderLoading()}
      </>
    );
  }
}
