import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { readGestureInfo, removeGestureInfo, saveGestureInfo } from '@app/services/session/records';
import type { GestureInfo } from '@app/services/session/types';

export const MOST_TRIES = 3;
export const FEWEST_POINTS = 4;
export const tooShort = '最少连接四个点，请重新输入';
export const notTheSame = '与上一次绘制不一致，请重新绘制';

const ignore = () => {};
/** Wrong tries since the last match. They outlive the app, or a new start would give new tries. */
const triesKey = 'gestureWrongTries';

export const countTries = (tries: number) =>
  tries
    ? globals.storageUtil.setKeyValue(triesKey, tries).catch(ignore)
    : globals.storageUtil.removeKey(triesKey).catch(ignore);

/** A match ends the absence: whoever closes the app at once must not find it locked again. */
export function noteMatch() {
  void countTries(0);
  globals.storageUtil.setKeyValue(appConstants.Global_InactiveTime, Date.now()).catch(ignore);
}

/** The lock as it is stored, or null when there is nothing that a drawing could match. */
export async function readLock() {
  const [record, tries] = await Promise.all([
    readGestureInfo(),
    globals.storageUtil.getValue<number>(triesKey).catch(() => 0),
  ]);
  if (!record?.password) return null;
  globals.gestureInfo = record;
  return { pattern: record.password, tries: Number(tries) };
}

export async function saveLock(record: GestureInfo) {
  await saveGestureInfo(record);
  globals.gestureInfo = record;
  void countTries(0);
}

const noteForSignIn = () =>
  globals.storageUtil.setKeyValue(appConstants.Global_shouldShowSetGesPwdPage, true).catch(ignore);

/** The pattern is forgotten: only the password helps now. */
export function leaveForSignIn() {
  void noteForSignIn();
  services.router.jumpToLogin();
}

/** The same from the locked app. The lock stays until the session is gone: ending the app now must not open it. */
export async function giveUpLock() {
  leaveForSignIn();
  globals.gestureInfo = null;
  await Promise.allSettled([
    globals.storageUtil.removeKey(appConstants.Global_UserInfo),
    host.UserLogin.loginOut(),
  ]);
  await removeGestureInfo().catch(ignore);
  await countTries(0);
}
