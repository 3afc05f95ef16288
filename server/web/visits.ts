import { mayHostReceiveSession } from '@app/services/native/mayReceiveSession';
import type { Visit } from '@phone/business/webView/visit';
import { serverSettings } from '../settings';

/** Where a request of a web page leads to. */
export interface Place {
  root: string;
  /** Begins every address of the host for one jar of cookies. */
  folder: string;
  hostKey: string;
  /** Path and query on the host. */
  page: string;
}

export interface OpenVisit extends Visit {
  /** Origin of the app, which alone may frame the page. */
  app: string;
}

/** Asked here once more: a page can lead to hosts that the app never named. */
export const mayKnowUser = ({ hostKey }: Place) =>
  mayHostReceiveSession(hostKey, String(serverSettings.constants?.sessionPartners ?? ''));

const jarOf = (folder: string) => folder.slice(0, folder.lastIndexOf('/'));

const mostVisits = 1000;
/** By the address of the page; the latest one also by those of its host and of its jar. */
const visits = new Map<string, OpenVisit>();

function keep(key: string, visit: OpenVisit) {
  visits.delete(key);
  visits.set(key, visit);
  for (const oldest of visits.keys()) {
    if (visits.size <= mostVisits) break;
    visits.delete(oldest);
  }
}

/** The app lives on the same site as its web pages. */
function isFromApp({ url, headers }: Request, app: string) {
  const site = headers.get('sec-fetch-site');
  // Only said on secure connections.
  return site ? site.startsWith('same-') : new URL(app).hostname === new URL(url).hostname;
}

/** The app says how it is about to visit a page. */
export async function noteVisit(request: Request, { folder }: Place) {
  const app = request.headers.get('origin');
  if (!app || !URL.canParse(app) || !isFromApp(request, app)) return new Response(null, { status: 403 });
  const visit: OpenVisit = { ...(await request.json()), app };
  keep(jarOf(folder), visit);
  keep(folder, visit);
  keep(folder + (visit.page || '/'), visit);
  return new Response(null, { status: 204, headers: { 'access-control-allow-origin': app } });
}

/** The bridge keeps each host's cookies and addresses in its folder; scripts of the app may hold the session. */
export function visitOf(place: Place): OpenVisit | undefined {
  const { folder, page } = place;
  const visit = visits.get(folder + page) ?? visits.get(folder) ?? visits.get(jarOf(folder));
  if (!visit) return undefined;
  const options = { ...visit.options, folder };
  return { ...visit, options: mayKnowUser(place) ? options : { ...options, script: undefined } };
}

const nameOf = (cookie: string) => cookie.split('=')[0].trim();

/** What goes to the host; the first request of a visit takes its own headers and cookies along. */
export function takeHeaders(request: Request, place: Place) {
  const headers = new Headers(request.headers);
  if (!mayKnowUser(place)) {
    headers.delete('cookie');
    return { headers, cookies: [] };
  }
  const userAgent = visitOf(place)?.userAgent;
  if (userAgent) headers.set('user-agent', userAgent);
  const visit = visits.get(place.folder + place.page);
  if (!visit) return { headers, cookies: [] };

  const { headers: own, cookies } = visit;
  visit.headers = {};
  visit.cookies = [];
  for (const [name, value] of Object.entries(own)) headers.set(name, value);
  const fresh = new Set(cookies.map(nameOf));
  const kept = (headers.get('cookie')?.split(';') ?? []).filter((cookie) => !fresh.has(nameOf(cookie)));
  const all = [...kept, ...cookies.map((cookie) => cookie.split(';')[0])].map((cookie) => cookie.trim());
  if (all.length) headers.set('cookie', all.filter(Boolean).join('; '));
  return { headers, cookies };
}
