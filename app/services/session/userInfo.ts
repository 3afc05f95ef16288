import { appConstants } from '../config';
import { createListeners } from '../events/listeners';
import { globals } from '../globals';
import type { UserInfo } from './types';

/** Whose session this tab had last; an empty text for nobody's, whatever is stored. */
let owner: string | undefined;

/**
 * Whether a stored part of a session is this tab's. The tabs of a browser share what is stored, and another one may
 * have signed in somebody else, whose session is not ours to use, to change or to end.
 */
export function isOwnSession(openId: string | undefined) {
  const own = lastUser();
  return own === undefined || !openId || own === openId;
}

/** Puts another record in the place of the signed-in user's; null: nobody is signed in. */
export function setUserInfo(user: UserInfo | null) {
  owner = (user ?? globals.userInfo)?.open_id ?? owner;
  globals.userInfo = user;
}

/** Lays fields over the signed-in user's record. */
export function updateUserInfo(fields: Partial<UserInfo>) {
  setUserInfo(Object.assign(globals.userInfo ?? {}, fields));
}

/** Lays the employee data over it. Their own `open_id`, if they have one, is not the one of the session. */
export function takeEmployeeData(data: Partial<UserInfo> | null) {
  updateUserInfo({ ...data, open_id: globals.userInfo?.open_id ?? data?.open_id });
}

/** The session has ended. The record stays, as the sign-in still compares with it, but nothing can act with it. */
export function dropTokens() {
  if (!globals.userInfo) return;
  const { access_token, refresh_token, proxyToken, cookieStr, ...rest } = globals.userInfo;
  setUserInfo(rest);
}

/** `open_id` of the user whose session this tab has, or had last. */
export const lastUser = () => globals.userInfo?.open_id ?? owner;

/** Begins the session of the next start. Settles when that is done, whether it worked or not. */
export async function storeNewSession() {
  await globals.storageUtil.setKeyValue(appConstants.Global_UserInfo, globals.userInfo).catch(() => {});
}

const changeStored = (change: (user: UserInfo) => UserInfo | null | undefined) =>
  globals.storageUtil.changeValue<UserInfo | null>(appConstants.Global_UserInfo, (stored) =>
    stored && isOwnSession(stored.open_id) ? change(stored) : stored,
  );

/** Keeps the changed record for the next start, unless the session has ended there. Settles in any case. */
export async function storeUserInfo() {
  await changeStored(() => globals.userInfo ?? null).catch(() => {});
}

/** Ends the session of the next start. */
export async function forgetUserInfo() {
  await changeStored(() => undefined).catch(() => {});
}

const otherTabs = new BroadcastChannel('session');

/** The user ends the session, and with it that of the other tabs. */
export function endSession() {
  otherTabs.postMessage(lastUser());
  return forgetUserInfo();
}

const endings = createListeners<void>();
/** Another tab has ended this one's session. */
export const onEndElsewhere = endings.add;

otherTabs.onmessage = ({ data: user }: MessageEvent<string | undefined>) => {
  if (!user || user !== lastUser() || !isSignedIn()) return;
  setUserInfo(null);
  // What is stored is the other tab's affair: the next session may have begun there by now.
  owner = '';
  endings.emit();
};

/** Whether the next start would find this tab's session: another tab can have ended it. */
export async function isSessionStored() {
  const stored = await changeStored((user) => user).catch(() => undefined);
  return Boolean(stored) && isOwnSession(stored?.open_id);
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
