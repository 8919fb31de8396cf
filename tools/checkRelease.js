// Whether the phone bundles can go to players. What only tests may do must not be in them: steering outside services,
// choosing edition, player and screen by an address, toy screens. All of it hangs on one build flag, which leaves these
// words behind. And the phones' engine must be able to compile them.
const {execFile} = require('node:child_process');
const {mkdtempSync, readdirSync, readFileSync, rmSync} = require('node:fs');
const {tmpdir} = require('node:os');
const {basename, join} = require('node:path');
const {promisify} = require('node:util');

const {phoneBundlesFolder, projectFolder} = require('./setUp');

const traces = ['__sandbox', '__control', 'signedInAs', 'NavigationHarness', '@gallery'];
const compilers = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'};
const compiler = join(
  projectFolder,
  'node_modules/hermes-compiler/hermesc',
  compilers[process.platform],
  'hermesc',
);

async function findFaults(file, outputFolder) {
  const code = readFileSync(file, 'utf8');
  const faults = traces.filter(trace => code.includes(trace)).map(trace => `"${trace}" in ${file}`);
  const output = join(outputFolder, basename(file));
  try {
    await promisify(execFile)(compiler, ['-O0', '-w', '-emit-binary', '-out', output, file]);
  } catch (cause) {
    faults.push(cause.stderr || cause.message);
  }
  return faults;
}

async function check() {
  const folder = join(phoneBundlesFolder, '_expo/static/js');
  const bundles = readdirSync(folder, {recursive: true}).filter(file => file.endsWith('.js'));
  // The compiler replaces its target: as root it would put a plain file in the place of a device.
  const output = mkdtempSync(join(tmpdir(), 'release-'));
  const faults = (await Promise.all(bundles.map(file => findFaults(join(folder, file), output)))).flat();
  rmSync(output, {recursive: true, force: true});
  if (bundles.length < 2) faults.push('A phone bundle is missing');
  if (faults.length) console.error(faults.join('\n'));
  process.exit(faults.length ? 1 : 0);
}

check();
