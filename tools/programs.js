// Starts other programs and stops them when this process exits. Each program gets its own process group, because
// programs such as npx start child processes that must be stopped, too.
const {spawn} = require('node:child_process');
const {join} = require('node:path');

const projectFolder = join(__dirname, '..');
const signalNumbers = {SIGHUP: 1, SIGINT: 2, SIGTERM: 15};
/** IDs of all running process groups. */
const groupIds = new Set();
let parentCheck;

/** Returns false if no process in the group is running. */
function signalGroup(id, signal) {
  try {
    return process.kill(-id, signal);
  } catch {
    return false;
  }
}

/** Stops all started programs and exits. Kills programs that are still running after 3 seconds. */
async function stopAllAndExit(code) {
  const stoppingIds = [...groupIds];
  stoppingIds.forEach(id => signalGroup(id, 'SIGTERM'));
  for (let checks = 0; checks < 30 && stoppingIds.some(id => signalGroup(id, 0)); checks += 1) {
    await new Promise(resolve => setTimeout(resolve, 100));
  }
  stoppingIds.forEach(id => signalGroup(id, 'SIGKILL'));
  process.exit(code);
}

const handleSignal = signal => stopAllAndExit(128 + signalNumbers[signal]);

/** Stops the programs when this process receives a signal or loses its parent process. */
function watchForExit() {
  Object.keys(signalNumbers).forEach(signal => process.on(signal, handleSignal));
  // Also check the parent process. npm can exit without forwarding a signal.
  const parentId = process.ppid;
  parentCheck = setInterval(() => {
    if (process.ppid !== parentId) stopAllAndExit(1);
  }, 500);
  parentCheck.unref();
}

function stopWatchingForExit() {
  Object.keys(signalNumbers).forEach(signal => process.off(signal, handleSignal));
  clearInterval(parentCheck);
}

/** Starts a program that uses this terminal unless `stdio` says otherwise. Returns its process. */
function start(command, args, {env, cwd = projectFolder, stdio = 'inherit'} = {}) {
  const child = spawn(command, args, {
    cwd,
    env: {...process.env, ...env},
    stdio,
    detached: true,
  });
  if (!groupIds.size) watchForExit();
  groupIds.add(child.pid);
  child.on('close', () => {
    signalGroup(child.pid, 'SIGTERM');
    groupIds.delete(child.pid);
    if (!groupIds.size) stopWatchingForExit();
  });
  return child;
}

/**
 * Runs a program without keyboard input. Resolves to its exit code and output. Also prints the output unless `isQuiet`.
 */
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

module.exports = {projectFolder, start, run, stopAllAndExit};
