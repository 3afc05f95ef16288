import { BasePage } from '@app/components/base';
import type { PictureSource } from '@app/components/images';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type {
  TavrinWebViewHandle,
  TavrinWebViewProps,
  WebErrorEvent,
  WebNavigationState,
} from '@app/services/native/types';
import type { SceneProps } from '@app/services/sceneRouter/types';
import { color } from '@app/services/theme';
import { StyleSheet } from 'react-native';
import { isWebTrouble, WebErrorView } from './WebErrorView';

/** Milliseconds in which a screen that was closed has gone. */
const WAY_OUT = 1000;

/** A button at the right end of the navigation bar. */
export const barIcon = (source: PictureSource, onPress: () => void) => ({
  source,
  onPress,
  style: { width: 44, height: 44, marginRight: 4 },
  imageStyle: { width: 22, height: 22 },
});

/** A screen around one web view, which has a history of its own. */
export abstract class WebPage<M extends string = 'common', P = {}, S = {}> extends BasePage<M, P, S> {
  protected webView?: TavrinWebViewHandle;
  /** What the web view reported last. */
  protected page: Partial<WebNavigationState> = {};
  private isLeaving = false;
  /** Its key as the screen was opened: what opens it may bring a `name` of its own. */
  private openedAs = globals.myActions.currentScene;

  private get isOnTop() {
    const { currentScene } = globals.myActions;
    return currentScene === this.openedAs || currentScene === (this.props as Partial<SceneProps>).name;
  }

  /** Every press of the back key is taken, except while another screen covers this one. */
  protected takeBackKey(onBack: () => void) {
    const backKey = host.BackHandler.addEventListener('hardwareBackPress', () => {
      if (!this.isOnTop) return false;
      onBack();
      return true;
    });
    this.life.endsWith(backKey.remove);
  }

  /** Closes the screen; a page that asks for it twice must not close the one below, too. */
  protected leave = () => {
    if (this.isLeaving || !this.isOnTop) return;
    this.isLeaving = true;
    setTimeout(() => {
      this.isLeaving = false;
    }, WAY_OUT);
    this.router.jumpPop();
  };

  /** Walks the pages back that were visited in the web view, then closes the screen. */
  protected goBack = () => {
    if (this.page.canGoBack) this.webView?.goBack();
    else this.leave();
  };

  protected onNavigation = (state: WebNavigationState) => {
    this.page = state;
  };
  protected onLoadEnd = () => this.loading?.hide();
  protected onLoadError = (_event: WebErrorEvent) => this.loading?.hide();

  private keepWebView = (view: TavrinWebViewHandle | null) => {
    this.webView = view ?? undefined;
  };
  private retry = () => this.webView?.reload();
  protected callService = () => this.router.jumpToPage('service', { IM: 'true' });

  private renderError = (code?: string) => (
    <WebErrorView
      trouble={isWebTrouble(code) ? code : 'ServerError'}
      onRetry={this.retry}
      onService={this.callService}
    />
  );

  protected renderWebView(props: TavrinWebViewProps) {
    const { TavrinWebView } = host.views;
    return (
      <TavrinWebView
        ref={this.keepWebView}
        style={{ flex: 1 }}
        javaScriptEnabled
        showProgress
        progressStyle={styles.progress}
        onNavigationStateChange={this.onNavigation}
        onLoadEnd={this.onLoadEnd}
        onError={this.onLoadError}
        renderError={this.renderError}
        {...props}
      />
    );
  }
}

const styles = StyleSheet.create({
  progress: { color: color.primary, height: 2 },
});
