import type { Visit } from '@phone/business/webView/visit';
import { mayKnowUser } from '../gateway';
import { appOrigin } from '../page';

/** Where a request of a web page leads to. */
export interface Place {
  root: string;
  /** Begins every address of the host for one jar of cookies. */
  folder: string;
  hostKey: string;
  /** Path and query on the host. */
  page: string;
}

/** Begins the name of a cookie that goes to the host as a header. No script reads it. */
const HEADER = 'header.';
/** Seconds until the page that is visited has been asked for. */
const SOON = 10;

/**
 * The app says how it is about to visit a page. The user's browser keeps all of it, and this server nothing: the
 * address of a page, which others may learn, is worth nothing elsewhere.
 */
export async function noteVisit(request: Request, { folder }: Place) {
  const app = appOrigin(request.url);
  if (request.headers.get('origin') !== app) return new Response(null, { status: 403 });
  const { page, headers, cookies, userAgent = '', forget }: Visit = await request.json();
  const reply = new Response(null, {
    status: 204,
    headers: { 'access-control-allow-origin': app, 'access-control-allow-credentials': 'true' },
  });
  const give = (name: string, value: string, path: string, more = '') => {
    const cookie = `${HEADER}${name}=${encodeURIComponent(value)}; path=${path}${more}`;
    const secure = app.startsWith('https:') ? '; secure' : '';
    reply.headers.append('set-cookie', `${cookie}; httponly; samesite=strict${secure}`);
  };
  for (const cookie of cookies) reply.headers.append('set-cookie', cookie);
  // The app ends them there, too.
  const [directory = ''] = /^[^?;]*(?=\/)/.exec(page) ?? [];
  for (const [name, value] of Object.entries(headers))
    give(name, value, folder + directory, `; max-age=${SOON}`);
  // Hosts that the page leads to see the same phone, unless the app visits them in another way.
  for (const path of [folder, folder.slice(0, folder.lastIndexOf('/'))]) give('user-agent', userAgent, path);
  if (forget.length) reply.headers.set('clear-site-data', forget.map((each) => `"${each}"`).join(', '));
  return reply;
}

/** What goes to the host. */
export function headersFor(request: Request, place: Place) {
  const headers = new Headers(request.headers);
  const all = headers.get('cookie')?.split('; ') ?? [];
  headers.delete('cookie');
  if (!mayKnowUser(place.hostKey)) return headers;
  const given = all.filter((cookie) => cookie.startsWith(HEADER));
  // Each visit gives some, until the app ends the session: what its pages have kept by themselves goes no further.
  if (!given.length) return headers;
  const cookies = all.filter((cookie) => !given.includes(cookie));
  if (cookies.length) headers.set('cookie', cookies.join('; '));
  // A browser names those of the longest path first.
  const own = new Map(
    given.reverse().map((cookie) => cookie.slice(HEADER.length).split('=', 2)) as [string, string][],
  );
  for (const [name, value] of own) if (value) headers.set(name, decodeURIComponent(value));
  return headers;
}
