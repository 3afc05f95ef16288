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

test('what the servers send cannot run as a page of the app, and no other page can frame it', async () => {
  const health = `${inject('address')}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Health/Check`;
  expect((await fetch(health)).headers.get('content-security-policy')).toBe('sandbox');
  const start = await fetch(`${inject('address')}/`);
  expect(start.headers.get('content-security-policy')).toBe("frame-ancestors 'self'");
  const tooLarge = { method: 'POST', body: new Uint8Array(65 * 1024 * 1024) };
  expect((await fetch(health, tooLarge)).status).toBe(413);
  expect((await fetch(`${inject('address')}/assets/..%2f..%2f..%2fpackage.json`)).status).toBe(404);
});
