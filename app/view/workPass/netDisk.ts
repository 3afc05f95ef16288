import { apiTableIndex } from '@app/services/api';
import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { signOnAddress } from '@app/services/native/mayReceiveSession';
import { ask } from '@app/services/request/ask';

const EIGHT_HOURS = 28_800_000;
const { onlineDiskLogin } = apiTableIndex.CommonApi;

/** The token is personal: what the phone's former user got says nothing about the next one. */
let signedIn: { user?: string; time: number } | undefined;

const keep = (key: string, value: unknown) =>
  void globals.storageUtil.setKeyValue(key, value).catch(() => {});

/** A failure is tried once more at once. */
const twice = (attempt: () => Promise<void>) =>
  void attempt()
    .catch(attempt)
    .catch(() => {});

async function handleOldnetdiskLogin() {
  await ask({ url: signOnAddress('oldDisk'), by: 'post' });
  keep('netDiskLogin', Date.now());
}

async function fetchDiskToken() {
  const reply = await ask<any>({ url: onlineDiskLogin, isBare: true });
  const token: string | undefined = (typeof reply === 'string' ? JSON.parse(reply) : reply)?.data
    ?.access_token;
  if (!token) throw new Error('The net disk gave no token');
  signedIn = { user: globals.userInfo?.logonName, time: Date.now() };
  keep('netDiskLoginTime', signedIn.time);
  keep('netDiskLoginToken', token);
}

/** Signs in to the net disks, whose tokens last for a working day, unless they were removed. */
export async function signInToNetDisks() {
  const token = await globals.storageUtil.getValue('netDiskLoginToken').catch(() => undefined);
  const isOwn = signedIn?.user === globals.userInfo?.logonName;
  if (token && signedIn && isOwn && Date.now() - signedIn.time <= EIGHT_HOURS) return;
  if (setting('oldDiskAccount', '')) twice(handleOldnetdiskLogin);
  twice(fetchDiskToken);
}
