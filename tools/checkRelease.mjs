// What only tests may do must not be in the phone bundles: the hook that steers outside services, and choosing
// the edition by an address.
import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';

import {projectFolder} from './setUp.mjs';

const traces = ['__sandbox', 'same-origin', 'harness'];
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
