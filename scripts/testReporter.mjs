import { writeFileSync } from 'node:fs';

/** Why a test failed at first. */
const reasonOf = (test) =>
  (test.result().errors ?? []).map(({ message, stack }) => {
    const place = stack?.split('\n').findLast((line) => /\.(test|walk)\./.test(line));
    return `\n    ${message.split('\n').slice(0, 4).join('\n    ')}\n    ${place?.trim()}`;
  });

/** Counts for the end of the whole run, and the tests that passed only when they were tried again. */
export default class TestReporter {
  onTestRunEnd(modules) {
    const tests = modules.flatMap((module) => [...module.children.allTests()]);
    const count = (state) => tests.filter((test) => test.result().state === state).length;
    const triedAgain = tests
      .filter((test) => test.diagnostic()?.flaky)
      .map((test) => `${test.module.relativeModuleId}: ${test.fullName}${reasonOf(test).join('')}`);
    const broken = modules
      .filter((module) => module.state() === 'failed')
      .map((module) => module.relativeModuleId);
    writeFileSync(
      process.env.TEST_REPORT,
      JSON.stringify({ passed: count('passed'), failed: count('failed'), triedAgain, broken }),
    );
  }
}
