import { CommonApi } from '@app/services/api/CommonApi';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import { Vailidate } from '@app/services/tools/validate';

interface UploadOptions {
  /** What the user reads when they could not be sent. */
  failText?: string;
  /** The same, where nobody has said why: else they read that. */
  unknownText?: string;
  /** Before the reference that the server gives for each. */
  from?: string;
}

/** Gives the addresses under which the server has the pictures of a form, in their order. */
export async function uploaded(
  pictures: readonly string[],
  { failText = '图片上传失败', unknownText, from = CommonApi.fileDownloadURL }: UploadOptions = {},
): Promise<string[]> {
  const isNew = (picture: string) => !Vailidate.checkUrlHead(picture);
  const added = pictures.filter(isNew);
  if (!added.length) return [...pictures];
  const request = {
    bucket: 'Office',
    urlString: CommonApi.fileUploadURL,
    files: added.map((filePath) => ({ filePath })),
  };
  const references = await host.NetworkingManager.uploadFiles(request).catch((error) => {
    throw new Refusal(unknownText ? error?.message || unknownText : failText);
  });
  return pictures.map((picture) => (isNew(picture) ? from + references.shift() : picture));
}
