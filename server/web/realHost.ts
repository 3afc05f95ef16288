import type { Place } from './visits';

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

/** Sends a web page's request to a host of the settings, and brings the reply's addresses back to this origin. */
export async function askRealHost(
  origin: string,
  { folder, page }: Place,
  request: RequestInit,
  isSecure: boolean,
) {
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
  if (target) {
    const next = new URL(target, origin + page);
    const isHere = next.origin === origin;
    passedOn.set('location', isHere ? folder + next.pathname + next.search + next.hash : next.href);
  }
  return new Response(reply.body, { status: reply.status, headers: passedOn });
}

function pathOnHost(referer: string, folder: string) {
  const { pathname, search } = new URL(referer);
  return pathname.startsWith(folder) ? pathname.slice(folder.length) + search : '/';
}
