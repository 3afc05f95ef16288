import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { serve } from '../../scripts/serve.mjs';

/** 你好 in the page's own encoding. */
const inGbk = Buffer.from([...Buffer.from('<!doctype html><p>'), 0xc4, 0xe3, 0xba, 0xc3]);
/** What does not say how it is written. */
const texts: Record<string, [type: string, content: string | Buffer]> = {
  'marked.htm': ['text/html', '\uFEFF<!doctype html><p>你好'],
  'former.htm': ['text/html', inGbk],
  'notes.txt': ['text/plain', inGbk.subarray(-4)],
};

const received: Array<Pick<IncomingMessage, 'url' | 'headers'>> = [];
const office = createServer((request, response) => {
  received.push({ url: request.url, headers: request.headers });
  const target = {
    '/moved': '/OmbrixWebApp/list?page=1',
    '/left': 'https://partner.invalid/',
    '/script': 'javascript:parent.steal()',
  }[request.url!];
  if (target) {
    response.statusCode = 302;
    response.setHeader('location', target);
  }
  const [, name] = /^\/texts\/(.*)/.exec(request.url!) ?? [];
  if (name) return response.writeHead(200, { 'content-type': texts[name][0] }).end(texts[name][1]);
  response.setHeader('content-type', 'text/html; charset=gbk');
  if (request.url === '/nothing') return response.writeHead(204).end();
  response.setHeader('x-frame-options', 'DENY');
  response.setHeader('set-cookie', ['id=7; Path=/OmbrixWebApp; Domain=office.example; Secure; HttpOnly']);
  response.end(inGbk);
});
let gateway: Awaited<ReturnType<typeof serve>>;
let folder: string;

beforeAll(async () => {
  await new Promise<void>((resolve) => office.listen(0, '127.0.0.1', resolve));
  const { port } = office.address() as AddressInfo;
  gateway = await serve({ HOST_BrantelGroupWebApp: `http://127.0.0.1:${port}/` });
  const { webOrigin } = await (await fetch(`${gateway.address}/control/page`)).json();
  folder = `${webOrigin}/web/jar1/BrantelGroupWebApp`;
});
afterAll(() => {
  gateway.stop();
  office.close();
});

test('a real host sees a phone, and its page comes with the bridge and with cookies of its own place', async () => {
  const visit = {
    page: '/OmbrixWebApp/list',
    headers: { proxy_token: 'proxy-1' },
    cookies: ['authorization=a; path=/web/jar1/BrantelGroupWebApp/OmbrixWebApp'],
    userAgent: 'office.app|proxy-1',
    forget: [],
  };
  const note = (origin: string) =>
    fetch(folder, { method: 'POST', headers: { origin }, body: JSON.stringify(visit) });
  const { port } = new URL(gateway.address);
  for (const other of ['http://localhost:1', `http://wiki.localhost:${port}`, 'null'])
    expect((await note(other)).status).toBe(403);
  const noted = (await note(gateway.address)).headers
    .getSetCookie()
    .map((cookie) => cookie.split(/; path=/i));

  const open = (path: string) => {
    const place = new URL(folder + path).pathname;
    const given = noted.filter(([, more]) => place.startsWith(more.split(';')[0])).map(([cookie]) => cookie);
    const cookie = ['theme=dark', ...given].join('; ');
    return fetch(folder + path, {
      redirect: 'manual',
      headers: { accept: 'text/html', cookie, referer: `${folder}/OmbrixWebApp/` },
    });
  };
  const page = await open('/OmbrixWebApp/list');
  expect(received[0]).toMatchObject({
    url: '/OmbrixWebApp/list',
    headers: {
      proxy_token: 'proxy-1',
      cookie: 'theme=dark; authorization=a',
      'user-agent': 'office.app|proxy-1',
      referer: expect.stringMatching(/^http:\/\/127\.0\.0\.1:\d+\/OmbrixWebApp\/$/),
    },
  });
  const text = new TextDecoder('gbk').decode(await page.arrayBuffer());
  expect(text).toMatch(/^<!doctype html><script>[\s\S]*<p>你好$/);
  expect(page.headers.get('x-frame-options')).toBeNull();
  expect(page.headers.get('content-security-policy')).toBe(`frame-ancestors 'self' ${gateway.address}`);
  const cookies = page.headers.getSetCookie();
  expect(cookies).toContainEqual('id=7; HttpOnly; Path=/web/jar1/BrantelGroupWebApp/OmbrixWebApp');

  const moved = await open('/moved');
  expect(new URL(moved.headers.get('location')!, folder).href).toBe(`${folder}/OmbrixWebApp/list?page=1`);
  expect(received[1].headers).not.toHaveProperty('proxy_token');
  const left = await open('/left');
  expect([left.status, await left.text()]).toEqual([
    200,
    expect.stringContaining('https://partner.invalid/'),
  ]);
  const script = await open('/script');
  expect([script.status, await script.text()]).toEqual([502, expect.not.stringContaining('steal')]);

  // Without a word of the app, which takes it back when the session ends, the host hears nothing of the user.
  const later = { accept: 'text/html', cookie: 'authorization=a; id=7' };
  await fetch(`${folder}/OmbrixWebApp/list`, { headers: later });
  expect(received.at(-1)!.headers).not.toHaveProperty('cookie');
});

test.each([
  ['OmbrixWebApp/list;jsessionid=1', false],
  ['OmbrixWebApp/%C4%E3%BA%C3/Files/download.htm', false],
  ['MobileBusiness/File%2544ownService;%E4/down/file', true],
  ['MobileBusiness/FileService/fileDownLoad/DownLoadFile', true],
  ['OmbrixWebApi/tavrinapi/Notification/GetFileStream', true],
  ['MobileWebApp/HouseAcceptance/.;/File/DownLoad', true],
  ['yunpan/api/file/content', true],
])('a page at %s is taken for one that somebody has uploaded: %s', async (path, isUpload) => {
  const page = await fetch(`${folder}/${path}`, { headers: { accept: 'text/html' } });
  expect((await page.text()).includes('<iframe sandbox="allow-scripts ')).toBe(isUpload);
});

test.each(Object.keys(texts))('%s is read as it was written', async (name) => {
  const page = await fetch(`${folder}/texts/${name}`, { headers: { accept: 'text/html' } });
  const [, charset] = /charset=(.*)/.exec(page.headers.get('content-type')!)!;
  const text = new TextDecoder(charset).decode(await page.arrayBuffer());
  expect(text).toMatch(/^<!doctype html>[\s\S]*>你好/);
});

test('an answer without a page fails as a page', async () => {
  const page = await fetch(`${folder}/nothing`, { headers: { accept: 'text/html' } });
  expect([page.status, await page.text()]).toEqual([502, expect.stringContaining('ServerError')]);
});

test('a page may send a body whose length nobody knows yet', async () => {
  const body = new Blob(['a=1']).stream();
  const reply = await fetch(`${folder}/save`, { method: 'POST', body, duplex: 'half' } as RequestInit);
  expect([reply.status, received.at(-1)!.url]).toEqual([200, '/save']);
});

test('a page is found also for whoever says nothing sensible of where the call comes from', async () => {
  const statusOf = async (address: string) =>
    (await fetch(address, { headers: { accept: 'text/html', referer: 'nonsense' } })).status;
  expect([await statusOf(`${folder}/list`), await statusOf(new URL('/lost.css', folder).href)]).toEqual([
    200, 404,
  ]);
});
