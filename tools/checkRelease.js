// Whether the phone bundles can go to players. What only tests may do must not be in them: steering outside services,
// choosing edition, player and screen by an address, toy screens. All of it hangs on one build flag, which leaves these
// words behind. And the phones' engine must be able to compile them.
const {execFile} = require('node:child_process');
const {readdirSync, readFileSync} = require('node:fs');
const {devNull} = require('node:os');
const {join} = require('node:path');
const {promisify} = require('node:util');

const {phonesFolder, projectFolder} = require('./setUp');

const traces = ['__sandbox', '__control', 'signedInAs', 'NavigationHarness', '@gallery'];
const compilers = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'};
const compiler = join(
  projectFolder,
  'node_modules/hermes-compiler/hermesc',
  compilers[process.platform],
  'hermesc',
);

async function findFaults(file) {
  const code = readFileSync(file, 'utf8');
  const faults = traces.filter(trace => code.includes(trace)).map(trace => `"${trace}" in ${file}`);
  try {
    await promisify(execFile)(compiler, ['-O0', '-w', '-emit-binary', '-out', devNull, file]);
  } catch (cause) {
    faults.push(cause.stderr || cause.message);
  }
  return faults;
}

async function check() {
  const folder = join(phonesFolder, '_expo/static/js');
  const bundles = readdirSync(folder, {recursive: true}).filter(file => file.endsWith('.js'));
  const faults = (await Promise.all(bundles.map(file => findFaults(join(folder, file))))).flat();
  if (bundles.length < 2) faults.push('A phone bundle is missing');
  if (faults.length) console.error(faults.join('\n'));
  process.exit(faults.length ? 1 : 0);
}

check();
