import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import type { ChatCardBlock } from './colleagues';

/** Tells whoever gets the card what to open: "newsDetail" or "ImportDispatchDetails" with what that page needs. */
export interface NewsCardAction {
  action: 'newsDetail' | 'ImportDispatchDetails';
  [param: string]: unknown;
}

const quiet = '#6C7880';

/** The card of a news item or a dispatch, in chats and in posts of the circle. Both find its parts by their order. */
export const newsShareCard = (action: NewsCardAction, title = ''): ChatCardBlock[] => [
  {
    type: 'action',
    url: `${baseUrls.BrantelGroupWebApp}Page/privacypolicies.html`,
    extra: JSON.stringify(action),
  },
  { type: 'text', text: '资讯详情', marginTop: 10, fSize: 18, fColor: '#18191A' },
  { type: 'text', text: `标题：${title}`, fSize: 16, marginTop: 7, fColor: quiet },
  {
    type: 'text',
    text: `来自：${globals.userInfo?.displayName ?? ''}`,
    src: '',
    marginBottom: 10,
    marginTop: 7,
    fColor: quiet,
  },
];
