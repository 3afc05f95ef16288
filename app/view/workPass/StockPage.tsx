import { BasePage } from '@app/components/base';
import { NetworkErrorView } from '@app/components/lists';
import type { Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { TavrinWebViewHandle, WebNavigationState } from '@app/services/native/types';
import { applicationId } from '@app/services/request';
import { appStyles } from '@app/services/theme';
import { createRef } from 'react';
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** One web page under the group's name. */
export class StockPage extends BasePage<'main', { stockUrl?: string }, { backButtonEnabled: boolean }> {
  state = { backButtonEnabled: false };
  private web = createRef<TavrinWebViewHandle>();
  private backKey?: Subscription;

  componentDidMount() {
    this.backKey = host.BackHandler.addEventListener('hardwareBackPress', this.back);
  }

  componentWillUnmount() {
    this.backKey?.remove();
  }

  private back = () => {
    if (this.state.backButtonEnabled) this.web.current?.goBack();
    else this.router.jumpPop();
    return true;
  };

  private follow = ({ canGoBack }: WebNavigationState) => this.setState({ backButtonEnabled: canGoBack });

  render() {
    const { color, cssSize } = appStyles;
    const { stockUrl } = this.props;
    const WebView = host.views.TavrinWebView;
    return (
      <View style={{ flex: 1, paddingTop: globals.statusBarHeight, backgroundColor: color.colorBgWhite }}>
        <View
          style={[
            styles.bar,
            {
              backgroundColor: color.container,
              borderBottomColor: color.colorTabLine,
              borderBottomWidth: cssSize.minSize,
            },
          ]}
        >
          <Text style={[styles.title, { color: color.textPrimary }]}>岚峰集团</Text>
          <TouchableOpacity role="button" accessibilityLabel="返回" style={styles.back} onPress={this.back}>
            <Image source={this.Images.icon_navBtn.nav_back.source} style={styles.icon} />
          </TouchableOpacity>
        </View>
        {stockUrl ? (
          <WebView
            ref={this.web}
            source={{ uri: stockUrl }}
            userAgent={`${applicationId}|${globals.userInfo?.proxyToken ?? ''}`}
            sendCookies
            javaScriptEnabled
            longPressForbidden
            bounces={false}
            scalesPageToFit={false}
            style={{ flex: 1, backgroundColor: color.container }}
            onNavigationStateChange={this.follow}
            renderError={() => (
              <NetworkErrorView
                errMessage="系统正在开小差，请稍候再试"
                onRetry={() => this.web.current?.reload()}
              />
            )}
          />
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: { height: 46, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 17, letterSpacing: 0.5 },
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
