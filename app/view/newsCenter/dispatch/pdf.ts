import { NewsCenterApi } from '@app/services/api/NewsCenterApi';
import { appConstants } from '@app/services/config';
import {
  attachmentOpener,
  attachmentPlace,
  downloadTools,
  fileStreamAddress,
  hasAttachment,
  InsecureAddress,
} from '@app/services/files';
import { globals } from '@app/services/globals';
import { Refusal } from '@app/services/request/ask';
import type { Attachment } from './dispatches';

const texts = appConstants.importDispatchDetails;

interface Transfer {
  signal: AbortSignal;
  onBegin: () => void;
  /** From 0 to 100. */
  onProgress: (percent: number) => void;
}

/** Path of a PDF on the phone. It is fetched once, with the user's account. */
export async function pathOfPdf({ name, url }: Attachment, { signal, onBegin, onProgress }: Transfer) {
  const address = await fileStreamAddress(NewsCenterApi.getFileStream, url);
  const place = attachmentPlace(address, name);
  if (await hasAttachment(place.path)) return place.path;
  try {
    await downloadTools.checkDirPathExist(place.folder, true);
  } catch {
    throw new Refusal(texts.errForFile);
  }
  if (!globals.accountInfo && !(await attachmentOpener.getUserAccount()))
    throw new Refusal(texts.errForPerson);
  try {
    return await downloadTools.downloadFileUnhandleUrl(
      address,
      place.folder,
      place.name,
      { signal },
      onBegin,
      ({ bytesWritten, contentLength }) =>
        onProgress(contentLength > 0 ? Math.min(100, Math.ceil((100 * bytesWritten) / contentLength)) : 0),
    );
  } catch (error) {
    throw new Refusal(error instanceof InsecureAddress ? error.message : texts.downloadFailed);
  }
}
