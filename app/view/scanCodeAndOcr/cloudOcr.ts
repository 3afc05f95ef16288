import { hostAddress } from '@app/services/config';

/** Another company's service, which reads text from pictures. It hears nothing of the user: these calls carry no session. */
const service = () => hostAddress('TextRecognition');

export type OcrKind = 'general_basic' | 'vat_invoice' | 'business_card';

/** Milliseconds. A picture can take long on its way, but nobody waits for ever. */
const LONGEST = 60_000;

async function ask<T>(path: string, options?: RequestInit): Promise<T> {
  const signal = AbortSignal.timeout(LONGEST);
  const reply = await fetch(service() + path, { credentials: 'omit', signal, ...options });
  return reply.json();
}

/** Rejects when there is none to be had. The server adds `client_id` and `client_secret`. */
export async function getToken(): Promise<string> {
  const { access_token } = await ask<{ access_token?: string }>(
    '/oauth/2.0/token?grant_type=client_credentials',
  );
  if (!access_token) throw new Error('The text service gave no token');
  return access_token;
}

/** What the service reads in a picture, which is given in Base64. Rejects when the answer is none. */
export const readPicture = <T>(kind: OcrKind, image: string, token: string) =>
  ask<T>(`/rest/2.0/ocr/v1/${kind}?access_token=${encodeURIComponent(token)}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: `image=${encodeURIComponent(image)}&accuracy=high`,
  });
