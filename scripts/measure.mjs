/*
 * Measures how fast and how lean the built app is on a simulated slow phone and compares each
 * figure with a fixed limit. The top level prepares packages, browser and build, then runs the
 * app, the taps and the long list one after another, each against a server of its own. The
 * measurements hand their figures to one shared list, which is printed as a table at the end, even
 * after an error. A figure over its limit or a missing one sets the exit code to 1 without
 * stopping the others.
 */
import { chromium } from 'playwright-core';
import { build } from './build.mjs';
import { findChromium, needChromium } from './chromium.mjs';
import { dailyStarts } from './dailyStart.mjs';
import { installPackages } from './install.mjs';
import { runTool } from './run.mjs';
import { watchScreen } from './screen.mjs';
import { serve } from './serve.mjs';
import { openSlowPhone } from './slowPhone.mjs';
import { tapTimes } from './taps.mjs';

/** What is measured: the work tab by texts of its cards, pages by scene key. */
const engineer = { 域账号: 'zhouyu', 密码: 'lanfeng123' };
/** Has the apps of building sites, too. */
const siteManager = { 域账号: 'fangweimin', 密码: 'lanfeng789' };
const workTab = ['费用报销单', '主体封顶'];
/**
 * Keys of myActions. One that has no function there is skipped when opening and reported as
 * missing.
 */
const pages = [
  'selectCalendarDate',
  'commonPage',
  'informationEdit',
  'classificationMessage',
  'messagePage',
  'workPassCard',
  'htmlViewContainer',
  'meeting',
  'myDepartment',
  'scheduleView',
  'enterpriseCircleHome',
];
/**
 * The part before the # is also the entry of the separate build; the whole is the address that is
 * opened.
 */
const longList = { address: 'tests/kit/index.html#LongListDemo', row: '[data-testid=row]' };
const visits = 50;
const starts = 4;

/**
 * The keys are the exact names given to report. A name without an entry compares with undefined
 * and so counts as over.
 */
const limits = {
  'first screen stands (ms)': 600,
  'first screen over the wire (kB)': 190,
  'work tab complete (ms)': 1000,
  'daily start: apps can be tapped (ms)': 900,
  'daily start: cards complete (ms)': 1300,
  'script to open a page (ms)': 100,
  'from a tap to the page (ms)': 300,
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
/**
 * Compares the unrounded value: 600.3 against 600 is shown as 600 and still marked OVER.
 */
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

/**
 * The time origin lets stop express its answer on the page's own clock, the same one that
 * responseEnd uses below.
 */
async function firstScreenOf(user, address) {
  const stop = await watchScreen(user);
  await user.open(address);
  await user.rest(2500);
  const shown = await stop(await user.run(() => performance.timeOrigin));
  const bytes = await user.run((end) => {
    // The document itself is only in the navigation entry, so both kinds are needed. What ended
    // after the first screen stood is left out.
    const files = [
      ...performance.getEntriesByType('navigation'),
      ...performance.getEntriesByType('resource'),
    ].filter((entry) => entry.responseEnd <= end);
    return files.reduce((sum, entry) => sum + entry.transferSize, 0);
  }, shown);
  return { shown, bytes };
}

const labelled = (label) => document.querySelector(`[aria-label="${label}"]`);
/**
 * An outer element comes before its children in document order, so the last match is the innermost
 * one with this text.
 */
const reading = (text) =>
  [...document.querySelectorAll('*')].findLast((each) => each.textContent.trim() === text);

/** Signs in by hand. Answers how long after the tap that leads on to the tabs the cards have their contents. */
async function workTabOf(user, account = engineer) {
  for (const [field, text] of Object.entries(account)) {
    await user.tap(await user.place(labelled, field));
    await user.type(text);
  }
  await user.tap(await user.place(reading, '登录'));
  const skip = await user.place(reading, '跳过');
  await user.rest(1000);
  // Listener and observer must be in place before the tap on 跳过, or the start of the clock would
  // be missed.
  await user.run((texts) => {
    const root = document.getElementById('root');
    let tapped;
    // Listens in the capture phase, so a handler that stops the event further down cannot hide it;
    // later clicks do not move the start.
    document.addEventListener('click', () => (tapped ??= performance.now()), true);
    new MutationObserver((_, observer) => {
      if (!texts.every((text) => root.textContent.includes(text))) return;
      root.dataset.complete = String(performance.now() - tapped);
      observer.disconnect();
    }).observe(root, { childList: true, characterData: true, subtree: true });
  }, workTab);
  await user.tap(skip);
  await user.rest(3000);
  // When the texts never came together the attribute is absent, and Number(undefined) gives NaN.
  return Number(await user.run(() => document.getElementById('root').dataset.complete));
}

/** The app hangs nothing on the window; its record of shared values is among what its files export. */
const findGlobals = (user) =>
  user.run(async () => {
    const files = performance
      .getEntriesByType('resource')
      .filter((entry) => /\/assets\/.*\.js$/.test(entry.name));
    // Importing an address that the page has already loaded answers the same module instance, so
    // this finds the running app's object and not a second one.
    for (const file of files)
      for (const value of Object.values(await import(file.name)))
        if (value && typeof value === 'object' && Object.hasOwn(value, 'myActions')) window.found = value;
  });

const open = (user, key) =>
  user.run((scene) => {
    if (typeof window.found.myActions[scene] !== 'function') return false;
    window.found.myActions[scene]({});
    return true;
  }, key);
const close = (user) => user.run(() => void window.found.myActions.pop());

/** Script time of each page's first opening, with its code and its contents. */
async function pagesOf(user) {
  const times = {};
  for (const key of pages) {
    // ScriptDuration is a running total in seconds, so a page costs the difference: 1.25 to 1.31
    // is 60 ms.
    const before = await user.metric('ScriptDuration');
    if (!(await open(user, key))) continue;
    await user.rest(600);
    times[key] = Math.round(((await user.metric('ScriptDuration')) - before) * 1000);
    await close(user);
    // Lets the work of closing finish before the next page's starting value is read.
    await user.rest(600);
  }
  return times;
}

async function measureMemory(user, keys) {
  const before = await user.memory();
  for (let visit = 0; visit < visits; visit += 1) {
    // Goes round the keys: with eleven of them, visit 11 opens the first again. pagesOf has opened
    // each before, so their first loading is not counted as growth.
    await open(user, keys[visit % keys.length]);
    await user.rest(400);
    await close(user);
    await user.rest(400);
  }
  await user.rest(600);
  const after = await user.memory();
  const detail = `${(before / 1e6).toFixed(1)} to ${(after / 1e6).toFixed(1)} MB`;
  // From 40 MB to 44 MB is 110 percent.
  report('memory after 50 pages (%)', (after / before) * 100, detail);
}

/** Other programs on the machine can only make it slower, so the best of a few new phones counts. */
async function measureApp(address) {
  const found = [];
  let user;
  for (let start = 0; start < starts; start += 1) {
    // Closes the phone of the round before. The last one stays open for the memory and the daily
    // starts.
    await user?.close();
    user = await openSlowPhone(browser);
    const first = await firstScreenOf(user, address);
    if (Number.isNaN(first.shown)) return missing('first screen');
    const complete = await workTabOf(user);
    // Has to come before pagesOf, because open and close work through window.found.
    await findGlobals(user);
    found.push({ ...first, complete, times: await pagesOf(user) });
  }
  // One NaN would make the whole minimum NaN, so they go first. With nothing left the minimum is
  // Infinity, which is over any limit.
  const best = (value) => Math.min(...found.map(value).filter((each) => !Number.isNaN(each)));
  const all = (value) => found.map((each) => Math.round(value(each))).join(', ');
  report(
    'first screen stands (ms)',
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
  // The slowest page decides: best times of 40, 85 and 60 report 85.
  report('script to open a page (ms)', Math.max(...times), detail);
  await measureMemory(user, known);

  // Comes last, as dailyStarts restarts this phone and closes it at its end.
  const days = await dailyStarts(user, address);
  const reportStart = (name, part) => {
    const each = days.map((day) => day[part] ?? Number.NaN);
    const reached = each.filter((time) => !Number.isNaN(time));
    report(name, reached.length ? Math.min(...reached) : Number.NaN, each.map(Math.round).join(', '));
  };
  reportStart('daily start: apps can be tapped (ms)', 'apps');
  reportStart('daily start: cards complete (ms)', 'cards');
}

async function measureTaps(address) {
  const user = await openSlowPhone(browser);
  await user.open(address);
  await workTabOf(user, siteManager);
  for (const [name, times] of Object.entries(await tapTimes(user, address))) {
    // Sorts a copy, so the detail keeps the order of the taps. Five times give the third, four
    // give the upper of the middle two.
    const usual = times.toSorted((a, b) => a - b)[times.length >> 1];
    report('from a tap to the page (ms)', usual, `${name}: ${times.map(Math.round).join(', ')}`);
  }
}

async function measureLongList(user, address) {
  await user.open(`${address}/${longList.address}`);
  await user.place((row) => document.querySelector(row), longList.row);
  const { held, blank, moments } = await user.run(async (row) => {
    let list = document.querySelector(row);
    // Climbs from the row to the first ancestor whose content is higher than itself and that does
    // not simply let it overflow.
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
      // Frame callbacks run before painting; the timer then puts the check into a later task.
      await new Promise((painted) => setTimeout(painted));
      held = Math.max(held, document.querySelectorAll(row).length);
      const drawn = [...document.querySelectorAll(row)].map((each) => each.getBoundingClientRect());
      const isCovered = (y) => drawn.some(({ top, bottom }) => top <= y && y <= bottom);
      // Probes three heights: in a list 600 high, 12, 300 and 588 below its top. One uncovered
      // height makes the moment blank.
      if (![0.02, 0.5, 0.98].every((part) => isCovered(box.top + box.height * part))) blank += 1;
    }
    return { held, blank, moments };
  }, longList.row);
  report('rows held of 5,000', held);
  // Three blank moments of 200 are 1.5 percent.
  report('blank moments while scrolling (%)', (blank / moments) * 100);
}

/** Nothing of ours runs on when a measurement fails. */
async function withServer(settings, task) {
  // The server is stopped when the task throws, too.
  const { address, stop } = await serve(settings);
  try {
    await task(address);
  } finally {
    stop();
  }
}

try {
  await withServer({}, measureApp);
  await withServer({}, measureTaps);
  const widgets = '.cache/measure';
  // Set only now, after the app's own build, which must not see it.
  process.env.ENTRY = longList.address.split('#')[0];
  if (runTool('vite', 'build', '--logLevel', 'warn', '--outDir', widgets))
    await withServer({ CLIENT: widgets }, async (address) =>
      measureLongList(await openSlowPhone(browser), address),
    );
} finally {
  await browser.close();
  console.table(results);
}
