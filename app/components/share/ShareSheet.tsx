import { Image } from '@app/components/kit/Image';
import { commonStrings } from '@app/services/strings';
import { appStyles, color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { BaseComponent } from '../base';
import { Images } from '../images';
import { PopupPage } from '../kit/PopupPage';
import {
  type ChatTarget,
  linkCard,
  openInBrowser,
  type SharedPage,
  shareToChatApp,
} from '../sharePanel/chatApp';

export interface ShareSheetProps extends SharedPage {
  /** The card on the timeline bears the summary as its title. */
  wechatCircle?: boolean;
  /** 1: the page can be opened in the browser, too. */
  shareMenuType?: number;
  /** Items of the screen in place of the usual ones. */
  customShareViews?: ReactNode[];
  /** Shares in the app's own chat, which is not offered without it. */
  shareDelvarineChat?: () => void;
  /** Called once the chat app has taken the card. */
  shareModalClose?: () => void;
  title?: string;
  height?: number;
  width?: number;
  containerStyle?: StyleProp<ViewStyle>;
  shareContainerStyle?: StyleProp<ViewStyle>;
  cancelViewStyle?: StyleProp<ViewStyle>;
}

const items = {
  weChat: { image: Images.icon_share_weChat, text: 'weChat' },
  weChatTimeLine: { image: Images.icon_share_timeLine, text: 'weChatTimeLine' },
  webView: { image: Images.icon_share_webView, text: 'openInWebView' },
  delvarineChat: { image: Images.icon_share_IM, text: 'delvarineContact' },
} as const;
type ItemKey = keyof typeof items;

/** Sheet from the lower edge with the ways to pass a page on: `show()` and `hide()`. */
export class ShareSheet extends BaseComponent<ShareSheetProps> {
  private PopupPage = createRef<PopupPage>();

  show() {
    this.PopupPage.current?.show();
  }

  hide = () => this.PopupPage.current?.dismiss();

  private async share(target: ChatTarget) {
    const { Name, Summary, wechatCircle, shareModalClose } = this.props;
    const title = target === 'timeline' && wechatCircle ? Summary : Name;
    if (await shareToChatApp(target, linkCard({ ...this.props, Name: title }))) shareModalClose?.();
  }

  private press: Record<ItemKey, () => void> = {
    weChat: () => void this.share('session'),
    weChatTimeLine: () => void this.share('timeline'),
    webView: () => void openInBrowser(this.props.PageUrl),
    delvarineChat: () => this.props.shareDelvarineChat?.(),
  };

  private renderItems() {
    const { customShareViews, shareMenuType, shareDelvarineChat } = this.props;
    if (Array.isArray(customShareViews)) return customShareViews;
    const keys: ItemKey[] = ['weChat', 'weChatTimeLine'];
    if (shareMenuType === 1) keys.push('webView');
    else if (shareDelvarineChat) keys.push('delvarineChat');
    return keys.map((key, at) => (
      <TouchableOpacity
        key={key}
        role="button"
        activeOpacity={1}
        style={[styles.item, at > 0 && { marginLeft: 50 }]}
        onPress={this.press[key]}
      >
        <Image source={items[key].image.source} style={{ width: 40, height: 40 }} />
        <Text style={styles.label}>{commonStrings[items[key].text]}</Text>
      </TouchableOpacity>
    ));
  }

  render() {
    const { cssSize } = appStyles;
    const { title = commonStrings.shareTo, height = 180, width = cssSize.DeviceWidth } = this.props;
    return (
      <PopupPage
        ref={this.PopupPage}
        animateType="bottomup"
        height={height}
        width={width}
        style={[{ backgroundColor: 'transparent' }, this.props.containerStyle]}
      >
        <View style={[styles.area, this.props.shareContainerStyle]}>
          <Text style={styles.title}>{title}</Text>
          <View style={[styles.items, { width }]}>{this.renderItems()}</View>
        </View>
        <TouchableOpacity
          role="button"
          style={[styles.cancel, this.props.cancelViewStyle]}
          onPress={this.hide}
        >
          <Text style={[{ fontSize: 14 }, styles.text]}>{commonStrings.cancel}</Text>
        </TouchableOpacity>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', backgroundColor: color.colorBgWhite },
  title: { marginTop: 15, fontSize: 17, lineHeight: 24, color: color.colorBlackText },
  items: { flex: 1, padding: 10, flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  item: { alignItems: 'center' },
  label: { marginTop: 10, fontSize: 12, lineHeight: 16, color: color.colorBlackText },
  cancel: {
    height: 44,
    borderTopWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorBgWhite,
    borderTopColor: color.colorBorderGray,
  },
  text: { color: color.colorBlackText },
});
