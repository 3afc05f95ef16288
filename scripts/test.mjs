import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { build } from './build.mjs';
import { needChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';
import { runTool } from './run.mjs';

installPackages();
needChromium();

/** `npm test app/view/myInvoice`: only the tests of a folder. */
const folders = process.argv.slice(2);
if (folders.length) process.exit(runTool('vitest', 'run', ...folders) ? 0 : 1);

const counts = { passed: 0, failed: 0 };
const failures = [];
const secondTries = [];

function check(name, passed) {
  counts[passed ? 'passed' : 'failed'] += 1;
  if (!passed) failures.push(name);
}

/** On a busy machine a finger can come too late to count: such a test is tried again, and named at the end. */
function run(name, retry, ...args) {
  const report = `.cache/${name}.json`;
  mkdirSync('.cache', { recursive: true });
  rmSync(report, { force: true });
  process.env.TEST_REPORT = report;
  const reporters = ['--reporter=default', '--reporter=./scripts/testReporter.mjs'];
  const ended = runTool('vitest', 'run', `--retry=${retry}`, ...reporters, ...args);
  try {
    return { ended, ...JSON.parse(readFileSync(report, 'utf8')) };
  } catch {
    return { ended, passed: 0, failed: 1, triedAgain: [], broken: [], unfinished: [] };
  }
}

/**
 * What one file leaves behind in the browser can fail a later one, and a page of the browser can hang: a few files get a
 * new browser, and are named.
 */
const FEW = 3;

function tests(name, retry, ...args) {
  const first = run(name, retry, ...args);
  const { passed, failed, broken, unfinished } = first;
  secondTries.push(...first.triedAgain);
  counts.passed += passed;
  if (first.ended) return;
  const again = [...broken, ...unfinished];
  if (first.hangs && !again.length) {
    secondTries.push(`${name}: all of them ended, but not the browser`);
    return;
  }
  if (again.length && broken.length <= FEW) {
    const second = run(name, retry, ...args, ...again);
    if (second.ended) {
      counts.passed += second.passed - first.passedInBroken;
      secondTries.push(...again.map((file) => `${file}: a new browser`));
      return;
    }
  }
  // A file that cannot be loaded fails without a failed test.
  counts.failed += failed || 1;
  failures.push(name);
}

check('format and lint', runTool('biome', 'check', '.'));
check('types', runTool('tsc', '--noEmit'));
tests('tests', 2);
const built = build();
check('production build', built);
if (built) tests('walks', 1, '--config', 'vitest.walks.config.ts');

if (secondTries.length)
  console.log(`\nNeeded another try, so something is wrong with them:\n  ${secondTries.join('\n  ')}`);
if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exit(failures.length ? 1 : 0);
