import { dataAddress, displayAddress } from '@app/services/files/displayAddress';
import type { FileSystem } from '@app/services/native/types';
import { reachableAddress } from '@app/services/request/reachableAddress';
import { promisifyRequest } from 'idb-keyval';
import { lateStore } from '../lateStore';
import { isHandset } from '../profile';
import { download } from './download';
import { directories, isLocalFile, mediaType, plainPath } from './paths';

interface Entry {
  /** Absent in a directory. */
  content?: Blob;
  modified: number;
}

/** Kept in IndexedDB: it moves a file in one step and works without a secure connection, too. */
const files = lateStore('files', 'files');

/** What tests and the control panel set; a full phone takes no more writes. */
export const storage = { full: false };

const noRoom = () => Object.assign(new Error('手机存储空间不足'), { code: 'ENOSPC' });
const missing = (path: string) => Object.assign(new Error(`文件不存在: ${path}`), { code: 'ENOENT' });
const below = (path: string) => IDBKeyRange.bound(`${path}/`, `${path}0`, false, true);

/** What a private window of WebKit keeps in place of a blob. */
interface Bytes {
  bytes: ArrayBuffer;
  type: string;
}

function unpack<T extends Entry | undefined>(entry: T): T {
  const content = entry?.content as Blob | Bytes | undefined;
  if (!content || content instanceof Blob) return entry;
  return { ...entry, content: new Blob([content.bytes], { type: content.type }) };
}

const get = async (path: string) =>
  unpack(await files('readonly', (store) => promisifyRequest<Entry | undefined>(store.get(path))));

async function put(path: string, content: Blob | Bytes) {
  await files('readwrite', (store) => {
    store.put({ content, modified: Date.now() }, path);
    addParents(store, path);
    return promisifyRequest(store.transaction);
  });
}

const isFull = (error: unknown) => (error as Error)?.name === 'QuotaExceededError';

const write = (path: string, content: Blob) =>
  put(path, content).catch(async (error) => {
    if (isFull(error)) throw error;
    await put(path, { bytes: await content.arrayBuffer(), type: content.type });
  });

const dropLeftPhotos = () =>
  import('../media/leftPhotos').then(
    (part) => part.dropLeftPhotos(),
    () => 0,
  );

async function lookUp(path: string) {
  const plain = plainPath(path);
  const entry = await get(plain);
  const inAlbum = `${plain}/`.startsWith(`${directories.photos}/`);
  if (entry?.content || !inAlbum || isHandset) return entry;
  await fillAlbum();
  return get(plain);
}

const filledMark = 'album filled';
let filling: Promise<void> | undefined;

/** A new phone on a desk has a few pictures to pick from. */
function fillAlbum() {
  const fill = async () => {
    if (await get(filledMark)) return;
    const { samples } = await import('../media/samples');
    // Whoever makes room looks into the album, too: this must not wait for them.
    for (const [name, content] of await samples()) await write(`${directories.photos}/${name}`, content);
    await files('readwrite', (store) => promisifyRequest(store.put({ modified: Date.now() }, filledMark)));
  };
  filling ??= fill().catch(() => {
    // No room now; the next look into the album tries again.
    filling = undefined;
  });
  return filling;
}

async function contentOf(path: string): Promise<Blob> {
  const content = (await lookUp(path))?.content;
  if (!content) throw missing(path);
  return content;
}

function addParents(store: IDBObjectStore, path: string) {
  const parent = path.slice(0, path.lastIndexOf('/'));
  if (!parent) return;
  const request = store.get(parent);
  request.onsuccess = () => {
    if (request.result) return;
    store.put({ modified: Date.now() }, parent);
    addParents(store, parent);
  };
}

const shown = new Map<string, Promise<string>>();
/** Whoever has just asked for the address of the old content still has to load it. */
const GRACE_MS = 60_000;

function forget(path: string) {
  const address = shown.get(path);
  shown.delete(path);
  address?.then(
    (url) => setTimeout(() => URL.revokeObjectURL(url), GRACE_MS),
    () => {},
  );
}

function toBlob(content: string | Blob | Uint8Array, path: string, encoding: 'utf8' | 'base64') {
  const type = mediaType(path);
  if (content instanceof Blob) return type ? content.slice(0, content.size, type) : content;
  if (typeof content === 'string' && encoding === 'base64') {
    const bytes = Uint8Array.from(atob(content.replace(/\s/g, '')), (letter) => letter.charCodeAt(0));
    return new Blob([bytes], { type });
  }
  return new Blob([content as BlobPart], { type });
}

export const toBase64 = async (content: Blob) => (await dataAddress(content)).replace(/^[^,]*,/, '');

export const fileSystem: FileSystem = {
  get documentDirectory() {
    return directories.document;
  },
  get externalDirectory() {
    return directories.external;
  },
  get cacheDirectory() {
    return directories.cache;
  },

  exists: async (path) => (await lookUp(path)) !== undefined,

  async isDirectory(path) {
    const entry = await lookUp(path);
    return entry !== undefined && !entry.content;
  },

  async mkdir(path) {
    const folder = plainPath(path);
    await files('readwrite', (store) => {
      addParents(store, `${folder}/`);
      return promisifyRequest(store.transaction);
    });
  },

  async readDir(path) {
    const folder = plainPath(path);
    if (!(await lookUp(folder))) throw missing(folder);
    const [keys, entries] = await files('readonly', (store) =>
      Promise.all([
        promisifyRequest(store.getAllKeys(below(folder))),
        promisifyRequest<Entry[]>(store.getAll(below(folder))),
      ]),
    );
    return keys.flatMap((key, index) => {
      const name = String(key).slice(folder.length + 1);
      const { content } = unpack(entries[index]);
      if (name.includes('/')) return [];
      return [{ name, path: String(key), size: content?.size ?? 0, isDirectory: !content }];
    });
  },

  async readFile(path, encoding = 'utf8') {
    const content = await contentOf(path);
    return encoding === 'base64' ? toBase64(content) : content.text();
  },

  async writeFile(path, content, encoding = 'utf8') {
    if (storage.full) throw noRoom();
    const to = plainPath(path);
    const blob = toBlob(content, to, encoding);
    await write(to, blob)
      .catch(async (error) => {
        if (!isFull(error) || !(await dropLeftPhotos())) throw error;
        await write(to, blob);
      })
      .catch((error) => {
        throw isFull(error) ? noRoom() : error;
      });
    forget(to);
  },

  async unlink(path) {
    const gone = plainPath(path);
    if (!(await lookUp(gone))) throw missing(gone);
    await files('readwrite', (store) => {
      store.delete(gone);
      store.delete(below(gone));
      return promisifyRequest(store.transaction);
    });
    for (const known of shown.keys()) if (known === gone || known.startsWith(`${gone}/`)) forget(known);
  },

  async moveFile(from, to) {
    const [source, target] = [plainPath(from), plainPath(to)];
    const moved = await files('readwrite', async (store) => {
      const entry = await promisifyRequest<Entry | undefined>(store.get(source));
      if (!entry?.content) return false;
      store.delete(source);
      store.put(entry, target);
      addParents(store, target);
      await promisifyRequest(store.transaction);
      return true;
    });
    if (!moved) throw missing(source);
    forget(source);
    forget(target);
  },

  async stat(path) {
    const entry = await lookUp(path);
    if (!entry) throw missing(path);
    return { size: entry.content?.size ?? 0, modified: entry.modified };
  },

  download: (request) => download(request, fileSystem.writeFile),

  async readBlob(address) {
    if (isLocalFile(address)) return contentOf(address);
    const response = await fetch(reachableAddress(address));
    if (!response.ok) throw new Error(`HTTP ${response.status}`);
    return response.blob();
  },

  async toDisplayAddress(address) {
    if (!isLocalFile(address)) return address;
    const path = plainPath(address);
    let display = shown.get(path);
    if (!display) {
      display = contentOf(path).then(displayAddress);
      shown.set(path, display);
      display.catch(() => shown.delete(path));
    }
    return display;
  },
};
