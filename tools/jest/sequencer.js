const {readFileSync} = require('node:fs');
const Sequencer = require('@jest/test-sequencer').default;

const transpileAll = require('./transpileAll');

/** Returns whether the test file uses a helper that runs a payment with many different network faults. */
const isSlowTestFile = ({path}) =>
  /'@\/testing\/(faults|paidEntries|withdrawals)'/.test(readFileSync(path, 'utf8'));

/**
 * Runs the slowest test files first so that all workers finish at about the same time. By default, Jest only knows the
 * durations from earlier runs.
 */
module.exports = class extends Sequencer {
  async sort(tests) {
    if (tests.length) await transpileAll(tests);
    const sortedTests = await super.sort(tests);
    const slowTests = new Set(sortedTests.filter(isSlowTestFile));
    return [...slowTests, ...sortedTests.filter(test => !slowTests.has(test))];
  }
};
