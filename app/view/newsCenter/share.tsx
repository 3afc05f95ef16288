import { Images } from '@app/components/images';
import { type NewsCardAction, newsShareCard } from '@app/components/share';
import { SharePanel } from '@app/components/sharePanel';
import type { RefObject } from 'react';

type Panel = RefObject<SharePanel | null>;

interface ItemPanelProps {
  panel: Panel;
  /** Opens the item again. */
  action: NewsCardAction;
  /** Of the item. */
  title?: string;
}

const circleAndColleagues = { showSelectIcon: false, firstNotWechat: true, shareContent: 'ss' };

/** Passes a news item or a dispatch on to the circle, or to colleagues. */
export const ItemPanel = ({ panel, action, title }: ItemPanelProps) => (
  <SharePanel
    ref={panel}
    shareMenuType={3}
    customerParameter={circleAndColleagues}
    getShareNewsDetail={() => panel.current?.getNewsData(newsShareCard(action, title))}
    getShareNewsDetailToCircle={() => panel.current?.getNewsDataToCircle(newsShareCard(action, title))}
  />
);

/** Opens the panel, from the navigation bar. */
export const shareButton = (panel: Panel) => ({
  source: Images.share.source,
  label: '分享',
  imageStyle: { width: 20, height: 20 },
  onPress: () => panel.current?.show(),
});
