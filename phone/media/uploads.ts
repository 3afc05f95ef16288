import type { NetworkingManagerFace, UploadItem } from '@app/services/native/types';
import { uploadLimits } from '@app/services/request/uploadPlaces';
import { fileSystem } from '../files/fileSystem';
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

/** A connection of which nothing is heard any more is told like one that has broken. */
async function send(address: string, body: FormData) {
  try {
    return await fetch(address, { method: 'POST', body, signal: AbortSignal.timeout(uploadLimits.silence) });
  } catch (cause) {
    throw new TypeError('网络连接失败', { cause });
  }
}

async function upload(address: string, file: UploadItem): Promise<string> {
  const { filePath, scale, quality, objectKey = randomUUID() } = file;
  const content = await fileSystem.readBlob(filePath);
  const picture = content.type.startsWith('image/') ? await shrink(content, { scale }, quality) : content;
  const form = new FormData();
  // The store names a file after what it is sent as.
  form.append('file', picture, `${objectKey}.${picture.type.split('/')[1]?.replace('jpeg', 'jpg') ?? 'jpg'}`);
  const response = await send(address, form);
  const answer = await response.text();
  const [reference] = [parse(answer)].flat();
  if (!response.ok || typeof reference !== 'string') throw new Error(reasonOf(answer), { cause: answer });
  return reference;
}

/** One after the other, so that only one decoded photo is in memory. */
export const uploadFiles: NetworkingManagerFace['uploadFiles'] = async ({ bucket, urlString, files }) => {
  const address = `${urlString}?bucket=${encodeURIComponent(bucket)}`;
  const references: string[] = [];
  for (const file of files) references.push(await upload(address, file));
  return references;
};
