// Programs that others start, such as npx, Expo and tsx, start further ones, which outlive them when a signal ends only
// the first. Here each begins a group of its own, and all groups end with this process.
const {spawn} = require('node:child_process');
const {join} = require('node:path');

const projectFolder = join(__dirname, '..');
const signals = {SIGHUP: 1, SIGINT: 2, SIGTERM: 15};
const groups = new Set();
let parentWatch;

/** False when nothing of the group is left. */
function signalGroup(id, signal) {
  try {
    return process.kill(-id, signal);
  } catch {
    return false;
  }
}

/** Ends everything that was started, and then this process. What doesn't go by itself is made to. */
async function end(code) {
  const ending = [...groups];
  ending.forEach(id => signalGroup(id, 'SIGTERM'));
  for (let tries = 0; tries < 30 && ending.some(id => signalGroup(id, 0)); tries += 1) {
    await new Promise(goOn => setTimeout(goOn, 100));
  }
  ending.forEach(id => signalGroup(id, 'SIGKILL'));
  process.exit(code);
}

const endBySignal = signal => end(128 + signals[signal]);

function watch() {
  Object.keys(signals).forEach(signal => process.on(signal, endBySignal));
  // npm hands on only some signals, and may be gone without a word.
  const parent = process.ppid;
  parentWatch = setInterval(() => process.ppid !== parent && end(1), 500);
  parentWatch.unref();
}

function stopWatching() {
  Object.keys(signals).forEach(signal => process.off(signal, endBySignal));
  clearInterval(parentWatch);
}

function start(command, args, {env, cwd = projectFolder, stdio = 'inherit'} = {}) {
  const child = spawn(command, args, {
    cwd,
    env: {...process.env, ...env},
    stdio,
    detached: true,
  });
  if (!groups.size) watch();
  groups.add(child.pid);
  child.on('close', () => {
    signalGroup(child.pid, 'SIGTERM');
    groups.delete(child.pid);
    if (!groups.size) stopWatching();
  });
  return child;
}

/** Resolves to the exit code and what was printed; prints it at once too, unless it is to be kept back. */
function run(command, args, {env, cwd, isQuiet = false} = {}) {
  return new Promise(resolve => {
    const child = start(command, args, {env, cwd, stdio: ['ignore', 'pipe', 'pipe']});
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

module.exports = {projectFolder, start, run, end};
