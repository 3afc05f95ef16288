import { chromium } from 'playwright-core';
import { build } from './build.mjs';
import { findChromium, needChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';
import { runTool } from './run.mjs';
import { serve } from './serve.mjs';

/** What is measured: the first screen by something on it, the work tab by texts of its cards, pages by scene key. */
const firstScreen = 'input';
const workTab = ['费用报销单', '主体封顶'];
const pages = [
  'selectCalendarDate',
  'commonPage',
  'informationEdit',
  'classificationMessage',
  'messagePage',
  'workPassCard',
  'htmlViewContainer',
];
const longList = { address: 'tests/kit/index.html#LongListDemo', row: '[data-testid=row]' };
const visits = 50;
const starts = 4;

const limits = {
  'first screen shown (ms)': 1000,
  'first screen over the wire (kB)': 250,
  'work tab complete (ms)': 1000,
  'script to open a page (ms)': 100,
  'rows held of 5,000': 60,
  'blank moments while scrolling (%)': 0,
  'memory after 50 pages (%)': 120,
};

installPackages();
needChromium();
// A build made elsewhere is measured as it is.
if (!process.env.CLIENT && !build()) process.exit(1);

const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
const results = [];
function report(name, value, detail = '') {
  // A figure that is none has not been reached.
  const isOver = !(value <= limits[name]);
  if (isOver) process.exitCode = 1;
  results.push({
    figure: name,
    value: Math.round(value),
    limit: limits[name],
    '': isOver ? 'OVER' : 'ok',
    detail,
  });
}
function missing(what) {
  process.exitCode = 1;
  results.push({ figure: what, '': 'MISSING' });
}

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
  // Time on the processor: what else runs on the machine counts little.
  await tools.send('Performance.enable', { timeDomain: 'threadTicks' });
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

async function firstScreenOf({ page }, address) {
  await page.addInitScript((selector) => {
    const look = () => {
      if (!document.querySelector(selector)?.getBoundingClientRect().height)
        return requestAnimationFrame(look);
      document.documentElement.dataset.shown = String(performance.now());
    };
    look();
  }, firstScreen);
  await page.goto(address);
  // Asked only once: each question costs the slow page time.
  await page.waitForTimeout(2500);
  return page.evaluate(() => {
    const shown = Number(document.documentElement.dataset.shown);
    const files = [
      ...performance.getEntriesByType('navigation'),
      ...performance.getEntriesByType('resource'),
    ].filter((entry) => entry.responseEnd <= shown);
    return { shown, bytes: files.reduce((sum, entry) => sum + entry.transferSize, 0) };
  });
}

/** Signs in by hand. Answers how long after the tap that leads on to the tabs the cards have their contents. */
async function workTabOf({ page }) {
  await page.getByLabel('域账号').fill('zhouyu');
  await page.getByLabel('密码', { exact: true }).fill('lanfeng123');
  await page.getByRole('button', { name: '登录' }).tap();
  const skip = page.getByText('跳过', { exact: true });
  await skip.waitFor();
  await page.waitForTimeout(1000);
  await page.evaluate((texts) => {
    const root = document.getElementById('root');
    let tapped;
    document.addEventListener('click', () => (tapped ??= performance.now()), true);
    new MutationObserver((_, observer) => {
      if (!texts.every((text) => root.textContent.includes(text))) return;
      root.dataset.complete = String(performance.now() - tapped);
      observer.disconnect();
    }).observe(root, { childList: true, characterData: true, subtree: true });
  }, workTab);
  await skip.tap();
  await page.waitForTimeout(3000);
  return Number(await page.evaluate(() => document.getElementById('root').dataset.complete));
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

const rest = ({ page }) => page.waitForTimeout(600);
const open = (globals, key) =>
  globals.evaluate((found, scene) => {
    if (typeof found.myActions[scene] !== 'function') return false;
    found.myActions[scene]({});
    return true;
  }, key);
const close = (globals) => globals.evaluate((found) => found.myActions.pop());

/** Script time of each page's first opening, with its code and its contents. */
async function pagesOf(user, globals) {
  const times = {};
  for (const key of pages) {
    const before = await user.metric('ScriptDuration');
    if (!(await open(globals, key))) continue;
    await rest(user);
    times[key] = Math.round(((await user.metric('ScriptDuration')) - before) * 1000);
    await close(globals);
    await rest(user);
  }
  return times;
}

async function measureMemory(user, globals, keys) {
  const before = await user.memory();
  for (let visit = 0; visit < visits; visit += 1) {
    await open(globals, keys[visit % keys.length]);
    await user.page.waitForTimeout(400);
    await close(globals);
    await user.page.waitForTimeout(400);
  }
  await rest(user);
  const after = await user.memory();
  const detail = `${(before / 1e6).toFixed(1)} to ${(after / 1e6).toFixed(1)} MB`;
  report('memory after 50 pages (%)', (after / before) * 100, detail);
}

/** Other programs on the machine can only make it slower, so the best of a few new phones counts. */
async function measureApp(address) {
  const found = [];
  let user;
  let globals;
  for (let start = 0; start < starts; start += 1) {
    await user?.page.context().close();
    user = await phone();
    const first = await firstScreenOf(user, address);
    if (!first.shown) return missing(`first screen (nothing fits "${firstScreen}")`);
    const complete = await workTabOf(user);
    globals = await findGlobals(user.page);
    found.push({ ...first, complete, times: await pagesOf(user, globals) });
  }
  const best = (value) => Math.min(...found.map(value).filter((each) => !Number.isNaN(each)));
  const all = (value) => found.map((each) => Math.round(value(each))).join(', ');
  report(
    'first screen shown (ms)',
    best(({ shown }) => shown),
    all(({ shown }) => shown),
  );
  report('first screen over the wire (kB)', best(({ bytes }) => bytes) / 1000);
  report(
    'work tab complete (ms)',
    best(({ complete }) => complete),
    all(({ complete }) => complete),
  );
  const known = pages.filter((key) => key in found[0].times);
  for (const key of pages) if (!known.includes(key)) missing(`page ${key}`);
  const times = known.map((key) => best((each) => each.times[key]));
  const detail = known.map((key, at) => `${key} ${times[at]}`).join(', ');
  report('script to open a page (ms)', Math.max(...times), detail);
  await measureMemory(user, globals, known);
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
await measureApp(app.address);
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
