import { host } from '../native/host';
import { generalTools } from '../tools/generalTools';
import { inTurn } from './inTurn';
import { fileSources } from './sources';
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
    // In a folder of its own: beside the file, any name could be that of another one.
    const temporary = `${host.files.cacheDirectory}/downloads/${generalTools.GUID()}-${name}`;

    return inTurn(path, async () => {
      const request = { url: addressOf(url), path: temporary, onBegin: () => onBegin?.(), ...options };
      try {
        const { statusCode } = await transfer(request, onProgress);
        if (statusCode !== 200) throw 'Download Failed';
        await fileSources.forget(path).catch(() => {});
        await host.files.moveFile(temporary, path);
      } catch (error) {
        await host.files.unlink(temporary).catch(() => {});
        throw error;
      }
      await fileSources.remember(path, url).catch(() => {});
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
