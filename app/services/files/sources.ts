import { globals } from '../globals';
import { generalTools } from '../tools/generalTools';

const KEY = 'FileSource';

/** Kept as a digest and without the login, which is no part of what the file is. */
function digestOf(url: string) {
  const address = String(url).replace(/[?&](username|password|token|access_token)=[^&#]*/gi, '');
  return generalTools.md5fuc(address);
}

/** Where a downloaded file came from: different documents of the group bear the same name. */
export const fileSources = {
  forget: async (path: string) => globals.storageUtil.removeKey(KEY, path),
  remember: async (path: string, url: string) => globals.storageUtil.setKeyIdValue(KEY, path, digestOf(url)),
  /** Also true when nothing is known of the file. */
  async mayBe(path: string, url: string) {
    const known = await globals.storageUtil.getValue(KEY, path).catch(() => undefined);
    return known === undefined || known === digestOf(url);
  },
};
