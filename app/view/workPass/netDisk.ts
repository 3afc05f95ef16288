import { apiTableIndex } from '@app/services/api';
import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { rememberUser } from '@app/services/session/userInfo';

const EIGHT_HOURS = 28_800_000;
const { onlineDiskLogin, onlineDiskLoginOld } = apiTableIndex.CommonApi;

/** The token is personal: what the phone's former user got says nothing about the next one. */
let signedIn: { user?: string; time: number } | undefined;

const keep = (key: string, value: unknown) =>
  void globals.storageUtil.setKeyValue(key, value).catch(() => {});

/** A failure is tried once more at once. */
const twice = (attempt: (failed: () => void) => void) => attempt(() => attempt(() => {}));

const handleOldnetdiskLogin = (failed: () => void) =>
  globals.requestUtils.filePost({
    url: onlineDiskLoginOld,
    body: { user_slug: setting('oldDiskAccount', ''), password: setting('oldDiskPassword', '') },
    success: () => keep('netDiskLogin', Date.now()),
    error: failed,
  });

function fetchDiskToken(failed: () => void) {
  const isSameUser = rememberUser();
  globals.requestUtils.get({
    url: onlineDiskLogin,
    success: ({ message }) => {
      if (!isSameUser()) return;
      let token: string | undefined;
      try {
        token = (typeof message === 'string' ? JSON.parse(message) : message)?.data?.access_token;
      } catch {
        // An error page is no token.
      }
      if (!token) return failed();
      signedIn = { user: globals.userInfo?.logonName, time: Date.now() };
      keep('netDiskLoginTime', signedIn.time);
      keep('netDiskLoginToken', token);
    },
    error: failed,
  });
}

/** Signs in to the net disks, whose tokens last for a working day, unless they were removed. */
export async function signInToNetDisks() {
  const token = await globals.storageUtil.getValue('netDiskLoginToken').catch(() => undefined);
  const isOwn = signedIn?.user === globals.userInfo?.logonName;
  if (token && signedIn && isOwn && Date.now() - signedIn.time <= EIGHT_HOURS) return;
  if (setting('oldDiskAccount', '')) twice(handleOldnetdiskLogin);
  twice(fetchDiskToken);
}
