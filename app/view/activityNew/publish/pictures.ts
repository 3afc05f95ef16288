import { CommonApi } from '@app/services/api/CommonApi';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';

/** Path of a picture from the album or the camera; nothing when the user goes back. */
export async function pickPicture(): Promise<string | undefined> {
  globals.isVirtualBackground = true;
  const album = { maxCount: 1, isShowCamera: true, columnNumber: 4, IsChoose: 0 } as const;
  const [picked] = await host.ImageManager.launchImageLibrary(album).catch(() => []);
  return picked?.filePath;
}

/** Sends a picture, as small as a phone shows it, and gives the name that it is stored under. */
export async function storePicture(filePath: string): Promise<string> {
  const [name] = await host.NetworkingManager.uploadFiles({
    bucket: 'Office',
    urlString: CommonApi.fileUploadURL,
    files: [{ filePath, scale: 0.3, quality: 0.3 }],
  }).catch(() => []);
  if (!name) throw new Refusal('图片上传失败');
  return name;
}
