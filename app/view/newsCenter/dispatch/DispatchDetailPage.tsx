import { afterInteractions } from '@app/components/kit/afterInteractions';
import { NetworkErrorView } from '@app/components/lists';
import { newsShareCard } from '@app/components/share';
import { SharePanel } from '@app/components/sharePanel';
import { signedPage } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { sendToggle } from '../toggle';
import { AttachmentPopup } from './AttachmentPopup';
import { DispatchBar } from './DispatchBar';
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
const circleAndColleagues = { showSelectIcon: false, firstNotWechat: true, shareContent: 'ss' };

/** A dispatch of the group: its document, the attachments, and ways to keep and share it. */
export class DispatchDetailPage extends WebPage<'newsCenter', DispatchDetailParams, { isFav: boolean }> {
  state = { isFav: false };
  private popup = createRef<AttachmentPopup>();
  private panel = createRef<SharePanel>();

  private dispatch = this.loaded<DispatchRecord>({
    url: () => (this.isOfParty ? this.apis.detailForPartyNotices : this.apis.urlImportantDocumentDetail),
    body: () => {
      const { webId, listId, id } = this.props.detailData;
      return { webId, listId, listItemId: id };
    },
    read: (record = {}) => record,
    arrived: (record) => this.take(record),
  });

  private get isOfParty() {
    return this.props.detailData.type === 'PartyNotice';
  }

  componentDidMount() {
    const stay = host.Tracking.beginDuration(trackNames[this.props.detailData.type ?? ''] ?? '');
    this.life.endsWith(() => host.Tracking.endDuration(stay));
    this.life.endsWith(afterInteractions(this.dispatch.load).cancel);
  }

  private take(record: DispatchRecord) {
    const body = bodyOf(record);
    if (body && (body.url ?? '').length < SHORTEST_ADDRESS) {
      this.toast('数据错误，请联系客服处理');
      this.router.jumpPop();
    }
    this.setState({ isFav: !!record.isFav });
  }

  private collect = async () => {
    const { title, organization: source, created } = this.dispatch.data ?? {};
    const isFav = !this.state.isFav;
    this.setState({ isFav });
    const body = { ...favouriteOf(this.props.detailData), title, source, created };
    const isSent = await sendToggle('collect', isFav, {
      url: this.apis.urlNewsDetailCollect,
      by: 'post',
      body,
    });
    if (isSent) eventBus.emit('refreshInfo');
  };

  private openAttachment = ({ url }: Attachment) =>
    this.router.jumpToPage('accessory', {
      title: '附件',
      url,
      responseData: { ...this.dispatch.data, isFav: this.state.isFav },
      detailData: this.props.detailData,
      onCollect: (isFav: boolean) => this.setState({ isFav }),
    });

  private get card() {
    return newsShareCard(dispatchCardAction(this.props), this.dispatch.data?.title);
  }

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

  private renderDispatch = (record: DispatchRecord) => {
    const attachments = attachmentsOf(record);
    return (
      <>
        {this.renderBody(bodyOf(record)?.url)}
        <DispatchBar
          hasAttachments={attachments.length > 0}
          onAttachments={() => this.popup.current?.show()}
          isCollected={this.state.isFav}
          onCollect={this.collect}
        />
        <BottomSpace />
        {this.renderWaterMark()}
        <AttachmentPopup
          ref={this.popup}
          attachments={attachments}
          kindIn="name"
          onOpen={this.openAttachment}
          wait={() => this.life.wait()}
        />
        <SharePanel
          ref={this.panel}
          shareMenuType={3}
          customerParameter={circleAndColleagues}
          getShareNewsDetail={() => this.panel.current?.getNewsData(this.card)}
          getShareNewsDetailToCircle={() => this.panel.current?.getNewsDataToCircle(this.card)}
        />
      </>
    );
  };

  render() {
    const share = {
      source: this.Images.share.source,
      label: '分享',
      imageStyle: { width: 20, height: 20 },
      onPress: () => this.panel.current?.show(),
    };
    return (
      <View style={[this.styles.containerView, styles.page]}>
        {this.renderNavBar({
          title: this.props.title ?? '资讯',
          rightButton: this.renderRightButton({ images: this.dispatch.data && [share] }),
        })}
        {this.dispatch.render(this.renderDispatch)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { overflow: 'hidden' } });
