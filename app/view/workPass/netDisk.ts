import { apiTableIndex } from '@app/services/api';
import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';

const EIGHT_HOURS = 28_800_000;
const { onlineDiskLogin, onlineDiskLoginOld } = apiTableIndex.CommonApi;

let signedIn = 0;

const keep = (key: string, value: unknown) =>
  void globals.storageUtil.setKeyValue(key, value).catch(() => {});

/** A failure is tried once more at once. */
const twice = (attempt: (failed: () => void) => void) => attempt(() => attempt(() => {}));

const signInToOldDisk = (failed: () => void) =>
  globals.requestUtils.filePost({
    url: onlineDiskLoginOld,
    body: { user_slug: setting('oldDiskAccount', ''), password: setting('oldDiskPassword', '') },
    success: () => keep('netDiskLogin', Date.now()),
    error: failed,
  });

const fetchDiskToken = (failed: () => void) =>
  globals.requestUtils.get({
    url: onlineDiskLogin,
    success: ({ message }) => {
      let token: string | undefined;
      try {
        token = (typeof message === 'string' ? JSON.parse(message) : message)?.data?.access_token;
      } catch {
        // An error page is no token.
      }
      if (!token) return failed();
      signedIn = Date.now();
      keep('netDiskLoginTime', signedIn);
      keep('netDiskLoginToken', token);
    },
    error: failed,
  });

/** Signs in to the net disks, whose tokens last for a working day. */
export function signInToNetDisks() {
  const isFresh = signedIn > 0 && Date.now() - signedIn <= EIGHT_HOURS;
  globals.storageUtil.getValue<number>('netDiskLoginTime').then(
    (time) => {
      signedIn ||= time;
    },
    () => {},
  );
  if (isFresh) return;
  if (setting('oldDiskAccount', '')) twice(signInToOldDisk);
  twice(fetchDiskToken);
}
