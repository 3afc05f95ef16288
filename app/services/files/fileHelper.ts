import { host } from '../native/host';
import { transfer } from './transfers';
import type { FileHelperWithDownload } from './types';

const NO_FILE = { message: 'file not exist' };

/** Answers by callback and by promise. Most callers take only one of them, so the other is never left unheard. */
function both<T>(answer: Promise<T>, success: (value: T) => void, failure: (error: any) => void) {
  answer.then(success, failure);
  return answer;
}

async function contentOf(path: string, encoding: 'utf8' | 'base64') {
  if (!(await host.files.exists(path))) throw NO_FILE;
  return (await host.files.isDirectory(path))
    ? host.files.readDir(path)
    : host.files.readFile(path, encoding);
}

async function removeIfThere(path: string) {
  const found = await host.files.exists(path);
  if (found) await host.files.unlink(path);
  return found;
}

export const fileHelper: FileHelperWithDownload = {
  get files() {
    return host.files;
  },

  isDirectory: (path, callback) =>
    both(
      host.files.isDirectory(path),
      (found) => callback?.(null, found),
      (error) => callback?.(error, null),
    ),

  createDir: (path, options, callback) =>
    both(
      host.files.mkdir(path, options).then(() => true as const),
      () => callback?.(null, true),
      (error) => callback?.(error),
    ),

  readDir: (path, callback) =>
    both(
      host.files.readDir(path),
      (entries) => callback?.(null, entries),
      (error) => callback?.(error),
    ),

  readFile: (path, encoding = 'utf8', callback) =>
    both(
      contentOf(path, encoding),
      (content) => callback?.(null, content),
      (error) => callback?.(error),
    ),

  deleteFile: (path, callback) =>
    both(
      removeIfThere(path),
      (found) => (found ? callback?.(null, true) : callback?.(NO_FILE)),
      (error) => callback?.(error, null),
    ),

  downloadFile(url, toFile, params, _background, options, callback) {
    const fields = Object.entries(params ?? {}).map(([name, value]) => `${name}=${value}`);
    const request = {
      url: fields.length ? `${url}?${fields.join('&')}` : url,
      path: toFile || `${host.files.documentDirectory}/${Math.floor(Math.random() * 1000)}.jpg`,
      ...options,
    };
    return both(
      transfer(request),
      (result) => callback?.(null, result),
      (error) => callback?.(error, null),
    );
  },
};
