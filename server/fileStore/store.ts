import { randomUUID } from 'node:crypto';
import sharp from 'sharp';
import { Reply, type World } from '../types';

interface StoredFile {
  id: string;
  name: string;
  type: string;
  content: Uint8Array;
}

export const filesOf = (world: World) => world.slice('files', () => new Map<string, StoredFile>());

/** Pictures often come as plain bytes; their name still tells what they are. */
const typesByEnding: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
};

export const typeByEnding = (name: string): string | undefined =>
  typesByEnding[/\.\w{1,8}$/.exec(name)?.[0].toLowerCase() ?? ''];

/** Keeps a file and answers its id, which ends like the file's name and holds the key that it was sent under. */
export async function keepFile(world: World, file: File): Promise<string> {
  const ending = /\.\w{1,8}$/.exec(file.name)?.[0] ?? '';
  const key = /^[\w-]+(?=\.\w+$)/.exec(file.name)?.[0] ?? '';
  const id = `${randomUUID()}${key && `_${key}`}${ending}`;
  // A drawing, which can keep the browser of whoever sees it busy for ever, is no picture here.
  const isPlain = /^$|octet-stream|svg/.test(file.type);
  const type = (isPlain ? typeByEnding(file.name) : file.type) ?? 'application/octet-stream';
  filesOf(world).set(id, { id, name: file.name, type, content: new Uint8Array(await file.arrayBuffer()) });
  return id;
}

/** The app may add a wish for a size behind the id: ",w_750,h_750". */
export const storedFile = (world: World, id = '') => filesOf(world).get(id.split(',')[0]);

/** The file that an id stands for, a photo no larger than wished. */
export async function fileInSize(world: World, id = ''): Promise<StoredFile | undefined> {
  const file = storedFile(world, id);
  const [, width, height] = /,w_(\d+),h_(\d+)/.exec(id) ?? [];
  if (!file || !width || !/^image\/(jpeg|png)$/.test(file.type)) return file;
  const photo = sharp(file.content, { limitInputPixels: false }).rotate();
  return photo
    .resize({ width: +width, height: +height, fit: 'inside', withoutEnlargement: true })
    .toBuffer()
    .then((content) => ({ ...file, content }))
    .catch(() => file);
}

export const sendFile = (file: StoredFile) =>
  new Reply(200, file.content, {
    'content-type': file.type,
    'content-disposition': `inline; filename*=UTF-8''${encodeURIComponent(file.name)}`,
    'x-content-type-options': 'nosniff',
  });
