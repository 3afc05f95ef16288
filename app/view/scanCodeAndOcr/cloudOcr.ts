import { hostAddress } from '@app/services/config';
import { globals } from '@app/services/globals';
import { afterRenewal } from '@app/services/request/renewal';
import { rememberToken } from '@app/services/session/userInfo';

/** Another company's service, which reads text from pictures. It hears nothing of the user. */
const service = () => hostAddress('TextRecognition');

export type OcrKind = 'general_basic' | 'vat_invoice' | 'business_card';

/** Milliseconds. A picture can take long on its way, but nobody waits for ever. */
const LONGEST = 60_000;

const send = (path: string, options: RequestInit) =>
  fetch(service() + path, { credentials: 'omit', signal: AbortSignal.timeout(LONGEST), ...options });

/**
 * Rejects when there is none to be had. The server asks for it in the app's name, and only for who is signed in: it
 * keeps the session to itself, and adds `client_id` and `client_secret`.
 */
export async function getToken(): Promise<string> {
  const hasSameToken = rememberToken();
  const ask = () =>
    send('/oauth/2.0/token?grant_type=client_credentials', {
      headers: { Authorization: `Bearer ${globals.userInfo?.access_token}` },
    });
  let reply = await ask();
  if (reply.status === 401) {
    await afterRenewal(hasSameToken);
    reply = await ask();
  }
  const { access_token } = await reply.json();
  if (!access_token) throw new Error('The text service gave no token');
  return access_token;
}

/** What the service reads in a picture, which is given in Base64. Rejects when the answer is none. */
export async function readPicture<T>(kind: OcrKind, image: string, token: string): Promise<T> {
  const reply = await send(`/rest/2.0/ocr/v1/${kind}?access_token=${encodeURIComponent(token)}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: `image=${encodeURIComponent(image)}&accuracy=high`,
  });
  if (!reply.ok) throw new Error(`The text service answered ${reply.status}`);
  return reply.json();
}
