import { constants, publicEncrypt } from 'node:crypto';
import { chromium } from 'playwright-core';
import { build } from './build.mjs';
import { findChromium, needChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';
import { runTool } from './run.mjs';
import { serve } from './serve.mjs';

/** What is measured: the first screen by something on it, pages by scene key. */
const firstScreen = 'input';
const pages = ['about', 'meeting', 'taskManage', 'addressBookTree'];
const longList = { address: 'tests/kit/index.html#LongListDemo', row: '[data-testid=row]' };
const visits = 50;

const limits = {
  'first screen shown (ms)': 1000,
  'first screen over the wire (kB)': 250,
  'script to open a page (ms)': 100,
  'rows held of 5,000': 60,
  'blank moments while scrolling (%)': 0,
  'memory after 50 pages (%)': 120,
};

installPackages();
needChromium();
if (!build()) process.exit(1);

const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
const results = [];
function report(name, value, detail = '') {
  const isOver = value > limits[name];
  if (isOver) process.exitCode = 1;
  results.push({
    figure: name,
    value: Math.round(value),
    limit: limits[name],
    '': isOver ? 'OVER' : 'ok',
    detail,
  });
}
const missing = (what) => results.push({ figure: what, '': 'MISSING' });

/** A phone of modest speed on a modest line, with nothing in its cache. */
async function phone() {
  const context = await browser.newContext({
    viewport: { width: 360, height: 800 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  });
  const page = await context.newPage();
  const tools = await context.newCDPSession(page);
  await tools.send('Network.enable');
  await tools.send('Performance.enable');
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await tools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 60,
    downloadThroughput: 9e6 / 8,
    uploadThroughput: 9e6 / 8,
  });
  const metric = async (name) =>
    (await tools.send('Performance.getMetrics')).metrics.find((each) => each.name === name).value;
  const memory = async () => {
    await tools.send('HeapProfiler.collectGarbage');
    return metric('JSHeapUsedSize');
  };
  return { page, metric, memory };
}

async function measureFirstScreen(page, address) {
  await page.addInitScript((selector) => {
    const look = () => {
      if (!document.querySelector(selector)?.getBoundingClientRect().height)
        return requestAnimationFrame(look);
      document.documentElement.dataset.shown = String(performance.now());
    };
    look();
  }, firstScreen);
  await page.goto(address);
  const shown = page.waitForFunction(() => document.documentElement.dataset.shown, null, { timeout: 20_000 });
  const time = Number(await shown.then((value) => value.jsonValue()).catch(() => Number.NaN));
  if (Number.isNaN(time)) return missing(`first screen (nothing fits "${firstScreen}")`);
  const bytes = await page.evaluate(
    (until) =>
      [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')]
        .filter((entry) => entry.responseEnd <= until)
        .reduce((sum, entry) => sum + entry.transferSize, 0),
    time,
  );
  report('first screen shown (ms)', time);
  report('first screen over the wire (kB)', bytes / 1000);
}

/** Signs in on the server, as the sign-in screen does. */
async function session(address) {
  const settings = await (await fetch(`${address}/control/page`)).json();
  const key = `-----BEGIN PUBLIC KEY-----\n${settings.rsaLoginKey}\n-----END PUBLIC KEY-----`;
  const password = publicEncrypt({ key, padding: constants.RSA_PKCS1_PADDING }, Buffer.from('lanfeng123'));
  const reply = await fetch(
    `${address}/to/TRPacApi/MobileBusiness/tavrin.platform.oauthservice/oauth/token`,
    {
      method: 'POST',
      body: JSON.stringify({
        username: 'zhouyu',
        password: password.toString('base64'),
        grant_type: 'password',
        passwordencrypt: 'rsa',
      }),
    },
  );
  const token = await reply.json();
  const info = await fetch(`${address}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Employee/GetUserInfo`, {
    headers: { Authorization: `Bearer ${token.access_token}` },
  });
  return { ...token, ...(await info.json()).data };
}

/** The app hangs nothing on the window; its record of shared values is among what its files export. */
const findGlobals = (page) =>
  page.evaluateHandle(async () => {
    const files = performance
      .getEntriesByType('resource')
      .filter((entry) => /\/assets\/.*\.js$/.test(entry.name));
    for (const file of files)
      for (const value of Object.values(await import(file.name)))
        if (value && typeof value === 'object' && Object.hasOwn(value, 'myActions')) return value;
    return undefined;
  });

async function measurePages({ page, metric, memory }, address) {
  const globals = await findGlobals(page);
  const isReady = await globals.evaluate((found) => Boolean(found));
  if (!isReady) return missing('opening pages (the app has no scenes yet)');
  await globals.evaluate(
    (found, user) => {
      found.userInfo = user;
    },
    await session(address),
  );
  const rest = () => page.waitForTimeout(600);
  const open = (key) =>
    globals.evaluate((found, scene) => {
      if (typeof found.myActions[scene] !== 'function') return false;
      found.myActions[scene]({});
      return true;
    }, key);
  const close = () => globals.evaluate((found) => found.myActions.pop());

  const known = [];
  const times = {};
  for (const key of pages) {
    const before = await metric('ScriptDuration');
    if (!(await open(key))) {
      missing(`page ${key}`);
      continue;
    }
    await rest();
    times[key] = Math.round(((await metric('ScriptDuration')) - before) * 1000);
    known.push(key);
    await close();
    await rest();
  }
  if (!known.length) return;
  const detail = Object.entries(times)
    .map(([key, time]) => `${key} ${time}`)
    .join(', ');
  report('script to open a page (ms)', Math.max(...Object.values(times)), detail);

  const before = await memory();
  for (let visit = 0; visit < visits; visit += 1) {
    await open(known[visit % known.length]);
    await page.waitForTimeout(400);
    await close();
    await page.waitForTimeout(400);
  }
  await rest();
  const after = await memory();
  report(
    'memory after 50 pages (%)',
    (after / before) * 100,
    `${(before / 1e6).toFixed(1)} to ${(after / 1e6).toFixed(1)} MB`,
  );
}

async function measureLongList({ page }, address) {
  await page.goto(`${address}/${longList.address}`);
  const rows = page.locator(longList.row);
  if (
    !(await rows
      .first()
      .waitFor({ timeout: 20_000 })
      .then(
        () => true,
        () => false,
      ))
  )
    return missing('long list');
  const { held, blank, moments } = await page.evaluate(async (row) => {
    let list = document.querySelector(row);
    while (list.scrollHeight <= list.clientHeight + 1 || getComputedStyle(list).overflowY === 'visible')
      list = list.parentElement;
    const box = list.getBoundingClientRect();
    let held = 0;
    let blank = 0;
    const moments = 200;
    for (let moment = 0; moment < moments; moment += 1) {
      // A quick finger: 40 points a frame.
      list.scrollTop += 40;
      await new Promise((frame) => requestAnimationFrame(frame));
      await new Promise((painted) => setTimeout(painted));
      held = Math.max(held, document.querySelectorAll(row).length);
      const drawn = [...document.querySelectorAll(row)].map((each) => each.getBoundingClientRect());
      const isCovered = (y) => drawn.some(({ top, bottom }) => top <= y && y <= bottom);
      if (![0.02, 0.5, 0.98].every((part) => isCovered(box.top + box.height * part))) blank += 1;
    }
    return { held, blank, moments };
  }, longList.row);
  report('rows held of 5,000', held);
  report('blank moments while scrolling (%)', (blank / moments) * 100);
}

const app = await serve();
const first = await phone();
await measureFirstScreen(first.page, app.address);
await measurePages(first, app.address);
app.stop();

const widgets = '.cache/measure';
process.env.ENTRY = longList.address.split('#')[0];
if (runTool('vite', 'build', '--logLevel', 'warn', '--outDir', widgets)) {
  const kit = await serve({ CLIENT: widgets });
  await measureLongList(await phone(), kit.address);
  kit.stop();
}
await browser.close();
console.table(results);
