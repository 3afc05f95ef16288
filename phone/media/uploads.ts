import type { NetworkingManagerFace, UploadItem } from '@app/services/native/types';
import { sendPatiently } from '@app/services/request/patientRequest';
import { fileSystem } from '../files/fileSystem';
import { extensionFor } from '../files/paths';
import { randomUUID } from '../uuid';
import { shrink } from './pictures';

function parse(answer: string): any {
  try {
    return JSON.parse(answer);
  } catch {
    return undefined;
  }
}

/** The server's own words, where it sent a record that has some: what else is told is up to the page. */
function reasonOf(answer: string) {
  const said = parse(answer)?.message;
  return typeof said === 'string' ? said : '';
}

async function upload(address: string, file: UploadItem): Promise<string> {
  const { filePath, scale, quality, objectKey = randomUUID() } = file;
  const content = await fileSystem.readBlob(filePath);
  const picture = content.type.startsWith('image/') ? await shrink(content, { scale }, quality) : content;
  const form = new FormData();
  // The store names a file after what it is sent as.
  form.append('file', picture, `${objectKey}.${extensionFor(picture.type) ?? 'jpg'}`);
  const { status, text } = await sendPatiently(address, { method: 'POST', body: form });
  const [reference] = [parse(text)].flat();
  if (status >= 300 || typeof reference !== 'string') throw new Error(reasonOf(text), { cause: text });
  return reference;
}

/** One after the other, so that only one decoded photo is in memory. */
export const uploadFiles: NetworkingManagerFace['uploadFiles'] = async ({ bucket, urlString, files }) => {
  const address = `${urlString}?bucket=${encodeURIComponent(bucket)}`;
  const references: string[] = [];
  for (const file of files) references.push(await upload(address, file));
  return references;
};
