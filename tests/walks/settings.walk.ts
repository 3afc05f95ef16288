import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { afterAll, expect, test } from 'vitest';
import { serve } from '../../scripts/serve.mjs';

const folder = mkdtempSync(`${tmpdir()}/settings-`);
const file = `${folder}/settings.json`;
afterAll(() => rmSync(folder, { recursive: true }));

const TROfficeApi = 'https://office.example.com';

test.each([
  ['{ "hosts": {},, }', 'JSON'],
  [{ Hosts: { TROfficeApi } }, '"Hosts"'],
  [{ hosts: { TROficeApi: TROfficeApi } }, '"TROficeApi"'],
  [{ hosts: { TROfficeApi: 'office.example.com' } }, '"TROfficeApi" in "hosts" has to be an address'],
  [{ environment: 'prod' }, '"environment" has to be one of PROD'],
  [{ rsaLoginKey: 'abc' }, '"rsaLoginKey" has to be an RSA public key'],
  [{ hosts: { TRPacApi: TROfficeApi } }, '"rsaLoginKey"'],
  [{ appOrigin: 'office.example.com', webOrigin: 'https://web.example.com' }, '"appOrigin"'],
  [{ appOrigin: TROfficeApi }, '"webOrigin"'],
])('the start refuses %j in one line', (settings, told) => {
  writeFileSync(file, typeof settings === 'string' ? settings : JSON.stringify(settings));
  const env = { ...process.env, SETTINGS: file, PORT: '0' };
  const start = spawnSync(process.execPath, ['dist/server/main.js'], {
    env,
    encoding: 'utf8',
    timeout: 20_000,
  });
  expect([start.status, start.stdout]).toEqual([1, '']);
  expect(start.stderr).toMatch(/^.+\n$/);
  expect(start.stderr).toContain(file);
  expect(start.stderr).toContain(told);
});

test('it takes the mark of an encoding, further hosts that may get the session, and a host that is not there', async () => {
  const hosts = { PartnerSite: 'http://127.0.0.1:1' };
  writeFileSync(file, `\uFEFF${JSON.stringify({ hosts, constants: { sessionPartners: 'PartnerSite' } })}`);
  // Machines have variables of their own.
  const { address, stop } = await serve({ SETTINGS: file, HOST_URL: 'https://machine.example.com' });
  expect(await (await fetch(address)).text()).toContain(`"hosts":${JSON.stringify(hosts)}`);
  stop();
});
