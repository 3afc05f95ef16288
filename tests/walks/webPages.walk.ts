import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { serve } from '../../scripts/serve.mjs';

type Received = Pick<IncomingMessage, 'url' | 'headers'>;
const received: Record<string, Received[]> = {};
const hosts: Server[] = [];
let gateway: Awaited<ReturnType<typeof serve>>;
let webOrigin: string;

async function startHost(name: string, answer: (url: string, response: ServerResponse) => void) {
  const host = createServer(({ url, headers }, response) => {
    received[name].push({ url, headers });
    response.setHeader('content-type', 'text/html');
    answer(url!, response);
  });
  hosts.push(host);
  await new Promise<void>((resolve) => host.listen(0, '127.0.0.1', resolve));
  return `http://127.0.0.1:${(host.address() as AddressInfo).port}`;
}

beforeAll(async () => {
  Object.assign(received, { flow: [], share: [], stranger: [] });
  const share = await startHost('share', (_, response) => response.end('<p>share</p>'));
  const stranger = await startHost('stranger', (_, response) => response.end('<p>stranger</p>'));
  const flow = await startHost('flow', (url, response) => {
    response.setHeader('set-cookie', 'flow=1; Domain=127.0.0.1; Path=/OmbrixWebApp; Secure');
    response.setHeader('x-frame-options', 'DENY');
    const target = { '/to-share': `${share}/article?id=1`, '/to-stranger': `${stranger}/` }[url];
    if (target) response.writeHead(302, { location: target });
    response.end('<p>flow</p>');
  });
  gateway = await serve({
    HOST_BrantelGroupWebApp: `${flow}/OmbrixWebApp/`,
    HOST_TavrinShare: share,
    HOST_TravelSite: stranger,
  });
  const settings = await (await fetch(`${gateway.address}/control/page`)).json();
  webOrigin = settings.webOrigin;
});
afterAll(() => {
  gateway.stop();
  for (const host of hosts) host.close();
});
beforeEach(() => {
  for (const list of Object.values(received)) list.length = 0;
});

const place = (hostKey: string) => `${webOrigin}/web/jar/${hostKey}`;
const visit = (hostKey: string, page: string, origin = gateway.address) =>
  fetch(place(hostKey), {
    method: 'POST',
    headers: { origin: new URL(origin).origin },
    body: JSON.stringify({
      page,
      headers: { proxy_token: 'proxy-1' },
      cookies: [`authorization=access-1; path=/web/jar/${hostKey}/OmbrixWebApp`],
      userAgent: 'office.app|proxy-1',
      forget: [],
      options: {},
    }),
  });
const open = (hostKey: string, page: string) =>
  fetch(place(hostKey) + page, { headers: { accept: 'text/html' }, redirect: 'manual' });

test('a page of a real host comes as into a web view, and its cookies stay in its folder', async () => {
  expect((await visit('BrantelGroupWebApp', '/OmbrixWebApp/a?b=1')).status).toBe(204);
  const reply = await open('BrantelGroupWebApp', '/OmbrixWebApp/a?b=1');
  expect(await reply.text()).toMatch(/^<script>.*webViewBridge.*<p>flow<\/p>$/s);
  expect(reply.headers.get('x-frame-options')).toBeNull();
  expect(reply.headers.getSetCookie()).toContain('flow=1; Path=/web/jar/BrantelGroupWebApp/OmbrixWebApp');
  expect(received.flow).toMatchObject([
    {
      url: '/OmbrixWebApp/a?b=1',
      headers: {
        proxy_token: 'proxy-1',
        'user-agent': 'office.app|proxy-1',
        cookie: 'authorization=access-1',
      },
    },
  ]);
});

test('a redirect keeps the bridge within the group, and leaves the session behind elsewhere', async () => {
  await visit('BrantelGroupWebApp', '/to-share');
  const within = await open('BrantelGroupWebApp', '/to-share');
  expect(within.headers.get('location')).toBe('/web/jar/TavrinShare/article?id=1');
  const elsewhere = await open('BrantelGroupWebApp', '/to-stranger');
  expect(elsewhere.headers.get('location')).toMatch(/^http:\/\/127\.0\.0\.1:\d+\/$/);
  // A stranger's page never gets the origin of the group's pages, however it is asked for.
  expect((await open('TravelSite', '/page')).status).toBe(302);
  expect(received.stranger).toEqual([]);
});

test('only the app opens pages', async () => {
  expect((await visit('TavrinShare', '/article', 'http://elsewhere.invalid')).status).toBe(403);
  expect((await fetch(`${webOrigin}/web/other/TavrinShare/article`)).status).toBe(403);
  expect(received.share).toEqual([]);
});
