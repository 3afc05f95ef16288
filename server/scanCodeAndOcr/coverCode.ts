import readQr from 'jsqr';
import sharp from 'sharp';

/** Points around the code that its blurred edge can reach. */
const ROOM = 6;

/** Paints a QR code in a page white: the text reader would find letters in it. */
export async function coverCode(page: Buffer): Promise<Buffer> {
  const { data, info } = await sharp(page).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const place = readQr(new Uint8ClampedArray(data), info.width, info.height)?.location;
  if (!place) return page;
  const { topLeftCorner, topRightCorner, bottomLeftCorner, bottomRightCorner } = place;
  const span = (axis: 'x' | 'y', size: number) => {
    const at = [topLeftCorner, topRightCorner, bottomLeftCorner, bottomRightCorner].map((c) => c[axis]);
    const from = Math.max(0, Math.floor(Math.min(...at)) - ROOM);
    return [from, Math.min(size, Math.ceil(Math.max(...at)) + ROOM) - from];
  };
  const [left, width] = span('x', info.width);
  const [top, height] = span('y', info.height);
  const cover = { create: { width, height, channels: 3, background: '#ffffff' } } as const;
  return sharp(page)
    .composite([{ input: cover, left, top }])
    .jpeg({ quality: 90 })
    .toBuffer();
}
