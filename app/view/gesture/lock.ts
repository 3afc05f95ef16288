import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import {
  offerPassword,
  readGestureInfo,
  removeGestureInfo,
  saveGestureInfo,
} from '@app/services/session/records';
import { noteAbsence } from '@app/services/session/startUp';
import type { GestureInfo } from '@app/services/session/types';
import { endSession, isSessionStored } from '@app/services/session/userInfo';

export const MOST_TRIES = 3;
export const FEWEST_POINTS = 4;
export const tooShort = '最少连接四个点，请重新输入';
export const notTheSame = '与上一次绘制不一致，请重新绘制';
export const notSaved = '设置手势密码失败,请重试';

const ignore = () => {};
/** Tries since the last match. They outlive the app, or a new start would give new tries. */
const triesKey = 'gestureWrongTries';

export const resetTries = () => globals.storageUtil.removeKey(triesKey).catch(ignore);

/** Counts a try before it is judged, in one step: the tabs of a browser share the tries. `known` are those before. */
export const countTry = (known: number): Promise<number> =>
  globals.storageUtil
    .changeValue<number>(triesKey, (tries = 0) => tries + 1)
    .then(
      (tries) => tries!,
      () => known + 1,
    );

/** A match ends the absence: whoever closes the app at once must not find it locked again. */
export function noteMatch() {
  void resetTries();
  noteAbsence();
}

/**
 * The lock as it is stored, or null when there is nothing that a drawing could match. Another tab may have ended the
 * session: then the pattern, or that of the next user, must not open this one. Has it switched the lock off, there is no
 * pattern.
 */
export async function readLock() {
  const [record, tries, hasSession] = await Promise.all([
    readGestureInfo(),
    globals.storageUtil.changeValue<number>(triesKey, (stored) => stored).catch(() => 0),
    isSessionStored(),
  ]);
  if (!record || !hasSession || (record.isOpen && !record.password)) return null;
  globals.gestureInfo = record;
  return { pattern: record.isOpen ? record.password : undefined, tries: tries ?? 0 };
}

export async function saveLock(record: GestureInfo) {
  await saveGestureInfo(record);
  globals.gestureInfo = record;
  // An app that ends without a word must find the lock at its next start, too.
  noteMatch();
  // Without a network it has to open, too, already in this run.
  if (record.isOpen) import('./GestureLogin').catch(ignore);
}

const noteForSignIn = () =>
  globals.storageUtil.setKeyValue(appConstants.Global_shouldShowSetGesPwdPage, true).catch(ignore);

/** The pattern is forgotten: only the password helps now, for somebody who knows it. */
export function leaveForSignIn() {
  void offerPassword(false);
  void noteForSignIn();
  services.router.jumpToLogin();
}

/** The same from the locked app. The lock stays until the session is gone: ending the app now must not open it. */
export async function giveUpLock() {
  leaveForSignIn();
  globals.gestureInfo = null;
  await Promise.allSettled([endSession(), host.UserLogin.loginOut()]);
  // The tries stay used up until the password is given: other tabs may still show the lock.
  await removeGestureInfo().catch(ignore);
}
