import { fileStreamAddress } from '@app/services/files';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { appStyles } from '@app/services/theme';
import { toastHelper } from '@app/services/toast';

export interface AttachmentOpenRequest {
  url: string;
  /** Decides how the file is opened, and names its copy on the phone. */
  name: string;
  /** Address of a service that fetches the file for the signed-in account. */
  downloadServerUrl?: string;
  /** Called as (false, text) when a download begins: the show operation of a loading view. */
  start?: (isModal: boolean, text: string) => void;
  /** Called when the download road ends, opened or not. */
  end?: () => void;
  /** The address is percent-encoded as a whole before the download. */
  encode?: boolean;
}

async function download({ url, name, downloadServerUrl, start, end, encode }: AttachmentOpenRequest) {
  start?.(false, '正在下载附件查看');
  const address = downloadServerUrl ? await fileStreamAddress(downloadServerUrl, url) : url;
  // The service's address is encoded already.
  const isPlain = !!encode && !downloadServerUrl;
  services.utils.fileOperate(address, name, isPlain, (isOpen) => {
    if (!isOpen) toastHelper.showMessage('查看文件出现问题');
    end?.();
  });
}

/** Opens an attachment: a PDF is fetched for the document viewer (not on iOS), any other file is shown as a page. */
export function openAccessoryFile(request: AttachmentOpenRequest): void {
  const { url, name } = request;
  if (!appStyles.kDefine.IsIOS && /.pdf/i.test(name)) void download(request);
  else jumpToPage('accessoryFileView', { url, title: '附件', fileName: name });
}
