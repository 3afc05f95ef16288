import { CommonApi } from '@app/services/api/CommonApi';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';

export const MOST_INVITATIONS = 3;

/** An uploaded picture as the application lists it. */
export interface UploadedAttachment {
  fileName: string;
  /** Where it is downloaded. */
  filePath: string;
  fileExtension: string;
}

async function _uploadAttachment(filePath: string): Promise<UploadedAttachment> {
  const objectKey = (await host.RNUUIDGenerator.getRandomUUID()).toUpperCase();
  const [reference] = await host.NetworkingManager.uploadFiles({
    bucket: 'Office',
    urlString: CommonApi.fileUploadURL,
    files: [{ filePath, objectKey }],
  });
  const fileExtension = /\.(\w+)$/.exec(filePath)?.[1] ?? 'jpg';
  return {
    fileName: `${objectKey}.${fileExtension}`,
    filePath: CommonApi.fileDownloadURL + reference,
    fileExtension,
  };
}

/** Uploads all at once and lists them in the order of their paths. */
export const uploadInvitations = (paths: readonly string[]) =>
  Promise.all(paths.map(_uploadAttachment)).catch(() => {
    throw new Refusal('上传附件失败请重试');
  });
