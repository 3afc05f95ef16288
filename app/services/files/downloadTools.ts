import { host } from '../native/host';
import { inTurn } from './inTurn';
import { stopTransfer, transfer } from './transfers';
import type { DownloadTools } from './types';

/** Names come from servers: one that could leave its folder is cut, or refused when nothing else is left. */
export function safeFileName(name: string) {
  const safe = name.replace(/[\\/]/g, '');
  if (/^\.{0,2}$/.test(safe)) throw new Error(`Not a file name: ${name}`);
  return safe;
}

const downloadFrom =
  (addressOf: (url: string) => string): DownloadTools['downloadFile'] =>
  async (url, folder, fileName, options, onBegin, onProgress) => {
    // An empty address would bring the app's own page.
    if (!url) throw new Error('No address');
    const name = safeFileName(fileName);
    const path = `${folder}/${name}`;

    return inTurn(path, async () => {
      const request = { url: addressOf(url), path, onBegin: () => onBegin?.(), ...options };
      const { statusCode } = await transfer(request, onProgress);
      if (statusCode !== 200) throw 'Download Failed';
      return path;
    });
  };

export const downloadTools: DownloadTools = {
  checkLocalFileExist: (path) =>
    host.files.exists(path).catch(() => {
      throw false;
    }),
  async checkDirPathExist(path, create) {
    if (create) await host.files.mkdir(path);
  },
  downloadFile: downloadFrom(encodeURI),
  downloadFileUnhandleUrl: downloadFrom((url) => url),
  stopDownload: stopTransfer,
};
