import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { withData } from '@app/components/webPage/addresses';
import { type PostedText, recordOf } from '@app/components/webPage/posted';
import { tokenFor } from '@app/components/webPage/session';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { WebNavigationState } from '@app/services/native/types';
import { View } from 'react-native';
import { BridgedPage } from './BridgedPage';
import type { WebViewParams } from './variants';

/** What a capital app reads from its address: who opens it, and from which message. */
function webAppData({ url, dataT, isPush }: WebViewParams) {
  const { displayName, logonName, id } = globals.userInfo ?? {};
  const { AndroidVersionName, iOSVersionName } = host.buildSettings;
  return {
    token: tokenFor(url),
    isProduction: config.EnvConfig === 'PROD',
    params: dataT?.appKey === 'thinkTank' ? dataT : dataT?.params,
    fromMessage: isPush !== false && isPush !== 0,
    displayName,
    logoName: logonName,
    userId: id,
    appVersion: Platform.OS === 'ios' ? iOSVersionName : AndroidVersionName,
  };
}

interface State {
  url: string;
  isPortrait: boolean;
  backButtonEnabled: boolean;
}

/** A capital project's web app, or the think tank: it fills the screen and may turn it. */
export class CapitalApp extends BridgedPage<WebViewParams, State> {
  state: State = { url: '', isPortrait: true, backButtonEnabled: false };

  componentDidMount() {
    super.componentDidMount();
    host.Orientation.lockToPortrait();
    afterInteractions(() => {
      if (this.life.isOver) return;
      this.beginVisit();
      this.takeBackKey(this.onBack);
      this.decideAddress();
    });
  }

  componentWillUnmount() {
    super.componentWillUnmount();
    if (!this.state.isPortrait) this.turnScreen(true);
  }

  protected showAddress(url: string) {
    this.setState({ url: withData(url, webAppData(this.props)) });
  }

  protected showAttachment(url: string) {
    this.setState({ url });
  }

  private turnScreen(isPortrait: boolean) {
    host.StatusBar.setHidden(!isPortrait);
    if (isPortrait) host.Orientation.lockToPortrait();
    else host.Orientation.lockToLandscape();
  }

  private changeOrientation() {
    const isPortrait = !this.state.isPortrait;
    this.turnScreen(isPortrait);
    this.setState({ isPortrait, backButtonEnabled: true });
  }

  private onBack = () => {
    if (!this.state.isPortrait) {
      this.webView?.postMessage(JSON.stringify({ isHorizonScreen: false }));
      return this.changeOrientation();
    }
    if (!this.state.backButtonEnabled) return this.leave();
    this.webView?.goBack();
    // A page without history reports nothing, and the next press has to lead out.
    if (!this.page.canGoBack) this.setState({ backButtonEnabled: false });
  };

  protected onNavigation = (state: WebNavigationState) => {
    this.page = state;
    this.setState({ backButtonEnabled: state.canGoBack });
  };

  private onMessage = (posted: PostedText) => {
    const message = recordOf(posted);
    if (!message) return;
    if (message.type === 'pop') return this.leave();
    if (message.type === 'changeOrientation') {
      if (!(message.isBack === true && this.state.isPortrait)) this.changeOrientation();
      return;
    }
    const { type, title, summary, pageUrl, logoURL } = message;
    const callBack = (kind: 1 | 2) => this.webView?.postMessage(String(kind));
    this.utils.weChatShare({ type, title, summary, pageUrl, logoURL, callBack });
  };

  render() {
    const { url, isPortrait } = this.state;
    return (
      <View style={[this.styles.containerView, this.props.style]}>
        {this.renderNavBar({ hideBar: true, hideBottomLine: true, statusBar: { hidden: !isPortrait } })}
        {url !== '' &&
          this.renderWebView({
            source: { uri: url },
            userAgent: webUserAgent(),
            sendCookies: true,
            bounces: false,
            longPressForbidden: true,
            scalesPageToFit: Platform.OS === 'ios',
            messagingEnabled: true,
            onMessage: this.onMessage,
          })}
      </View>
    );
  }
}
