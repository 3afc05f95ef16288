import { BasePage } from '@app/components/base';
import { afterInteractions, type Deferred } from '@app/components/kit/afterInteractions';
import { mayReadCodes, noCamera } from '@app/components/scanner/cameraAccess';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { ScanCodeViewHandle } from '@app/services/native/types';
import type { TransportEnvelope } from '@app/services/request/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** Milliseconds to take the camera off the form that was just handled. */
const REST = 3000;

/** Finds a payment order by the code on its form. */
export class PaymentOrderScanPage extends BasePage<'paymentOrder', { title?: string }, { mayScan: boolean }> {
  state = { mayScan: Boolean(globals.shouldScan) };
  private scanner = createRef<ScanCodeViewHandle>();
  private opening?: Deferred;
  private refresh?: Subscription;
  private rest?: ReturnType<typeof setTimeout>;
  private isBusy = false;
  private unmounted = false;

  componentDidMount() {
    this.refresh = eventBus.addListener('RefreshCode', this.onRefresh);
    if (!this.state.mayScan) this.opening = afterInteractions(() => void this.askForCamera());
  }

  componentWillUnmount() {
    this.unmounted = true;
    this.refresh?.remove();
    this.opening?.cancel();
    clearTimeout(this.rest);
  }

  private async askForCamera() {
    const mayScan = await mayReadCodes();
    if (mayScan && !this.unmounted) this.setState({ mayScan });
  }

  private onRefresh = () => {
    this.isBusy = false;
    clearTimeout(this.rest);
    this.rest = setTimeout(() => this.scanner.current?.restart(), REST);
  };

  private giveUp(text: string) {
    if (this.unmounted) return;
    this.loading?.hide();
    this.router.jumpPop();
    this.toast(text);
  }

  private onCodeRead = ({ nativeEvent: { data } }: { nativeEvent: { data: string } }) => {
    if (this.isBusy) return;
    this.isBusy = true;
    if (!data) return this.giveUp('扫码失败');
    this.loading?.show();
    const failed = () => this.giveUp('请求失败');
    this.request.sendPost({
      url: `${this.apis.paymentOrderCode}?Formnumber=${encodeURIComponent(data)}`,
      body: { Formnumber: data },
      success: ({ code, message: order }: TransportEnvelope) => {
        if (code !== 200 || !order?.url) return failed();
        if (this.unmounted) return;
        this.loading?.hide();
        const url = this.apis.BrantelGroupWebApp + order.url;
        this.router.jumpToPage('paymentOrderDetails', { title: '扫描支付单', url });
      },
      error: failed,
    });
  };

  private renderScanner() {
    const { ScanCodeView } = host.views;
    const side = Math.floor((this.windowWidth * 2) / 3);
    const backgroundColor = Platform.OS === 'android' ? '#000' : color.textFive;
    return (
      <ScanCodeView
        ref={this.scanner}
        style={{ flex: 1, backgroundColor }}
        scanSize={{ width: side, height: side }}
        onCodeRead={this.onCodeRead}
      />
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {this.state.mayScan ? this.renderScanner() : <Text style={styles.closed}>{noCamera}</Text>}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  closed: { margin: 10, fontSize: 16, lineHeight: 24, textAlign: 'center', color: color.textPrimary },
});
