import { readFileSync } from 'node:fs';
import { type AddressInfo, connect, isIP } from 'node:net';
import tls from 'node:tls';
import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { app } from './app';
import { fileServer } from './files';
import { withSettings } from './page';
import { serverSettings, unsetConstants, unsetHosts } from './settings';
import { webGateway } from './web/gateway';

type Answer = (request: Request, bindings: HttpBindings) => Response | Promise<Response>;

const folder = process.env.CLIENT ?? 'dist/client';
const deliverFile = fileServer(folder);
const page = () => readFileSync(`${folder}/index.html`, 'utf8');

/** What servers and people send never runs as a page of the app's origin. */
async function answerCall(request: Request, bindings: HttpBindings) {
  const reply = await app.fetch(request, bindings);
  reply.headers.set('content-security-policy', 'sandbox');
  return reply;
}

const answer: Answer = (request, bindings) => {
  const { pathname } = new URL(request.url);
  const [, root = '', rest] = /^(\/@[\w-]+)?(\/.*)$/.exec(pathname)!;
  if (/^\/(to|control)\//.test(rest)) return answerCall(request, bindings);
  if (rest === '/' || rest === '/index.html')
    return new Response(withSettings(page(), request.url, root), {
      headers: {
        'content-type': 'text/html; charset=utf-8',
        'cache-control': 'no-store',
        // On a desktop the page frames itself; no other one may put its own buttons over it.
        'content-security-policy': "frame-ancestors 'self'",
        // Nor may one that led to it, or that it leads to, reach into its frames.
        'cross-origin-opener-policy': 'same-origin',
      },
    });
  return deliverFile(request, rest) ?? new Response('Not found', { status: 404 });
};

/** Loopback, unless the variable LISTEN names another address. */
const hostname = process.env.LISTEN ?? '127.0.0.1';

function listen(fetch: Answer, port: number): Promise<number> {
  const server = createAdaptorServer({ fetch: fetch as any });
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, hostname, () => resolve((server.address() as AddressInfo).port));
  });
}

/** The wanted port, or any free one when it is taken and nobody asked for it by name. */
const listenNear = (fetch: Answer, port: number) =>
  listen(fetch, port).catch((error) => {
    if (error.code !== 'EADDRINUSE' || process.env.PORT) throw error;
    return listen(fetch, 0);
  });

const port = await listenNear(answer, Number(process.env.PORT ?? 5180));
process.env.FIRST_PORT = String(port);
const next = process.env.PORT === '0' ? 0 : port + 1;
process.env.SECOND_PORT = String(await listenNear(webGateway.fetch, next));
const shown = ['127.0.0.1', '0.0.0.0', '::'].includes(hostname) ? 'localhost' : hostname;
console.log(`\n  岚峰移动办公: http://${shown}:${port}/\n`);
if (unsetHosts.length) console.log(`  没有地址、因此未接入的主机: ${unsetHosts.join(', ')}\n`);
if (unsetConstants.length) console.log(`  已接入的主机还缺少的 constants: ${unsetConstants.join(', ')}\n`);

/** Nobody waits for it: a host may also come later. It is only connected to, so that it notes no call. */
function tryHost(origin: string) {
  const { protocol, hostname: name, port } = new URL(origin);
  // An IPv6 address stands in brackets there.
  const host = name.replace(/^\[|\]$/g, '');
  const close = () => socket.end();
  const socket =
    protocol === 'https:'
      ? tls.connect({ host, port: Number(port) || 443, servername: isIP(host) ? '' : host }, close)
      : connect({ host, port: Number(port) || 80 }, close);
  socket.on('error', (error: NodeJS.ErrnoException) =>
    console.log(`  无法连接 ${origin}: ${error.code ?? error.message}`),
  );
}
for (const origin of new Set(Object.values(serverSettings.hosts).map((host) => new URL(host).origin)))
  tryHost(origin);
