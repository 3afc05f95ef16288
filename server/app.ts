import { hostsOf } from '@app/services/config/environments';
import { SIGN_ON } from '@app/services/native/mayReceiveSession';
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { accountOfBearer } from './account/tokens';
import { control, isFromOutside } from './control';
import { type Fault, holdAnswer, replyOfFault, takeFault } from './faults';
import { forward, realAddress, recognitionToken, TOKEN_PATH } from './gateway';
import { note } from './log';
import { pageSettings } from './page';
import { type Guest, headersTo, signOn } from './partners';
import { findRoute, type Route } from './routing';
import { hasRealServers, serverSettings } from './settings';
import { type Call, Reply, type World } from './types';
import { worldNamed } from './world';

/** A video that a phone has taken for a form; the stand-in keeps what it gets in memory. */
const largestBody = 64 * 1024 * 1024;

/** Answers everything that the app's page asks of its own origin, beside the page's files. */
export const app = new Hono<{ Bindings: HttpBindings }>();

/** Fields that come more than once become a list. */
function formFields(entries: Iterable<[string, string]>) {
  const fields: Record<string, any> = {};
  for (const [name, value] of entries)
    fields[name] = Object.hasOwn(fields, name) ? [fields[name], value].flat() : value;
  return fields;
}

async function readBody(request: Request) {
  const type = request.headers.get('content-type') ?? '';
  if (type.startsWith('multipart/form-data')) {
    const parts = [...(await request.formData())];
    const isText = (part: [string, unknown]): part is [string, string] => typeof part[1] === 'string';
    const files = parts.filter((part): part is [string, File] => !isText(part));
    return { rawBody: '', body: formFields(parts.filter(isText)), files: Object.fromEntries(files) };
  }
  const rawBody = await request.text();
  let body: any = rawBody;
  try {
    // Forms come as JSON, too: the content type says little.
    body = rawBody === '' ? null : JSON.parse(rawBody);
  } catch {
    if (type.startsWith('application/x-www-form-urlencoded')) body = formFields(new URLSearchParams(rawBody));
  }
  return { rawBody, body, files: {} };
}

function toResponse(value: unknown): Response {
  if (value instanceof Response) return value;
  const reply = value instanceof Reply ? value : new Reply(200, value);
  const isReady =
    reply.body instanceof Uint8Array || reply.body instanceof Blob || typeof reply.body === 'string';
  return new Response(
    isReady ? (reply.body as BodyInit) : reply.status === 204 ? null : JSON.stringify(reply.body ?? null),
    {
      status: reply.status,
      headers: isReady
        ? reply.headers
        : { 'content-type': 'application/json;charset=utf-8', ...reply.headers },
    },
  );
}

/** Read by the development server, which tells whoever develops. */
const missingRoute = (route: string) => ({ 'x-missing-route': encodeURIComponent(route) });

async function answer(call: Call, route: Route | undefined): Promise<Response> {
  if (!route) {
    const missing = `${call.method} ${call.hostKey} ${call.path}`;
    return toResponse(
      new Reply(404, { state: false, message: `no route: ${call.path}` }, missingRoute(missing)),
    );
  }
  if (!route.open && !call.user)
    return toResponse(new Reply(401, { message: 'Authorization has been denied for this request.' }));
  try {
    return toResponse(await route.handler(call));
  } catch (error) {
    console.error(`${call.method} ${call.hostKey} ${call.path}`, error);
    return toResponse(new Reply(500, { state: false, message: '服务器发生错误' }));
  }
}

function cut(incoming: HttpBindings['incoming']) {
  // A browser repeats a call whose connection closes without a byte; one that is no HTTP ends it.
  incoming.socket.end('-');
  return RESPONSE_ALREADY_SENT;
}

/** The answer of a fault that tests have set, or undefined when the call goes on to its route. */
async function strike(world: World, fault: Fault, { incoming }: HttpBindings): Promise<Response | undefined> {
  if (fault.isHeld) await holdAnswer(world);
  if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  if (fault.kind === 'silent') await new Promise(() => {});
  if (fault.kind === 'cut') return cut(incoming);
  const reply = replyOfFault(fault);
  return reply && toResponse(reply);
}

/** A query that no browser may keep comes beside its address. */
function urlOf(request: Request) {
  const url = new URL(request.url);
  url.search ||= request.headers.get('x-host-query') ?? '';
  return url;
}

function placeOf(url: URL) {
  const found = /^(\/@([\w-]+))?\/(?:control\/(\w+)|to\/(\w+)(\/.*)?)$/.exec(url.pathname);
  if (!found) return undefined;
  const [, root = '', worldName = '', controlName, hostKey, rest = ''] = found;
  return { root, worldName, controlName, hostKey, rest };
}

/**
 * Who asks, as the office server, real or not, knows them; or the status that says why nobody is known. For a 401 the app
 * renews its session, so that is left to that server.
 */
async function guestOf(request: Request, root: string, bindings: HttpBindings): Promise<Guest | 401 | 502> {
  if (!request.headers.get('authorization')) return 401;
  const { TROfficeApi } = hostsOf(serverSettings.environment, (key) => `${root}/to/${key}`);
  const address = `${TROfficeApi}Employee/GetUserInfo`;
  const reply = await app.request(address, { headers: headersTo(true, request.headers) }, bindings);
  if (reply.status === 401) return 401;
  // A record without a user, or a page in place of one, comes with a status of 200, too.
  const { data } = (await reply.json().catch(() => null)) ?? {};
  return data?.logonName ? data : 502;
}

app.use(async (context, next) => {
  const request = context.req.raw;
  const url = urlOf(request);
  const place = placeOf(url);
  if (!place) return context.notFound();
  const address = place.hostKey && realAddress(place.hostKey);
  const wantsToken = address && place.hostKey === 'TextRecognition' && place.rest === TOKEN_PATH;
  if (wantsToken || place.hostKey === SIGN_ON) {
    const guest = await guestOf(request, place.root, context.env);
    if (typeof guest === 'number') return context.body(null, guest);
    if (wantsToken) return recognitionToken(address, url);
    const ask = (path: string, init: RequestInit) =>
      app.request(`${url.origin}${place.root}/to/${path}`, init, context.env);
    return toResponse(await signOn(place.rest.slice(1), guest, request.headers, ask));
  }
  if (address) return forward(request, address, place.rest + url.search);
  if (hasRealServers && place.controlName !== 'page') return toResponse(notConnected);
  if (place.controlName && isFromOutside(request)) return context.body(null, 403);
  await next();
});

/** For a 401 the app would renew the session, and of a 5xx it shows no words. */
const notConnected = new Reply(404, { state: false, message: '该功能的服务器尚未接入' });

const tooLarge = new Reply(413, { state: false, message: '文件过大' });
app.use(bodyLimit({ maxSize: largestBody, onError: () => toResponse(tooLarge) }));

app.all('*', async (context) => {
  const request = context.req.raw;
  const url = urlOf(request);
  const { root, worldName, controlName, hostKey, rest } = placeOf(url)!;
  if (controlName === 'page') return Response.json(pageSettings(request.url, root));

  const world = worldNamed(worldName);
  const read = await readBody(request).catch(() => undefined);
  if (!read) return toResponse(new Reply(400, { message: 'The form cannot be read.' }));
  if (controlName) return toResponse(await control(world, request.method, controlName, read.body));

  const headers = Object.fromEntries(request.headers);
  if (headers['x-host-user-agent']) headers['user-agent'] = headers['x-host-user-agent'];
  const { path, route } = findRoute(request.method, hostKey, decodePath(rest));
  const call: Call = {
    method: request.method,
    hostKey,
    path,
    query: readQuery(url),
    headers,
    ...read,
    // Behind a proxy the address that was asked for is not the one that the browser knows.
    origin: serverSettings.webOrigin === url.origin ? url.origin : (serverSettings.appOrigin ?? url.origin),
    root,
    user: accountOfBearer(world, headers.authorization),
    world,
  };
  const entry = note(call);
  const fault = takeFault(world, path);
  const reply = (fault && (await strike(world, fault, context.env))) ?? (await answer(call, route));
  const response = fault?.kind === 'lost' ? cut(context.env.incoming) : reply;
  if (response !== RESPONSE_ALREADY_SENT) {
    entry.status = response.status;
    response.headers.set('date', world.now().toUTCString());
  }
  if (fault?.kind === 'unanswered') await new Promise(() => {});
  return response;
});

/** The app writes two apostrophes for an empty text. */
const readQuery = (url: URL) =>
  Object.fromEntries([...url.searchParams].map(([name, value]) => [name, value === "''" ? '' : value]));

function decodePath(path: string) {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}
