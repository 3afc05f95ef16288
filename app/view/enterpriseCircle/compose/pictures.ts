import { CommonApi } from '@app/services/api/CommonApi';
import { fileUrl } from '@app/services/diskUpload/video';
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

/** Smaller copies of them, one after the other: a phone can't hold nine decoded photos at once. */
export async function imageCompression(pictures: readonly PostPicture[]): Promise<string[]> {
  const copies: string[] = [];
  for (const { filePath } of pictures) {
    const copy = await host.ReadImageManager.compression({ filePath, threshold: 200 }).catch((cause) => {
      throw new Refusal('压缩图片失败', undefined, cause);
    });
    copies.push(copy.filePath);
  }
  return copies;
}

/** Gives the names that they are stored under. `problem` says why they are not, by the uploader's own reason. */
export const upDataImage = (
  paths: readonly string[],
  problem: (reason: string) => string,
): Promise<string[]> =>
  host.NetworkingManager.uploadFiles({
    bucket: 'Office',
    urlString: CommonApi.fileUploadURL,
    files: paths.map((filePath) => ({ scale: 1, filePath, objectKey: services.utils.GUID() })),
  }).catch((cause) => {
    throw new Refusal(problem(cause?.message ?? ''), undefined, cause);
  });
