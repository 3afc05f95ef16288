import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { web } from '@app/components/kit/web';
import { apiTableIndex } from '@app/services/api';
import { Platform } from '@app/services/native/host';
import { sendingOnce } from '@app/services/request/sendingOnce';
import { commonStrings } from '@app/services/strings';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {
  type ChatCardBlock,
  cardMessage,
  chooseColleagues,
  chosenColleagues,
  forgetColleagues,
} from '../share/colleagues';
import { linkCard, openInBrowser, pictureCard, type SharedPage, shareToChatApp } from './chatApp';
import { ShareItem } from './ShareItem';
import { type ShareTarget, targetsOf } from './targets';

export interface SharePanelProps extends SharedPage {
  customerParameter: {
    /** "image": a picture of the host is shared, else a link. */
    shareContent?: string;
    /** Lets the user choose between link and picture. */
    showSelectIcon?: boolean;
    /** The circle begins the row. */
    firstNotWechat?: boolean;
  };
  /** 1 with the browser, 2 with the circle, 3 circle and colleagues, else the two of the chat app alone. */
  shareMenuType?: number;
  /** Takes the place of the items. */
  customShareViews?: ReactNode[];
  title?: string;
  width?: DimensionValue;
  height?: DimensionValue;
  containerStyle?: StyleProp<ViewStyle>;
  shareContainerStyle?: StyleProp<ViewStyle>;
  cancelViewStyle?: StyleProp<ViewStyle>;
  onRefresh?: () => void;
  createImage?: () => void;
  /** The share was handed over. */
  shareModalClose?: () => void;
  /** Asked for the picture until what they give has ended; the chat and its timeline ask in link mode, too. */
  getShareImageUrlToSession?: () => unknown;
  getShareImageUrlToTimeline?: () => unknown;
  getShareImageUrlToCircle?: () => void;
  getShareImageUrl?: () => unknown;
  /** Asked for the blocks of the link's card. */
  getShareNewsDetail?: () => void;
  getShareNewsDetailToCircle?: () => void;
}

/**
 * Offers the targets of a share from the lower edge. It asks its host for the content, and the host answers by one of
 * the operations below.
 */
export class SharePanel extends BaseComponent<SharePanelProps, { isImage: boolean }> {
  state = { isImage: this.props.customerParameter.shareContent === 'image' };
  private popup = createRef<PopupPage>();
  private sendOnce = sendingOnce(this.askAgain);
  /** The target that was tapped last since the panel was opened. */
  private wanted?: ShareTarget;
  /** For these the host makes a picture. */
  private asked = new Set<ShareTarget>();

  show = () => {
    this.wanted = undefined;
    this.popup.current?.show();
  };
  hide = () => this.popup.current?.dismiss();

  /** The host has done its part; the chat app may keep the card for as long as it likes. */
  _onShareToSession = (imageUrl?: string) => void this.sendToChatApp('weChat', imageUrl);
  _onShareToTimeline = (imageUrl?: string) => void this.sendToChatApp('weChatTimeLine', imageUrl);

  sendImageUrlToDelvarineCircle = (path: string) => {
    const isPlain = Platform.OS === 'ios' && !path.startsWith('file:');
    const address = isPlain ? `file://${path}` : path;
    this.openComposer({ dataImg: [{ filePath: address, url: address }], isImage: true });
  };

  /** Without an address the host has failed, and has said so. */
  sendImageUrlToDelvarineContact = (imageUrl?: string) => {
    if (!imageUrl) return this.loading?.hide();
    if (!this.isWanted('delvarineContact')) return;
    const picture = { type: 'image', src: imageUrl, width: 206, height: 116 } as const;
    this.getNewsData([{ ...picture, marginTop: 8, marginBottom: 8 }]);
  };

  getNewsDataToCircle = (card: ChatCardBlock[]) =>
    this.openComposer({ modelJson: JSON.stringify(card), isModeJson: true });

  getNewsData = (card: ChatCardBlock[]) => {
    const userIds = chosenColleagues();
    if (!userIds.length) return this.toast('分享只能选择个人');
    void this.submit({
      url: apiTableIndex.IMApi.shareMessageByGroup,
      by: 'post',
      mayLackState: true,
      body: cardMessage(card, userIds),
      via: this.sendOnce,
      accepted: () => {
        this.toast('分享成功！');
        forgetColleagues();
        this.handedOver();
      },
    });
  };

  private handedOver() {
    this.hide();
    this.props.shareModalClose?.();
  }

  private openComposer(post: Record<string, unknown>) {
    const params = { ...post, fromPage: 'NewsDetailsPage', fromPageScene: 'newsDetail' };
    this.router.jumpToPage('publishDynamic', params);
  }

  /** A share that was called off, or gave way to another one, ends with its picture. */
  private isWanted(target: ShareTarget) {
    if (this.wanted !== target || !this.popup.current?.state.open) return false;
    this.loading?.hide();
    return true;
  }

  private async sendToChatApp(item: 'weChat' | 'weChatTimeLine', imageUrl = '') {
    if (!this.isWanted(item)) return;
    const target = item === 'weChat' ? 'session' : 'timeline';
    const card = this.state.isImage ? pictureCard(imageUrl) : linkCard(this.props);
    if (await shareToChatApp(target, card)) this.props.shareModalClose?.();
  }

  private async ask(target: ShareTarget, question?: () => unknown) {
    if (!question) return;
    this.wanted = target;
    this.loading?.show();
    if (this.asked.has(target)) return;
    this.asked.add(target);
    await question();
    this.asked.delete(target);
  }

  private shareToCircle() {
    const { getShareImageUrlToCircle, getShareNewsDetailToCircle } = this.props;
    (this.state.isImage ? getShareImageUrlToCircle : getShareNewsDetailToCircle)?.();
    this.handedOver();
  }

  private shareToColleagues() {
    chooseColleagues(() => {
      if (this.state.isImage) void this.ask('delvarineContact', this.props.getShareImageUrl);
      else this.props.getShareNewsDetail?.();
    });
  }

  private actions: Record<ShareTarget, () => unknown> = {
    weChat: () => this.ask('weChat', this.props.getShareImageUrlToSession),
    weChatTimeLine: () => this.ask('weChatTimeLine', this.props.getShareImageUrlToTimeline),
    delvarineCircle: () => this.shareToCircle(),
    delvarineContact: () => this.shareToColleagues(),
    webView: () => openInBrowser(this.props.PageUrl),
    refresh: () => this.props.onRefresh?.(),
  };

  private choose(isImage: boolean) {
    const { createImage } = this.props;
    this.setState({ isImage });
    if (!isImage || !createImage) return;
    this.loading?.show();
    createImage();
  }

  private renderMode(text: string, isImage: boolean) {
    const isCurrent = this.state.isImage === isImage;
    const { ic_groupSelected, ic_groupSelect } = this.Images;
    return (
      <TouchableOpacity
        role="radio"
        aria-checked={isCurrent}
        style={styles.mode}
        onPress={() => this.choose(isImage)}
      >
        <Image source={(isCurrent ? ic_groupSelected : ic_groupSelect).source} style={styles.radio} />
        <Text style={styles.text}>{text}</Text>
      </TouchableOpacity>
    );
  }

  private renderItems() {
    const { customShareViews, shareMenuType, customerParameter } = this.props;
    if (Array.isArray(customShareViews)) return customShareViews;
    const first = customerParameter.firstNotWechat ? 'delvarineCircle' : 'weChat';
    return targetsOf(shareMenuType).map((target) => (
      <ShareItem
        key={target}
        target={target}
        isFirst={target === first}
        onPress={() => void this.actions[target]()}
      />
    ));
  }

  render() {
    const { title = commonStrings.shareTo, width = this.windowWidth, height = 250 } = this.props;
    return (
      <PopupPage
        ref={this.popup}
        animateType="bottomup"
        width={width}
        height={height}
        backdropColor="transparent"
        style={[styles.panel, this.props.containerStyle]}
      >
        <View style={[styles.modes, styles.white]}>
          {this.props.customerParameter.showSelectIcon ? (
            <>
              {this.renderMode('生成链接', false)}
              {this.renderMode('生成图片', true)}
            </>
          ) : null}
        </View>
        <View style={[styles.area, this.props.shareContainerStyle]}>
          <Text style={styles.title}>{title}</Text>
          <View style={styles.items}>{this.renderItems()}</View>
        </View>
        <TouchableOpacity
          role="button"
          style={[styles.cancel, this.props.cancelViewStyle]}
          onPress={this.hide}
        >
          <Text style={styles.cancelText}>{commonStrings.cancel}</Text>
        </TouchableOpacity>
        {this.renderLoading()}
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { backgroundColor: 'transparent' },
  modes: {
    height: 40,
    marginTop: 20,
    flexDirection: 'row',
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    ...web({ boxShadow: '0 -4px 16px rgba(0,0,0,0.12)' }),
  },
  mode: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  radio: { width: 20, height: 20, marginRight: 8 },
  area: { flex: 1, alignItems: 'center', backgroundColor: color.container },
  title: { fontSize: 17, lineHeight: 24, color: color.textPrimary },
  items: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  cancel: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderTopColor: color.divider,
  },
  text: { fontSize: 14, color: color.textPrimary },
  white: { backgroundColor: color.container },
  cancelText: { fontSize: 16, color: color.textPrimary },
});
