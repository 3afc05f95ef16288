import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { WebErrorView, type WebTrouble } from '@app/components/webPage/WebErrorView';
import { baseUrls } from '@app/services/config';
import { isConnected } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { signOnAddress } from '@app/services/native/mayReceiveSession';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { View } from 'react-native';
import { FlowPage } from './FlowPage';
import { signOnPage } from './travelSignOn';

interface State {
  /** Why there is neither. */
  trouble?: WebTrouble;
  /** Page of the one vendor. */
  url?: string;
  /** Sign-on page of the other. */
  signOn?: string;
}

/** The travel service of the vendor that the user's company has a contract with. */
export class TravelServicePage extends FlowPage<{ title?: string }, State> {
  state: State = {};

  protected trackName() {
    return trackEventNames.Track_TravelService;
  }

  componentDidMount() {
    super.componentDidMount();
    this.takeBackKey(this.goBack);
    afterInteractions(() => {
      if (!this.life.isOver) this.chooseVendor();
    });
  }

  private get logonName() {
    return globals.userInfo?.logonName ?? '';
  }

  private stop(text: string, hostKey: string, isUnsent = false) {
    if (this.life.isOver) return;
    this.loading?.hide();
    this.toast(text);
    const trouble = isConnected(hostKey) ? 'ServerError' : 'NotConnected';
    this.setState({ trouble: isUnsent ? 'NoNetwork' : trouble });
  }

  private chooseVendor = () => {
    this.setState({ trouble: undefined });
    const hostKey = 'BrantelGroupWebApi';
    const path = '/OfficeSpace/AliBData/GetUserIsAli?UserName=';
    this.loading?.show();
    this.fetch<{ data?: string; aliAddres?: { module?: { url?: string } } }>({
      url: `${baseUrls[hostKey]}${path}${encodeURIComponent(this.logonName)}`,
      isWhole: true,
      take: ({ data, aliAddres } = {}) => {
        if (data === 'Ctrip') return this.signOn();
        const url = data === 'Alibtrip' && aliAddres?.module?.url;
        if (!url) return this.stop('返回类型有误', hostKey);
        this.loading?.hide();
        this.setState({ url });
      },
      failed: (_, { body, failure, isUnsent }) => {
        const text = body && !failure ? '返回类型有误' : '跳转阿里还是携程请求失败';
        this.stop(text, hostKey, isUnsent);
      },
    });
  };

  private signOn() {
    this.fetch<Record<string, string>>({
      url: signOnAddress('travel'),
      by: 'post',
      take: (fields = {}) => {
        this.loading?.hide();
        this.setState({ signOn: signOnPage(fields) });
      },
      failed: (_, { isUnsent }) => this.stop('请求失败', 'TravelTicket', isUnsent),
    });
  }

  private renderVendor() {
    const { url, signOn, trouble } = this.state;
    if (trouble)
      return (
        <View style={{ flex: 1 }}>
          <WebErrorView trouble={trouble} onRetry={this.chooseVendor} onService={this.callService} />
        </View>
      );
    const shared = {
      userAgent: webUserAgent(),
      startInLoadingState: true,
      onBridgeMessage: this.onBridgeMessage,
    };
    if (url) return this.renderWebView({ ...shared, source: { uri: url } });
    // Nobody goes back to the form that signs on.
    return (
      signOn &&
      this.renderWebView({ ...shared, source: { html: signOn }, onNavigationStateChange: undefined })
    );
  }

  render() {
    const back = { webView: true, title: '关闭', onPress: this.goBack, leftTextOnPress: this.leave };
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title || '差旅服务',
          leftButton: this.state.url ? this.renderLeftButton(back) : undefined,
        })}
        {this.renderVendor()}
        {this.renderLoading()}
      </View>
    );
  }
}
