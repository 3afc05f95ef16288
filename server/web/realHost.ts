import { serverSettings } from '../settings';
import { mayKnowUser, type Place } from './visits';

const notSent = /^(host|connection|content-length|accept-encoding|sec-.*|if-none-match|if-modified-since)$/;
const notPassedOn = /^(connection|keep-alive|transfer-encoding|content-length|content-encoding|set-cookie)$/;

/** Binds a cookie of the host to the host's folder on this origin. */
function cookieInFolder(cookie: string, folder: string, isSecure: boolean) {
  const [value, ...attributes] = cookie.split(/;\s*/);
  const kept = attributes.filter(
    (each) => !/^(domain|path)=/i.test(each) && (isSecure || !/^(secure|samesite=none)$/i.test(each)),
  );
  const path = attributes.find((each) => /^path=/i.test(each))?.slice('path='.length);
  return [value, ...kept, `Path=${folder}${path ?? '/'}`].join('; ');
}

/** Where a reply leads to: pages of the group's hosts stay on this origin, and so keep the bridge. */
function leadsTo(target: URL, place: Place) {
  const found = Object.entries(serverSettings.hosts).find(
    ([, host]) => new URL(host).origin === target.origin,
  );
  if (!found || !mayKnowUser({ ...place, hostKey: found[0] })) return target.href;
  const jar = place.folder.slice(0, place.folder.lastIndexOf('/'));
  return `${jar}/${found[0]}${target.pathname}${target.search}${target.hash}`;
}

/** Sends a web page's request to a host of the settings, and brings the reply's addresses back to this origin. */
export async function askRealHost(origin: string, place: Place, request: RequestInit, isSecure: boolean) {
  const { folder, page } = place;
  const headers = new Headers();
  for (const [name, value] of new Headers(request.headers)) {
    if (notSent.test(name)) continue;
    headers.set(name, value);
  }
  // The host knows its pages by its own address.
  const referer = headers.get('referer');
  if (referer) headers.set('referer', origin + pathOnHost(referer, folder));
  if (headers.has('origin')) headers.set('origin', origin);
  const reply = await fetch(origin + page, { ...request, headers, redirect: 'manual' });

  const passedOn = new Headers();
  for (const [name, value] of reply.headers) if (!notPassedOn.test(name)) passedOn.set(name, value);
  for (const cookie of reply.headers.getSetCookie())
    passedOn.append('set-cookie', cookieInFolder(cookie, folder, isSecure));
  const target = reply.headers.get('location');
  if (target) passedOn.set('location', leadsTo(new URL(target, origin + page), place));
  return new Response(reply.body, { status: reply.status, headers: passedOn });
}

function pathOnHost(referer: string, folder: string) {
  const { pathname, search } = new URL(referer);
  return pathname.startsWith(folder) ? pathname.slice(folder.length) + search : '/';
}
