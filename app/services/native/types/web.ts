import type { ComponentType, Ref } from 'react';

export interface CookieRecord {
  name: string;
  value: string;
  domain: string;
  origin: string;
  path: string;
  version: string;
  expiration: string;
}

export interface CookieManagerFace {
  set(cookie: CookieRecord, callback?: (error: unknown, result?: unknown) => void): void;
  clearAll(callback?: (error: unknown, result?: unknown) => void): void;
  clearWebviewCache(callback?: (error: unknown, result?: unknown) => void): void;
}

export interface WebNavigationState {
  canGoBack: boolean;
  canGoForward: boolean;
  url: string;
  title: string;
  loading: boolean;
}

export interface WebErrorEvent {
  nativeEvent: {
    code: 'NoNetwork' | 'Timeout' | 'ServerError' | 'NotConnected' | string;
    url: string;
    description?: string;
  };
}

export interface TavrinWebViewHandle {
  /** Hands a record to the page's `webViewBridge.onMessage`. */
  send(record: Record<string, any>): void;
  postMessage(text: string): void;
  goBack(): void;
  reload(): void;
  evaluateScript(script: string): Promise<unknown>;
  /** Calls a function of the page by name. */
  call(name: string, ...args: unknown[]): Promise<unknown>;
}

export interface TavrinWebViewProps {
  source?: {
    uri?: string;
    headers?: Record<string, string>;
    /** Anybody may have written the address: it names the user to pages of the group, and to none of its services. */
    isLink?: boolean;
    html?: string;
    method?: string;
    body?: string;
  };
  userAgent?: string;
  sendCookies?: boolean;
  javaScriptEnabled?: boolean;
  injectedJavaScript?: string;
  /** A record that the page passed to `webViewBridge.send`. */
  onBridgeMessage?: (message: any) => void;
  onMessage?: (event: { nativeEvent: { data: string } }) => void;
  onLoadStart?: (event: { nativeEvent: WebNavigationState }) => void;
  onLoad?: (event: { nativeEvent: WebNavigationState }) => void;
  onLoadEnd?: (event: { nativeEvent: WebNavigationState }) => void;
  onError?: (event: WebErrorEvent) => void;
  onProgress?: (progress: number) => void;
  onNavigationStateChange?: (state: WebNavigationState) => void;
  renderError?: (code?: string) => any;
  startInLoadingState?: boolean;
  showProgress?: boolean;
  progressStyle?: any;
  webViewLoading?: any;
  longPressForbidden?: boolean;
  bounces?: boolean;
  scrollEnabled?: boolean;
  scalesPageToFit?: boolean;
  allowsInlineMediaPlayback?: boolean;
  domStorageEnabled?: boolean;
  decelerationRate?: number | string;
  automaticallyAdjustContentInsets?: boolean;
  iosKeyboardDisableAutoScroll?: boolean;
  forceUseUIWebView?: boolean;
  messagingEnabled?: boolean;
  style?: any;
  ref?: Ref<TavrinWebViewHandle>;
}

export interface WebViews {
  TavrinWebView: ComponentType<TavrinWebViewProps>;
}
