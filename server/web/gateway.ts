import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Context, Hono } from 'hono';
import { app } from '../app';
import { logFailure, mayKnowUser, realAddress } from '../gateway';
import { appOrigin } from '../page';
import { serverSettings } from '../settings';
import { deliverPage, failurePage, isUpload } from './deliver';
import { askRealHost } from './realHost';
import { headersFor, noteVisit, type Place } from './visits';

/**
 * Answers on the second origin, which web pages are framed from: `<root>/web/<jar>/<host key>/<path of the host>`.
 * It asks the host as a phone's web view would, and gives each page the bridge to the app.
 */
export const webGateway = new Hono<{ Bindings: HttpBindings }>();

const placeOfPath = /^(\/@[\w-]+)?\/web\/([\w-]+)\/(\w+)(\/.*)?$/;

function placeOf(url: URL): Place | undefined {
  const found = placeOfPath.exec(url.pathname);
  if (!found) return undefined;
  const [, root = '', jar, hostKey, path = ''] = found;
  return { root, folder: `${root}/web/${jar}/${hostKey}`, hostKey, page: (path || '/') + url.search };
}

/** Web pages name their files from the root of their own host: the page that asks tells which host that is. */
function findLost(request: Request, url: URL) {
  const referer = request.headers.get('referer');
  const asking = referer && URL.canParse(referer) ? placeOf(new URL(referer)) : undefined;
  if (!asking) return new Response('Not found', { status: 404 });
  const target = url.pathname + url.search;
  const ofHost = `${asking.root}/to/`;
  const folder = target.startsWith(ofHost)
    ? `${asking.folder.slice(0, asking.folder.lastIndexOf('/') + 1)}${target.slice(ofHost.length)}`
    : asking.folder + target;
  return new Response(null, { status: 307, headers: { location: folder } });
}

/** What a frame shows, told from what a page fetches for itself. */
function isDocument({ method, headers }: Request) {
  const purpose = headers.get('sec-fetch-dest');
  if (purpose) return /frame|document/.test(purpose);
  return method === 'GET' && Boolean(headers.get('accept')?.includes('text/html'));
}

async function ask(context: Context<{ Bindings: HttpBindings }>, url: URL, place: Place, isSecure: boolean) {
  const { method, body } = context.req.raw;
  const headers = headersFor(context.req.raw, place);
  const request = { method, headers, body, duplex: 'half' } as RequestInit;
  const realHost = realAddress(place.hostKey);
  // Pages of strangers do not share an origin with those of the group.
  if (realHost && !mayKnowUser(place.hostKey))
    return new Response(null, { status: 302, headers: { location: realHost + place.page } });
  if (realHost) return askRealHost(realHost, place, request, isSecure);
  const address = `${serverSettings.webOrigin ?? url.origin}${place.root}/to/${place.hostKey}${place.page}`;
  return app.fetch(new Request(address, request), context.env);
}

webGateway.all('*', async (context) => {
  const request = context.req.raw;
  const url = new URL(request.url);
  const place = placeOf(url);
  if (!place) return findLost(request, url);
  if (request.method === 'POST' && url.pathname === place.folder) return noteVisit(request, place);

  const app = appOrigin(request.url);
  let reply: Response;
  try {
    reply = await ask(context, url, place, app.startsWith('https:'));
  } catch (error) {
    logFailure(request.method, (realAddress(place.hostKey) ?? '') + place.page, error as Error);
    reply = new Response(null, { status: 502 });
  }
  if (reply === RESPONSE_ALREADY_SENT) return reply;
  if (!isDocument(request)) {
    if (isUpload(reply, url)) reply.headers.set('content-security-policy', 'sandbox');
    return reply;
  }
  const frame = { app, folder: place.folder };
  const type = reply.headers.get('content-type');
  const hasFailed = reply.status >= 500 || (reply.status >= 400 && !type?.includes('text/html'));
  const isNothing = reply.status === 204 || (reply.ok && !type && !(await reply.clone().text()));
  return hasFailed || isNothing
    ? failurePage(isNothing ? 502 : reply.status, frame)
    : deliverPage(reply, url, frame);
});
