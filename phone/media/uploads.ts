import { globals } from '@app/services/globals';
import { mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { NetworkingManagerFace, UploadItem } from '@app/services/native/types';
import { sendPatiently } from '@app/services/request/patientRequest';
import { afterRenewal } from '@app/services/request/renewal';
import { rememberToken, rememberUser } from '@app/services/session/userInfo';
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

/** Signed for the user, on hosts that may know; once more with new tokens when these had ended. */
async function send(address: string, body: FormData) {
  const [isSameUser, hasSameToken] = [rememberUser(), rememberToken()];
  const sendSigned = () => {
    const token = mayReceiveSession(address) && globals.userInfo?.access_token;
    const headers: Record<string, string> = token ? { Authorization: `Bearer ${token}` } : {};
    return sendPatiently(address, { method: 'POST', headers, body });
  };
  const reply = await sendSigned();
  const mayRenew = reply.status === 401 && isSameUser() && !!globals.userInfo;
  const isRenewed = mayRenew && (await afterRenewal(hasSameToken).then(isSameUser, () => false));
  return isRenewed ? sendSigned() : reply;
}

async function upload(address: string, file: UploadItem): Promise<string> {
  const { filePath, scale, quality, objectKey = randomUUID() } = file;
  const content = await fileSystem.readBlob(filePath);
  const picture = content.type.startsWith('image/') ? await shrink(content, { scale }, quality) : content;
  const form = new FormData();
  // The store names a file after what it is sent as.
  form.append('file', picture, `${objectKey}.${extensionFor(picture.type) ?? 'jpg'}`);
  const { status, text } = await send(address, form);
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
