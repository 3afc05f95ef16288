import dayjs from 'dayjs';
import { baseUrls } from '../config';
import { globals } from '../globals';
import { host } from '../native/host';
import type { UserInfo } from '../session/types';
import { updateUserInfo } from '../session/userInfo';

type User = UserInfo | null | undefined;

const cookieTime = (time: string) => dayjs(time).format('YYYY-MM-DDTHH:mm:ss.SSSZ');

/** Domain, origin and path of each server that the group's web apps come from. */
const places = () => [
  [baseUrls.BrantelCookieDomain, baseUrls.BrantelCookieOrigin, '/OmbrixWebApp'],
  [baseUrls.BrantelCookieShareDomain, baseUrls.BrantelCookieShareOrigin, baseUrls.BrantelCookieSharePath],
  [baseUrls.BrantelCookieOfficeDomain, baseUrls.BrantelCookieOfficeOrigin, '/wv'],
];

/** Gives the writer of the cookies, or nothing for a record that they cannot be made of. */
function cookieWriter(user: User) {
  if (!user?.expires_time || !user.access_token) return undefined;
  const expiration = cookieTime(user.expires_time);
  const value = JSON.stringify({
    access_token: user.access_token,
    expires_in: user.expires_in,
    expires_time: expiration,
    refresh_token: user.refresh_token,
    token_type: user.token_type,
    open_id: user.open_id,
    proxy_token: user.proxyToken || '',
  });
  if (globals.userInfo) updateUserInfo({ cookieStr: value });
  return () => {
    for (const [domain, origin, path] of places()) {
      if (!domain || !origin) continue;
      host.CookieManager.set({
        name: 'authorization',
        value,
        domain,
        origin,
        path,
        version: '1',
        expiration,
      });
    }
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
