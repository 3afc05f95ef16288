/*
 * Takes the app's calls for an outside chat app: sharing a card with a friend or a timeline, and
 * opening a mini program. Those three calls are recorded and then put to shareSwitch, along with
 * the function that asks the user. With real servers a card goes to the browser's own sharing and
 * a mini program is only reported as unconnected; otherwise ChatAppSheet is loaded to show them.
 */
import type { ChatAppCard, ChatAppFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { fileSystem } from '../files/fileSystem';
import { shareWithApps } from '../handOver';
import { latePart } from '../latePart';
import { hasRealServers, tellUnconnected } from '../realServers';
import { singly } from '../singly';
import { Switch } from '../switch';

/** Answers whether the outside chat app is on this phone. */
export const chatAppSwitch = new Switch<boolean>();
/** What the user does with a card that is to be shared. */
export const shareSwitch = new Switch<unknown>();

const page = latePart(() => import('./ChatAppSheet'));
const confirmShare = singly(async (title: string, card: ChatAppCard) =>
  hasRealServers() ? shareReally(card) : (await page()).confirmShare(title, card),
);

async function shareReally({ title, description, webpageUrl, filePath, imageUrl }: ChatAppCard) {
  // A card with a file or picture is shared as that file alone, without its title, text and link.
  // The name is the last part of filePath, so '/a/plan.pdf' gives 'plan.pdf'. When filePath is
  // undefined it is made of the title and the content's type: 'Plan' with image/png gives
  // 'Plan.png'.
  const path = filePath || imageUrl;
  const content = path && (await fileSystem.readBlob(path));
  const name = filePath?.split('/').at(-1) ?? `${title}.${content?.type.split('/')[1]}`;
  const card = content
    ? { files: [new File([content], name, { type: content.type })] }
    : { title, text: description, url: webpageUrl };
  // A false answer becomes an error, so the caller's promise rejects and doesn't look like a
  // finished share.
  if (!(await shareWithApps(card))) throw new Error('此浏览器不能分享');
}

/** The SDK of the outside chat app. */
export const ChatApp: ChatAppFace = {
  isWXAppInstalled: () => chatAppSwitch.ask(() => !hasRealServers() || 'share' in navigator),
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
    return shareSwitch.ask(async () =>
      hasRealServers() ? tellUnconnected('外部小程序') : (await page()).showMiniProgram(options),
    );
  },
};
