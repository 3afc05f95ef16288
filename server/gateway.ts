import { placeOnHosts } from '@app/services/config/settings';
import { mayHostReceiveSession } from '@app/services/native/mayReceiveSession';
import { Agent, fetch } from 'undici';
import { ocrClient, serverSettings } from './settings';

/** Where a visitor says that a call comes from: a host could take it for one of its own network. */
export const saysWhence = /forwarded|[-_](ip|addr)$/;
/** Headers that belong to one connection or to the page's own origin. */
const keptBack =
  /^(host|connection|keep-alive|transfer-encoding|accept-encoding|cookie|origin|referer|sec-.*|x-host-.*)$/;
/** What the app reads, and the browser for a picture or a film. Others act on its whole origin: `clear-site-data`. */
const passedOnNames =
  /^(content-(type|length|range|disposition|language)|accept-ranges|cache-control|expires|age|date|etag|last-modified|vary|x-content-type-options)$/;

/** A drawing can keep a browser busy for ever, and anybody may have uploaded it. Phones show none as a picture either. */
const isDrawnPicture = (request: Request, type: string | null) =>
  /^image\//.test(request.headers.get('accept') ?? '') && /^image\/svg/i.test(type ?? '');

/** The address that the settings give for a host, without a slash at its end. */
export const realAddress = (hostKey: string): string | undefined =>
  Object.hasOwn(serverSettings.hosts, hostKey) ? serverSettings.hosts[hostKey] : undefined;

/** Asked here once more for web pages: one can lead to hosts that the app never named. */
export const mayKnowUser = (hostKey: string) =>
  mayHostReceiveSession(hostKey, String(serverSettings.constants.sessionPartners ?? ''));

/** Headers that may hold the password: they are for no partner. */
const ofPassword = ['rsapwd', 'x-host-query'];

/**
 * Where a reply sends the page on: to the group's hosts by way of this server. A call that bears the session goes to
 * no other, since the page would send its headers along.
 */
function leadsTo(target: URL, request: Request): string | undefined {
  const bears = (...names: string[]) => names.some((name) => request.headers.get(name));
  const place = placeOnHosts(target, serverSettings.hosts);
  const mayHear = (hostKey: string) =>
    bears(...ofPassword) ? mayHostReceiveSession(hostKey, '') : mayKnowUser(hostKey);
  if (place && mayHear(place.hostKey)) {
    const [root] = new URL(request.url).pathname.split('/to/');
    return `${root}/to/${place.hostKey}${place.rest}`;
  }
  return bears('authorization', 'proxy_token', ...ofPassword) ? undefined : target.href;
}

/** Without the query, which may hold secrets. */
export const logFailure = (method: string, address: string, error: Error) =>
  console.error(`${method} ${address.split('?')[0]} failed:`, String(error.cause ?? error));

const connections = new Agent();

/** `fetch` would keep a copy of all that it sends. So the body goes past it, and it takes each call for a GET. */
export function callHost(address: string, headers: Headers, { method, body }: RequestInit) {
  let isSent = false;
  const dispatcher = connections.compose((dispatch) => (options, handler) => {
    // After a 421 it would go again, and without its body.
    if (isSent) throw new Error('The host takes no calls to this address.');
    isSent = true;
    return dispatch({ ...options, method, body } as typeof options, handler);
  });
  return fetch(address, { headers: [...headers], redirect: 'manual', dispatcher }) as Promise<Response>;
}

/** Hands a call to a host of the settings. `target` is the path with its query, as the app wrote it. */
export async function forward(request: Request, host: string, target: string): Promise<Response> {
  const headers = new Headers();
  for (const [name, value] of request.headers)
    if (!keptBack.test(name) && !saysWhence.test(name)) headers.set(name, value);
  const agent = request.headers.get('x-host-user-agent');
  if (agent) headers.set('user-agent', agent);
  const address = `${host}/${target.replace(/^\/+/, '')}`;
  let reply: Response;
  try {
    reply = await callHost(address, headers, request);
  } catch (error) {
    logFailure(request.method, address, error as Error);
    return Response.json({ message: 'The server cannot be reached.' }, { status: 502 });
  }
  const passedOn = new Headers();
  for (const [name, value] of reply.headers) if (passedOnNames.test(name)) passedOn.set(name, value);
  // It counts the bytes before they were unpacked.
  if (reply.headers.has('content-encoding')) passedOn.delete('content-length');
  if (isDrawnPicture(request, passedOn.get('content-type')))
    passedOn.set('content-type', 'application/octet-stream');
  const location = reply.headers.get('location');
  const next = location && URL.canParse(location, address) && leadsTo(new URL(location, address), request);
  if (next) passedOn.set('location', next);
  return new Response(reply.body, { status: reply.status, headers: passedOn });
}

export const TOKEN_PATH = '/oauth/2.0/token';

/** Asks the text recognition for a token, with what this server alone knows. */
export async function recognitionToken(host: string, { href, search }: URL): Promise<Response> {
  const query = new URLSearchParams([...new URLSearchParams(search), ...Object.entries(ocrClient)]);
  const reply = await forward(new Request(href), host, `${TOKEN_PATH}?${query}`);
  const { access_token } = (await reply.json().catch(() => null)) ?? {};
  // Any other answer may repeat the query.
  return access_token
    ? Response.json({ access_token })
    : Response.json({ message: 'The text recognition gave no token.' }, { status: 502 });
}
