import { writeFileSync } from 'node:fs';
import { relative } from 'node:path';

/** Longer than the longest test may take. A page that hangs takes its tests' own limits with it. */
const SILENCE = 11 * 60_000;

const hasEnded = ({ testModule }) => ['passed', 'failed', 'skipped'].includes(testModule?.state());

/** Why a test failed at first. */
const reasonOf = (test) =>
  (test.result().errors ?? []).map(({ message, stack }) => {
    const place = stack?.split('\n').findLast((line) => /\.(test|walk)\./.test(line));
    return `\n    ${message.split('\n').slice(0, 4).join('\n    ')}\n    ${place?.trim()}`;
  });

/**
 * Counts for the end of the whole run, the tests that passed only when they were tried again, and the files that need
 * a new browser. A run in which nothing happens any more is ended.
 */
export default class TestReporter {
  onInit(vitest) {
    this.vitest = vitest;
  }

  onTestRunStart(files) {
    this.files = files;
    this.goOn();
  }

  onTestModuleQueued = () => this.goOn();
  onTestCaseReady = () => this.goOn();
  onTestCaseResult = () => this.goOn();

  onTestRunEnd() {
    clearTimeout(this.waiting);
    this.write(false);
  }

  goOn() {
    clearTimeout(this.waiting);
    this.waiting = setTimeout(() => {
      this.write(!this.vitest.state.getUnhandledErrors().length);
      process.exit(1);
    }, SILENCE);
  }

  write(hangs) {
    const ended = this.files.filter(hasEnded).map(({ testModule }) => testModule);
    const broken = ended.filter((module) => module.state() === 'failed');
    const tests = ended.flatMap((module) => [...module.children.allTests()]);
    const count = (state, among = tests) => among.filter((test) => test.result().state === state).length;
    const report = {
      passed: count('passed'),
      passedInBroken: count(
        'passed',
        tests.filter(({ module }) => broken.includes(module)),
      ),
      failed: count('failed'),
      triedAgain: tests
        .filter((test) => test.diagnostic()?.flaky)
        .map((test) => `${test.module.relativeModuleId}: ${test.fullName}${reasonOf(test).join('')}`),
      broken: broken.map((module) => module.relativeModuleId),
      unfinished: this.files
        .filter((file) => !hasEnded(file))
        .map(({ moduleId }) => relative(process.cwd(), moduleId)),
      hangs,
    };
    writeFileSync(process.env.TEST_REPORT, JSON.stringify(report));
  }
}
