/*
 * Uploads the copies that `withSmallCopies` makes of the pictures, all at once, and gives back one
 * record for each copy in the same order.
 */
import { SignReportApi } from '@app/services/api/SignReportApi';
import { withSmallCopies } from '@app/services/files/smallCopies';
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

const upload = (path: string) =>
  new Promise<UploadedFile>((resolve, reject) => {
    // The name sent is new for each upload. `fileName` and `fileExtension` come from the path
    // instead: /a/b.jpg gives b.jpg and jpg.
    const filePath = {
      uri: `file://${path}`,
      name: `${generalTools.GUID()}.png`,
      type: 'application/octet-stream',
    };
    void new HttpTransfer(true).upload(SignReportApi.newFileUploadFiles, { filePath }, (error, reply) => {
      // An error, an absent reply and an incomplete one all end in the same refusal, and
      // `Promise.all` lets one of them fail the whole group.
      if (error || !reply?.IsComplated) return reject(new Refusal('附件上传失败，请稍后再试'));
      resolve({
        filePath: `${SignReportApi.sigeReportImageDownLoadURL}?filename=${reply.FileName}`,
        fileName: lastPart(path, '/'),
        fileExtension: lastPart(path, '.'),
      });
    });
  });

export const uploadAttachments = (images: readonly AttachmentEntry[]): Promise<UploadedFile[]> =>
  withSmallCopies(
    images.map(({ filePath }) => filePath),
    (copies) => Promise.all(copies.map(upload)),
  );
