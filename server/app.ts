import { Hono } from 'hono';
import { findHandler } from './routing';
import { type Call, type LogEntry, Reply } from './types';
import { worldNamed } from './world';

/** Answers everything that the app's page asks of its own origin, beside the page's files. */
export const app = new Hono();

async function readBody(request: Request) {
  const type = request.headers.get('content-type') ?? '';
  if (type.startsWith('multipart/form-data')) {
    const form = await request.formData();
    const fields: Record<string, any> = {};
    const files: Record<string, File> = {};
    for (const [name, value] of form) {
      if (typeof value === 'string') fields[name] = value;
      else files[name] = value;
    }
    return { rawBody: '', body: fields, files };
  }
  const rawBody = await request.text();
  let body: any = rawBody;
  try {
    body = rawBody === '' ? null : JSON.parse(rawBody);
  } catch {
    if (type.startsWith('application/x-www-form-urlencoded'))
      body = Object.fromEntries(new URLSearchParams(rawBody));
  }
  return { rawBody, body, files: {} };
}

function toResponse(value: unknown): Response {
  const reply = value instanceof Reply ? value : new Reply(200, value);
  if (reply.body instanceof Uint8Array || reply.body instanceof Blob || typeof reply.body === 'string') {
    return new Response(reply.body as BodyInit, { status: reply.status, headers: reply.headers });
  }
  const body = reply.status === 204 ? null : JSON.stringify(reply.body ?? null);
  return new Response(body, {
    status: reply.status,
    headers: { 'content-type': 'application/json;charset=utf-8', ...reply.headers },
  });
}

app.all('*', async (context) => {
  const url = new URL(context.req.url);
  const found = /^(\/@([\w-]+))?\/to\/(\w+)\/+(.*)$/.exec(url.pathname);
  if (!found) return context.notFound();
  const [, root = '', worldName = '', hostKey, rest] = found;
  const world = worldNamed(worldName);
  const headers = Object.fromEntries(context.req.raw.headers);
  if (headers['x-host-user-agent']) headers['user-agent'] = headers['x-host-user-agent'];
  const query: Record<string, string> = {};
  for (const [name, value] of url.searchParams) query[name] = value === "''" ? '' : value;
  const read = await readBody(context.req.raw);
  const { handler, path } = findHandler(context.req.method, hostKey, decodeURIComponent(rest));
  const call: Call = {
    method: context.req.method,
    hostKey,
    path,
    query,
    headers,
    ...read,
    origin: url.origin,
    root,
    user: undefined,
    world,
  };
  const entry: LogEntry = {
    at: new Date().toISOString(),
    method: call.method,
    hostKey,
    path,
    query,
    headers,
    body: read.body,
    status: 404,
  };
  world.log.push(entry);
  let response: Response;
  try {
    response = toResponse(
      handler ? await handler(call) : new Reply(404, { state: false, message: `no route: ${path}` }),
    );
  } catch (error) {
    console.error(error);
    response = toResponse(new Reply(500, { state: false, message: String(error) }));
  }
  entry.status = response.status;
  return response;
});
