/*
 * Loads a dispatch and shows its document in a web view, with a foot for attachments and the
 * favourite, and a panel for sharing. The load starts after mounting, once interactions are over;
 * take then checks the record and sets the favourite, and renderDispatch draws the rest from it.
 * From then on the state holds the valid isFav: collect flips it, and the attachment page reports
 * its own changes back through a callback. What begins on mounting is tied to the life of the page
 * and ends with it.
 */
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { NetworkErrorView } from '@app/components/lists';
import type { SharePanel } from '@app/components/sharePanel';
import { signedPage } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemPanel, shareButton } from '../share';
import { sendFavourite } from '../toggle';
import { DispatchFoot } from './DispatchFoot';
import {
  type Attachment,
  attachmentsOf,
  bodyOf,
  type DispatchDetailParams,
  type DispatchRecord,
  dispatchCardAction,
  favouriteOf,
  trackNames,
} from './dispatches';

/** Shorter ones lead nowhere. */
const SHORTEST_ADDRESS = 6;

/** A dispatch of the group: its document, the attachments, and ways to keep and share it. */
export class DispatchDetailPage extends WebPage<'newsCenter', DispatchDetailParams, { isFav: boolean }> {
  state = { isFav: false };
  private panel = createRef<SharePanel>();

  private dispatch = this.loaded<DispatchRecord>({
    // Notices of the party have an address of their own; the body sent is the same for both kinds.
    url: () => (this.isOfParty ? this.apis.detailForPartyNotices : this.apis.urlImportantDocumentDetail),
    body: () => {
      const { webId, listId, id } = this.props.detailData;
      return { webId, listId, listItemId: id };
    },
    // An answer without a record becomes an empty one, so take and the render methods can read its
    // fields.
    read: (record = {}) => record,
    arrived: (record) => this.take(record),
  });

  private get isOfParty() {
    return this.props.detailData.type === 'PartyNotice';
  }

  componentDidMount() {
    const stay = host.Tracking.beginDuration(trackNames[this.props.detailData.type ?? ''] ?? '');
    this.life.endsWith(() => host.Tracking.endDuration(stay));
    // Leaving the page before the interactions are over cancels the load that is still waiting.
    this.life.endsWith(afterInteractions(this.dispatch.load).cancel);
  }

  private take(record: DispatchRecord) {
    const body = bodyOf(record);
    // A body without an address counts as length 0 and is turned away like one of 5 characters; 6
    // are enough. A record with no body at all passes, and renderBody then offers a retry.
    if (body && (body.url ?? '').length < SHORTEST_ADDRESS) {
      this.toast('数据错误，请联系客服处理');
      this.router.jumpPop();
    }
    this.setState({ isFav: !!record.isFav });
  }

  private collect = async () => {
    const { title, organization: source, created } = this.dispatch.data ?? {};
    const isFav = !this.state.isFav;
    // Set before the request, so the star answers the press at once.
    this.setState({ isFav });
    // The fields of the loaded record stand behind the spread and win over the same names from
    // favouriteOf; organization is sent as source.
    const item = { ...favouriteOf(this.props.detailData), title, source, created };
    // The event goes out only after sendFavourite has given a truthy result, so listeners do not
    // refresh too early.
    if (await sendFavourite(isFav, item)) eventBus.emit('refreshInfo');
  };

  /**
   * The record still holds the isFav it was loaded with, so the current one is laid over it;
   * otherwise the next page could start with an outdated star.
   */
  private openAttachment = ({ url }: Attachment) =>
    this.router.jumpToPage('accessory', {
      title: '附件',
      url,
      responseData: { ...this.dispatch.data, isFav: this.state.isFav },
      detailData: this.props.detailData,
      // Keeps the star here in step while the attachment page lies on top.
      onCollect: (isFav: boolean) => this.setState({ isFav }),
    });

  private renderBody(url?: string) {
    if (!url) return <NetworkErrorView errMessage="没有找到正文" onRetry={this.dispatch.load} />;
    return this.renderWebView({
      ...signedPage(url),
      sendCookies: true,
      longPressForbidden: true,
      bounces: false,
      webViewLoading: true,
    });
  }

  /**
   * Handed to dispatch.render as a value, so it has to be an arrow function to keep this.
   */
  private renderDispatch = (record: DispatchRecord) => (
    <>
      {this.renderBody(bodyOf(record)?.url)}
      <DispatchFoot
        attachments={attachmentsOf(record)}
        kindIn="name"
        onOpen={this.openAttachment}
        wait={() => this.life.wait()}
        isCollected={this.state.isFav}
        onCollect={this.collect}
      />
      {this.renderWaterMark()}
      <ItemPanel panel={this.panel} action={dispatchCardAction(this.props)} title={record.title} />
    </>
  );

  /**
   * The share button waits for the loaded data, because the panel it opens is drawn by
   * renderDispatch and does not exist before.
   */
  render() {
    return (
      <View style={[this.styles.containerView, styles.page]}>
        {this.renderNavBar({
          title: this.props.title ?? '资讯',
          rightButton: this.renderRightButton({ images: this.dispatch.data && [shareButton(this.panel)] }),
        })}
        {this.dispatch.render(this.renderDispatch)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { overflow: 'hidden' } });
