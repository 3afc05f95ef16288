import { SignReportApi } from '@app/services/api/SignReportApi';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import { HttpTransfer } from '@app/services/request/HttpTransfer';
import { generalTools } from '@app/services/tools/generalTools';
import type { AttachmentEntry } from '../records';
import { lastPart } from './report';

export interface UploadedFile {
  /** Where it can be downloaded. */
  filePath: string;
  fileName: string;
  fileExtension: string;
}

/** In kilobytes. */
const MOST = 200;

async function compress({ filePath }: AttachmentEntry) {
  try {
    return (await host.ReadImageManager.compression({ filePath, threshold: MOST })).filePath;
  } catch {
    throw new Refusal('压缩图片失败');
  }
}

const upload = (path: string) =>
  new Promise<UploadedFile>((resolve, reject) => {
    const filePath = {
      uri: `file://${path}`,
      name: `${generalTools.GUID()}.png`,
      type: 'application/octet-stream',
    };
    void new HttpTransfer(true).upload(SignReportApi.newFileUploadFiles, { filePath }, (error, reply) => {
      if (error || !reply?.IsComplated) return reject(new Refusal('附件上传失败，请稍后再试'));
      resolve({
        filePath: `${SignReportApi.sigeReportImageDownLoadURL}?filename=${reply.FileName}`,
        fileName: lastPart(path, '/'),
        fileExtension: lastPart(path, '.'),
      });
    });
  });

/** One is made smaller after the other: a phone cannot hold many decoded photos at once. */
export async function uploadAttachments(images: readonly AttachmentEntry[]): Promise<UploadedFile[]> {
  const paths: string[] = [];
  for (const image of images) paths.push(await compress(image));
  return Promise.all(paths.map(upload));
}
