import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { tracked } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { withData } from '@app/components/webPage/addresses';
import { type PostedText, recordOf } from '@app/components/webPage/posted';
import { proxyTokenHeader, tokenFor } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { baseUrls, config } from '@app/services/config';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface ChartParams {
  /** Handed over by its openers; the page does without. */
  tabIndex?: 0;
  /** The fields of the message that opens the chart. */
  data?: Record<string, any>;
  /** "push": opened from a notification. */
  from?: string;
  style?: StyleProp<ViewStyle>;
}

const webApp = `${baseUrls.CapitalInfoChartWeb}/#/index`;

/** Reports on the capital projects: meetings, loans, investment ratios, scale. */
class ChartPage extends WebPage<'capitalInfoChart', ChartParams> {
  private address = withData(webApp, {
    ...(this.props.data ?? { tabIndex: 0 }),
    token: tokenFor(webApp),
    isProduction: config.EnvConfig === 'PROD',
  });

  componentDidMount() {
    this.loading?.show();
    const opening = afterInteractions(() => this.takeBackKey(this.onBack));
    this.life.endsWith(opening.cancel);
  }

  private leaveChart() {
    if (this.props.from === 'push') this.router.jumpPopTo('_workPass');
    else this.leave();
  }

  private onBack = () => {
    if (this.page.canGoBack) this.webView?.goBack();
    else this.leaveChart();
  };

  private onMessage = (posted: PostedText) => {
    if (recordOf(posted)?.type === 'pop') this.leaveChart();
  };

  render() {
    return (
      <View style={[this.styles.containerView, this.props.style]}>
        {this.renderNavBar({ hideBar: true, hideBottomLine: true })}
        {this.renderWebView({
          source: { uri: this.address, headers: proxyTokenHeader() },
          userAgent: webUserAgent(),
          sendCookies: true,
          messagingEnabled: true,
          onMessage: this.onMessage,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

export const CapitalInfoChart = tracked(trackEventNames.Track_CapitalInfoChart, ChartPage);
