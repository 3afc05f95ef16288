import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { TavrinWebViewProps } from '@app/services/native/types';

/** The build setting is a text; test builds show web apps without the user's token. */
export const proxyTokenHeader = () =>
  host.buildSettings.IsProduct === 'false' ? undefined : { proxy_token: globals.userInfo?.proxyToken ?? '' };

/** What a web app of the group is opened with. The web view keeps it from every other host. */
export const signedPage = (
  uri: string,
  isLink?: boolean,
): Pick<TavrinWebViewProps, 'source' | 'userAgent'> => ({
  source: { uri, isLink, headers: proxyTokenHeader() },
  userAgent: webUserAgent(),
});

/** The access token for a page that reads it from its address. */
export const tokenFor = (url: string) =>
  mayReceiveSession(url) ? (globals.userInfo?.access_token ?? '') : '';

/** For a learning site that knows the user by a cookie of its own page. */
export function cookieScript(url: string) {
  if (!mayReceiveSession(url)) return undefined;
  const { cookieStr = '', proxyToken = '' } = globals.userInfo ?? {};
  const cookie = `authorization=${encodeURIComponent(cookieStr)};proxy_token=${proxyToken}`;
  return `document.cookie = ${JSON.stringify(cookie)};`;
}
