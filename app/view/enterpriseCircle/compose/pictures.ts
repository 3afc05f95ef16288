import { CommonApi } from '@app/services/api/CommonApi';
import { fileUrl } from '@app/services/diskUpload/video';
import { withSmallCopies } from '@app/services/files/smallCopies';
import { host, Platform } from '@app/services/native/host';
import type { PickedItem } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { Refusal } from '@app/services/request/ask';

/** A picture of the phone that a post will have. */
export interface PostPicture {
  filePath: string;
  /** Where the page shows it from. */
  url: string;
}

export function pictureOf({ filePath, absoluteFilePath }: PickedItem): PostPicture {
  const path = filePath || absoluteFilePath;
  return { filePath: path, url: Platform.OS === 'ios' ? absoluteFilePath || path : fileUrl(path) };
}

/**
 * Brings them to the server, made smaller, and gives the names that it has them under. `problem` says why it has not, by
 * the uploader's own reason; `uploading` is called between the two steps.
 */
export const storePictures = (
  pictures: readonly PostPicture[],
  problem: (reason: string) => string,
  uploading?: () => void,
): Promise<string[]> =>
  withSmallCopies(
    pictures.map(({ filePath }) => filePath),
    (copies) => {
      uploading?.();
      return host.NetworkingManager.uploadFiles({
        bucket: 'Office',
        urlString: CommonApi.fileUploadURL,
        files: copies.map((filePath) => ({ scale: 1, filePath, objectKey: services.utils.GUID() })),
      }).catch((cause) => {
        throw new Refusal(problem(cause?.message ?? ''), undefined, cause);
      });
    },
  );
