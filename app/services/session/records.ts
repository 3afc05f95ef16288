import { appConstants } from '../config';
import { globals } from '../globals';
import { host } from '../native/host';
import type { AccountInfo, GestureInfo, LoginInfo } from './types';

/**
 * A record whose secrets lie in the phone's credential vault and whose other fields lie in the key/value store. It is
 * written and read whole. A write that fails rejects; a record that cannot be read counts as none.
 */
function secretRecord<T extends object>(key: string, secretFields: Array<keyof T & string>) {
  return {
    async save(record: T) {
      const open: Partial<T> = { ...record };
      const secrets: Record<string, string> = {};
      for (const field of secretFields) {
        if (record[field] !== undefined && record[field] !== null) secrets[field] = String(record[field]);
        delete open[field];
      }
      await host.CredentialVault.save(key, secrets);
      await globals.storageUtil.setKeyValue(key, open);
    },
    async read(): Promise<T | null> {
      // As it is stored, like the secrets: another tab may have changed it.
      const open = await globals.storageUtil.changeValue<T>(key, (stored) => stored).catch(() => null);
      if (typeof open !== 'object' || open === null) return null;
      const secrets = await host.CredentialVault.read(key).catch(() => null);
      return { ...open, ...secrets };
    },
    async remove() {
      await globals.storageUtil.removeKey(key);
      await host.CredentialVault.remove(key);
    },
  };
}

const account = secretRecord<AccountInfo>(appConstants.Global_AccountInfo, ['password', 'rsaPwd']);
const login = secretRecord<LoginInfo>(appConstants.Global_PassWord, ['password', 'passwordIM']);
const gesture = secretRecord<GestureInfo>(appConstants.Global_GesPwdInfo, ['password']);

/** The account that signed in last. These operations leave the records in `globals` to their callers. */
export const saveAccountInfo = account.save;
export const readAccountInfo = account.read;

/** What the sign-in screen remembers, and the password of the chat module. */
export const saveLoginInfo = login.save;
export const readLoginInfo = login.read;

/** Says until the next sign-in whether the sign-in screen fills the remembered password in, in each tab. */
export async function offerPassword(isOffered: boolean) {
  if (globals.loginInfo) globals.loginInfo = { ...globals.loginInfo, isOffered };
  const change = (record?: LoginInfo) => record && { ...record, isOffered };
  await globals.storageUtil.changeValue(appConstants.Global_PassWord, change).catch(() => {});
}

/**
 * What the sign-in screen fills in. Where a pattern locks the app that is nothing, unless the user has signed out: a
 * session can also end by itself, and whoever finds the phone would get past the lock with a tap.
 */
export function offeredPassword(login?: LoginInfo | null, lock?: GestureInfo | false | null) {
  const { isOpen } = lock || {};
  const { password = '', isOffered = !isOpen } = login ?? {};
  return isOffered ? password : '';
}

/** The gesture lock. */
export const saveGestureInfo = gesture.save;
export const readGestureInfo = gesture.read;
export const removeGestureInfo = gesture.remove;
