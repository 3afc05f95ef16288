import { web } from '@app/components/kit/web';
import { ShareSheet } from '@app/components/share';
import type { WebCommands } from '@app/components/webPage/bridge';
import { signedPage } from '@app/components/webPage/session';
import { barIcon } from '@app/components/webPage/WebPage';
import type { WebErrorEvent } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BridgedPage, type BridgedPageParams } from './BridgedPage';
import { systemShare } from './systemShare';

interface WebViewPageParams extends BridgedPageParams {
  shareEnable?: boolean;
  /** 1 the app's share sheet, anything else the phone's share dialog. */
  shareMenuType?: number;
  shareMessage?: string;
  shareTitle?: string;
  shareOptions?: Record<string, any>;
}

interface State {
  title?: string;
  /** The first address and the attachments that were opened from it; the last one shows. */
  webURLs: string[];
  loadError: boolean;
}

const hostOf = (address = '') => /^https?:\/\/([^/?#:]+)/i.exec(address)?.[1];

/** Says the document's title over the bridge, as soon as it is known. */
const tellTitle = `(function () {
  function tell() { webViewBridge.send({ type: 'injectedJavaScript', title: document.title }); }
  if (document.readyState === 'complete') tell();
  else window.addEventListener('load', tell, { once: true });
})();`;

/** Shows a scanned link. */
export class WebViewPage extends BridgedPage<WebViewPageParams, State> {
  state: State = { title: this.props.title, webURLs: [], loadError: false };
  private shareSheet = createRef<ShareSheet>();

  componentDidMount() {
    super.componentDidMount();
    this.loading?.show();
    this.beginVisit();
    this.decideAddress();
  }

  private get url() {
    return this.state.webURLs[this.state.webURLs.length - 1];
  }

  protected ownCommands(): WebCommands {
    return { injectedJavaScript: ({ title }) => this.setState({ title }) };
  }

  protected showAddress(url: string) {
    // An attachment that is pressed twice opens once.
    if (url !== this.url) this.setState(({ webURLs }) => ({ webURLs: [...webURLs, url] }));
  }

  /** A page outside the group tells nobody its title: its host names it. */
  protected onLoadEnd = () => {
    this.loading?.hide();
    const title = this.page.title || this.props.title || hostOf(this.page.url);
    this.setState(({ loadError }) => (loadError ? null : { title }));
  };

  protected onLoadError = ({ nativeEvent }: WebErrorEvent) => {
    // The address of an app to install: the phone takes it, and the page stays as it is.
    if (nativeEvent.url?.startsWith('itms-services://')) return;
    this.loading?.hide();
    this.setState({ loadError: true });
  };

  private onBack = () => {
    if (this.state.webURLs.length < 2) return this.leave();
    this.setState(({ webURLs }) => ({ webURLs: webURLs.slice(0, -1), loadError: false }));
  };

  private onMore = () => {
    const { shareMenuType, shareMessage, shareTitle, shareOptions } = this.props;
    if (shareMenuType === 1) return this.shareSheet.current?.show();
    void systemShare({ title: shareTitle ?? '', message: shareMessage || this.url || '' }, shareOptions);
  };

  private onRetry = () => this.setState({ loadError: false });

  private renderBar() {
    const { shareEnable = true } = this.props;
    const hasMore = this.state.webURLs.length > 1;
    const more = barIcon(this.Images.icon_navBtn.nav_more_right, this.onMore);
    return this.renderNavBar({
      title: this.state.title,
      titleStyle: { maxWidth: this.windowWidth - (hasMore ? 176 : 104) },
      leftButton: this.renderLeftButton({
        webView: true,
        title: hasMore ? '关闭' : undefined,
        onPress: this.onBack,
        leftTextOnPress: this.leave,
      }),
      rightButton: this.renderRightButton({ images: shareEnable ? [more] : [] }),
    });
  }

  private renderLoadError() {
    return (
      <TouchableOpacity style={styles.error} onPress={this.onRetry}>
        <Text selectable numberOfLines={3} style={[styles.address, styles.quiet]}>
          {this.url}
        </Text>
        <Text style={styles.retry} onPress={this.onRetry}>
          加载失败点击重试
        </Text>
      </TouchableOpacity>
    );
  }

  private renderPage(url: string) {
    // What a page leads to is its own word.
    const { source } = signedPage(url, url === this.props.url);
    return this.renderWebView({
      source,
      sendCookies: true,
      longPressForbidden: Boolean(this.props.enable),
      injectedJavaScript: tellTitle,
      onBridgeMessage: this.fromWebCommand,
      renderError: undefined,
    });
  }

  render() {
    const { style, shareTitle = '', shareMessage } = this.props;
    const { url } = this;
    return (
      <View style={[this.styles.containerView, style]}>
        {this.renderBar()}
        {url !== undefined && (this.state.loadError ? this.renderLoadError() : this.renderPage(url))}
        {this.renderLoading()}
        <ShareSheet
          ref={this.shareSheet}
          shareMenuType={1}
          Name={shareTitle}
          Summary={shareMessage || url}
          PageUrl={url}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  error: {
    flex: 1,
    paddingHorizontal: 32,
    paddingBottom: 80,
    alignItems: 'center',
    justifyContent: 'center',
  },
  address: { fontSize: 14, lineHeight: 20, textAlign: 'center', ...web({ wordBreak: 'break-all' }) },
  retry: { marginTop: 16, fontSize: 17, color: color.textPrimary },
  quiet: { color: color.textSecondary },
});
