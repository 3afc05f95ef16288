import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { build } from './build.mjs';
import { needChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';
import { runTool } from './run.mjs';

installPackages();
needChromium();

const counts = { passed: 0, failed: 0 };
const failures = [];

function check(name, passed) {
  counts[passed ? 'passed' : 'failed'] += 1;
  if (!passed) failures.push(name);
}

function tests(name, ...args) {
  const report = `.cache/${name}.json`;
  mkdirSync('.cache', { recursive: true });
  rmSync(report, { force: true });
  const ended = runTool(
    'vitest',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile=${report}`,
    ...args,
  );
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'));
    counts.passed += numPassedTests;
    counts.failed += numFailedTests;
    // A file that cannot be loaded fails without a failed test.
    if (!ended && !numFailedTests) counts.failed += 1;
  } catch {
    counts.failed += 1;
  }
  if (!ended) failures.push(name);
}

check('format and lint', runTool('biome', 'check', '.'));
check('types', runTool('tsc', '--noEmit'));
tests('tests');
const built = build();
check('production build', built);
if (built) tests('walks', '--config', 'vitest.walks.config.ts');

if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exit(failures.length ? 1 : 0);
