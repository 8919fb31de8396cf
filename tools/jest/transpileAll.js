const {existsSync, writeFileSync} = require('node:fs');
const {availableParallelism} = require('node:os');
const {extname, join} = require('node:path');
const {Worker} = require('jest-worker');

const {baseCacheKey} = require('./transformer');

/** Conditions for resolving a package's `exports`. They match those of the test environment. */
const exportConditions = ['require', 'default', 'react-native'];

/**
 * Fills Jest's cache with all modules that the tests import. With an empty cache, each worker would transpile the same
 * thousands of modules, and tests could time out.
 */
module.exports = async function transpileAll(tests) {
  const {config, resolver} = tests[0].context;
  const completedFile = join(config.cacheDirectory, `translated-${config.id}-${baseCacheKey}`);
  if (existsSync(completedFile)) return;

  const workers = new Worker(require.resolve('./transpileWorker'), {
    exposedMethods: ['transpile'],
    numWorkers: availableParallelism(),
    setupArgs: [config],
  });
  const resolveImport = (file, name) => {
    try {
      return (
        resolver.getMockModule(file, name) ??
        resolver.resolveModule(file, name, {conditions: exportConditions})
      );
    } catch {
      // Some packages import optional packages that aren't installed.
      return '';
    }
  };
  const visitedFiles = new Set();
  const transpileWithImports = async file => {
    if (visitedFiles.has(file) || !/^\.[jt]sx?$/.test(extname(file))) return;
    visitedFiles.add(file);
    const importedNames = await workers.transpile(file);
    await Promise.all(importedNames.map(name => transpileWithImports(resolveImport(file, name))));
  };
  const entryFiles = [...config.setupFiles, ...config.setupFilesAfterEnv, ...tests.map(({path}) => path)];
  await Promise.all(entryFiles.map(transpileWithImports));
  await workers.end();
  writeFileSync(completedFile, '');
};
