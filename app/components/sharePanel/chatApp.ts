import { setting } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { ChatAppCard } from '@app/services/native/types';

export type ChatTarget = 'session' | 'timeline';

/** What a screen says of the page that it shares. */
export interface SharedPage {
  Name?: string;
  Summary?: string;
  PageUrl?: string;
  /** Thumbnail; absent: the company's logo. */
  logoURL?: string;
}

export const linkCard = ({ Name = '', Summary = '', PageUrl = '', logoURL }: SharedPage): ChatAppCard => ({
  type: 'news',
  title: Name,
  description: Summary,
  webpageUrl: PageUrl,
  thumbImage: logoURL || setting('shareThumbnail') || `${location.origin}/images/common/logo_small.png`,
});

export const pictureCard = (imageUrl: string): ChatAppCard => ({
  type: 'imageUrl',
  title: 'image file download from network',
  description: 'share word file to chat session',
  mediaTagName: 'word file',
  messageAction: undefined,
  messageExt: undefined,
  imageUrl,
});

/** Whether this phone has the outside chat app; the user is told when it does not. */
export async function hasChatApp(missing = globals.strings.noInstallWeChat): Promise<boolean> {
  const { showMessage } = globals.publicToast;
  try {
    if (await host.ChatApp.isWXAppInstalled()) return true;
    showMessage(missing);
  } catch (error: any) {
    showMessage(String(error?.message ?? error));
  }
  return false;
}

/** Hands a card to the outside chat app. True when it was sent; a share that was cancelled or failed says nothing. */
export async function shareToChatApp(
  target: ChatTarget,
  card: ChatAppCard,
  missing?: string,
): Promise<boolean> {
  if (!(await hasChatApp(missing))) return false;
  const send = target === 'session' ? host.ChatApp.shareToSession : host.ChatApp.shareToTimeline;
  return send(card).then(
    () => true,
    () => false,
  );
}

export async function openInBrowser(address?: string) {
  if (address && (await host.Linking.canOpenURL(address))) await host.Linking.openURL(address);
  else globals.publicToast.log(`打不开: ${address}`);
}
