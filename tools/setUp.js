// Runs on a fresh clone, so it uses nothing but Node.js.
const {execFileSync, spawn} = require('node:child_process');
const {createHash} = require('node:crypto');
const {existsSync, readFileSync, writeFileSync} = require('node:fs');
const {delimiter, join} = require('node:path');

const projectFolder = join(__dirname, '..');
const stampFile = join(projectFolder, 'node_modules/.installed');

/** Expo asks its servers for news and versions unless told not to. */
const quietExpo = {EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1'};

const lockOf = () =>
  createHash('sha256')
    .update(readFileSync(join(projectFolder, 'package-lock.json')))
    .digest('hex');

/** npm runs this after every install, whoever asked for it. */
function markInstalled() {
  writeFileSync(stampFile, lockOf());
}

function installPackages() {
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === lockOf()) return;
  console.log('Installing packages …');
  // Adds what is missing. `npm ci` would first empty the folder, also one that is a link to another clone's.
  execFileSync('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: projectFolder,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
}

function findChromium() {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const candidates = folders.flatMap(folder => names.map(name => join(folder, name)));
  return [process.env.CHROMIUM, ...candidates].find(path => path && existsSync(path));
}

function installChromium() {
  if (findChromium()) return;
  console.log('Installing Chromium …');
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  for (const step of [
    ['update', '-qq'],
    ['install', '-y', '-qq', 'chromium'],
  ]) {
    const [command, ...rest] = [...asRoot, 'apt-get', ...step];
    execFileSync(command, rest, {stdio: ['ignore', 'ignore', 'inherit']});
  }
}

/** Resolves to the exit code and what was printed; prints it at once too, unless it is to be kept back. */
function run(command, args, {env = {}, isQuiet = false} = {}) {
  return new Promise(resolve => {
    const child = spawn(command, args, {
      cwd: projectFolder,
      env: {...process.env, ...env},
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.on('data', chunk => {
        output += chunk;
        if (!isQuiet) process.stdout.write(chunk);
      });
    }
    child.on('close', code => resolve({code: code ?? 1, output}));
  });
}

const clientFolder = join(projectFolder, 'dist/client');

/** The browser client that looks for its hosts where it came from. As `--dev`, it complains about its own faults. */
const buildClient = (folder = clientFolder, ...options) =>
  run('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder, ...options], {
    env: {...quietExpo, EXPO_PUBLIC_SANDBOX: 'same-origin'},
    isQuiet: true,
  });

module.exports = {
  projectFolder,
  quietExpo,
  installPackages,
  markInstalled,
  findChromium,
  installChromium,
  run,
  clientFolder,
  buildClient,
};
