import { fileSystem } from '../files/fileSystem';

interface Detector {
  detect(source: ImageBitmapSource): Promise<Array<{ rawValue: string }>>;
}
declare const BarcodeDetector: (new () => Detector) | undefined;

/** The phone's own reader knows bar codes, too; where there is none, QR codes are read. */
const own = typeof BarcodeDetector === 'function' ? new BarcodeDetector() : undefined;

/** The text of a code in the picture, or an empty one. */
export async function readCode(picture: ImageBitmap): Promise<string> {
  const found = await own?.detect(picture).catch(() => []);
  if (found?.length) return found[0].rawValue;
  const { default: readQr } = await import('jsqr');
  // A small code in a large photo needs all its points, a noisy one is read better when it is smaller.
  for (const longest of [1600, 800]) {
    const scale = Math.min(1, longest / Math.max(picture.width, picture.height));
    const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)];
    const context = new OffscreenCanvas(width, height).getContext('2d')!;
    context.drawImage(picture, 0, 0, width, height);
    const code = readQr(context.getImageData(0, 0, width, height).data, width, height);
    if (code?.data) return code.data;
  }
  return '';
}

export async function readCodeOf(address: string): Promise<string> {
  const text = await readCode(await createImageBitmap(await fileSystem.readBlob(address)));
  if (!text) throw new Error('图片中没有可识别的二维码');
  return text;
}
