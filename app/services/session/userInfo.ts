import { appConstants } from '../config';
import { globals } from '../globals';
import type { UserInfo } from './types';

/** Puts another record in the place of the signed-in user's; null: nobody is signed in. */
export function setUserInfo(user: UserInfo | null) {
  globals.userInfo = user;
}

/** Lays fields over the signed-in user's record. */
export function updateUserInfo(fields: Partial<UserInfo>) {
  setUserInfo(Object.assign(globals.userInfo ?? {}, fields));
}

/** Keeps the record for the next start. Settles when that is done, whether it worked or not. */
export async function storeUserInfo() {
  await globals.storageUtil.setKeyValue(appConstants.Global_UserInfo, globals.userInfo).catch(() => {});
}

/** Behind the sign-in screen the former user's record is still there, but the session has ended. */
export const isSignedIn = () => Boolean(globals.userInfo) && globals.myActions.currentScene !== 'login';

/** The answer tells later whether the user who is signed in now still is. Without one it is always true. */
export function rememberUser(): () => boolean {
  const user = globals.userInfo;
  const id = user?.open_id;
  return () => !id || globals.userInfo === user || globals.userInfo?.open_id === id;
}

/** The same for the access token: renewals change it, and the next sign-in, also when it is the same user's. */
export function rememberToken(): () => boolean {
  const token = globals.userInfo?.access_token;
  return () => !token || globals.userInfo?.access_token === token;
}
