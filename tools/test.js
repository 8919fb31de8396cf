// `npm test`: runs all checks and tests. Steps that don't depend on each other run in parallel.
const {mkdirSync, readFileSync, rmSync, statSync} = require('node:fs');
const {availableParallelism, devNull} = require('node:os');
const {join, relative} = require('node:path');

const {buildClient, buildPhoneBundles, installPackages, projectFolder, run} = require('./setUp');

const resultsFolder = join(projectFolder, 'test-results');
const failedSteps = [];

/** Runs a step and prints how long it took, and its output if it failed. Returns whether it succeeded. */
async function runStep(name, action) {
  const start = Date.now();
  const {code, output} = await action();
  const seconds = ((Date.now() - start) / 1000).toFixed(0);
  console.log(`${code ? '✗' : '✓'} ${name} (${seconds} s)`);
  if (code) {
    failedSteps.push(name);
    console.log(output);
  }
  return code === 0;
}

const runQuietly = (command, args) => run(command, args, {isQuiet: true});

/** Returns an empty object if the step failed before it wrote its results. */
function readResults(file) {
  try {
    return JSON.parse(readFileSync(join(resultsFolder, file), 'utf8'));
  } catch {
    return {};
  }
}

/** Starts more workers than processors, because some tests wait in real time. */
const workerCount = availableParallelism() + 2;

const runJest = (resultsName, ...options) =>
  runQuietly('npx', [
    'jest',
    `--maxWorkers=${workerCount}`,
    '--json',
    `--outputFile=test-results/${resultsName}.json`,
    ...options,
  ]);

/** Runs the unit tests, and repeats files that failed. Tests can time out if the machine is busy. */
async function runUnitTests() {
  const firstRun = await runJest('unit');
  const failedFiles = readResults('unit.json').testResults?.filter(({status}) => status === 'failed') ?? [];
  if (!firstRun.code || !failedFiles.length) return firstRun;
  return runJest('unitAgain', '--runTestsByPath', ...failedFiles.map(({name}) => name));
}

/** Returns pairs of a unit test's title and its status. */
const getUnitTestStatuses = ({testResults = []}) =>
  testResults.flatMap(({name, assertionResults}) =>
    assertionResults.map(({fullName, status}) => [`${relative(projectFolder, name)} › ${fullName}`, status]),
  );

/** Counts unit tests by their last result, and lists the flaky ones, which passed only in the second run. */
function getUnitTestResults() {
  const firstStatuses = new Map(getUnitTestStatuses(readResults('unit.json')));
  const lastStatuses = new Map([...firstStatuses, ...getUnitTestStatuses(readResults('unitAgain.json'))]);
  const getTitles = status => [...lastStatuses.keys()].filter(title => lastStatuses.get(title) === status);
  const passedTitles = getTitles('passed');
  return {
    passed: passedTitles.length,
    failed: getTitles('failed').length,
    flaky: passedTitles.filter(title => firstStatuses.get(title) === 'failed'),
  };
}

/** Returns the titles of Playwright tests that only passed on the second attempt. */
const getFlakyTitles = ({suites = [], specs = []}) => [
  ...specs
    .filter(({tests}) => tests.some(({status}) => status === 'flaky'))
    .map(({file, title}) => `${file} › ${title}`),
  ...suites.flatMap(getFlakyTitles),
];

/**
 * Checks that `/dev/null` is still a device. Some tools replace their output file, and can turn `/dev/null` into a
 * regular file if root runs them. Discarded output would then fill the disk.
 */
const checkDevNull = () =>
  statSync(devNull).isCharacterDevice()
    ? {code: 0, output: ''}
    : {code: 1, output: `It is a regular file now. On Linux: rm ${devNull}; mknod -m 666 ${devNull} c 1 3`};

async function preparePhoneTests() {
  if (!(await runStep('phone bundles', buildPhoneBundles))) return false;
  const writeNativeCapabilities = "require('./phones/nativeCapabilities').writeNativeCapabilities()";
  await Promise.all([
    runStep('phone bundles fit for release', () => runQuietly('node', ['tools/checkRelease.js'])),
    // Run this in parallel with other steps. The phone tests would otherwise have to do it first.
    runStep('native sources', () => runQuietly('node', ['-e', writeNativeCapabilities])),
  ]);
  return true;
}

async function test() {
  // Delete earlier results. They would be counted if a step failed before it wrote its own.
  rmSync(resultsFolder, {recursive: true, force: true});
  mkdirSync(resultsFolder);
  installPackages();

  const installChromium = "require('./tools/setUp').installChromium()";
  const [hasChromium, isClientBuilt, arePhonesBuilt] = await Promise.all([
    // Only the phone tests and browser tests below need Chromium.
    runStep('Chromium', () => runQuietly('node', ['-e', installChromium])),
    runStep('browser client', () => buildClient()),
    preparePhoneTests(),
    runStep('lint', () => runQuietly('npm', ['run', '--silent', 'lint'])),
    runStep('types', () => runQuietly('npm', ['run', '--silent', 'types'])),
    runStep('unit tests', runUnitTests),
  ]);
  // Phone tests and browser tests run alone, because taps take too long while other steps use the processor.
  if (hasChromium && arePhonesBuilt) {
    await runStep('phone tests', () => runQuietly('npx', ['playwright', 'test', '-c', 'phones']));
  }
  if (hasChromium && isClientBuilt) {
    await runStep('browser tests', () => runQuietly('npx', ['playwright', 'test']));
  }
  await runStep(`${devNull} is still a device`, checkDevNull);

  const unitTests = getUnitTestResults();
  const playwrightReports = ['phones.json', 'browser.json'].map(readResults);
  const countPlaywrightTests = (...statuses) =>
    playwrightReports
      .flatMap(({stats}) => statuses.map(status => stats?.[status] ?? 0))
      .reduce((sum, count) => sum + count);
  const passed = unitTests.passed + countPlaywrightTests('expected', 'flaky');
  const failed = unitTests.failed + countPlaywrightTests('unexpected');
  const flaky = [...unitTests.flaky, ...playwrightReports.flatMap(getFlakyTitles)];
  if (flaky.length) console.log(['\nPassed only when run again:', ...flaky].join('\n  '));
  if (failedSteps.length) console.log(`\nFailed: ${failedSteps.join(', ')}`);
  console.log(`\n${passed} passed, ${failed} failed`);
  process.exit(failedSteps.length ? 1 : 0);
}

test();
