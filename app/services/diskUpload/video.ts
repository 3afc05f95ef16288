import dayjs from 'dayjs';
import { appConstants } from '../config';
import { globals } from '../globals';
import { host, Platform } from '../native/host';
import type { PickedItem } from '../native/types';
import { services } from '../registry';
import { Refusal } from '../request/ask';
import { chunkedDiskUpload, type VideoEntry } from './index';

/** In kilobytes. */
const LARGEST_VIDEO = 50_000;

export const fileUrl = (path: string) => (path.includes('file://') ? path : `file://${path}`);

function videoEntry({ filePath, absoluteFilePath, thumbnail = '' }: PickedItem): VideoEntry {
  const path = (Platform.OS === 'ios' && absoluteFilePath) || filePath;
  return { filePath: path, url: fileUrl(path), imgPath: thumbnail, img: fileUrl(thumbnail) };
}

/** Nothing when the user chose none, or one that is too large. */
export async function pickVideo(): Promise<VideoEntry | undefined> {
  globals.isVirtualBackground = true;
  const options = { IsChoose: 1, isShowCamera: true, maxCount: 1, maxSecond: 30 } as const;
  const videos = [await host.ImageManager.launchImageLibrary(options)].flat();
  if (videos.some(({ fileSize = 0 }) => fileSize > LARGEST_VIDEO)) {
    services.utils.showMessage('上传视频文件不能大于50M');
    return undefined;
  }
  return videos[0] && videoEntry(videos[0]);
}

/** Where a new video of the user goes on the net disk. */
export function videoPath() {
  const folder = appConstants.EnvConfig === 'PROD' ? '移动办公prod' : '移动办公test';
  const name = `${globals.userInfo?.logonName}@${services.utils.GUID()}.mp4`;
  return `/${folder}/${dayjs().format('YYYY/M/D')}/${name}`;
}

/** An upload of the signed-in user. */
export async function videoUpload(file_path = videoPath()) {
  const token = await globals.storageUtil.getValue<string>('netDiskLoginToken').catch(() => '');
  if (!token) throw new Refusal('尚未登录网盘，请稍后重试');
  return chunkedDiskUpload({ netDiskLoginToken: `Bearer ${token}`, ups: { path_type: 'ent', file_path } });
}
