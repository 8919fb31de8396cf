// Installs packages and builds the app. This file must not import any packages, because it runs before they are
// installed.
const {execFileSync, spawnSync} = require('node:child_process');
const {createHash} = require('node:crypto');
const {existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync} = require('node:fs');
const {delimiter, join} = require('node:path');

const {projectFolder, run} = require('./programs');

/** Contains the hash of the package-lock.json that was installed last. */
const installedHashFile = join(projectFolder, 'node_modules/.installed');

/**
 * Prevents Expo from requesting versions and announcements. Ignores `.env` files, because they configure a single
 * edition, but the builds below contain all editions.
 */
const offlineExpoEnv = {EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1', CI: '1'};

const getLockfileHash = () =>
  createHash('sha256')
    .update(readFileSync(join(projectFolder, 'package-lock.json')))
    .digest('hex');

/** npm calls this function after each installation, including manual ones. */
function markInstalled() {
  writeFileSync(installedHashFile, getLockfileHash());
}

function exitWithError(message) {
  console.error(message);
  process.exit(1);
}

const isNetworkError = output =>
  /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ENETUNREACH|ETIMEDOUT/.test(output);

/** Installs packages if package-lock.json has changed since the last installation. */
function installPackages() {
  if (existsSync(installedHashFile) && readFileSync(installedHashFile, 'utf8') === getLockfileHash()) return;
  console.log('Installing packages …');
  // Doesn't use `npm ci`, which would delete all packages first, even if `node_modules` links to the folder of another
  // clone. `--prefer-offline` saves a third of the time.
  const options = ['--prefer-offline', '--no-audit', '--no-fund', '--loglevel=error'];
  const {status, stderr} = spawnSync('npm', ['install', ...options], {
    cwd: projectFolder,
    stdio: ['ignore', 'ignore', 'pipe'],
    encoding: 'utf8',
  });
  if (status === 0) return;
  exitWithError(
    isNetworkError(stderr)
      ? "Packages are missing, and npm can't reach its registry. Connect to a network and try again."
      : stderr,
  );
}

// Saves the option in an environment variable, because Playwright's workers don't receive the command's arguments.
process.env.SHOWS_BROWSER ??= process.argv.some(word => /^--(headed|debug|ui)$/.test(word)) ? '1' : '';

/** Returns the path of an installed Chromium. Prefers the headless version, which uses a third less CPU time. */
function findChromium() {
  const fullBrowsers = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const names = process.env.SHOWS_BROWSER ? fullBrowsers : ['chromium-headless-shell', ...fullBrowsers];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const candidates = names.flatMap(name => folders.map(folder => join(folder, name)));
  return [process.env.CHROMIUM, ...candidates].find(path => path && existsSync(path));
}

/** Returns Playwright's launch options. Playwright uses its own browser if `executablePath` is undefined. */
const getChromiumOptions = () => ({
  executablePath: findChromium(),
  // Prevents requests to the browser's vendor.
  args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
});

function installChromium() {
  if (findChromium()) return;
  const stdio = ['ignore', 'ignore', 'inherit'];
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    try {
      execFileSync('apt-get', ['update', '-qq'], {stdio});
      execFileSync('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell'], {stdio});
      return;
    } catch {
      // Some Linux distributions don't have this package, so let Playwright install its own browser.
    }
  }
  // Doesn't print a message, because Playwright shows its own progress.
  const {status} = spawnSync('npx', ['playwright', 'install', 'chromium'], {
    cwd: projectFolder,
    stdio: 'inherit',
  });
  if (status !== 0) {
    exitWithError(
      "Chromium can't be installed. Install it yourself, or set CHROMIUM to the path of a browser.",
    );
  }
}

const clientFolder = join(projectFolder, 'dist/client');

/** Returns a hash that changes if a build with these options could have a different result. */
function getBuildHash(options) {
  const sourceFiles = ['src', 'plugins'].flatMap(folder =>
    readdirSync(join(projectFolder, folder), {recursive: true}).map(file => join(folder, file)),
  );
  const configFiles = [
    'app.config.ts',
    'babel.config.js',
    'metro.config.js',
    'tools/minify.js',
    'package-lock.json',
  ];
  const fileStates = [...sourceFiles, 'index.ts', ...configFiles]
    .filter(file => !file.includes('.test.'))
    .map(file => {
      const {mtimeMs, size} = statSync(join(projectFolder, file));
      return [file, mtimeMs, size];
    });
  const variables = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  return createHash('sha256')
    .update(JSON.stringify([options, variables.sort(), fileStates]))
    .digest('hex');
}

/** Builds the app into the folder, unless the folder already contains a build of the same sources. */
async function build(folder, sandbox, options) {
  const hashFile = join(folder, '.sources');
  const hash = getBuildHash(options);
  if (existsSync(hashFile) && readFileSync(hashFile, 'utf8') === hash) return {code: 0, output: ''};
  rmSync(hashFile, {force: true});
  const result = await run('npx', ['expo', 'export', '--output-dir', folder, ...options], {
    env: {...offlineExpoEnv, EXPO_PUBLIC_SANDBOX: sandbox},
    isQuiet: true,
  });
  if (!result.code) writeFileSync(hashFile, hash);
  return result;
}

/**
 * Builds the web app, which sends all requests to the server that it was loaded from. With the `--dev` option, React
 * prints warnings to the browser's console.
 */
const buildClient = (folder = clientFolder, ...options) =>
  build(folder, 'same-origin', ['-p', 'web', ...options]);

const phoneBundlesFolder = join(projectFolder, 'dist/phones');

/** Builds the release bundles for iOS and Android, as JavaScript instead of bytecode. */
const buildPhoneBundles = () =>
  build(phoneBundlesFolder, '', ['-p', 'android', '-p', 'ios', '--no-bytecode', '--no-minify']);

const emptyAppFolder = join(projectFolder, 'dist/emptyApp');

/** Builds an app that only shows one line of text. `npm run bench` compares its startup time with the real app's. */
const buildEmptyApp = () =>
  run('npx', ['expo', 'export', '-p', 'web', '--output-dir', emptyAppFolder], {
    cwd: join(projectFolder, 'tools/bench/emptyApp'),
    env: offlineExpoEnv,
    isQuiet: true,
  });

module.exports = {
  projectFolder,
  offlineExpoEnv,
  installPackages,
  markInstalled,
  getChromiumOptions,
  installChromium,
  run,
  clientFolder,
  buildClient,
  phoneBundlesFolder,
  buildPhoneBundles,
  emptyAppFolder,
  buildEmptyApp,
};
