import { dateText } from '@app/services/tools/days';
import { directories, extensionFor } from '../files/paths';

const endNumbers = 1_000_000;
let last = Math.floor(Math.random() * endNumbers);

/** The way a camera names its files; two of the same second differ by their end, also those of two phones. */
export function fileName(content: Blob, kind = content.type.startsWith('video/') ? 'VID' : 'IMG') {
  last = (last + 1) % endNumbers;
  return `${kind}_${dateText(new Date(), 'YYYYMMDD_HHmmss')}_${last}.${extensionFor(content.type) ?? 'jpg'}`;
}

/** A path for a file that the app works on for a while. */
export const cachePath = (name: string) => `${directories.cache}/${name}`;
