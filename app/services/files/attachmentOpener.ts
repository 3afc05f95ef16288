import { globals } from '../globals';
import { host, Platform } from '../native/host';
import { services } from '../registry';
import { toastHelper } from '../toast';
import type { AttachmentOpener } from '../tools/types';
import { downloadTools, safeFileName } from './downloadTools';
import { inTurn } from './inTurn';
import { fileSources } from './sources';
import { InsecureAddress, isTheFile } from './transfers';

type Callback = (ok: boolean, detail?: any) => void;

const attachmentFolder = () =>
  `${Platform.OS === 'ios' ? host.files.documentDirectory : host.files.externalDirectory}/userfile`;

function fail(callback: Callback | undefined, text: string, detail: unknown = text) {
  toastHelper.showMessage(text);
  callback?.(false, detail);
}

export const attachmentOpener: AttachmentOpener = {
  async fileOperate(url, fileName, encode, callback) {
    let name: string;
    try {
      name = safeFileName(fileName);
    } catch (error) {
      return fail(callback, '下载失败', error);
    }
    const folder = attachmentFolder();
    const path = `${folder}/${name}`;
    // A second press waits for the download of the first and then finds the file.
    await inTurn(`open ${path}`, async () => {
      const isHere = await isTheFile(path).catch(() => false);
      if (isHere && (await fileSources.mayBe(path, url))) attachmentOpener.openFile(path, callback, name);
      else await attachmentOpener.downloadFile(url, folder, name, encode, callback);
    });
  },

  openFile(path, callback, fileName) {
    const lastPart = path.slice(path.lastIndexOf('/') + 1);
    const fileType = /\.([^.]*)$/.exec(lastPart)?.[1] ?? 'pdf';
    const entry = {
      url: Platform.OS === 'ios' ? path : `file://${path}`,
      fileName: (fileName ?? lastPart).replace(`.${fileType}`, ''),
      titleFontSize: '15',
      titleColor: '',
      fileType,
      cache: false,
    };
    host.RNDocViewer.openDoc([entry], (error) => {
      if (error) fail(callback, '未找到打开该附件的应用', error);
      else callback?.(true);
    });
  },

  async downloadFile(url, folder, fileName, encode, callback) {
    try {
      await downloadTools.checkDirPathExist(folder, true);
    } catch {
      return fail(callback, '创建文件夹失败');
    }
    await attachmentOpener.requestFileUrl(url, folder, fileName, encode, callback);
  },

  async requestFileUrl(url, folder, fileName, encode, callback) {
    if (!globals.accountInfo && !(await attachmentOpener.getUserAccount())) {
      return fail(callback, '获取用户账户失败，请重新登录');
    }
    const download = encode ? downloadTools.downloadFile : downloadTools.downloadFileUnhandleUrl;
    try {
      const path = await download(url, folder, fileName);
      attachmentOpener.openFile(path, callback, fileName);
    } catch (error) {
      fail(callback, error instanceof InsecureAddress ? error.message : '下载失败', error);
    }
  },

  getUserAccount: async () => Boolean(await services.utils.getGlobalAccountInfo()),
};
