import type { ChatAppCard, ChatAppFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { latePart } from '../latePart';
import { singly } from '../singly';
import { Switch } from '../switch';

/** Answers whether the outside chat app is on this phone. */
export const chatAppSwitch = new Switch<boolean>();
/** What the user does with a card that is to be shared. */
export const shareSwitch = new Switch<unknown>();

const page = latePart(() => import('./ChatAppSheet'));
const confirmShare = singly(async (title: string, card: ChatAppCard) =>
  (await page()).confirmShare(title, card),
);

/** The SDK of the outside chat app. */
export const ChatApp: ChatAppFace = {
  isWXAppInstalled: () => chatAppSwitch.ask(() => true),
  shareToSession(card) {
    recordCall('chatApp.shareToSession', card);
    return shareSwitch.ask(() => confirmShare('发送给朋友', card));
  },
  shareToTimeline(card) {
    recordCall('chatApp.shareToTimeline', card);
    return shareSwitch.ask(() => confirmShare('分享到朋友圈', card));
  },
  launchMiniProgram(options) {
    recordCall('chatApp.launchMiniProgram', options);
    return shareSwitch.ask(async () => (await page()).showMiniProgram(options));
  },
};
