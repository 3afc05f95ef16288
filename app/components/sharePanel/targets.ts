import type { Images } from '@app/components/images';
import type { commonStrings } from '@app/services/strings';

export type ShareTarget =
  'weChat' | 'weChatTimeLine' | 'delvarineCircle' | 'delvarineContact' | 'webView' | 'refresh';

/** Names of the picture and of the label's text. */
export const looks = {
  weChat: { icon: 'icon_share_session_contact', text: 'weChat' },
  weChatTimeLine: { icon: 'icon_share_timeline_circle', text: 'weChatTimeLine' },
  delvarineCircle: { icon: 'icon_delvarine_circle', text: 'delvarineCircle' },
  delvarineContact: { icon: 'icon_delvarine_contact', text: 'delvarineContact' },
  webView: { icon: 'icon_share_webView', text: 'openInWebView' },
  refresh: { icon: 'icon_share_refresh', text: 'refresh' },
} satisfies Record<
  ShareTarget,
  { icon: `icon_${string}` & keyof typeof Images; text: keyof typeof commonStrings }
>;

const menus: Record<number, ShareTarget[]> = {
  1: ['weChat', 'weChatTimeLine', 'webView'],
  2: ['weChat', 'weChatTimeLine', 'delvarineCircle'],
  3: ['delvarineCircle', 'delvarineContact'],
};

export const targetsOf = (menuType?: number): ShareTarget[] =>
  menus[menuType ?? 0] ?? ['weChat', 'weChatTimeLine'];
