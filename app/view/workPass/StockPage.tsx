import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { Image } from '@app/components/kit/Image';
import { NetworkErrorView } from '@app/components/lists';
import { WebPage } from '@app/components/webPage/WebPage';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** One web page under the group's name. */
export class StockPage extends WebPage<'tabVodOror', { stockUrl?: string }> {
  componentDidMount() {
    this.takeBackKey(this.goBack);
  }

  private renderBar() {
    return (
      <View style={styles.bar}>
        <Text style={styles.title}>岚峰集团</Text>
        <TouchableOpacity role="button" accessibilityLabel="返回" style={styles.back} onPress={this.goBack}>
          <Image source={this.Images.icon_navBtn.nav_back.source} style={styles.icon} />
        </TouchableOpacity>
      </View>
    );
  }

  private renderFailure = () => (
    <NetworkErrorView errMessage="系统正在开小差，请稍候再试" onRetry={() => this.webView?.reload()} />
  );

  render() {
    const { stockUrl } = this.props;
    return (
      <View style={{ flex: 1, paddingTop: globals.statusBarHeight, backgroundColor: color.colorBgWhite }}>
        {this.renderBar()}
        {stockUrl
          ? this.renderWebView({
              source: { uri: stockUrl },
              userAgent: webUserAgent(),
              sendCookies: true,
              longPressForbidden: true,
              bounces: false,
              scalesPageToFit: false,
              showProgress: false,
              renderError: this.renderFailure,
            })
          : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
    borderBottomColor: color.colorTabLine,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  title: { fontSize: 17, letterSpacing: 0.5, color: color.textPrimary },
  back: {
    position: 'absolute',
    left: 0,
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 22, height: 22 },
});
