import { FaceEntryApi } from '@app/services/api/FaceEntryApi';

interface FaceReply {
  state?: boolean;
  data?: boolean;
  message?: string;
}

/** Milliseconds; a photo can take long on its way. */
const LONGEST = 60_000;

/** The service of the gates is not the group's own: it gets no session. */
const ask = async (url: string, init?: RequestInit): Promise<FaceReply> =>
  (await fetch(url, { signal: AbortSignal.timeout(LONGEST), ...init })).json();

/** Whether the gates know the user's face already; rejects when nobody can tell. */
export async function isRegistered(id: string) {
  const { state, data } = await ask(`${FaceEntryApi.verifyFaceHistory}?id=${encodeURIComponent(id)}`);
  if (state === false) throw new Error('The service cannot tell');
  return data === true;
}

export const register = (id: string, png: string) =>
  ask(FaceEntryApi.uploadFacePhoto, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
    body: `thumbnail=${encodeURIComponent(`data:image/png;base64,${png}`)}&id=${encodeURIComponent(id)}`,
  });
