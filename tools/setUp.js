// Runs on a fresh clone, so it uses nothing but Node.js.
const {execFileSync, spawnSync} = require('node:child_process');
const {createHash} = require('node:crypto');
const {existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync} = require('node:fs');
const {delimiter, join} = require('node:path');

const {projectFolder, run} = require('./programs');

const stampFile = join(projectFolder, 'node_modules/.installed');

/**
 * Expo asks its servers for news and versions unless told not to. An `.env` file is for the builds of one edition, not for
 * those that serve them all.
 */
const offlineExpoEnv = {EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1', CI: '1'};

const lockOf = () =>
  createHash('sha256')
    .update(readFileSync(join(projectFolder, 'package-lock.json')))
    .digest('hex');

/** npm runs this after every install, whoever asked for it. */
function markInstalled() {
  writeFileSync(stampFile, lockOf());
}

/** Ends with what is missing: a stack trace would only show our own lines. */
function giveUp(reason) {
  console.error(reason);
  process.exit(1);
}

const isUnreachable = output =>
  /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ENETUNREACH|ETIMEDOUT/.test(output);

function installPackages() {
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === lockOf()) return;
  console.log('Installing packages …');
  // Adds what is missing. `npm ci` would first empty the folder, also one that is a link to another clone's. Copies that
  // npm has are those that the lock names: asking whether they are still good takes a third of the time.
  const options = ['--prefer-offline', '--no-audit', '--no-fund', '--loglevel=error'];
  const {status, stderr} = spawnSync('npm', ['install', ...options], {
    cwd: projectFolder,
    stdio: ['ignore', 'ignore', 'pipe'],
    encoding: 'utf8',
  });
  if (status === 0) return;
  giveUp(
    isUnreachable(stderr)
      ? "Packages are missing, and npm can't reach its registry. Try again with a network."
      : stderr,
  );
}

// Playwright's workers know by the variable what it was started with.
process.env.SHOWS_BROWSER ??= process.argv.some(word => /^--(headed|debug|ui)$/.test(word)) ? '1' : '';

/** The one without a window comes first: it draws with a third less work. */
function findChromium() {
  const whole = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const names = process.env.SHOWS_BROWSER ? whole : ['chromium-headless-shell', ...whole];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const candidates = names.flatMap(name => folders.map(folder => join(folder, name)));
  return [process.env.CHROMIUM, ...candidates].find(path => path && existsSync(path));
}

/** How Playwright starts it: without a word to its maker. Where none is found it takes its own. */
const getChromiumOptions = () => ({
  executablePath: findChromium(),
  args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
});

function installChromium() {
  if (findChromium()) return;
  const stdio = ['ignore', 'ignore', 'inherit'];
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    try {
      execFileSync('apt-get', ['update', '-qq'], {stdio});
      return void execFileSync('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell'], {stdio});
    } catch {
      // Some distributions have no such package.
    }
  }
  // Says itself what it downloads, and nothing when it is there.
  const {status} = spawnSync('npx', ['playwright', 'install', 'chromium'], {
    cwd: projectFolder,
    stdio: 'inherit',
  });
  if (status !== 0) {
    giveUp('Chromium is missing, and could not be installed. Install one, or give its path in CHROMIUM.');
  }
}

const clientFolder = join(projectFolder, 'dist/client');

/** Differs whenever a build would. */
function sourcesOf(options) {
  const folders = ['src', 'plugins'].flatMap(folder =>
    readdirSync(join(projectFolder, folder), {recursive: true}).map(file => join(folder, file)),
  );
  const configurations = [
    'app.config.ts',
    'babel.config.js',
    'metro.config.js',
    'tools/minify.js',
    'package-lock.json',
  ];
  const files = [...folders, 'index.ts', ...configurations];
  const states = files
    .filter(file => !file.includes('.test.'))
    .map(file => {
      const {mtimeMs, size} = statSync(join(projectFolder, file));
      return [file, mtimeMs, size];
    });
  const variables = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  return createHash('sha256')
    .update(JSON.stringify([options, variables.sort(), states]))
    .digest('hex');
}

/** Builds into the folder, unless the last build there is of the same sources. */
async function build(folder, sandbox, options) {
  const stamp = join(folder, '.sources');
  const sources = sourcesOf(options);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === sources) return {code: 0, output: ''};
  rmSync(stamp, {force: true});
  const result = await run('npx', ['expo', 'export', '--output-dir', folder, ...options], {
    env: {...offlineExpoEnv, EXPO_PUBLIC_SANDBOX: sandbox},
    isQuiet: true,
  });
  if (!result.code) writeFileSync(stamp, sources);
  return result;
}

/** The browser client that looks for its hosts where it came from. As `--dev`, it complains about its own faults. */
const buildClient = (folder = clientFolder, ...options) =>
  build(folder, 'same-origin', ['-p', 'web', ...options]);

const phoneBundlesFolder = join(projectFolder, 'dist/phones');

/** What players get, as the text that phones' engine is given to compile. */
const buildPhoneBundles = () =>
  build(phoneBundlesFolder, '', ['-p', 'android', '-p', 'ios', '--no-bytecode', '--no-minify']);

const emptyAppFolder = join(projectFolder, 'dist/emptyApp');

/** Its start is what the client's own is measured by. */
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
