import { createHash } from 'node:crypto';
import { mkdtemp, writeFile } from 'node:fs/promises';
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { serve } from '../../scripts/serve.mjs';

const received: Array<Pick<IncomingMessage, 'url' | 'headers'> & { body: string }> = [];
const office = createServer(async (request, response) => {
  let body = '';
  for await (const part of request) body += part;
  received.push({ url: request.url, headers: request.headers, body });
  const target = /^\/moved\?to=(.*)/.exec(request.url!)?.[1];
  if (request.url!.endsWith('.svg')) response.setHeader('content-type', 'image/svg+xml');
  if (request.headers.authorization === 'Bearer former') response.statusCode = 401;
  if (request.headers.authorization === 'Bearer strange') return response.end('{"code":500}');
  if (request.headers.authorization === 'Bearer early') return response.end('<html>系统维护中</html>');
  if (target) response.writeHead(302, { location: target });
  else if (request.url!.includes('moved'))
    return response.writeHead(302, { location: `https://new.invalid${request.url}` }).end(request.url);
  else {
    response.setHeader('set-cookie', 'session=1');
    response.setHeader('clear-site-data', '"storage"');
  }
  const data = request.url!.includes('GetUserInfo') ? { logonName: 'zhouyu' } : 'real';
  response.end(JSON.stringify({ state: true, data, access_token: 'token-1' }));
});
let gateway: Awaited<ReturnType<typeof serve>>;

beforeAll(async () => {
  await new Promise<void>((resolve) => office.listen(0, '127.0.0.1', resolve));
  const { port } = office.address() as AddressInfo;
  const settings = join(await mkdtemp(join(tmpdir(), 'settings')), 'settings.json');
  await writeFile(
    settings,
    JSON.stringify({
      constants: {
        ocrClientId: 'us',
        ocrClientSecret: 'hushed',
        networkDiskMarker: 'hushed',
        motto: "$& $' </head>",
        sessionPartners: 'Partner',
      },
    }),
  );
  gateway = await serve({
    // A copy of what passes through would be kept, however long it is: here none can be made.
    NODE_OPTIONS: '--import=data:text/javascript,delete%20ReadableStream.prototype.tee',
    SETTINGS: settings,
    HOST_TROfficeApi: `http://127.0.0.1:${port}/OmbrixWebApi/tavrinapi/`,
    HOST_TRPlatApi: `http://127.0.0.1:${port}/behind/proxy/`,
    HOST_MoaPublicHost: 'http://127.0.0.1:1',
    HOST_OnlineDiskOld: `http://127.0.0.1:${port}`,
    HOST_TextRecognition: `http://127.0.0.1:${port}`,
    HOST_Partner: 'http://partner.invalid',
  });
});
afterAll(() => {
  gateway.stop();
  office.close();
});

test('the page holds the settings as they were written', async () => {
  const page = await (await fetch(gateway.address)).text();
  const [, text] = /<script id="settings"[^>]*>(.*?)<\/script>/.exec(page)!;
  expect(JSON.parse(text).constants).toEqual({ motto: "$& $' </head>", sessionPartners: 'Partner' });
});

test('a call goes to the host of the settings as a phone would have sent it', async () => {
  const path = '/OmbrixWebApi/tavrinapi/Task/Save?name=R%26D&empty=%27%27';
  const reply = await fetch(`${gateway.address}/to/TROfficeApi${path}`, {
    method: 'POST',
    headers: {
      'X-Host-User-Agent': 'com.app',
      Authorization: 'Bearer t',
      Cookie: 'a=b',
      Referer: 'http://x/',
      'X-Real-IP': '10.0.0.1',
      'WL-Proxy-Client-IP': '10.0.0.1',
    },
    body: '{"a":1}',
  });
  expect(await reply.json()).toMatchObject({ state: true, data: 'real' });
  for (const name of ['set-cookie', 'clear-site-data']) expect(reply.headers.get(name)).toBeNull();
  const [call] = received;
  expect(call).toMatchObject({
    url: path,
    headers: { 'user-agent': 'com.app', authorization: 'Bearer t', 'content-length': '7' },
    body: '{"a":1}',
  });
  expect(Object.keys(call.headers)).not.toEqual(
    expect.arrayContaining([expect.stringMatching(/cookie|referer|x-host|-ip/)]),
  );
});

test('a drawing that a host has is a file like any other, and none of the pictures', async () => {
  const typeFor = async (accept: string) =>
    (await fetch(`${gateway.address}/to/TROfficeApi/a.svg`, { headers: { accept } })).headers.get(
      'content-type',
    );
  expect(await typeFor('*/*')).toBe('image/svg+xml');
  expect(await typeFor('image/avif,image/svg+xml,*/*;q=0.8')).toBe('application/octet-stream');
});

test('a query that comes beside the address goes to the host in it', async () => {
  received.length = 0;
  const headers = { 'x-host-query': '?fileUrl=a&password=p' };
  await fetch(`${gateway.address}/to/TROfficeApi/Files`, { headers });
  expect(received[0].url).toBe('/Files?fileUrl=a&password=p');
  expect(received[0].headers).not.toHaveProperty('x-host-query');
});

test('no call leaves for a host that the settings do not name', async () => {
  received.length = 0;
  const get = (path: string) => fetch(`${gateway.address}/to/${path}`, { redirect: 'manual' });
  expect((await get('TROfficeApi//elsewhere.invalid/x')).status).toBe(200);
  expect((await get('TROfficeApi/@elsewhere.invalid/x')).status).toBe(200);
  expect(received.map((call) => call.url)).toEqual(['/elsewhere.invalid/x', '/@elsewhere.invalid/x']);
  const stays = await fetch(`${inject('address')}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Health/Check`);
  expect(stays.status).toBe(200);
});

test('beside a real server the stand-in answers nothing, in words that the app shows', async () => {
  const answer = async (path: string, method = 'GET') => {
    const reply = await fetch(`${gateway.address}/${path}`, { method });
    return [reply.status, (await reply.json()).message];
  };
  const notConnected = [404, '该功能的服务器尚未接入'];
  expect(await answer('to/BrantelGroupWebApi/OmbrixWebApi/Attendence/OguUnit/GetList')).toEqual(notConnected);
  expect(await answer('to/MobileManage/MobileBusiness/FileDownService/down/file')).toEqual(notConnected);
  expect(await answer('control/log')).toEqual(notConnected);
  expect(await answer('control/accessTokens', 'DELETE')).toEqual(notConnected);
  expect((await answer('to/MoaPublicHost/any'))[0]).toBe(502);
});

test('a host that lies in a folder of its server is asked there', async () => {
  received.length = 0;
  await fetch(`${gateway.address}/to/TRPlatApi/MobileBusiness/Logistics/List`);
  expect(received[0].url).toBe('/behind/proxy/MobileBusiness/Logistics/List');
});

test.each([
  ['/there?a=1', { proxy_token: 'p' }, '/@anna/to/TROfficeApi/there?a=1'],
  ['/behind/proxy/there', { proxy_token: 'p' }, '/@anna/to/TRPlatApi/there'],
  ['http://partner.invalid/x', { proxy_token: 'p' }, '/@anna/to/Partner/x'],
  ['http://partner.invalid/x', { rsapwd: 'p' }, null],
  ['http://elsewhere.invalid/x', {}, 'http://elsewhere.invalid/x'],
  ['http://elsewhere.invalid/x', { proxy_token: 'p' }, null],
  ['http://elsewhere.invalid/x', { 'x-host-query': '?password=p' }, null],
])('a host that sends a call on to %s with the headers %o', async (target, headers, expected) => {
  const address = `${gateway.address}/@anna/to/TROfficeApi/moved?to=${target}`;
  const reply = await fetch(address, { redirect: 'manual', headers: headers as HeadersInit });
  expect(reply.headers.get('location')).toBe(expected);
});

test('the secret for the text recognition goes with a call of the staff for its token, and to no page', async () => {
  received.length = 0;
  const get = async (path: string, authorization = '') =>
    fetch(gateway.address + path, { redirect: 'manual', headers: { authorization } });
  const token = '/to/TextRecognition/oauth/2.0/token?grant_type=client_credentials';
  expect((await get(token)).status).toBe(401);
  // A session that is in order is not renewed because the server is not.
  expect((await get(token, 'Bearer former')).status).toBe(401);
  expect((await get(token, 'Bearer strange')).status).toBe(502);
  expect(await (await get(token, 'Bearer present')).json()).toEqual({ access_token: 'token-1' });
  const reply = await get(`${token}&moved`, 'Bearer present');
  expect([reply.status, await reply.text()]).toEqual([502, expect.not.stringContaining('hushed')]);
  await get('/to/TextRecognition/rest/2.0/ocr/v1/general_basic');
  const asked = received.filter(({ url }) => !url!.includes('GetUserInfo'));
  expect(asked.map(({ url, headers }) => [url, headers.authorization])).toEqual([
    ['/oauth/2.0/token?grant_type=client_credentials&client_id=us&client_secret=hushed', undefined],
    ['/oauth/2.0/token?grant_type=client_credentials&moved=&client_id=us&client_secret=hushed', undefined],
    ['/rest/2.0/ocr/v1/general_basic', ''],
  ]);
  expect(await (await get('/')).text()).not.toContain('hushed');
  expect(await (await get('/control/page')).text()).not.toContain('hushed');
});

test('a link to the net disk is signed for the user of the session, with a key that no page gets', async () => {
  const ask = (authorization: string, partner = 'networkDisk') => {
    const headers = { authorization, 'x-host-user-agent': 'com.app' };
    return fetch(`${gateway.address}/to/SignOn/${partner}`, { method: 'POST', headers });
  };
  for (const stranger of ['', 'Bearer former']) expect((await ask(stranger)).status).toBe(401);
  expect((await ask('Bearer early')).status).toBe(502);
  const { data } = await (await ask('Bearer present')).json();
  const { user_slug, lenovo_token, timestamp } = Object.fromEntries(new URLSearchParams(data));
  const digest = createHash('md5').update(`zhouyuhushed${timestamp}`).digest('hex').toUpperCase();
  expect([user_slug, lenovo_token]).toEqual(['zhouyu', digest]);

  received.length = 0;
  await ask('Bearer present', 'oldDisk');
  const body = 'password=&user_slug=office';
  expect(received.map(({ headers }) => [headers['user-agent'], headers['content-length']])).toEqual([
    ['com.app', undefined],
    ['com.app', `${body.length}`],
  ]);
  expect(received[1].body).toBe(body);
});
