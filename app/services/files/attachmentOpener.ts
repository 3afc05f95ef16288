import { globals } from '../globals';
import { host, Platform } from '../native/host';
import { services } from '../registry';
import { rememberPage } from '../router/rememberPage';
import { toastHelper } from '../toast';
import { generalTools } from '../tools/generalTools';
import type { AttachmentOpener } from '../tools/types';
import { downloadTools, safeFileName } from './downloadTools';
import { inTurn } from './inTurn';
import { InsecureAddress, isTheFile } from './transfers';

type Callback = (ok: boolean, detail?: any) => void;

/** Where the copies of attachments lie. */
export const attachmentFolder = () =>
  `${Platform.OS === 'ios' ? host.files.documentDirectory : host.files.externalDirectory}/userfile`;

/**
 * Where the copy of a document lies on the phone. Others of the group bear the same name, so each address has a folder;
 * the login in it is no part of what the document is.
 */
export function attachmentPlace(url: string, fileName: string) {
  const address = url.replace(/[?&](username|password|token|access_token)=[^&#]*/gi, '');
  const name = safeFileName(fileName);
  const folder = `${attachmentFolder()}/${generalTools.md5fuc(address)}`;
  return { folder, name, path: `${folder}/${name}` };
}

/** Whether there is a copy, and not the error page of a server in its place. */
export const hasAttachment = (path: string) => isTheFile(path).catch(() => false);

/**
 * Address of a service that fetches a file for the signed-in account. The password stands in it: it is made for one
 * download and kept nowhere.
 */
export async function fileStreamAddress(service: string, fileUrl: string) {
  const account = globals.accountInfo ?? (await services.utils.getGlobalAccountInfo());
  const { userName: username = '', password = '' } = account ?? {};
  const query = new URLSearchParams({ fileUrl, username, password });
  return `${service}${service.includes('?') ? '&' : '?'}${query}`;
}

/** Shows a file of the phone. */
export function openDocument(
  path: string,
  fileName: string,
  fileType: string,
  callback: (error: unknown) => void,
) {
  const url = Platform.OS === 'ios' ? path : `file://${path}`;
  const entry = { url, fileName, titleFontSize: '15', titleColor: '', fileType, cache: false };
  host.RNDocViewer.openDoc([entry], callback);
}

function fail(callback: Callback | undefined, text: string, detail: unknown = text) {
  toastHelper.showMessage(text);
  callback?.(false, detail);
}

/** Whoever has gone on to another page finds the document there the next time. */
function openFor(isHere: () => boolean, path: string, callback?: Callback, fileName?: string) {
  if (isHere()) attachmentOpener.openFile(path, callback, fileName);
  else callback?.(true);
}

export const attachmentOpener: AttachmentOpener = {
  async fileOperate(url, fileName, encode, callback) {
    let place: ReturnType<typeof attachmentPlace>;
    try {
      place = attachmentPlace(url, fileName);
    } catch (error) {
      return fail(callback, '下载失败', error);
    }
    const { folder, name, path } = place;
    const isHere = rememberPage();
    // A second press waits for the download of the first and then finds the file.
    await inTurn(`open ${path}`, async () => {
      if (await hasAttachment(path)) openFor(isHere, path, callback, name);
      else await attachmentOpener.downloadFile(url, folder, name, encode, callback);
    });
  },

  openFile(path, callback, fileName) {
    const lastPart = path.slice(path.lastIndexOf('/') + 1);
    const fileType = /\.([^.]*)$/.exec(lastPart)?.[1] ?? 'pdf';
    openDocument(path, (fileName ?? lastPart).replace(`.${fileType}`, ''), fileType, (error) => {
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
    const isHere = rememberPage();
    if (!globals.accountInfo && !(await attachmentOpener.getUserAccount())) {
      return fail(callback, '获取用户账户失败，请重新登录');
    }
    const download = encode ? downloadTools.downloadFile : downloadTools.downloadFileUnhandleUrl;
    try {
      const path = await download(url, folder, fileName);
      openFor(isHere, path, callback, fileName);
    } catch (error) {
      fail(callback, error instanceof InsecureAddress ? error.message : '下载失败', error);
    }
  },

  getUserAccount: async () => Boolean(await services.utils.getGlobalAccountInfo()),
};
