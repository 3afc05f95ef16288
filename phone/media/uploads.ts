import type { NetworkingManagerFace, UploadItem } from '@app/services/native/types';
import { fileSystem } from '../files/fileSystem';
import { randomUUID } from '../uuid';
import { shrink } from './pictures';

async function upload(address: string, file: UploadItem): Promise<string> {
  const { filePath, scale, quality, objectKey = randomUUID() } = file;
  const content = await fileSystem.readBlob(filePath);
  const picture = content.type.startsWith('image/') ? await shrink(content, { scale }, quality) : content;
  const form = new FormData();
  // The store names a file after what it is sent as.
  form.append('file', picture, `${objectKey}.${picture.type.split('/')[1] ?? 'jpg'}`);
  const response = await fetch(address, { method: 'POST', body: form });
  const answer = await response.text();
  if (!response.ok || !answer) throw new Error(answer || `上传失败（${response.status}）`);
  return [JSON.parse(answer)].flat()[0];
}

export const uploadFiles: NetworkingManagerFace['uploadFiles'] = ({ bucket, urlString, files }) => {
  const address = `${urlString}?bucket=${encodeURIComponent(bucket)}`;
  return Promise.all(files.map((file) => upload(address, file)));
};
