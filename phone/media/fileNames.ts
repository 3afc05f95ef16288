import { directories } from '../files/paths';

const endings: Record<string, string> = {
  'image/png': 'png',
  'image/gif': 'gif',
  'image/webp': 'webp',
  'video/mp4': 'mp4',
  'video/webm': 'webm',
  'video/quicktime': 'mov',
};

const twoDigits = (part: number) => String(part).padStart(2, '0');
let last = 0;

/** The way a camera names its files; two of the same second differ by their end. */
export function fileName(content: Blob) {
  const now = new Date();
  const day = [now.getFullYear(), now.getMonth() + 1, now.getDate()].map(twoDigits).join('');
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map(twoDigits).join('');
  last = (last + 1) % 1000;
  const kind = content.type.startsWith('video/') ? 'VID' : 'IMG';
  return `${kind}_${day}_${time}_${last}.${endings[content.type] ?? 'jpg'}`;
}

/** A path for a file that the app works on for a while. */
export const cachePath = (name: string) => `${directories.cache}/${name}`;
