import { isWebAddress, withTicket } from '@app/components/webPage/addresses';
import { createWebBridge, type WebBridgeMessage, type WebCommands } from '@app/components/webPage/bridge';
import { WebVisit } from '@app/components/webPage/visit';
import { WebPage } from '@app/components/webPage/WebPage';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { StyleProp, ViewStyle } from 'react-native';

export interface BridgedPageParams {
  url: string;
  title?: string;
  /** Anybody may have written the address, as in a mail. */
  isLink?: boolean;
  /** The web app signs the user in by a ticket in its address. */
  shouldGetTicket?: boolean | 0 | 1;
  /** No menu on a long press. */
  enable?: boolean;
  trackName?: string;
  /** What the page is about, for the record of its loading time. */
  AgencyServicePack?: string;
  style?: StyleProp<ViewStyle>;
}

const ticketFailed = '请求失败,请稍后重试';

/** A screen for any web page: signs the user in, and answers what the page asks over the bridge. */
export abstract class BridgedPage<P extends BridgedPageParams, S> extends WebPage<'common', P, S> {
  private visit = new WebVisit();

  protected fromWebCommand = createWebBridge({
    onMessage: () => this.pageSpoke(),
    commands: {
      pop: () => this.leave(),
      attachment: (message) => this.openAttachment(message),
      ...this.ownCommands(),
    },
    send: (reply) => this.webView?.send(reply),
  });

  componentDidMount() {
    if (Platform.OS !== 'android') return;
    this.hear('sendMessage', (event) => this.fromWebCommand(event?.message));
  }

  componentWillUnmount() {
    this.visit.end();
  }

  /** The web view loads this address next. */
  protected abstract showAddress(url: string): void;

  protected showAttachment(url: string) {
    this.showAddress(url);
  }

  protected ownCommands(): WebCommands {
    return {};
  }

  protected beginVisit() {
    if (this.props.trackName) this.visit.begin(this.props.trackName);
  }

  private openAttachment({ url }: WebBridgeMessage) {
    if (!isWebAddress(url)) throw new Error(`Not a web address: ${url}`);
    this.showAttachment(url);
  }

  private pageSpoke() {
    const { title, url, AgencyServicePack } = this.props;
    this.visit.loaded({
      taskTitle: title ?? '',
      businessDesc: AgencyServicePack ?? '',
      sendUserId: globals.userInfo?.open_id ?? '',
      taskUrl: url ?? '',
    });
  }

  protected decideAddress() {
    const { url, shouldGetTicket } = this.props;
    if (!url) return this.giveUp('访问地址不存在，请联系客服处理');
    if (Number(shouldGetTicket) !== 1 || !mayReceiveSession(url)) return this.showAddress(url);
    this.fetch<unknown>({
      url: this.apis.flowTicket,
      isBare: true,
      take: (ticket) => {
        if (!ticket || typeof ticket === 'object') return this.giveUp(ticketFailed);
        this.loading?.show();
        this.showAddress(withTicket(url, String(ticket)));
      },
      failed: () => this.giveUp(ticketFailed),
    });
  }

  private giveUp(text: string) {
    if (this.life.isOver) return;
    this.loading?.hide();
    this.toast(text);
    // Also while another page lies above.
    this.router.jumpPop();
  }
}
