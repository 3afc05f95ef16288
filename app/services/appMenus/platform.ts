import { MainApi } from '@app/services/api/MainApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { rememberUser } from '@app/services/session/userInfo';
import { rest } from '@app/services/tools/rest';

/** Keys of what is kept for each work platform; its code follows, or nothing while none is known. */
export const ofPlatforms = ['CardMenuInfo', 'netCardMenuInfoLost', 'CardMenuInfoSort', 'WorkPassCardEditor1'];

/** Says that the user's records without a code have been given one. */
const SETTLED = 'hasPlatformRecords';

/** Nobody waits longer for the code; it is there the next time. */
const PATIENCE = 2000;

/** What the user chose while no platform was known belongs to the first one that is. */
async function settle(code: string) {
  const store = globals.storageUtil;
  const isSameUser = rememberUser();
  const read = (key: string) => store.getPersonalValue(key).catch(() => undefined);
  if (await read(SETTLED)) return;
  for (const key of ofPlatforms) {
    const [bare, own] = await Promise.all([read(key), read(key + code)]);
    if (!isSameUser()) return;
    if (bare !== undefined && own === undefined) await store.setPersonalValue(key + code, bare);
  }
  await store.setPersonalValue(SETTLED, true);
}

/** Notes which platform the server has for the user. */
export async function selectPlatform(code: string) {
  if (globals.userInfo) globals.userInfo.workPlatformID = code;
  globals.storageUtil.setKeyValue('workPlatformID', code).catch(() => {});
  if (code) await settle(code).catch(() => {});
}

/** Keeps whose records go with the cache, and with the user. */
export const rememberPlatforms = (platforms: ReadonlyArray<{ code: string }>) =>
  globals.storageUtil.setKeyValue('CurrentWorkPlatforms', JSON.stringify(platforms)).catch(() => {});

async function askForPlatform() {
  const platforms = await ask<Array<{ code: string; isSelect?: boolean }>>({ url: MainApi.getWorkPlatform });
  if (platforms) void rememberPlatforms(platforms);
  const code = platforms?.find(({ isSelect }) => isSelect)?.code ?? '';
  await selectPlatform(code);
  return code;
}

let asked: { by: unknown; answer: Promise<string> } | undefined;

/**
 * Code of the selected work platform, empty when there is none. A phone that is new to the user asks for it: whatever is
 * chosen for a platform lies under its code.
 */
export async function currentPlatform(): Promise<string> {
  const stored = await globals.storageUtil.getValue<string>('workPlatformID').catch(() => undefined);
  const user = globals.userInfo;
  if (!user?.access_token) return stored ?? '';
  if (stored) {
    user.workPlatformID = stored;
    await settle(stored).catch(() => {});
  }
  if (stored !== undefined) return stored;
  if (!asked || asked.by !== user.open_id) {
    const late = rest(PATIENCE).then(() => '');
    const answer = askForPlatform().catch(() => '');
    const question = { by: user.open_id, answer: Promise.race([answer, late]) };
    asked = question;
    void answer.then(() => {
      if (asked === question) asked = undefined;
    });
  }
  return asked.answer;
}
