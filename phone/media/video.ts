import type { PickedItem } from '@app/services/native/types';
import { fileSystem } from '../files/fileSystem';
import { randomUUID } from '../uuid';
import { cachePath } from './fileNames';

const happens = (video: HTMLVideoElement, event: string) =>
  new Promise<void>((resolve, reject) => {
    video.addEventListener(event, () => resolve(), { once: true });
    video.addEventListener('error', () => reject(new Error('无法读取该视频')), { once: true });
  });

async function open(path: string) {
  const video = document.createElement('video');
  video.muted = true;
  video.playsInline = true;
  video.preload = 'auto';
  const ready = happens(video, 'loadeddata');
  video.src = await fileSystem.toDisplayAddress(path);
  // An iPhone has no picture of a video before it plays.
  video.play().catch(() => {});
  await ready;
  video.pause();
  return video;
}

async function pictureOf(video: HTMLVideoElement) {
  const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
  canvas.getContext('2d')!.drawImage(video, 0, 0);
  const path = cachePath(`${randomUUID()}.jpg`);
  await fileSystem.writeFile(path, await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }));
  return path;
}

export const makeThumbnail = async (path: string) => pictureOf(await open(path));

export async function describeVideo(path: string, maxSecond = 0): Promise<PickedItem> {
  const video = await open(path);
  if (maxSecond && video.duration > maxSecond + 1) {
    throw new Error(`视频不能超过${maxSecond}秒`);
  }
  const { size } = await fileSystem.stat(path);
  return {
    filePath: path,
    type: 'video',
    thumbnail: await pictureOf(video),
    fileSize: Math.round(size / 1024),
    duration: video.duration,
  };
}
