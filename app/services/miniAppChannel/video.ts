import dayjs from 'dayjs';
import { appConstants } from '../config';
import { chunkedDiskUpload, type DiskUpload, type VideoEntry } from '../diskUpload';
import { globals } from '../globals';
import { host, Platform } from '../native/host';
import type { PickedItem } from '../native/types';
import { services } from '../registry';
import type { TinyCall } from './answers';

/** In kilobytes. */
const LARGEST_VIDEO = 50_000;

/** A cancel names no upload, so it is meant for all of them. */
const running = new Set<DiskUpload>();

const fileUrl = (path: string) => (path.includes('file://') ? path : `file://${path}`);

function videoEntry({ filePath, absoluteFilePath, thumbnail = '' }: PickedItem): VideoEntry {
  const path = (Platform.OS === 'ios' && absoluteFilePath) || filePath;
  return { filePath: path, url: fileUrl(path), imgPath: thumbnail, img: fileUrl(thumbnail) };
}

/** Nothing when the user chose none, or one that is too large. */
async function pickVideo() {
  const options = { IsChoose: 1, isShowCamera: true, maxCount: 1, maxSecond: 30 } as const;
  const videos = [await host.ImageManager.launchImageLibrary(options)].flat();
  if (videos.some(({ fileSize = 0 }) => fileSize > LARGEST_VIDEO)) {
    services.utils.showMessage('上传视频文件不能大于50M');
    return undefined;
  }
  return videos[0] && videoEntry(videos[0]);
}

function diskPath() {
  const folder = appConstants.EnvConfig === 'PROD' ? '移动办公prod' : '移动办公test';
  const name = `${globals.userInfo?.logonName}@${services.utils.GUID()}.mp4`;
  return `/${folder}/${dayjs().format('YYYY/M/D')}/${name}`;
}

async function startUpload() {
  const token = await globals.storageUtil.getValue<string>('netDiskLoginToken').catch(() => '');
  if (!token) throw new Error('尚未登录网盘，请稍后重试');
  return chunkedDiskUpload({
    netDiskLoginToken: `Bearer ${token}`,
    ups: { path_type: 'ent', file_path: diskPath() },
  });
}

export const chooseAndUpload: TinyCall = async (_request, answer) => {
  // A user who goes back has chosen nothing, and the program hears nothing.
  const video = await pickVideo().catch(() => undefined);
  if (!video) return;
  answer({ result: 'uploading start' }, 'open');
  let upload: DiskUpload | undefined;
  try {
    upload = await startUpload();
    running.add(upload);
    answer({ result: await upload.handle_uploadVideo(video) });
  } catch (error) {
    answer({ error: error instanceof Error ? error.message : error });
  } finally {
    if (upload) running.delete(upload);
  }
};

export const cancelUploads: TinyCall = (_request, answer) => {
  for (const { netDiskConfig } of running) netDiskConfig.cancelUpload = true;
  answer({ result: 'uploading cancel' });
};

/** Makes a cover of a video that the program holds. */
export const uploadCover: TinyCall = async ({ videoPath = '' }, answer) => {
  if (Platform.OS !== 'android') return;
  const { thumbnail } = await host.ImageManager.getVideoThumbnailImage({
    videoPath: videoPath.replace('file://', ''),
  });
  const upload = await startUpload();
  const name = await upload.uploadCoverImg(fileUrl(thumbnail), '.png').catch(() => undefined);
  answer({ result: name ?? null });
};
