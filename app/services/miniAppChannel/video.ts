import type { DiskUpload } from '../diskUpload';
import { fileUrl, pickVideo, videoUpload } from '../diskUpload/video';
import { host, Platform } from '../native/host';
import type { TinyCall } from './answers';

/** A cancel names no upload, so it is meant for all of them. */
const running = new Set<DiskUpload>();

export const chooseAndUpload: TinyCall = async (_request, answer) => {
  // A user who goes back has chosen nothing, and the program hears nothing.
  const video = await pickVideo().catch(() => undefined);
  if (!video) return;
  answer({ result: 'uploading start' }, 'open');
  let upload: DiskUpload | undefined;
  try {
    upload = await videoUpload();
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
export const uploadCover: TinyCall = async ({ videoPath: path = '' }, answer) => {
  if (Platform.OS !== 'android') return;
  const { thumbnail } = await host.ImageManager.getVideoThumbnailImage({
    videoPath: path.replace('file://', ''),
  });
  const upload = await videoUpload();
  const name = await upload.uploadCoverImg(fileUrl(thumbnail), '.png').catch(() => undefined);
  answer({ result: name ?? null });
};
