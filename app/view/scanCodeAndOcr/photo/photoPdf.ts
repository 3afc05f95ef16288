import { CommonApi } from '@app/services/api/CommonApi';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { HttpTransfer } from '@app/services/request';
import { pdf } from 'tinypdf';

/** Rejects what is no picture: the service may answer with a page that tells of an error. */
async function pictureOf(text: string): Promise<ImageBitmap> {
  const address = text.startsWith('data:') ? text : `data:image/jpg;base64,${text}`;
  return createImageBitmap(await (await fetch(address)).blob());
}

/** The photo as the group's service cleans it. */
async function scanned(filePath: string): Promise<ImageBitmap> {
  const transfer = new HttpTransfer();
  transfer.handleResponse = true;
  transfer.setRequestHeader({
    proxy_token: globals.userInfo?.proxyToken ?? '',
    rsaPwd: globals.accountInfo?.rsaPwd ?? '',
  });
  const image = { uri: `file://${filePath}`, name: 'image.png', type: 'image/png' };
  const answer = await new Promise<string>((resolve, reject) => {
    const take = (problem: unknown, text: string) => (problem ? reject(problem) : resolve(text));
    void transfer.upload(CommonApi.ocrDocumentScan, { image }, take);
  });
  return pictureOf(answer);
}

/** The only form in which a PDF takes a photo. */
async function jpegOf(picture: ImageBitmap, width: number, height: number) {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  const jpeg = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
  return new Uint8Array(await jpeg.arrayBuffer());
}

/** Makes a PDF of one page, as large as the photo; answers its path. */
export async function savePdf(photo: { filePath: string; base64: string }): Promise<string> {
  const taken = await pictureOf(photo.base64);
  const { width, height } = taken;
  const picture = await scanned(photo.filePath).catch(() => taken);
  const jpeg = await jpegOf(picture, width, height);
  const file = pdf();
  file.page(width, height, (page) => page.image(jpeg, 0, 0, width, height));
  const path = `${host.files.cacheDirectory}/pdf_${Date.now()}.pdf`;
  await host.files.writeFile(path, file.build());
  return path;
}
