import { baseUrls } from '../config';
import { globals } from '../globals';
import { host } from '../native/host';
import type { CookieRecord } from '../native/types';
import type { UserInfo } from '../session/types';
import { updateUserInfo } from '../session/userInfo';
import { serverTime } from '../tools/serverTime';

type User = UserInfo | null | undefined;

/** A time of the servers as cookies have it. */
export const cookieTime = (time?: string) => serverTime(time).format('YYYY-MM-DDTHH:mm:ss.SSSZ');

/** Domain, origin and path of each server that the group's web apps come from. */
const places = () => [
  [baseUrls.BrantelCookieDomain, baseUrls.BrantelCookieOrigin, '/OmbrixWebApp'],
  [baseUrls.BrantelCookieShareDomain, baseUrls.BrantelCookieShareOrigin, baseUrls.BrantelCookieSharePath],
  [baseUrls.BrantelCookieOfficeDomain, baseUrls.BrantelCookieOfficeOrigin, '/wv'],
];

/** What the web apps know a user by; nothing for a record that it cannot be made of. */
function sessionText(user: User) {
  if (!user?.expires_time || !user.access_token) return undefined;
  return JSON.stringify({
    access_token: user.access_token,
    expires_in: user.expires_in,
    expires_time: cookieTime(user.expires_time),
    refresh_token: user.refresh_token,
    token_type: user.token_type,
    open_id: user.open_id,
    proxy_token: user.proxyToken || '',
  });
}

export function sessionCookies(user: User): CookieRecord[] {
  const value = sessionText(user);
  if (!value) return [];
  const expiration = cookieTime(user!.expires_time!);
  return places().flatMap(([domain, origin, path]) =>
    domain && origin
      ? { name: 'authorization', value, domain, origin, path: path!, version: '1', expiration }
      : [],
  );
}

/** Gives the writer of the cookies, or nothing for a record that they cannot be made of. */
function cookieWriter(user: User) {
  const cookieStr = sessionText(user);
  if (!cookieStr) return undefined;
  const cookies = sessionCookies(user);
  if (globals.userInfo) updateUserInfo({ cookieStr });
  return () => {
    for (const cookie of cookies) host.CookieManager.set(cookie);
  };
}

/** After a renewal: the web apps go on with the new token. */
export function writeCookies(user: User) {
  cookieWriter(user)?.();
}

/** After a sign-in: nothing of the former user stays. */
export function resetCookie(user: User) {
  const write = cookieWriter(user);
  if (write) host.CookieManager.clearAll(write);
}
