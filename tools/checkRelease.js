// What only tests may do must not be in the phone bundles: steering outside services, choosing edition, player and
// screen by an address, toy screens. All of it hangs on one build flag, which leaves these words behind.
const {readdirSync, readFileSync} = require('node:fs');
const {join} = require('node:path');

const {projectFolder} = require('./setUp');

const traces = ['__sandbox', '__control', 'signedInAs', 'harness', '@gallery'];
const folder = join(projectFolder, 'dist/phones/_expo/static/js');
const bundles = readdirSync(folder, {recursive: true})
  .map(file => join(folder, file))
  .filter(file => file.endsWith('.hbc'));

const found = bundles.flatMap(file => {
  const bytes = readFileSync(file);
  return traces.filter(trace => bytes.includes(trace)).map(trace => `"${trace}" in ${file}`);
});
if (bundles.length < 2) found.push('A phone bundle is missing');
if (found.length) {
  console.error(found.join('\n'));
  process.exit(1);
}
