const {existsSync, writeFileSync} = require('node:fs');
const {availableParallelism} = require('node:os');
const {extname, join} = require('node:path');
const {Worker} = require('jest-worker');

const {baseCacheKey} = require('./transformer');

/** What the resolver of tests is told by their environment. */
const conditions = ['require', 'default', 'react-native'];

/**
 * The processes that run the tests need the same thousands of modules at the same time. In a fresh clone, each would
 * transpile them all for itself, in the time that tests have.
 */
module.exports = async function transpileAll(tests) {
  const {config, resolver} = tests[0].context;
  const mark = join(config.cacheDirectory, `translated-${config.id}-${baseCacheKey}`);
  if (existsSync(mark)) return;

  const translators = new Worker(require.resolve('./transpileWorker'), {
    exposedMethods: ['transpile'],
    numWorkers: availableParallelism(),
    setupArgs: [config],
  });
  const find = (from, name) => {
    try {
      return resolver.getMockModule(from, name) ?? resolver.resolveModule(from, name, {conditions});
    } catch {
      // Packages look for others that needn't be there.
      return '';
    }
  };
  const seen = new Set();
  const transpile = async file => {
    if (seen.has(file) || !/^\.[jt]sx?$/.test(extname(file))) return;
    seen.add(file);
    const names = await translators.transpile(file);
    await Promise.all(names.map(name => transpile(find(file, name))));
  };
  const beginnings = [...config.setupFiles, ...config.setupFilesAfterEnv, ...tests.map(({path}) => path)];
  await Promise.all(beginnings.map(transpile));
  await translators.end();
  writeFileSync(mark, '');
};
