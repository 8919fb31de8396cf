const {readFileSync} = require('node:fs');
const Sequencer = require('@jest/test-sequencer').default;

const transpileAll = require('./transpileAll');

/** Files with whole tables of faults take longest. A fresh clone doesn't know, and would begin with large files. */
const isLong = ({path}) => /'@\/testing\/(faults|paidEntries|withdrawals)'/.test(readFileSync(path, 'utf8'));

module.exports = class extends Sequencer {
  async sort(tests) {
    if (tests.length) await transpileAll(tests);
    const sorted = await super.sort(tests);
    const long = new Set(sorted.filter(isLong));
    return [...long, ...sorted.filter(test => !long.has(test))];
  }
};
