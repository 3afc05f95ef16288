import { baseUrls } from '../config/baseUrls';
import { downloadTools } from '../files/downloadTools';
import { host, Platform } from '../native/host';
import { toastHelper } from '../toast';
import type { ShareTools } from './types';
import { uuidGenerator } from './uuidGenerator';

const MOST_TRIES = 10;

async function oneIdentifier() {
  for (let tries = 1; ; tries++) {
    const id = await uuidGenerator.getRandomUUID();
    if (tries === MOST_TRIES || (typeof id === 'string' && id)) return id;
  }
}

async function identifiers(count: number) {
  const ids: string[] = [];
  do ids.push(await oneIdentifier());
  while (ids.length < count);
  return ids.length === 1 ? ids[0] : ids;
}

/** Brings a picture of the web into the phone's files, where the album takes it from. */
async function fetchPicture(address: string, name?: string) {
  const folder = `${host.files.documentDirectory}/tavrinpic`;
  const fileName = name || address.split('/').pop()!;
  await host.files.mkdir(folder, { NSURLIsExcludedFromBackupKey: true });
  return downloadTools.downloadFileUnhandleUrl(address, folder, fileName).catch(() => {
    throw new Error('图片下载失败');
  });
}

export const shareTools: ShareTools = {
  async weChatShare({ title = '标题', summary = '描述', pageUrl, logoURL = '', type, callBack }) {
    const card = {
      type: 'news',
      title: String(title),
      description: String(summary),
      webpageUrl: String(pageUrl ?? baseUrls.TavrinShare ?? ''),
      thumbImage: String(logoURL),
    };
    let installed: boolean;
    try {
      installed = await host.ChatApp.isWXAppInstalled();
    } catch {
      return toastHelper.showMessage('异常报错');
    }
    if (!installed) return toastHelper.showMessage('当前设备尚未安装微信App');
    const toChat = Number(type) === 1;
    // Nothing is told of a share that was cancelled or failed.
    const share = toChat ? host.ChatApp.shareToSession(card) : host.ChatApp.shareToTimeline(card);
    share.then(() => callBack?.(toChat ? 1 : 2)).catch(() => {});
  },

  UUIDGeneratorBatch(count, callback) {
    const ids = identifiers(count);
    if (!callback) return ids;
    ids.then(callback);
  },

  async savePhotoToLocalCamera(address, name, callback) {
    if (!address?.includes('/')) return callback?.(false, '图片无法访问');
    let answer: unknown;
    try {
      const isRemote = Platform.OS === 'android' && address.startsWith('http');
      answer = await host.CameraRoll.save(isRemote ? await fetchPicture(address, name) : address);
    } catch (error: any) {
      return callback?.(false, error?.message ?? error);
    }
    callback?.(true, answer);
  },
};
