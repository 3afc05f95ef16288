import { expect, inject, test } from 'vitest';
import { openApp } from './openApp';

test('the app starts on a new phone, and its files are compressed and kept', async () => {
  const { page, context, errors } = await openApp();
  await page.waitForFunction(() => document.getElementById('root')!.textContent !== '');
  expect(errors).toEqual([]);
  const script = await page.getAttribute('script[src]', 'src');
  await context.close();

  const file = await fetch(inject('address') + script, { headers: { 'accept-encoding': 'br' } });
  expect(file.headers.get('cache-control')).toContain('immutable');
  expect(file.headers.get('content-encoding')).toBe('br');
  const etag = file.headers.get('etag')!;
  const again = await fetch(inject('address') + script, {
    headers: { 'accept-encoding': 'br', 'if-none-match': etag },
  });
  expect(again.status).toBe(304);
});

test('what the servers send cannot run as a page of the app', async () => {
  const reply = await fetch(`${inject('address')}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Health/Check`);
  expect(reply.headers.get('content-security-policy')).toBe('sandbox');
  expect((await fetch(`${inject('address')}/assets/..%2f..%2f..%2fpackage.json`)).status).toBe(404);
});
