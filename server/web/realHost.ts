import { placeOnHosts } from '@app/services/config/settings';
import { callHost, mayKnowUser, saysWhence } from '../gateway';
import { serverSettings } from '../settings';
import type { Place } from './visits';

const notSent =
  /^(host|connection|keep-alive|transfer-encoding|content-length|accept-encoding|sec-.*|if-none-match|if-modified-since)$/;
/** Beside those of the connection: what would act on the pages of the other hosts, too, which share this origin. */
const notPassedOn =
  /^(connection|keep-alive|transfer-encoding|content-length|content-encoding|set-cookie|clear-site-data|service-worker-allowed|strict-transport-security|alt-svc|nel|report-to|reporting-endpoints)$/;

/** A host may lie in a folder of its server: its pages name that in their links and cookies. */
const inHost = (path: string, hostFolder: string) =>
  `${path}/`.startsWith(`${hostFolder}/`) ? path.slice(hostFolder.length) : path;

/** Binds a cookie of the host to the host's folder on this origin. */
function cookieInFolder(cookie: string, folder: string, hostFolder: string, isSecure: boolean) {
  const [value, ...attributes] = cookie.split(/;\s*/);
  const kept = attributes.filter(
    (each) => !/^(domain|path)=/i.test(each) && (isSecure || !/^(secure|samesite=none)$/i.test(each)),
  );
  const path = attributes.find((each) => /^path=/i.test(each))?.slice('path='.length);
  return [value, ...kept, `Path=${folder}${inHost(path ?? '/', hostFolder) || '/'}`].join('; ');
}

/** Where a reply leads to: pages of the group's hosts stay on this origin, and so keep the bridge. */
function leadsTo(target: URL, place: Place) {
  const found = placeOnHosts(target, serverSettings.hosts);
  if (!found || !mayKnowUser(found.hostKey)) return target.href;
  const jar = place.folder.slice(0, place.folder.lastIndexOf('/'));
  return `${jar}/${found.hostKey}${found.rest}`;
}

/** Sends a web page's request to a host of the settings, and brings the reply's addresses back to this origin. */
export async function askRealHost(host: string, place: Place, request: RequestInit, isSecure: boolean) {
  const { folder } = place;
  const { origin, pathname } = new URL(host);
  const hostFolder = pathname.replace(/\/$/, '');
  const address = host + inHost(place.page, hostFolder);
  const headers = new Headers();
  for (const [name, value] of new Headers(request.headers)) {
    if (notSent.test(name) || saysWhence.test(name)) continue;
    headers.set(name, value);
  }
  // The host knows its pages by its own address.
  const referer = headers.get('referer');
  if (referer) headers.set('referer', host + pathOnHost(referer, folder));
  if (headers.has('origin')) headers.set('origin', origin);
  const reply = await callHost(address, headers, request);

  const passedOn = new Headers();
  for (const [name, value] of reply.headers) if (!notPassedOn.test(name)) passedOn.set(name, value);
  for (const cookie of reply.headers.getSetCookie())
    passedOn.append('set-cookie', cookieInFolder(cookie, folder, hostFolder, isSecure));
  const target = reply.headers.get('location');
  if (target) passedOn.set('location', leadsTo(new URL(target, address), place));
  return new Response(reply.body, { status: reply.status, headers: passedOn });
}

function pathOnHost(referer: string, folder: string) {
  if (!URL.canParse(referer)) return '/';
  const { pathname, search } = new URL(referer);
  return pathname.startsWith(folder) ? pathname.slice(folder.length) + search : '/';
}
