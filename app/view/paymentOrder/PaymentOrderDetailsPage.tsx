import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { cookieScript } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { SoundHandle } from '@app/services/native/types';
import { color } from '@app/services/theme';
import paymentSound from '@app/view/common/resources/payment.mp3';
import { StyleSheet, View } from 'react-native';

interface DetailsParams {
  title?: string;
  /** The order's form in the group's web app. */
  url: string;
}

/** A payment order that was found by its code. Once it is sent, the way leads back to the scanner. */
export class PaymentOrderDetailsPage extends WebPage<'paymentOrder', DetailsParams> {
  private sound?: SoundHandle;
  private form = {
    userAgent: webUserAgent(),
    source: { uri: this.props.url, headers: { proxy_token: globals.userInfo?.proxyToken ?? '' } },
    injectedJavaScript: cookieScript(this.props.url),
  };

  componentDidMount() {
    const opening = afterInteractions(() => this.takeBackKey(this.leave));
    this.life.endsWith(opening.cancel);
  }

  /** Whichever way the user left, the scanner below takes codes again. */
  componentWillUnmount() {
    this.sound?.release();
    eventBus.emit('RefreshCode');
  }

  private onBridgeMessage = (message?: { type?: string }) => {
    if (message?.type !== 'close' || this.sound) return;
    this.toast('发送成功');
    this.sound = host.Sound.load(paymentSound, (error) => {
      if (this.life.isOver) return;
      if (error) globals.publicToast.log('播放失败', error);
      else this.sound?.play(this.leave);
    });
  };

  /** The form shows other buttons to those who come from a scan. */
  protected onLoadEnd = () => this.webView?.send({ scanCode: true });

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        {this.renderWebView({
          ...this.form,
          style: { flex: 1, backgroundColor: color.colorBgGray },
          sendCookies: true,
          progressStyle: { color: color.primary, height: 1 },
          onBridgeMessage: this.onBridgeMessage,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
});
