// `npm test`: everything that must hold. What does not depend on each other runs side by side.
const {mkdirSync, readFileSync, rmSync} = require('node:fs');
const {join} = require('node:path');

const {buildClient, installChromium, installPackages, projectFolder, quietExpo, run} = require('./setUp');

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

async function test() {
  // Left-over counts of an earlier run would be taken for this one's.
  rmSync(results, {recursive: true, force: true});
  mkdirSync(results);
  installPackages();
  installChromium();

  const phoneBundles = quietly(
    'npx',
    ['expo', 'export', '-p', 'android', '-p', 'ios', '--output-dir', 'dist/phones'],
    {
      ...quietExpo,
      EXPO_PUBLIC_SANDBOX: '',
    },
  );

  const [isClientBuilt] = await Promise.all([
    step('browser client', () => buildClient()),
    step('lint', quietly('npm', ['run', '--silent', 'lint'])),
    step('types', quietly('npm', ['run', '--silent', 'types'])),
    step('unit tests', quietly('npx', ['jest', '--json', '--outputFile=test-results/unit.json'])),
    step('phone bundles', phoneBundles).then(
      isBuilt => isBuilt && step('nothing for tests in them', quietly('node', ['tools/checkRelease.js'])),
    ),
  ]);
  // By themselves: beside the other jobs a small machine keeps whoever clicks waiting.
  if (isClientBuilt) await step('browser tests', quietly('npx', ['playwright', 'test']));

  const unit = readResults('unit.json');
  const browser = readResults('browser.json').stats ?? {};
  const passed = (unit.numPassedTests ?? 0) + (browser.expected ?? 0) + (browser.flaky ?? 0);
  const failed = (unit.numFailedTests ?? 0) + (browser.unexpected ?? 0);
  if (browser.flaky) console.log(`\n${browser.flaky} of the browser tests passed only when run again`);
  if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
  console.log(`\n${passed} passed, ${failed} failed`);
  process.exit(failures.length ? 1 : 0);
}

test();
