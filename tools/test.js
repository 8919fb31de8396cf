// `npm test`: everything that must hold. What does not depend on each other runs side by side.
const {mkdirSync, readFileSync, rmSync, statSync} = require('node:fs');
const {availableParallelism, devNull} = require('node:os');
const {join, relative} = require('node:path');

const {buildClient, buildPhoneBundles, installPackages, projectFolder, run} = require('./setUp');

const results = join(projectFolder, 'test-results');
const failures = [];

async function step(name, action) {
  const start = Date.now();
  const {code, output} = await action();
  const seconds = ((Date.now() - start) / 1000).toFixed(0);
  console.log(`${code ? '✗' : '✓'} ${name} (${seconds} s)`);
  if (code) {
    failures.push(name);
    console.log(output);
  }
  return code === 0;
}

const quietly = (command, args, env) => () => run(command, args, {env, isQuiet: true});

function readResults(file) {
  try {
    return JSON.parse(readFileSync(join(results, file), 'utf8'));
  } catch {
    return {};
  }
}

/** Some tests wait in real time, in which others get on. */
const workers = availableParallelism() + 2;

const runUnitTests = (results, ...files) => {
  const options = [`--maxWorkers=${workers}`, '--json', `--outputFile=test-results/${results}.json`];
  return run('npx', ['jest', ...options, ...files], {isQuiet: true});
};

const hasFailed = ({status}) => status === 'failed';

/** A machine that stalls for a minute lets a test fail, and all that follow in its file. */
async function testUnits() {
  const first = await runUnitTests('unit');
  const failed = readResults('unit.json').testResults?.filter(hasFailed) ?? [];
  if (!first.code || !failed.length) return first;
  return runUnitTests('unitAgain', '--runTestsByPath', ...failed.map(({name}) => name));
}

const statusesOf = ({testResults = []}) =>
  testResults.flatMap(({name, assertionResults}) =>
    assertionResults.map(({fullName, status}) => [`${relative(projectFolder, name)} › ${fullName}`, status]),
  );

/** How each unit test has ended at last, and which needed to be run again for that. */
function unitResults() {
  const first = new Map(statusesOf(readResults('unit.json')));
  const last = new Map([...first, ...statusesOf(readResults('unitAgain.json'))]);
  const namesOf = wanted => [...last.keys()].filter(name => last.get(name) === wanted);
  const passed = namesOf('passed');
  return {
    passed: passed.length,
    failed: namesOf('failed').length,
    flaky: passed.filter(name => first.get(name) === 'failed'),
  };
}

/** The names of those that passed only when they were run again. */
const flakyOnes = ({suites = [], specs = []}) => [
  ...specs
    .filter(({tests}) => tests.some(({status}) => status === 'flaky'))
    .map(({file, title}) => `${file} › ${title}`),
  ...suites.flatMap(flakyOnes),
];

/** A tool that replaces its target makes it a plain file, as root: then everything that is thrown away fills the disk. */
const checkDevNull = () =>
  statSync(devNull).isCharacterDevice()
    ? {code: 0, output: ''}
    : {code: 1, output: `It is a plain file now. On Linux: rm ${devNull}; mknod -m 666 ${devNull} c 1 3`};

async function preparePhones() {
  if (!(await step('phone bundles', buildPhoneBundles))) return false;
  const readNativeSources = ['-e', "require('./phones/nativeCapabilities').writeNativeCapabilities()"];
  await Promise.all([
    step('phone bundles fit for release', quietly('node', ['tools/checkRelease.js'])),
    // The phone tests would do it with nothing beside it.
    step('native sources', quietly('node', readNativeSources)),
  ]);
  return true;
}

async function test() {
  // Left-over counts of an earlier run would be taken for this one's.
  rmSync(results, {recursive: true, force: true});
  mkdirSync(results);
  installPackages();

  const installChromium = ['-e', "require('./tools/setUp').installChromium()"];
  const [hasChromium, isClientBuilt, arePhonesBuilt] = await Promise.all([
    // First needed when all this is done.
    step('Chromium', quietly('node', installChromium)),
    step('browser client', () => buildClient()),
    preparePhones(),
    step('lint', quietly('npm', ['run', '--silent', 'lint'])),
    step('types', quietly('npm', ['run', '--silent', 'types'])),
    step('unit tests', testUnits),
  ]);
  // By themselves: beside the other jobs a small machine keeps whoever clicks waiting.
  if (hasChromium && arePhonesBuilt) {
    await step('phone tests', quietly('npx', ['playwright', 'test', '-c', 'phones']));
  }
  if (hasChromium && isClientBuilt) await step('browser tests', quietly('npx', ['playwright', 'test']));
  await step(`${devNull} is still a device`, checkDevNull);

  const unit = unitResults();
  const played = ['phones.json', 'browser.json'].map(readResults);
  const sum = (...names) =>
    played.flatMap(({stats}) => names.map(name => stats?.[name] ?? 0)).reduce((a, b) => a + b);
  const passed = unit.passed + sum('expected', 'flaky');
  const failed = unit.failed + sum('unexpected');
  const flaky = [...unit.flaky, ...played.flatMap(flakyOnes)];
  if (flaky.length) console.log(['\nPassed only when run again:', ...flaky].join('\n  '));
  if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
  console.log(`\n${passed} passed, ${failed} failed`);
  process.exit(failures.length ? 1 : 0);
}

test();
