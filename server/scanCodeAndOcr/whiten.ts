import sharp from 'sharp';

/** Mean brightness, of 255, under which a page is dark itself. */
const DARK = 100;

/**
 * Makes the paper of a photographed page white: its light and shadow, taken from a blurred copy, are divided out.
 * Rejects what is no picture.
 */
export async function whiten(photo: Buffer): Promise<Buffer> {
  const picture = sharp(photo).rotate().flatten({ background: '#ffffff' }).toColourspace('srgb');
  const { channels } = await picture.stats();
  const brightness = channels.reduce((sum, { mean }) => sum + mean, 0) / channels.length;
  if (brightness > DARK) {
    const light = await picture.clone().blur(80).negate().png().toBuffer();
    picture.composite([{ input: light, blend: 'colour-dodge' }]);
  }
  return picture.jpeg({ quality: 85 }).toBuffer();
}
