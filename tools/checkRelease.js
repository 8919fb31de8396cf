// Checks the bundles for iOS and Android before a release:
// - They must not contain test code, such as the sandbox controls.
// - Hermes, the JavaScript engine on iOS and Android, must be able to compile them.
const {execFile} = require('node:child_process');
const {mkdtempSync, readdirSync, readFileSync, rmSync} = require('node:fs');
const {tmpdir} = require('node:os');
const {basename, join} = require('node:path');
const {promisify} = require('node:util');

const {phoneBundlesFolder, projectFolder} = require('./setUp');

/** All test code contains at least one of these strings. */
const testCodeStrings = ['__sandbox', '__control', 'signedInAs', 'NavigationHarness', '@gallery'];
const compilerFolders = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'};
const compiler = join(
  projectFolder,
  'node_modules/hermes-compiler/hermesc',
  compilerFolders[process.platform],
  'hermesc',
);

async function findErrors(file, outputFolder) {
  const code = readFileSync(file, 'utf8');
  const errors = testCodeStrings
    .filter(string => code.includes(string))
    .map(string => `${file} contains "${string}", which only code for tests uses`);
  const output = join(outputFolder, basename(file));
  try {
    await promisify(execFile)(compiler, ['-O0', '-w', '-emit-binary', '-out', output, file]);
  } catch (error) {
    errors.push(error.stderr || error.message);
  }
  return errors;
}

async function checkRelease() {
  const folder = join(phoneBundlesFolder, '_expo/static/js');
  const bundles = readdirSync(folder, {recursive: true}).filter(file => file.endsWith('.js'));
  // Writes to a temporary folder instead of /dev/null. The compiler replaces its output file, which would turn
  // /dev/null into a regular file.
  const outputFolder = mkdtempSync(join(tmpdir(), 'release-'));
  const errors = (
    await Promise.all(bundles.map(file => findErrors(join(folder, file), outputFolder)))
  ).flat();
  rmSync(outputFolder, {recursive: true, force: true});
  if (bundles.length < 2) errors.push('The bundle for iOS or Android is missing');
  if (errors.length) console.error(errors.join('\n'));
  process.exit(errors.length ? 1 : 0);
}

checkRelease();
