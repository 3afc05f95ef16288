import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { expect, test } from 'vitest';
import { serve } from '../../scripts/serve.mjs';
import { appIsKept, openApp, signIn } from './openApp';

const folder = mkdtempSync(`${tmpdir()}/deployed-`);

/** The next version: it has another name and title, and no longer the file that all apps are in. */
function deployNext() {
  const gone = readdirSync(`${folder}/assets`).find((name) => /^CommonWorkPage.*\.js$/.test(name))!;
  rmSync(`${folder}/assets/${gone}`);
  const change = (file: string, ...changes: Array<[string | RegExp, string]>) => {
    const text = changes.reduce((all, [from, to]) => all.replace(from, to), readFileSync(file, 'utf8'));
    writeFileSync(file, text);
  };
  change(`${folder}/index.html`, [/<title>.*</, '<title>第二版<']);
  change(
    `${folder}/worker.js`,
    [/<title>.*</, '<title>第二版<'],
    [`/assets/${gone}\n`, ''],
    [/build-\w+/g, 'build-next'],
  );
}

test('the whole app lies on the phone: it starts without a network, and outlives a new version and new settings', async () => {
  // A server reads the smaller copies first.
  cpSync('dist/client', folder, { recursive: true, filter: (file) => !/worker\.js\.(br|gz)$/.test(file) });
  const settings = `${folder}/settings.json`;
  const start = async (port: string, mailDomain: string) => {
    writeFileSync(settings, JSON.stringify({ constants: { mailDomain } }));
    return serve({ CLIENT: folder, SETTINGS: settings, PORT: port });
  };
  // The system gives higher ones to whoever asks: the second start would find them taken.
  const port = `${20_000 + Math.floor(Math.random() * 10_000)}`;
  let server = await start(port, 'first.example');
  const { page, context, errors } = await openApp({}, { keepsApp: true, origin: server.address });
  const signInOf = (domain: string) => page.getByText(`@${domain}`).waitFor();
  await signIn(page);
  await page.getByText('自定义卡片').waitFor();
  await appIsKept(page);

  deployNext();
  // The page is still of the first version, and has not opened this before.
  await page.getByText('全部应用').last().tap();
  await page.getByRole('heading', { name: '全部应用' }).waitFor();

  await context.setOffline(true);
  await page.reload();
  await page.getByRole('button', { name: '全部应用' }).last().waitFor();
  expect(await page.locator('#settings').textContent()).toContain('first.example');
  expect(await page.title()).toBe('岚峰移动办公');

  server.stop();
  server = await start(port, 'second.example');
  await context.setOffline(false);
  await page.reload();
  await signInOf('second.example');
  expect(await page.title()).toBe('第二版');

  await appIsKept(page, 'next');
  server.stop();
  await page.reload();
  await signInOf('second.example');
  expect(await page.title()).toBe('第二版');
  expect(errors).toEqual([]);
  await context.close();
  rmSync(folder, { recursive: true });
}, 120_000);

test('an app that stayed open during an update starts anew where a page of its own version is gone', async () => {
  cpSync('dist/client', folder, { recursive: true });
  const server = await serve({ CLIENT: folder });
  const { page, context } = await openApp({}, { origin: server.address });
  await signIn(page);
  await page.getByText('自定义卡片').waitFor();

  // Built where the server runs.
  cpSync('dist/client/assets', `${folder}/assets/next`, { recursive: true });
  const next = readFileSync(`${folder}/index.html`, 'utf8').replaceAll('/assets/', '/assets/next/');
  writeFileSync(`${folder}/index.html`, next.replace(/<title>.*</, '<title>第二版<'));
  for (const name of readdirSync(`${folder}/assets`))
    if (name.startsWith('CommonWorkPage')) rmSync(`${folder}/assets/${name}`);
  await page.getByText('全部应用').last().tap();
  await page.getByText('重试', { exact: true }).tap();
  await expect.poll(() => page.title()).toBe('第二版');
  await page.getByText('全部应用').last().tap();
  await page.getByRole('heading', { name: '全部应用' }).waitFor();
  await context.close();
  server.stop();
  rmSync(folder, { recursive: true });
}, 120_000);

test('a start whose scripts did not come says so, and can be tried again', async () => {
  const { page, context } = await openApp();
  await page.route(/\/assets\/index-.*\.js/, (route) => route.abort(), { times: 1 });
  await page.reload();
  await page.getByText('加载失败，点击重试').tap();
  await page.getByLabel('域账号').waitFor();
  await context.close();
});
