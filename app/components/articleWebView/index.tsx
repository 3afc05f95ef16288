import { BaseComponent } from '@app/components/base';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { TavrinWebViewHandle, WebNavigationState } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { cleanArticle } from '../richText/html';
import { articlePage, hearNumbers } from './articlePage';
import { webUserAgent } from './webUserAgent';

interface ArticleWebViewProps {
  /** HTML of the article; up to 5 characters count as none. */
  content?: string;
  /** A page that is shown when there is no text. */
  url?: string;
  /** Height of the view when a `url` is given. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  onImgClick?: (index: number, addresses: string[]) => void;
  /** iOS only. */
  onWebViewLoad?: () => void;
  onLoadEnd?: () => void;
}

/** Room that an article keeps below its last line. */
const LAST_MARGIN = 30;

const given = (text?: string): text is string => (text?.length ?? 0) > 5;

function parsed(message: unknown): any {
  if (typeof message !== 'string') return message;
  try {
    return JSON.parse(message);
  } catch {
    return undefined;
  }
}

/** An article inside a screen. It is as high as its text, so only the screen scrolls. */
export class ArticleWebView extends BaseComponent<ArticleWebViewProps, { height: number }> {
  state = {
    height: (given(this.props.url) && this.props.height) || this.windowHeight - 100,
  };
  private webView = createRef<TavrinWebViewHandle>();
  private hasLoaded = false;
  private tallest = 0;
  private isIos = Platform.OS === 'ios';

  /** Tells the page of an article, for example the new number of likes. */
  sendMessage(message: { command: string; data: Record<string, unknown> }) {
    if (this.isIos) this.webView.current?.postMessage(JSON.stringify(message));
    else this.webView.current?.send(message);
  }

  private onLoadEnd = () => {
    this.hasLoaded = true;
    this.props.onLoadEnd?.();
  };

  private onNavigation = ({ title }: WebNavigationState) => {
    if (title) {
      const height = Number.parseInt(title, 10) || 0;
      if (this.hasLoaded || height > this.state.height) this.setState({ height });
    }
    this.props.onWebViewLoad?.();
  };

  private onPageMessage = (message: unknown) => {
    const record = parsed(message);
    if (record?.imagesInfo) {
      const [index, ...addresses] = record.imagesInfo;
      this.props.onImgClick?.(index, addresses);
    } else if (!this.isIos) {
      this.onHeight(Math.trunc(Number(record)) || 0);
    }
  };

  /** Pictures that come late make an article taller; it never shrinks under the reader. */
  private onHeight(reported: number) {
    if (reported <= this.tallest) return;
    this.tallest = reported;
    const fixed = given(this.props.url) ? this.props.height : undefined;
    this.setState({ height: fixed ?? reported + LAST_MARGIN });
  }

  private renderArticle(content: string) {
    const { TavrinWebView } = host.views;
    const platformProps = this.isIos
      ? { onNavigationStateChange: this.onNavigation }
      : {
          showProgress: true,
          progressStyle: { color: color.colorBlueMain, height: 1 },
          injectedJavaScript: hearNumbers,
          onBridgeMessage: this.onPageMessage,
        };
    return (
      <TavrinWebView
        ref={this.webView}
        source={{ html: articlePage(cleanArticle(content), Platform.OS) }}
        userAgent={webUserAgent()}
        javaScriptEnabled
        messagingEnabled
        // A finger on the text moves the screen around it.
        scrollEnabled={false}
        onMessage={({ nativeEvent }) => this.onPageMessage(nativeEvent.data)}
        onLoadEnd={this.onLoadEnd}
        style={{ flex: 1, backgroundColor: '#fff' }}
        {...platformProps}
      />
    );
  }

  private renderPage(url: string) {
    const { TavrinWebView } = host.views;
    return (
      <TavrinWebView
        source={{ uri: url, headers: { proxy_token: globals.userInfo?.proxyToken ?? '' } }}
        userAgent={webUserAgent()}
        sendCookies={false}
        javaScriptEnabled
        longPressForbidden
        onLoadEnd={this.onLoadEnd}
        style={{ flex: 1 }}
      />
    );
  }

  render() {
    const { content, url, style } = this.props;
    return (
      <View style={[{ height: this.state.height }, style]}>
        {given(content) ? this.renderArticle(content) : given(url) && this.renderPage(url)}
      </View>
    );
  }
}
