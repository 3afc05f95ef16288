import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { ShareSheet } from '@app/components/share';
import { readableAddress } from '@app/components/webPage/addresses';
import { type PostedText, recordOf } from '@app/components/webPage/posted';
import { cookieScript, signedPage } from '@app/components/webPage/session';
import { barIcon } from '@app/components/webPage/WebPage';
import { baseUrls } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import type { TavrinWebViewProps } from '@app/services/native/types';
import { createRef, useState } from 'react';
import { View } from 'react-native';
import { BridgedPage } from './BridgedPage';
import { CapitalApp } from './CapitalApp';
import { type Variant, variantOf, type WebViewParams } from './variants';

interface ContainerProps extends WebViewParams {
  variant: Exclude<Variant, 'capital'>;
}

interface State {
  /** Empty until it is decided. */
  url: string;
  hasLoaded: boolean;
}

/** Shows a web page under a navigation bar. */
class WebContainer extends BridgedPage<ContainerProps, State> {
  state: State = { url: '', hasLoaded: false };
  private shareSheet = createRef<ShareSheet>();

  componentDidMount() {
    super.componentDidMount();
    if (this.props.variant === 'invoice') {
      this.hear('RefreshInvoiceH5Data', this.postInvoice);
    }
    this.loading?.show();
    afterInteractions(() => {
      if (this.life.isOver) return;
      this.beginVisit();
      this.takeBackKey(this.onBack);
      this.decideAddress();
    });
  }

  componentWillUnmount() {
    super.componentWillUnmount();
    // Its videos turn the screen.
    if (this.props.variant === 'learning') host.Orientation.lockToPortrait();
  }

  protected showAddress(url: string) {
    this.setState({ url });
  }

  protected showAttachment(url: string) {
    // The same attachment once more, after the way back from it: the web view itself takes the address.
    if (url === this.state.url) void this.webView?.evaluateScript(`window.open(${JSON.stringify(url)})`);
    else this.showAddress(url);
  }

  private onLoad = () => this.setState({ hasLoaded: true });

  private postInvoice = (data: unknown) => this.webView?.postMessage(JSON.stringify(data ?? null));

  /** The invoice page asks for a code or a photo, and hears of it by an event. */
  private scanInvoice = (posted: PostedText) => {
    const message = recordOf(posted);
    if (message) this.router.jumpToPage('ScanCodeOCRPage', { scenes: 'invoiceH5', action: message.action });
  };

  private onPlainMessage = (posted: PostedText) => {
    if (recordOf(posted)?.eventName === 'backHome') this.onBack();
  };

  private onBack = () => {
    eventBus.emit('refreshButtonCardNum');
    if (readableAddress(this.page.url ?? '').includes(baseUrls.SchoolWebRedirectUrl)) this.leave();
    else if (this.props.mark) this.router.jumpPopTo('_workPass');
    else this.goBack();
  };

  private onClose = () => {
    this.leave();
    eventBus.emit('refreshButtonCardNum');
  };

  private openShareSheet = () => this.shareSheet.current?.show();

  private pageProps(): TavrinWebViewProps {
    const { url, hasLoaded } = this.state;
    const { variant, enable, mark, isLink } = this.props;
    const source = { uri: url };
    switch (variant) {
      case 'learning':
        return { source };
      case 'invoice':
        return { source, messagingEnabled: true, onMessage: this.scanInvoice };
      case 'plain':
        return { source, messagingEnabled: true, onMessage: this.onPlainMessage };
      case 'agent':
        return { source, userAgent: webUserAgent() };
      default:
        return {
          // What a page leads to is its own word.
          ...signedPage(url, isLink && url === this.props.url),
          sendCookies: true,
          longPressForbidden: Boolean(enable),
          // For the page that was asked for, and not for those that it leads to.
          injectedJavaScript: mark && !hasLoaded ? cookieScript(url) : undefined,
          onLoad: this.onLoad,
          onBridgeMessage: this.fromWebCommand,
        };
    }
  }

  private renderBar() {
    const { title, mark, shareEnable, isHideNormalBar } = this.props;
    const share = barIcon(this.Images.icon_navBtn.nav_share, this.openShareSheet);
    return this.renderNavBar({
      title,
      titleStyle: { maxWidth: this.windowWidth - 176 },
      hideBar: isHideNormalBar,
      leftButton: this.renderLeftButton({
        webView: true,
        title: mark || title === '我的课程' ? undefined : '关闭',
        onPress: this.onBack,
        leftTextOnPress: this.onClose,
      }),
      rightButton: this.renderRightButton({ images: shareEnable && !mark ? [share] : [] }),
    });
  }

  render() {
    const { url, title, summary = '', shareEnable, style } = this.props;
    return (
      <View style={[this.styles.containerView, style]}>
        {this.renderBar()}
        {this.state.url !== '' && this.renderWebView(this.pageProps())}
        {this.renderLoading()}
        {shareEnable && <ShareSheet ref={this.shareSheet} Name={title} Summary={summary} PageUrl={url} />}
      </View>
    );
  }
}

/** How a page is shown is decided once, when it opens. */
export function WebViewContainer(props: WebViewParams) {
  const [variant] = useState(() => variantOf(props));
  return variant === 'capital' ? <CapitalApp {...props} /> : <WebContainer {...props} variant={variant} />;
}
