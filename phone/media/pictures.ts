import type { ReadImageRequest } from '@app/services/native/types';
import { fileSystem, toBase64 } from '../files/fileSystem';
import { randomUUID } from '../uuid';
import { cachePath } from './fileNames';

type Canvas = OffscreenCanvas;

export async function readSize(content: Blob) {
  // Decoded upright, whatever side the camera was held.
  const picture = await createImageBitmap(content);
  const { width, height } = picture;
  picture.close();
  return { width, height };
}

async function draw(content: Blob, scaleFor: (width: number, height: number) => number): Promise<Canvas> {
  const picture = await createImageBitmap(content);
  const scale = scaleFor(picture.width, picture.height);
  const canvas = new OffscreenCanvas(
    Math.max(1, Math.round(picture.width * scale)),
    Math.max(1, Math.round(picture.height * scale)),
  );
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return canvas;
}

const toJpeg = (canvas: Canvas, quality: number) => canvas.convertToBlob({ type: 'image/jpeg', quality });

/** Scaled, then fitted into width x height where these are given; never enlarged. */
export async function shrink(content: Blob, request: Omit<ReadImageRequest, 'filePath'>, quality = 0.9) {
  const { scale = 1, width = 0, height = 0 } = request;
  const { width: fullWidth, height: fullHeight } = await readSize(content);
  const factor = Math.min(1, scale, width ? width / fullWidth : 1, height ? height / fullHeight : 1);
  if (factor === 1 && quality >= 0.9) return content;
  return toJpeg(await draw(content, () => factor), quality);
}

async function save(content: Blob) {
  const filePath = cachePath(`${randomUUID()}.jpg`);
  await fileSystem.writeFile(filePath, content);
  return { filePath };
}

export async function readImage({ filePath, ...request }: ReadImageRequest) {
  const content = await shrink(await fileSystem.readBlob(filePath), request);
  return { filePath, imageData: await toBase64(content) };
}

/** One after the other: a phone cannot hold ten decoded photos at once. */
export async function readImages(requests: ReadImageRequest[]) {
  const pictures: Array<Awaited<ReturnType<typeof readImage>>> = [];
  for (const request of requests) pictures.push(await readImage(request));
  return pictures;
}

/** Makes the picture smaller, first in quality, then in size, until it has at most `threshold` kilobytes. */
export async function compress(filePath: string, threshold: number) {
  const content = await fileSystem.readBlob(filePath);
  if (content.size <= threshold * 1024 && content.type === 'image/jpeg') return save(content);
  let smaller = content;
  for (let longest = 1920; longest > 200; longest *= 0.75) {
    const canvas = await draw(content, (width, height) => Math.min(1, longest / Math.max(width, height)));
    for (const quality of [0.8, 0.6]) {
      smaller = await toJpeg(canvas, quality);
      if (smaller.size <= threshold * 1024) return save(smaller);
    }
  }
  return save(smaller);
}

type Filter = (pixels: Uint8ClampedArray, width: number, height: number) => void;

async function filter(filePath: string, change: Filter) {
  const content = await fileSystem.readBlob(filePath);
  const canvas = await draw(content, (width, height) => Math.min(1, 2000 / Math.max(width, height)));
  const context = canvas.getContext('2d')!;
  const image = context.getImageData(0, 0, canvas.width, canvas.height);
  change(image.data, canvas.width, canvas.height);
  context.putImageData(image, 0, 0);
  return save(await toJpeg(canvas, 0.9));
}

const moreContrast: Filter = (pixels) => {
  for (let at = 0; at < pixels.length; at += 1) {
    if (at % 4 !== 3) pixels[at] = (pixels[at] - 128) * 1.4 + 128;
  }
};

/** Each point is drawn away from the mean of its four neighbours. */
const sharper: Filter = (pixels, width, height) => {
  const before = pixels.slice();
  const line = width * 4;
  for (let y = 1; y < height - 1; y += 1) {
    for (let at = y * line + 4; at < (y + 1) * line - 4; at += 1) {
      if (at % 4 === 3) continue;
      const around = before[at - 4] + before[at + 4] + before[at - line] + before[at + line];
      pixels[at] = before[at] * 3 - around / 2;
    }
  }
};

export const raiseContrast = (filePath: string) => filter(filePath, moreContrast);
export const sharpen = (filePath: string) => filter(filePath, sharper);
